/*
 * Replaces `loadShop` on the given instance: the response's Base64 text is decoded to bytes, which
 * the module's own `parseLoadShop` then reads.
 */
import { Base64Utils } from '@/core/Base64Utils';
import { BufferDataReader } from '@/framework/bytes/BufferDataReader';
import { BIG_ENDIAN, ByteBuffer } from '@/framework/bytes/ByteBuffer';
import type { APIBasedClient } from '@/framework/client/APIBasedClient';
import { Repeat } from '@/framework/net/HttpClient';
import type { ShopModuleImpl } from '@/framework/shop/ShopModule';

/** Makes the module load shops over the JSON API. A refused request rejects with its `ErrorCode`. */
export function patchShopModule(
  shopModule: ShopModuleImpl,
  client: Pick<APIBasedClient, 'apiRequest'>,
): void {
  shopModule.loadShop = async (shopId) => {
    const result = await client.apiRequest('/shop/loadShop', { shopId }, Repeat.always);
    if (!result.isSuccess()) throw result.errorCode;
    const bytes = Base64Utils.base64ToUint8Array((result.data as { base64Data: string }).base64Data);
    // The byte order must match the data: as a 32-bit integer, the bytes 00 00 01 00 give 256 in
    // big-endian order but 65536 in little-endian.
    return shopModule.parseLoadShop(new BufferDataReader(ByteBuffer.wrap(bytes, BIG_ENDIAN)));
  };
}
