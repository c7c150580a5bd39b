/* The server's side of the binary format. It imports nothing from the client, so that each checks the other. */

/** A number is an Int, a bigint a Long and a Buffer a ByteArray; the other numeric types are tagged. */
export type Value =
  | boolean
  | number
  | bigint
  | string
  | Buffer
  | { byte: number }
  | { short: number }
  | { float: number }
  | { double: number };

export interface Message {
  id: number;
  type?: number;
  version?: number;
  requestId?: number;
  values?: Value[];
}

function field(size: number, write: (bytes: Buffer) => unknown): Buffer {
  const bytes = Buffer.alloc(size);
  write(bytes);
  return bytes;
}

export const int32 = (value: number): Buffer => field(4, (bytes) => bytes.writeInt32BE(value));
const sized = (bytes: Buffer) => Buffer.concat([int32(bytes.length), bytes]);

/**
 * The code and the bytes come back apart because a message stores all codes ahead of the body.
 * Text and byte arrays carry their byte length in four bytes in front, so '普' takes 4 + 3 bytes.
 * The Buffer test must come before the last line, which takes whatever is left for a double.
 */
function encodeValue(value: Value): [code: number, bytes: Buffer] {
  if (typeof value === 'boolean') return [2, Buffer.of(Number(value))];
  if (typeof value === 'number') return [4, int32(value)];
  if (typeof value === 'bigint') return [5, field(8, (bytes) => bytes.writeBigInt64BE(value))];
  if (typeof value === 'string') return [8, sized(Buffer.from(value))];
  if (Buffer.isBuffer(value)) return [9, sized(value)];
  if ('byte' in value) return [1, field(1, (bytes) => bytes.writeInt8(value.byte))];
  if ('short' in value) return [3, field(2, (bytes) => bytes.writeInt16BE(value.short))];
  if ('float' in value) return [6, field(4, (bytes) => bytes.writeFloatBE(value.float))];
  return [7, field(8, (bytes) => bytes.writeDoubleBE(value.double))];
}

function decodeValues(codes: Buffer, body: Buffer): Value[] {
  let offset = 0;
  // The old offset is evaluated as the start before the assignment moves it, so each call returns
  // the next `size` bytes and leaves the offset behind them.
  const take = (size: number) => body.subarray(offset, (offset += size));
  const readers: Record<number, () => Value> = {
    1: () => ({ byte: take(1).readInt8() }),
    2: () => take(1)[0] !== 0,
    3: () => ({ short: take(2).readInt16BE() }),
    4: () => take(4).readInt32BE(),
    5: () => take(8).readBigInt64BE(),
    6: () => ({ float: take(4).readFloatBE() }),
    7: () => ({ double: take(8).readDoubleBE() }),
    8: () => take(take(4).readInt32BE()).toString(),
    9: () => take(take(4).readInt32BE()),
  };
  const values = Array.from(codes, (code) => readers[code]());
  // subarray stops quietly at the end of the body while the offset moves on by the full size, so
  // this comparison catches a text that claims too many bytes as well as bytes left over.
  if (offset !== body.length) throw new Error(`The body has ${body.length} bytes, its values ${offset}.`);
  return values;
}

/** Values without type codes, as the JSON API embeds them. */
export const plainStream = (values: Value[]): Buffer =>
  Buffer.concat(values.map((value) => encodeValue(value)[1]));

const KEY = Buffer.of(7, 126, 0, 45, 99, 13, 88, 120);

/** The key byte for a body offset, and its previous and next neighbours. */
function keyAt(key: Buffer, offset: number): [k: number, p: number, n: number] {
  // The eight key bytes repeat along the body and the neighbours wrap around: offset 8 gives index
  // 0, whose previous neighbour is index 7.
  const i = offset % 8;
  return [key[i], key[i === 0 ? 7 : i - 1], key[i === 7 ? 0 : i + 1]];
}

export function encode(
  { id, type = 0, version = 0, requestId = 0, values = [] }: Message,
  scrambled = true,
): Buffer {
  const body = plainStream(values);
  const header = Buffer.alloc(64);
  header.write('ov');
  // decodeAll relies on these two numbers: there is one code byte per value, so the body starts at
  // 64 + count, and its length tells where the next message begins.
  header.writeInt32BE(values.length, 10);
  header.writeInt32BE(body.length, 14);
  header.writeInt16BE(type, 18);
  header.writeInt32BE(id, 20);
  header.writeInt32BE(version, 24);
  header.writeInt32BE(requestId, 41);
  if (scrambled) {
    header[32] = 1;
    // The key travels in bytes 33 to 40, directly before the request id at 41, so decodeAll can
    // read it from the message.
    KEY.copy(header, 33);
    body.forEach((byte, offset) => {
      const [k, p, n] = keyAt(KEY, offset);
      // Adding 256 keeps the left side of % positive, as JavaScript's remainder takes the sign of
      // its left operand. With byte 200, k 5, p 100 and n 20, 200 ^ 5 is 205 and (205 + 80 + 256)
      // % 256 is 29; decodeAll gets 29 - 80 + 256 = 205, and 205 ^ 5 = 200.
      body[offset] = ((byte ^ k) + p - n + 256) % 256;
    });
  }
  return Buffer.concat([header, Buffer.from(values.map((value) => encodeValue(value)[0])), body]);
}

/** Throws for anything but whole, scrambled messages. */
export function decodeAll(bytes: Buffer): Required<Message>[] {
  if (bytes.length === 0) return [];
  const key = bytes.subarray(33, 41);
  if (bytes.toString('ascii', 0, 2) !== 'ov' || bytes[32] !== 1 || key.some((byte) => byte > 126))
    throw new Error('The message has a malformed header.');
  const bodyStart = 64 + bytes.readInt32BE(10);
  const end = bodyStart + bytes.readInt32BE(14);
  const body = Array.from(bytes.subarray(bodyStart, end), (byte, offset) => {
    const [k, p, n] = keyAt(key, offset);
    return ((byte + n - p + 256) % 256) ^ k;
  });
  const message = {
    type: bytes.readInt16BE(18),
    id: bytes.readInt32BE(20),
    version: bytes.readInt32BE(24),
    requestId: bytes.readInt32BE(41),
    values: decodeValues(bytes.subarray(64, bodyStart), Buffer.from(body)),
  };
  return [message, ...decodeAll(bytes.subarray(end))];
}

/** An error code that means success. */
export const SUCCESS: Value[] = ['Success', ''];

/** A merchandise entry with a real-money price. `conditions` are [available, max] pairs. */
export function merchandiseEntry(
  id: string,
  cents: number,
  { discount = 1, stock = -1, expiration = 0, conditions = [] as [number, number][] } = {},
): Value[] {
  const price = (factor: number) => [1, 'Currency', 'LegalTender', BigInt(cents), { double: factor }];
  const limits = conditions.flatMap(([available, max]) => ['Daily', '{}', available, max]);
  // The number of conditions precedes them so that a reader can tell where the prices start. Each
  // condition adds four values and each price five: without conditions an entry has 4 + 10 = 14
  // values, with one it has 18.
  return [id, BigInt(expiration), stock, conditions.length, ...limits, ...price(1), ...price(discount)];
}

export const shopRecord = (id: string, entries: Value[][]): Value[] => [
  id,
  '{}',
  entries.length,
  ...entries.flat(),
];
