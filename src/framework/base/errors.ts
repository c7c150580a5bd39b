/** Thrown when a framework object is misused or data is broken. Expected failures are `ErrorCode`s instead. */
export class Exception extends Error {}

export class RuntimeException extends Exception {}

/** Throws in expression position: `value ?? throwError('missing')`. */
export function throwError(message: string): never {
  throw new Error(message);
}

/** The message of anything that can be thrown. */
export const errorText = (error: unknown): string => (error instanceof Error ? error.message : String(error));
