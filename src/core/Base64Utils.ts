/**
 * Decodes Base64 by collecting six bits per character and emitting a byte whenever eight are
 * there.
 */
const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

export const Base64Utils = {
  /** Lenient: skips characters that aren't Base64, and needs no padding. */
  base64ToUint8Array(text: string): Uint8Array {
    const bytes: number[] = [];
    let bits = 0;
    let count = 0;
    for (const sign of text) {
      // Padding drops the leftover bits, so another encoded text may follow.
      if (sign === '=') count = 0;
      const value = ALPHABET.indexOf(sign);
      if (value < 0) continue;
      bits = (bits << 6) | value;
      count += 6;
      // "QQ" collects 12 bits, emits 65 and keeps 4.
      if (count >= 8) bytes.push((bits >> (count -= 8)) & 0xff);
    }
    return Uint8Array.from(bytes);
  },
};
