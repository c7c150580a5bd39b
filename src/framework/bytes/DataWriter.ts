import type { ErrorCode } from '../base/ErrorCode';
import { Int64 } from '../base/Int64';
import type { UUID } from '../base/UUID';

/** The composite encodings of the protocol, over the primitive writes of a subclass. */
export abstract class DataWriter {
  abstract writeByte(value: number): this;
  abstract writeShort(value: number): this;
  abstract writeInt(value: number): this;
  abstract writeInt64(value: Int64): this;
  abstract writeFloat(value: number): this;
  abstract writeDouble(value: number): this;
  abstract writeBoolean(value: boolean): this;
  abstract writeUTF8(value: string): this;
  abstract writeBytes(data: Uint8Array, offset?: number, length?: number): this;

  /** A 32-bit count, then the elements. */
  writeArray<T>(items: readonly T[], writeElement: (writer: this, item: T) => unknown): this {
    this.writeInt(items.length);
    for (const item of items) writeElement(this, item);
    return this;
  }

  writeShorts(values: readonly number[]): this {
    return this.writeArray(values, (writer, value) => writer.writeShort(value));
  }

  writeInts(values: readonly number[]): this {
    return this.writeArray(values, (writer, value) => writer.writeInt(value));
  }

  writeInt64s(values: readonly Int64[]): this {
    return this.writeArray(values, (writer, value) => writer.writeInt64(value));
  }

  writeFloats(values: readonly number[]): this {
    return this.writeArray(values, (writer, value) => writer.writeFloat(value));
  }

  writeDoubles(values: readonly number[]): this {
    return this.writeArray(values, (writer, value) => writer.writeDouble(value));
  }

  writeBooleans(values: readonly boolean[]): this {
    return this.writeArray(values, (writer, value) => writer.writeBoolean(value));
  }

  writeUTF8s(values: readonly string[]): this {
    return this.writeArray(values, (writer, value) => writer.writeUTF8(value));
  }

  writeErrorCode({ code, message }: ErrorCode): this {
    return this.writeUTF8(code).writeUTF8(message);
  }

  writeJson(value: unknown): this {
    return this.writeUTF8(JSON.stringify(value ?? null));
  }

  writeUUID({ bytes }: UUID): this {
    this.writeInt64(Int64.fromBytesBE(bytes.subarray(0, 8)));
    return this.writeInt64(Int64.fromBytesBE(bytes.subarray(8)));
  }
}
