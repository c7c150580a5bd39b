import { random } from '@/engine';
import { Exception } from '../base/errors';
import { BIG_ENDIAN, ByteBuffer } from '../bytes/ByteBuffer';
import { MessageConsts as M } from './MessageConsts';
import { messageSize, ReadableMessage } from './ReadableMessage';
import type { WritableMessage } from './WritableMessage';

export interface MessageCodec {
  /** The bytes to send, with the position at their end. */
  encode(message: WritableMessage): ByteBuffer;
  /** `buffer` holds exactly one message and may be modified. */
  decode(buffer: ByteBuffer): ReadableMessage | undefined;
}

const simple: MessageCodec = {
  encode: (message) => ByteBuffer.wrap(message.toArrayBuffer(), BIG_ENDIAN).positionToLimit(),
  decode: (buffer) => ReadableMessage.parse(buffer),
};

const KEY_LENGTH = M.ENCRYPT_ATTACHMENT_LENGTH;
const KEY_BYTE_VALUES = 127;

/** Rewrites the body in place. Each byte is combined with one key byte and the difference of its neighbours. */
function mapBody(message: ByteBuffer, map: (byte: number, keyByte: number, shift: number) => number): void {
  const key = message.getData(new Uint8Array(KEY_LENGTH), M.HEADER_INDEX_ENCRYPT_ATTACHMENT);
  const start = M.HEADER_SIZE + message.getInt32(M.HEADER_INDEX_RECORD_LENGTH);
  const body = message.data.subarray(start, start + message.getInt32(M.HEADER_INDEX_BODY_LENGTH));
  for (let offset = 0; offset < body.length; offset++) {
    const previous = key[(offset + KEY_LENGTH - 1) % KEY_LENGTH];
    const next = key[(offset + 1) % KEY_LENGTH];
    body[offset] = map(body[offset], key[offset % KEY_LENGTH], previous - next);
  }
}

/** Scrambles the body with a key that travels in the header. This is obfuscation; privacy needs TLS. */
const method1: MessageCodec = {
  encode(message) {
    const key = Uint8Array.from({ length: KEY_LENGTH }, () => Math.floor(random.next() * KEY_BYTE_VALUES));
    const buffer = simple
      .encode(message)
      .putInt8(M.EncryptType_Method1, M.HEADER_INDEX_ENCRYPT_TYPE)
      .putData(key, M.HEADER_INDEX_ENCRYPT_ATTACHMENT);
    mapBody(buffer, (byte, keyByte, shift) => (byte ^ keyByte) + shift);
    return buffer;
  },

  decode(buffer) {
    if (messageSize(buffer) === undefined) return undefined;
    if (buffer.getInt8(M.HEADER_INDEX_ENCRYPT_TYPE) === M.EncryptType_Method1)
      mapBody(buffer, (byte, keyByte, shift) => (byte - shift) ^ keyByte);
    return new ReadableMessage(buffer);
  },
};

const CODECS = new Map(Object.entries({ simple, method1 }));

export function createCodec(name: string): MessageCodec {
  const codec = CODECS.get(name);
  if (!codec) throw new Exception(`unknown codec ${name}`);
  return codec;
}
