/**
 * The layout of a binary message: a 64-byte header, one `MessageDataType` byte per value, then the values.
 * All numbers are big-endian.
 */
export const MessageConsts = {
  TAGS: 'ov',
  HEADER_SIZE: 64,
  HEADER_SERIAL_NO: 2,
  HEADER_INDEX_RECORD_LENGTH: 10,
  HEADER_INDEX_BODY_LENGTH: 14,
  HEADER_INDEX_TYPE: 18,
  HEADER_INDEX_ID: 20,
  HEADER_INDEX_VERSION: 24,
  HEADER_INDEX_ENCRYPT_TYPE: 32,
  HEADER_INDEX_ENCRYPT_ATTACHMENT: 33,
  HEADER_INDEX_REQUEST_ID: 41,
  HEADER_INDEX_EXTRA_FIRST: 45,
  HEADER_INDEX_EXTRA_LAST: 63,
  ENCRYPT_ATTACHMENT_LENGTH: 8,
  EncryptAttachmentLength: 8,
  EncryptType_Method1: 1,
  /** Each module owns one range of message ids. */
  RANGE_SIZE: 10000,
  Type_Internal: 30000,
  InternalMessageId_DateTest: 1,
  InternalMessageId_Ping: 2,
  InternalMessageId_S2CPing: 3,
} as const;
