/*
 * Tests the byte layer from the bottom up: the buffer, the readers with their length checks, whole
 * messages, and the number types they carry. The client's messages are checked against `encode`
 * and `decodeAll` from the test server, so both directions are compared with a second
 * implementation of the format. Values are written and read strictly in sequence, which is why the
 * order of the lists and calls below matters.
 */
import { describe, expect, test } from 'vitest';
import { ErrorCode } from '@/framework/base/ErrorCode';
import { Int64 } from '@/framework/base/Int64';
import { UUID } from '@/framework/base/UUID';
import { BufferDataReader } from '@/framework/bytes/BufferDataReader';
import { BIG_ENDIAN, ByteBuffer } from '@/framework/bytes/ByteBuffer';
import { SNumber } from '@/framework/bytes/SNumber';
import { createCodec } from '@/framework/net/codecs';
import { ReadableMessage } from '@/framework/net/ReadableMessage';
import { WritableMessage } from '@/framework/net/WritableMessage';
import { decodeAll, encode, plainStream, type Value } from './server/wire';

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');
const wrap = (bytes: Uint8Array) => ByteBuffer.wrap(bytes, BIG_ENDIAN);
const method1 = createCodec('method1');
/**
 * Encodes values as the server would and hands them to the client's decoder.
 */
const received = (...values: Value[]) => method1.decode(wrap(encode({ id: 1, values })))!;

describe('ByteBuffer', () => {
  // Int64 takes its low half first. Big-endian output puts the high half in front, little-endian
  // the low half. A text is preceded by its length in bytes, 3 for the one character here. Values
  // that are too large keep their low bits: 300 is 0x12c and is written as 2c.
  test.each<[string, boolean, (buffer: ByteBuffer) => unknown]>([
    ['0000000000000001', false, (buffer) => buffer.putInt64(new Int64(1, 0))],
    ['0100000002000000', true, (buffer) => buffer.writeInt64(new Int64(1, 2))],
    ['fffffffffffffffe', false, (buffer) => buffer.putInt64(Int64.fromNumber(-2))],
    ['00000003e4b8ad00000000', false, (buffer) => [buffer.putUTF8('中'), buffer.putUTF8('')]],
    ['2c0100', false, (buffer) => buffer.writeByte(300).putInt16(0x10100)],
  ])('writes %s', (bytes, littleEndian, write) => {
    // Two bytes are less than any row writes, so each one also makes the buffer grow.
    const buffer = ByteBuffer.allocateDynamic(2, littleEndian);
    write(buffer);
    expect(hex(buffer.toArrayBuffer())).toBe(bytes);
  });

  test.each<[string, (buffer: ByteBuffer) => unknown]>([
    ['buffer under flow', (buffer) => buffer.getInt32()],
    ['buffer over flow', (buffer) => buffer.putInt32(1)],
    ['index out of bounds', (buffer) => buffer.getInt32(5)],
    ['index out of bounds', (buffer) => buffer.putInt8(1, -1)],
    ['invalid mark', (buffer) => buffer.reset()],
  ])('fails with "%s" and stays unchanged', (message, access) => {
    const buffer = ByteBuffer.allocateFixed(8);
    // Three bytes remain, so four cannot be read or written here, and a read at index 5 would end
    // at 9. The check has to come before the first byte is changed.
    buffer.position(5);
    expect(() => access(buffer)).toThrow(message);
    expect([buffer.position(), hex(buffer.data)]).toEqual([5, '00'.repeat(8)]);
  });

  // Four bytes at 126 need 130; a third more, rounded up, is 174. After the flip the limit is 130,
  // below the capacity, and a write there must fail instead of raising it.
  test('grows by a third, but not past a lowered limit', () => {
    const buffer = ByteBuffer.allocateDynamic(128).putInt8(9);
    buffer.position(126);
    expect([buffer.putInt32(1).capacity, buffer.limit(), buffer.getInt8(0)]).toEqual([174, 174, 9]);
    expect(() => buffer.flip().positionToLimit().putInt8(1)).toThrow('buffer over flow');
  });

  test('wrap shares bytes and slice copies them, also within a Node buffer', () => {
    // The view starts at an offset within its memory, so code that used the underlying array
    // buffer without that offset would touch the wrong bytes.
    const bytes = Buffer.from('00010203040506', 'hex').subarray(1);
    const buffer = wrap(bytes).putInt16(-1);
    const slice = buffer.slice().putInt8(0x77);
    expect([hex(bytes), hex(slice.data)]).toEqual(['ffff03040506', '77040506']);
  });
});

// The length must be compared with the bytes that remain before anything is reserved for it;
// 0x7fffffff would otherwise ask for about 2 GB.
test.each<[string, Value[], (reader: BufferDataReader) => unknown]>([
  ['negative length', [-1], (reader) => reader.readUTF8()],
  ['negative count', [-1], (reader) => reader.readInts()],
  ['buffer under flow', [0x7fffffff, 1], (reader) => reader.readBytes()],
  ['buffer under flow', [0x7fffffff, 1], (reader) => reader.readInt64s()],
])('a hostile length fails with "%s"', (message, values, read) => {
  expect(() => read(new BufferDataReader(wrap(plainStream(values))))).toThrow(message);
});

