import { i18n } from './I18n';

/** The outcome of an operation: "Success", "Failure" or a dotted name such as "API.Unauthorized". */
export class ErrorCode {
  static readonly CODE_SUCC = 'Success';
  static readonly CODE_FAIL = 'Failure';

  constructor(
    readonly code: string,
    private readonly ownMessage?: string,
  ) {}

  static success(message?: string): ErrorCode {
    return new ErrorCode(ErrorCode.CODE_SUCC, message || 'success');
  }

  static failure(message?: string): ErrorCode {
    return new ErrorCode(ErrorCode.CODE_FAIL, message || 'fail');
  }

  static from(json: string | ErrorCodeJson): ErrorCode {
    const { code, message } = typeof json === 'string' ? (JSON.parse(json) as ErrorCodeJson) : json;
    return new ErrorCode(code, message);
  }

  /** Falls back to the localized message of the code. */
  get message(): string {
    return this.ownMessage || i18n.t(`ErrorCode.${this.code}`);
  }

  isSuccess(): boolean {
    return this.code === ErrorCode.CODE_SUCC;
  }

  /** Compares codes only. */
  equals(other: unknown): boolean {
    return other instanceof ErrorCode && other.code === this.code;
  }

  duplicate(message: string): ErrorCode {
    return new ErrorCode(this.code, message);
  }

  toString(): string {
    return this.message;
  }
}

export interface ErrorCodeJson {
  code: string;
  message?: string;
}

export const ErrorCode_Success = new ErrorCode(ErrorCode.CODE_SUCC);
export const ErrorCode_UserCancelled = new ErrorCode('UserCancelled');
export const ErrorCode_OperationCancelled = new ErrorCode('OperationCancelled');
export const ErrorCode_OperationTimeout = new ErrorCode('OperationTimeout');
/** The servers use the same spelling. */
export const ErrorCode_UnkownError = new ErrorCode('UnkownError');
