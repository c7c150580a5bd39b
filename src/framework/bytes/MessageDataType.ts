/** The primitive types of the protocol. In a message, each value is tagged with one of these codes. */
export const MessageDataType = {
  None: 0,
  Byte: 1,
  Boolean: 2,
  Short: 3,
  Int: 4,
  Long: 5,
  Float: 6,
  Double: 7,
  String: 8,
  ByteArray: 9,
} as const;
export type MessageDataType = (typeof MessageDataType)[keyof typeof MessageDataType];

/** Indexed by code. */
export const MessageDataTypeStrings: readonly string[] = Object.keys(MessageDataType);
