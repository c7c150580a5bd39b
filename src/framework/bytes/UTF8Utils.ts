const encoder = new TextEncoder();
/** A leading U+FEFF is part of the text: strings on the wire have no byte-order mark. */
const decoder = new TextDecoder('utf-8', { ignoreBOM: true });

export const UTF8Utils = {
  toUint8Array: (text: string): Uint8Array => encoder.encode(text),
  /** Invalid sequences become U+FFFD. */
  fromUint8Array: (bytes: Uint8Array): string => decoder.decode(bytes),
};
