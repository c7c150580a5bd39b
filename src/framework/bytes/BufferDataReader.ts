import type { Int64 } from '../base/Int64';
import type { ByteBuffer } from './ByteBuffer';
import { DataReader } from './DataReader';
import { MessageDataType } from './MessageDataType';

/** Reads values one after another from a buffer, without type tags. */
export class BufferDataReader extends DataReader {
  constructor(protected readonly buffer: ByteBuffer) {
    super();
  }

  readByte(): number {
    return this.next(MessageDataType.Byte).getInt8();
  }

  readBoolean(): boolean {
    return this.next(MessageDataType.Boolean).getInt8() !== 0;
  }

  readShort(): number {
    return this.next(MessageDataType.Short).getInt16();
  }

  readInt(): number {
    return this.next(MessageDataType.Int).getInt32();
  }

  readInt64(): Int64 {
    return this.next(MessageDataType.Long).getInt64();
  }

  readFloat(): number {
    return this.next(MessageDataType.Float).getFloat32();
  }

  readDouble(): number {
    return this.next(MessageDataType.Double).getFloat64();
  }

  readUTF8(): string {
    return this.next(MessageDataType.String).getUTF8();
  }

  readBytes(): Uint8Array {
    return this.next(MessageDataType.ByteArray).getSizedData();
  }

  mark(): void {
    this.buffer.mark();
  }

  resetToMark(): void {
    this.buffer.reset();
  }

  /** Returns the buffer to read the next value from. Formats with type tags check the tag here. */
  protected next(_type: MessageDataType): ByteBuffer {
    return this.buffer;
  }
}
