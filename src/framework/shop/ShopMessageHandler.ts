/*
 * Takes the shop messages apart by id and passes them to the shop module. Shop and merchandise
 * updates go on unread, while payment and gift notices are first decoded into plain objects. Ids
 * without a case are ignored, among them `GetShop` and `Buy`, whose replies the module reads where
 * it sends the request.
 */
import type { AbstractAsset } from '../asset/assets';
import type { ErrorCode } from '../base/ErrorCode';
import { MessageFirstIdIs, MessageTypes } from '../client/messageIds';
import { MessageHandler } from '../net/MessageHandler';
import type { ReadableMessage } from '../net/ReadableMessage';
import type { ShopModuleImpl } from './ShopModule';

export const ShopMessageRequest = { GetShop: 1020001, UpdateShop: 1020002, Buy: 1020003 } as const;

export const ShopMessageResponse = {
  ...ShopMessageRequest,
  UpdateMerchandise: 1020004,
  NotifyPay: 1020005,
  GiftGot: 1020050,
} as const;

/** The server's report of a payment and what it delivered. */
export interface PayNotice {
  orderId: string;
  thirdPartyOrderId: string;
  verifier: string;
  shopId: string;
  productId: string;
  merchandiseId: string;
  quantity: number;
  errorCode: ErrorCode;
  asset: AbstractAsset | undefined;
}

export class ShopMessageHandler extends MessageHandler {
  constructor(private readonly module: ShopModuleImpl) {
    super(MessageTypes.Shop, MessageFirstIdIs.Shop);
  }

  processMessage(message: ReadableMessage): void {
    const { module } = this;
    switch (message.id) {
      case ShopMessageResponse.UpdateShop:
        return module.doUpdateShop(message);
      case ShopMessageResponse.UpdateMerchandise:
        return module.doUpdateMerchandises(message);
      case ShopMessageResponse.NotifyPay:
        // With `onNotifyPay` set to null, the optional call also skips its argument, so the notice
        // is not even read.
        return module.onNotifyPay?.(this.readPayNotice(message));
      case ShopMessageResponse.GiftGot:
        // Properties are evaluated in written order, so their order here is the order of the
        // fields in the message.
        return module._fireGiftGot({
          id: message.readUTF8(),
          shopId: message.readUTF8(),
          merId: message.readUTF8(),
        });
    }
  }

  private readPayNotice(message: ReadableMessage): PayNotice {
    // The order of these reads is the message's layout. The error code and the asset follow the
    // quantity, so this object must be complete before `readAssetResult` runs.
    const order = {
      orderId: message.readUTF8(),
      thirdPartyOrderId: message.readUTF8(),
      verifier: message.readUTF8(),
      shopId: message.readUTF8(),
      productId: message.readUTF8(),
      merchandiseId: message.readUTF8(),
      quantity: message.readInt(),
    };
    const { errorCode, data: asset } = this.module.readAssetResult(message);
    return { ...order, errorCode, asset };
  }
}