describe('messages', () => {
  const BIG = 2n ** 53n + 1n;
  const uuid = UUID.fromString('00112233-4455-6677-8899-AABBCCDDEEFF');
  // The one list serves both directions. Lists appear as a count and their items, the error code
  // as two texts, and the UUID as two signed 64-bit halves, the second of which is negative. The
  // long text starts with a byte order mark, which decoders often drop, and fills 400 bytes.
  const values: Value[] = [
    ...[{ byte: -3 }, true, { short: -300 }, -70000, BIG, { float: 0.5 }, { double: 0.1 }],
    ...['\ufeff中😀'.repeat(40), Buffer.of(4, 5), 2, 'a', 'b', 'Failure', 'no', '{"a":1}'],
    ...[0x0011223344556677n, BigInt.asIntN(64, 0x8899aabbccddeeffn)],
  ];

  test('the client writes exactly the bytes that the server would', () => {
    const message = new WritableMessage(30000, 10002, 7)
      .writeByte(-3)
      .writeBoolean(true)
      .writeShort(-300)
      .writeInt(-70000)
      .writeInt64(Int64.fromBigInt(BIG))
      .writeFloat(0.5)
      .writeDouble(0.1)
      .writeUTF8('\ufeff中😀'.repeat(40))
      .writeBytes(Uint8Array.of(3, 4, 5), 1)
      .writeUTF8s(['a', 'b'])
      .writeErrorCode(ErrorCode.failure('no'))
      .writeJson({ a: 1 })
      .writeUUID(uuid);
    message.version = 3;
    const expected = { type: 30000, id: 10002, version: 3, requestId: 7, values };
    expect(hex(createCodec('simple').encode(message).toArrayBuffer())).toBe(hex(encode(expected, false)));
    expect(decodeAll(Buffer.from(method1.encode(message).toArrayBuffer()))).toEqual([expected]);
  });

  test.each([true, false])("the client reads the server's values (scrambled: %s)", (scrambled) => {
    const message = method1.decode(wrap(encode({ id: 5, version: 2, requestId: 9, values }, scrambled)))!;
    expect([message.id, message.version, message.requestId]).toEqual([5, 2, 9]);
    expect([message.readByte(), message.readBoolean(), message.readShort(), message.readInt()]).toEqual([
      -3,
      true,
      -300,
      -70000,
    ]);
    expect([message.readInt64().value, message.readFloat(), message.readSNumber().value]).toEqual([
      BIG,
      0.5,
      0.1,
    ]);
    expect([message.readUTF8(), hex(message.readBytes()), message.readUTF8s()]).toEqual([
      values[7],
      '0405',
      ['a', 'b'],
    ]);
    // The code is not a success, so the callback that would read a result must not run.
    expect(message.readResult(() => expect.unreachable()).errorCode.message).toBe('no');
    expect([message.readJson(), String(message.readUUID())]).toEqual([
      { a: 1 },
      '00112233-4455-6677-8899-aabbccddeeff',
    ]);
  });

  // The failed `readShort` leaves the 4 unread. The marks stand before 4 and before 5, and each
  // reset returns to the latest one and removes it.
  test('a read of the wrong type or past the end throws, and marks nest', () => {
    const message = received(4, 5);
    expect(() => message.readShort()).toThrow('next data is Int,but expecting Short');
    message.mark();
    message.readInt();
    message.mark();
    message.readInt();
    expect(() => message.readInt()).toThrow('next data is None,but expecting Int');
    message.resetToMark();
    expect(message.readInt()).toBe(5);
    message.resetToMark();
    expect(message.readInt()).toBe(4);
  });

  // The damage overwrites a length inside the third message: the one at byte 10 or the one at byte
  // 14.
  test.each<[string, (bytes: Buffer) => unknown]>([
    ['a cut body', (bytes) => bytes.writeInt32BE(1000, 14)],
    ['a negative record length', (bytes) => bytes.writeInt32BE(-68, 10)],
    ['a negative body length', (bytes) => bytes.writeInt32BE(-65, 14)],
  ])('splitting stops before %s', (_, damage) => {
    const [first, second, damaged] = [1, 2, 3].map((id) => encode({ id, values: [id] }));
    damage(damaged);
    const transfer = wrap(Buffer.concat([first, second, damaged]));
    expect(ReadableMessage.splitBuffer(transfer, method1).map((message) => message.readInt())).toEqual([
      1, 2,
    ]);
    // The damaged message stays in the buffer whole, as one that is still incomplete would.
    expect([transfer.remaining(), ReadableMessage.parse(transfer)]).toEqual([damaged.length, undefined]);
    expect(method1.decode(wrap(damaged))).toBeUndefined();
  });
});

// The low half of the maximum is all ones, which reads as -1 in a signed 32-bit number. One more
// wraps round to the minimum.
test('Int64 is exact over its whole range and refuses other texts', () => {
  const max = Int64.fromString('9223372036854775807');
  expect([max.low, max.high, String(max.sub(-1)), max.sub(1).compare(max)]).toEqual([
    -1,
    0x7fffffff,
    '-9223372036854775808',
    -1,
  ]);
  expect(Int64.fromBytesLE(max.toBytesBE().toReversed()).eq(max)).toBe(true);
  // `BigInt` alone would read the empty text as 0 and "0x10" as 16, so both need a check of their
  // own.
  for (const text of ['', '0x10', '1.5']) expect(() => Int64.fromString(text)).toThrow('invalid Int64');
});

test('an SNumber keeps its value whatever its byte order', () => {
  for (const value of [0.1, -2.5, 2 ** 60]) expect(new SNumber(value).clone().value).toBe(value);
  // A half rounds up, as in `Math.round`, so -2.5 gives -2 and not -3.
  expect([new SNumber(-2.5).round(), new SNumber(1.5).equals(new SNumber(1.5))]).toEqual([-2, true]);
});
