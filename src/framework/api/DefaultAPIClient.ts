import { ErrorCode, ErrorCode_UnkownError, type ErrorCodeJson } from '../base/ErrorCode';
import { errorText } from '../base/errors';
import { isRecord } from '../base/ObjectUtls';
import { Result } from '../base/Result';
import { concatPath, isSafeForCredentials } from '../base/urls';
import {
  createHttpClient,
  Repeat,
  REQUEST_TIMEOUT_MS,
  type HttpResult,
  type RepeatRule,
} from '../net/HttpClient';

export interface UnauthorizedHandler {
  /** Resolves once a new session is open; rejects to give up. */
  onUnauthorized(): Promise<unknown>;
}

export interface OpenData {
  readonly sessionId: string;
  readonly extra?: unknown;
}

const UNAUTHORIZED = 401;

const unknownError = (message: string) => Result.failure(ErrorCode_UnkownError.duplicate(message));

/** A session with a game server's JSON API. Network and server failures are results, never rejections. */
export class DefaultAPIClient {
  static readonly ErrorCode_Unauthorized = new ErrorCode('API.Unauthorized');

  readonly httpClient = createHttpClient();
  /** Null before `open` and after a 401 response. */
  sessionId: string | null = null;
  unauthorizedHandler: UnauthorizedHandler | null = null;

  constructor(private readonly urlPrefix: string) {
    this.httpClient.requestTimeoutMillis = REQUEST_TIMEOUT_MS;
  }

  /** Never calls the unauthorized handler, which would only open again. */
  async open(params?: object): Promise<Result<OpenData>> {
    if (!isSafeForCredentials(this.urlPrefix)) return unknownError('the URL of the API is not HTTPS');
    const result = await this.send('/open', params, Repeat.always, null);
    if (!result.isSuccess()) return Result.failure(result.errorCode);
    const data = result.data as OpenData | null;
    if (!data?.sessionId) return unknownError('the open response has no session id');
    this.sessionId = data.sessionId;
    this.httpClient.setDefaultHeader('x-api-session-id', data.sessionId);
    return new Result(result.errorCode, data);
  }

  /** Notifies the server. The session id stays in use until the server refuses it. */
  async close(): Promise<void> {
    await this.send('/close', {}, Repeat.always, null);
  }

  /**
   * After a 401 response, the unauthorized handler gets one chance to reopen the session. Pass `Repeat.always` for a
   * request that only reads.
   */
  request(path: string, body?: object, repeat: RepeatRule = Repeat.afterError): Promise<Result> {
    return this.send(path, body, repeat, this.unauthorizedHandler);
  }

  private async send(
    path: string,
    body: object | undefined,
    repeat: RepeatRule,
    handler: UnauthorizedHandler | null,
  ): Promise<Result> {
    let result: HttpResult;
    try {
      result = await this.httpClient.post(concatPath(this.urlPrefix, path), {
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(body ?? {}),
        responseType: 'json',
        repeat,
      });
    } catch (error) {
      return unknownError(errorText(error));
    }
    if (result.status !== UNAUTHORIZED) return toResult(result);
    this.sessionId = null;
    const reopened = handler && (await reopens(handler));
    return reopened
      ? this.send(path, body, repeat, null)
      : Result.failure(DefaultAPIClient.ErrorCode_Unauthorized);
  }
}

async function reopens(handler: UnauthorizedHandler): Promise<boolean> {
  try {
    await handler.onUnauthorized();
    return true;
  } catch {
    return false;
  }
}

function toResult({ ok, status, statusText, response }: HttpResult): Result {
  if (!ok) {
    const message = `${statusText}\n${JSON.stringify(response ?? null)}`;
    return Result.failure(new ErrorCode(`API.HttpError.${status}`, message));
  }
  // For example the login page of a public Wi-Fi network, which comes with status 200.
  if (response === undefined) return unknownError('the response is not JSON');
  if (!isRecord(response) || !response.errorCode) return Result.success(response);
  const { code, message = '' } = response.errorCode as ErrorCodeJson;
  return new Result(new ErrorCode(code, message), response.data);
}
