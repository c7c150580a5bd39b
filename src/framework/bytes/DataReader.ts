import { ErrorCode } from '../base/ErrorCode';
import type { Int64 } from '../base/Int64';
import { Result } from '../base/Result';
import { UUID } from '../base/UUID';
import { SNumber } from './SNumber';

/** The composite encodings of the protocol, over the primitive reads of a subclass. */
export abstract class DataReader {
  abstract readByte(): number;
  abstract readShort(): number;
  abstract readInt(): number;
  abstract readInt64(): Int64;
  abstract readFloat(): number;
  abstract readDouble(): number;
  abstract readBoolean(): boolean;
  abstract readUTF8(): string;
  abstract readBytes(): Uint8Array;
  abstract mark(): void;
  abstract resetToMark(): void;

  /** A 32-bit count, then that many elements. */
  readArray<T>(readElement: (reader: this) => T): T[] {
    const count = this.readInt();
    if (count < 0) throw new Error(`negative count: ${count}`);
    // The count is untrusted, so the array grows only with elements that are really there.
    const elements: T[] = [];
    while (elements.length < count) elements.push(readElement(this));
    return elements;
  }

  readShorts(): number[] {
    return this.readArray(() => this.readShort());
  }

  readInts(): number[] {
    return this.readArray(() => this.readInt());
  }

  readInt64s(): Int64[] {
    return this.readArray(() => this.readInt64());
  }

  readFloats(): number[] {
    return this.readArray(() => this.readFloat());
  }

  readDoubles(): number[] {
    return this.readArray(() => this.readDouble());
  }

  readBooleans(): boolean[] {
    return this.readArray(() => this.readBoolean());
  }

  readUTF8s(): string[] {
    return this.readArray(() => this.readUTF8());
  }

  /** A 64-bit field whose value fits a double, such as a timestamp. */
  readInt64AsNumber(): number {
    return this.readInt64().toNumber();
  }

  readErrorCode(): ErrorCode {
    return new ErrorCode(this.readUTF8(), this.readUTF8());
  }

  readJson(): unknown {
    return JSON.parse(this.readUTF8());
  }

  readSNumber(): SNumber {
    return new SNumber(this.readDouble());
  }

  readSNumbers(): SNumber[] {
    return this.readArray(() => this.readSNumber());
  }

  readUUID(): UUID {
    return UUID.fromBytes(Uint8Array.of(...this.readInt64().toBytesBE(), ...this.readInt64().toBytesBE()));
  }

  /** An error code, followed by a payload only on success. */
  readResult<T>(readPayload: (reader: this) => T): Result<T> {
    const errorCode = this.readErrorCode();
    return errorCode.isSuccess() ? new Result(errorCode, readPayload(this)) : Result.failure(errorCode);
  }
}
