/*
 * Builds one binary message in three buffers: a fixed header, one type byte per value, and the
 * values themselves. Each write method goes through `next`, which records the type and hands back
 * the body buffer for the value. `toArrayBuffer` joins the three into the bytes that a codec
 * sends, and `byteLength` gives their size beforehand. The receiver must read in the order of
 * writing, since `ReadableMessage` checks the type bytes in turn.
 */
import type { Int64 } from '../base/Int64';
import { BIG_ENDIAN, ByteBuffer, type Bytes } from '../bytes/ByteBuffer';
import { DataWriter } from '../bytes/DataWriter';
import { MessageDataType } from '../bytes/MessageDataType';
import { UTF8Utils } from '../bytes/UTF8Utils';
import { MessageConsts as M } from './MessageConsts';

/** An outgoing message. Create it with `createWritableMessage`, which assigns the request id. */
export class WritableMessage extends DataWriter {
  readonly isReadonly = false;

  private readonly header = ByteBuffer.allocateFixed(M.HEADER_SIZE, BIG_ENDIAN);
  private readonly records = ByteBuffer.allocateDynamic(128, BIG_ENDIAN);
  private readonly body = ByteBuffer.allocateDynamic(256, BIG_ENDIAN);

  constructor(
    readonly type: number,
    readonly id: number,
    readonly requestId: number,
  ) {
    super();
    this.header
      .putData(UTF8Utils.toUint8Array(M.TAGS), 0)
      .putInt16(type, M.HEADER_INDEX_TYPE)
      .putInt32(id, M.HEADER_INDEX_ID)
      .putInt32(requestId, M.HEADER_INDEX_REQUEST_ID);
  }

  get version(): number {
    return this.header.getInt32(M.HEADER_INDEX_VERSION);
  }

  set version(version: number) {
    this.header.putInt32(version, M.HEADER_INDEX_VERSION);
  }

  /**
   * The buffers' positions count the bytes written so far. An int and a boolean give 64 + 2 + 5 =
   * 71.
   */
  get byteLength(): number {
    return M.HEADER_SIZE + this.records.position() + this.body.position();
  }

  writeByte(value: number): this {
    this.next(MessageDataType.Byte).putInt8(value);
    return this;
  }

  writeBoolean(value: boolean): this {
    this.next(MessageDataType.Boolean).putInt8(value ? 1 : 0);
    return this;
  }

  writeShort(value: number): this {
    this.next(MessageDataType.Short).putInt16(value);
    return this;
  }

  writeInt(value: number): this {
    this.next(MessageDataType.Int).putInt32(value);
    return this;
  }

  writeInt64(value: Int64): this {
    this.next(MessageDataType.Long).putInt64(value);
    return this;
  }

  writeFloat(value: number): this {
    this.next(MessageDataType.Float).putFloat32(value);
    return this;
  }

  writeDouble(value: number): this {
    this.next(MessageDataType.Double).putFloat64(value);
    return this;
  }

  writeUTF8(value: string): this {
    this.next(MessageDataType.String).putUTF8(value);
    return this;
  }

  writeBytes(data: Uint8Array, offset = 0, length = data.length - offset): this {
    this.next(MessageDataType.ByteArray).putSizedData(data.subarray(offset, offset + length));
    return this;
  }

  /**
   * The attachment field covers bytes 33 to 40 and the request id starts at 41, so a longer
   * attachment is cut to eight bytes to keep it from overwriting the id.
   */
  setEncryptInfo(encryptType: number, attachment: Uint8Array): void {
    this.header
      .putInt8(encryptType, M.HEADER_INDEX_ENCRYPT_TYPE)
      .putData(attachment.subarray(0, M.ENCRYPT_ATTACHMENT_LENGTH), M.HEADER_INDEX_ENCRYPT_ATTACHMENT);
  }

  /**
   * Fills a new array on each call and leaves the message as it was, so it can be encoded again
   * after `method1` has scrambled an earlier copy in place. The two lengths are written into the
   * copy at fixed offsets, as the header buffer does not hold them.
   */
  toArrayBuffer(): Bytes {
    const bytes = new Uint8Array(this.byteLength);
    const { records, body } = this;
    ByteBuffer.wrap(bytes, BIG_ENDIAN)
      .putData(this.header.data)
      .putData(records.data.subarray(0, records.position()))
      .putData(body.data.subarray(0, body.position()))
      .putInt32(records.position(), M.HEADER_INDEX_RECORD_LENGTH)
      .putInt32(body.position(), M.HEADER_INDEX_BODY_LENGTH);
    return bytes;
  }

  /** Records the type of the next value and returns the buffer to write it to. */
  private next(type: MessageDataType): ByteBuffer {
    this.records.putInt8(type);
    return this.body;
  }
}
