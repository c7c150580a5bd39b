import { ErrorCode } from '../base/ErrorCode';
import type { Succeeded } from '../base/Result';

/** A response of the platform server. Unlike a `Result`, a failure keeps the data that the server sent. */
export class PlatformResponse<T = unknown> {
  private constructor(
    readonly errorCode: ErrorCode,
    readonly data: unknown,
  ) {}

  static success<T>(data: T): PlatformResponse<T> {
    return new PlatformResponse(ErrorCode.success(), data);
  }

  static failure<T>(errorCode: ErrorCode, data?: unknown): PlatformResponse<T> {
    return new PlatformResponse(errorCode, data);
  }

  isSuccess(): this is Succeeded<T> {
    return this.errorCode.isSuccess();
  }
}

/** Codes that the platform server sends. Compare with `ErrorCode.equals`. */
export const PlatformErrorCodes = {
  Pay: { OrderIsPending: new ErrorCode('Platform.Pay.OrderIsPending') },
} as const;
