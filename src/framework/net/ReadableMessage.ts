import { Exception } from '../base/errors';
import { BufferDataReader } from '../bytes/BufferDataReader';
import type { ByteBuffer } from '../bytes/ByteBuffer';
import { MessageDataType, MessageDataTypeStrings } from '../bytes/MessageDataType';
import type { MessageCodec } from './codecs';
import { MessageConsts as M } from './MessageConsts';

/** The size of the message at the buffer's position, or undefined if it is incomplete or has a negative length. */
export function messageSize(buffer: ByteBuffer): number | undefined {
  if (buffer.remaining() < M.HEADER_SIZE) return undefined;
  const recordLength = buffer.getInt32(buffer.position() + M.HEADER_INDEX_RECORD_LENGTH);
  const bodyLength = buffer.getInt32(buffer.position() + M.HEADER_INDEX_BODY_LENGTH);
  const size = M.HEADER_SIZE + recordLength + bodyLength;
  return recordLength >= 0 && bodyLength >= 0 && size <= buffer.remaining() ? size : undefined;
}

/** A copy of the message at the buffer's position. The position does not move. */
function sliceMessage(buffer: ByteBuffer): ByteBuffer | undefined {
  const size = messageSize(buffer);
  return size === undefined ? undefined : buffer.slice(buffer.position(), buffer.position() + size);
}

/** A received message. Every read is checked against the type that the sender wrote. */
export class ReadableMessage extends BufferDataReader {
  readonly isReadonly = true;

  private readonly recordsEnd: number;
  private recordCursor: number = M.HEADER_SIZE;
  private readonly recordMarks: number[] = [];

  /** `buffer` is big-endian and holds exactly one message. */
  constructor(buffer: ByteBuffer) {
    super(buffer);
    this.recordsEnd = M.HEADER_SIZE + buffer.getInt32(M.HEADER_INDEX_RECORD_LENGTH);
    buffer.position(this.recordsEnd);
  }

  /** Reads the message at the buffer's position without moving it. */
  static parse(buffer: ByteBuffer): ReadableMessage | undefined {
    const bytes = sliceMessage(buffer);
    return bytes && new ReadableMessage(bytes);
  }

  /** Decodes consecutive messages. Stops at one that is incomplete or malformed and leaves its bytes unread. */
  static splitBuffer(buffer: ByteBuffer, codec: MessageCodec): ReadableMessage[] {
    const messages: ReadableMessage[] = [];
    for (let bytes = sliceMessage(buffer); bytes; bytes = sliceMessage(buffer)) {
      const message = codec.decode(bytes);
      if (!message) break;
      buffer.position(buffer.position() + bytes.capacity);
      messages.push(message);
    }
    return messages;
  }

  get type(): number {
    return this.buffer.getInt16(M.HEADER_INDEX_TYPE);
  }

  get id(): number {
    return this.buffer.getInt32(M.HEADER_INDEX_ID);
  }

  get version(): number {
    return this.buffer.getInt32(M.HEADER_INDEX_VERSION);
  }

  /** The id of the request that this message replies to; 0 for a notice. */
  get requestId(): number {
    return this.buffer.getInt32(M.HEADER_INDEX_REQUEST_ID);
  }

  override mark(): void {
    super.mark();
    this.recordMarks.push(this.recordCursor);
  }

  override resetToMark(): void {
    super.resetToMark();
    this.recordCursor = this.recordMarks.pop()!;
  }

  protected override next(expected: MessageDataType): ByteBuffer {
    const atEnd = this.recordCursor >= this.recordsEnd;
    const found = atEnd ? MessageDataType.None : this.buffer.getInt8(this.recordCursor);
    if (found !== expected) {
      const names = MessageDataTypeStrings;
      throw new Exception(`next data is ${names[found] ?? found},but expecting ${names[expected]}`);
    }
    this.recordCursor++;
    return this.buffer;
  }
}
