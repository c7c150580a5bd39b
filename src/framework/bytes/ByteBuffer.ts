import { Int64 } from '../base/Int64';
import { DataBuffer } from './DataBuffer';
import { UTF8Utils } from './UTF8Utils';

export type Bytes = Uint8Array<ArrayBuffer>;

const WIDTHS = { Int8: 1, Uint8: 1, Int16: 2, Int32: 4, Float32: 4, Float64: 8 };
type NumberKind = keyof typeof WIDTHS;

/** The `littleEndian` argument for network byte order, which all of the protocol uses. */
export const BIG_ENDIAN = false;

function isHostLittleEndian(): boolean {
  const [probe] = new Uint16Array(Uint8Array.of(0xaa, 0xbb).buffer);
  if (probe !== 0xbbaa && probe !== 0xaabb) throw new Error('get native endian fail!');
  return probe === 0xbbaa;
}

const HOST_LITTLE_ENDIAN = isHostLittleEndian();

const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);

/** Typed reads and writes over a byte array. The byte order defaults to the host's. */
export class ByteBuffer extends DataBuffer {
  private view: DataView;

  constructor(
    private storage: Uint8Array,
    readonly littleEndian = HOST_LITTLE_ENDIAN,
    readonly autoGrow = false,
  ) {
    super(storage.length);
    this.view = viewOf(storage);
  }

  static allocateFixed(size: number, littleEndian?: boolean): ByteBuffer {
    return new ByteBuffer(new Uint8Array(size), littleEndian);
  }

  static allocateDynamic(size: number, littleEndian?: boolean): ByteBuffer {
    return new ByteBuffer(new Uint8Array(size), littleEndian, true);
  }

  /** Shares the caller's bytes instead of copying them. */
  static wrap(bytes: Uint8Array, littleEndian?: boolean): ByteBuffer {
    return new ByteBuffer(bytes, littleEndian);
  }

  static concat(parts: readonly Uint8Array[], littleEndian?: boolean): ByteBuffer {
    const size = parts.reduce((sum, part) => sum + part.length, 0);
    const joined = ByteBuffer.allocateFixed(size, littleEndian);
    for (const part of parts) joined.putData(part);
    return joined.rewind();
  }

  get capacity(): number {
    return this.storage.length;
  }

  get data(): Uint8Array {
    return this.storage;
  }

  /** A new buffer with a copy of the range. */
  slice(start = this.position(), end = this.limit()): ByteBuffer {
    return new ByteBuffer(this.copyOf(start, end), this.littleEndian);
  }

  /** A copy of the bytes before the position, that is, of what has been written. */
  toArrayBuffer(): Bytes {
    return this.copyOf(0, this.position());
  }

  putInt8(value: number, index?: number): this {
    return this.putNumber('Int8', value, index);
  }

  getInt8(index?: number): number {
    return this.getNumber('Int8', index);
  }

  putUint8(value: number, index?: number): this {
    return this.putNumber('Uint8', value, index);
  }

  getUint8(index?: number): number {
    return this.getNumber('Uint8', index);
  }

  putInt16(value: number, index?: number): this {
    return this.putNumber('Int16', value, index);
  }

  getInt16(index?: number): number {
    return this.getNumber('Int16', index);
  }

  putInt32(value: number, index?: number): this {
    return this.putNumber('Int32', value, index);
  }

  getInt32(index?: number): number {
    return this.getNumber('Int32', index);
  }

  putFloat32(value: number, index?: number): this {
    return this.putNumber('Float32', value, index);
  }

  getFloat32(index?: number): number {
    return this.getNumber('Float32', index);
  }

  putFloat64(value: number, index?: number): this {
    return this.putNumber('Float64', value, index);
  }

  getFloat64(index?: number): number {
    return this.getNumber('Float64', index);
  }

  putInt64({ value }: Int64, index?: number): this {
    const offset = this.offsetForPut(8, index);
    this.view.setBigInt64(offset, value, this.littleEndian);
    return this;
  }

  getInt64(index?: number): Int64 {
    return Int64.fromBigInt(this.view.getBigInt64(this.offsetForGet(8, index), this.littleEndian));
  }

  /** From another buffer, copies the remaining bytes without moving that buffer's position. */
  putData(source: Uint8Array | ByteBuffer, index?: number): this {
    const bytes =
      source instanceof ByteBuffer ? source.data.subarray(source.position(), source.limit()) : source;
    const offset = this.offsetForPut(bytes.length, index);
    this.storage.set(bytes, offset);
    return this;
  }

  /** Fills all of `target`. */
  getData<T extends Uint8Array>(target: T, index?: number): T {
    const offset = this.offsetForGet(target.length, index);
    target.set(this.storage.subarray(offset, offset + target.length));
    return target;
  }

  /** Writes a 32-bit length and the bytes. Returns the number of bytes written. */
  putSizedData(bytes: Uint8Array, index?: number): number {
    this.putInt32(bytes.length, index).putData(bytes, index === undefined ? undefined : index + 4);
    return 4 + bytes.length;
  }

  /** Reads a 32-bit length and a copy of that many bytes. The length is checked before anything is allocated. */
  getSizedData(index?: number): Bytes {
    const length = this.getInt32(index);
    if (length < 0) throw new Error(`negative length: ${length}`);
    const offset = this.offsetForGet(length, index === undefined ? undefined : index + 4);
    return this.copyOf(offset, offset + length);
  }

  /** Returns the number of bytes written. */
  putUTF8(text: string, index?: number): number {
    return this.putSizedData(UTF8Utils.toUint8Array(text), index);
  }

  getUTF8(index?: number): string {
    return UTF8Utils.fromUint8Array(this.getSizedData(index));
  }

  // Stream-style aliases.
  readonly writeByte = this.putInt8;
  readonly writeInt16 = this.putInt16;
  readonly writeInt32 = this.putInt32;
  readonly writeInt = this.putInt32;
  readonly writeInt64 = this.putInt64;
  readonly writeFloat32 = this.putFloat32;
  readonly writeFloat64 = this.putFloat64;
  readonly readByte = this.getInt8;
  readonly readInt16 = this.getInt16;
  readonly readInt32 = this.getInt32;
  readonly readInt = this.getInt32;
  readonly readInt64 = this.getInt64;
  readonly readFloat32 = this.getFloat32;
  readonly readFloat64 = this.getFloat64;

  /** Grows by a third more than needed. A limit that was lowered stays where it is. */
  protected grow(needed: number): void {
    const size = Math.ceil((4 * needed) / 3);
    if (!this.autoGrow || size <= this.capacity) return;
    if (this.limit() === this.capacity) this.limit(size);
    const grown = new Uint8Array(size);
    grown.set(this.storage);
    this.storage = grown;
    this.view = viewOf(grown);
  }

  private putNumber(kind: NumberKind, value: number, index?: number): this {
    const offset = this.offsetForPut(WIDTHS[kind], index);
    this.view[`set${kind}`](offset, value, this.littleEndian);
    return this;
  }

  private getNumber(kind: NumberKind, index?: number): number {
    return this.view[`get${kind}`](this.offsetForGet(WIDTHS[kind], index), this.littleEndian);
  }

  private copyOf(start: number, end: number): Bytes {
    return new Uint8Array(this.storage.subarray(start, end));
  }
}

export { ByteBuffer as IByteBuffer };
