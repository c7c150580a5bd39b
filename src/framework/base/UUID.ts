const TEXT_FORM = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

export class UUID {
  private constructor(readonly bytes: Uint8Array) {}

  /** A random version 4 UUID. `crypto.randomUUID` is not available on plain-HTTP pages. */
  static randomUUID(): UUID {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    bytes[6] = (bytes[6] & 0x0f) | 0x40;
    bytes[8] = (bytes[8] & 0x3f) | 0x80;
    return new UUID(bytes);
  }

  static fromString(text: string): UUID {
    if (!TEXT_FORM.test(text)) throw new Error(`invalid UUID: ${text}`);
    return new UUID(Uint8Array.from(text.match(/[\da-f]{2}/gi)!, (pair) => parseInt(pair, 16)));
  }

  /** The 16 bytes are shared, not copied. */
  static fromBytes(bytes: Uint8Array): UUID {
    return new UUID(bytes);
  }

  equals(other: UUID): boolean {
    return this.bytes.every((byte, index) => byte === other.bytes[index]);
  }

  toString(): string {
    const hex = Array.from(this.bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
  }
}
