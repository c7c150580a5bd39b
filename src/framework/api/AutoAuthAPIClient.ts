/*
 * An API client that opens its session before the first request and reopens it when it expires. For a game that needs a
 * server's API but no role; `APIBasedClient` has both.
 */
import { ErrorCode, ErrorCode_UnkownError } from '../base/ErrorCode';
import { errorText, Exception } from '../base/errors';
import type { Result } from '../base/Result';
import type { HttpClientImpl, RepeatRule } from '../net/HttpClient';
import { DefaultAPIClient } from './DefaultAPIClient';

export interface Authorizer {
  generateOpenParams(): object | Promise<object>;
  /** Receives the `extra` field of each successful open response. */
  receiveOpenExtra(extra: unknown): void;
}

export class AutoAuthAPIClient {
  private readonly client: DefaultAPIClient;

  constructor(
    urlPrefix: string,
    readonly authorizer: Authorizer,
  ) {
    this.client = new DefaultAPIClient(urlPrefix);
    this.client.unauthorizedHandler = {
      onUnauthorized: async () => {
        const errorCode = await this.open();
        if (!errorCode.isSuccess()) throw new Exception(errorCode.message);
      },
    };
  }

  get httpClient(): HttpClientImpl {
    return this.client.httpClient;
  }

  /** Sends the request even if the session could not be opened; the server decides whether it needs one. */
  async request(path: string, body?: object, repeat?: RepeatRule): Promise<Result> {
    await this.openIfNeed();
    return this.client.request(path, body, repeat);
  }

  /** Rejects only if `generateOpenParams` does. */
  async openIfNeed(): Promise<ErrorCode> {
    return this.client.sessionId ? ErrorCode.success() : this.open();
  }

  close(): Promise<void> {
    return this.client.close();
  }

  private async open(): Promise<ErrorCode> {
    const params = await this.authorizer.generateOpenParams();
    try {
      const result = await this.client.open(params);
      if (result.isSuccess()) this.authorizer.receiveOpenExtra(result.data.extra);
      return result.errorCode;
    } catch (error) {
      return ErrorCode_UnkownError.duplicate(errorText(error));
    }
  }
}
