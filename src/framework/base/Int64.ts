export type Int64Like = Int64 | number | string;

/** A signed 64-bit integer, for ids and amounts that a double can't hold exactly. Overflow wraps around. */
export class Int64 {
  static readonly ZERO = new Int64(0, 0);

  readonly value: bigint;

  constructor(low: number, high: number) {
    this.value = (BigInt(high | 0) << 32n) | BigInt(low >>> 0);
  }

  static fromBigInt(value: bigint): Int64 {
    return new Int64(Number(BigInt.asIntN(32, value)), Number(BigInt.asIntN(32, value >> 32n)));
  }

  /** Drops the fraction. Throws for NaN and infinities. */
  static fromNumber(value: number): Int64 {
    return Int64.fromBigInt(BigInt(Math.trunc(value)));
  }

  /** Throws unless the text is a decimal integer. */
  static fromString(text: string): Int64 {
    if (!/^\s*[+-]?\d+\s*$/.test(text)) throw new Error(`invalid Int64: ${text}`);
    return Int64.fromBigInt(BigInt(text));
  }

  static fromValue(value: Int64Like): Int64 {
    if (value instanceof Int64) return value;
    return typeof value === 'number' ? Int64.fromNumber(value) : Int64.fromString(value);
  }

  /** Always signed; `_unsigned` only keeps the conventional position of `littleEndian`. */
  static fromBytes(bytes: ArrayLike<number>, _unsigned = false, littleEndian = false): Int64 {
    return Int64.fromBigInt(new DataView(Uint8Array.from(bytes).buffer).getBigInt64(0, littleEndian));
  }

  static fromBytesBE(bytes: ArrayLike<number>): Int64 {
    return Int64.fromBytes(bytes);
  }

  static fromBytesLE(bytes: ArrayLike<number>): Int64 {
    return Int64.fromBytes(bytes, false, true);
  }

  get low(): number {
    return Number(BigInt.asIntN(32, this.value));
  }

  get high(): number {
    return Number(this.value >> 32n);
  }

  eq(other: Int64Like): boolean {
    return this.compare(other) === 0;
  }

  compare(other: Int64Like): number {
    return Math.sign(Number(this.value - Int64.fromValue(other).value));
  }

  sub(other: Int64Like): Int64 {
    return Int64.fromBigInt(this.value - Int64.fromValue(other).value);
  }

  toBytesBE(): Uint8Array {
    const bytes = new Uint8Array(8);
    new DataView(bytes.buffer).setBigInt64(0, this.value);
    return bytes;
  }

  /** Inexact beyond 2^53. */
  toNumber(): number {
    return Number(this.value);
  }

  toString(): string {
    return this.value.toString();
  }

  toJSON(): string {
    return this.toString();
  }
}
