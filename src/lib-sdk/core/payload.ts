/* Tolerant readers for the host's payloads, in which any value may arrive as JSON text. */

export type Fields = Record<string, unknown>;

/** Returns undefined if the text is not JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Parses the JSON text of an object or array. Any other value is returned unchanged. */
export function decode(value: unknown): unknown {
  const parsed = typeof value === 'string' ? parseJson(value) : undefined;
  return typeof parsed === 'object' && parsed !== null ? parsed : value;
}

/** A payload that is not an object has no fields. */
export function fieldsOf(value: unknown): Fields {
  const decoded = decode(value);
  return typeof decoded === 'object' && decoded !== null ? (decoded as Fields) : {};
}

/** A payload that is not an array counts as an empty list. */
export function listOf(value: unknown): Fields[] {
  const decoded = decode(value);
  return Array.isArray(decoded) ? decoded.map(fieldsOf) : [];
}

export const textOf = (value: unknown): string => String(value ?? '');

/** Hosts send codes as numbers or as decimal text. A missing code is NaN, so it never passes for 0. */
export function codeOf(value: unknown): number {
  if (typeof value === 'number') return value;
  return typeof value === 'string' && value.trim() !== '' ? Number(value) : NaN;
}
