import { ErrorCode } from './ErrorCode';

/** Narrows a result to one whose data is present. */
export interface Succeeded<T> {
  readonly errorCode: { readonly code: typeof ErrorCode.CODE_SUCC };
  readonly data: T;
}

/** An `ErrorCode` with the data of a successful operation. */
export class Result<T = unknown> {
  constructor(
    readonly errorCode: ErrorCode,
    readonly data?: T,
  ) {}

  static success<T>(data: T): Result<T> {
    return new Result(ErrorCode.success(), data);
  }

  static failure<T = never>(errorCode = ErrorCode.failure()): Result<T> {
    return new Result<T>(errorCode);
  }

  isSuccess(): this is Succeeded<T> {
    return this.errorCode.isSuccess();
  }

  /** `transform` also runs for a failure, with `undefined`. */
  map<U>(transform: (data: T | undefined) => U): Result<U> {
    return new Result(this.errorCode, transform(this.data));
  }
}
