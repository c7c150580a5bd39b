import { clock, http, type HttpResponse } from '@/engine';
import type { Props } from '../base/ValueContext';
import type { Bytes } from '../bytes/ByteBuffer';

/** The empty string means text. */
export type ResponseType = '' | 'json' | 'arraybuffer';

export interface RequestOptions {
  /** Query parameters. Null and undefined values are left out. */
  params?: Props;
  headers?: Readonly<Record<string, string>>;
  responseType?: ResponseType;
  body?: string | Bytes;
  /** By default `Repeat.always`. */
  repeat?: RepeatRule;
}

export interface HttpResult {
  /** 0 if no response arrived. */
  readonly status: number;
  readonly statusText: string;
  /** The body in the requested type. For "json": undefined if the body is empty or malformed. */
  readonly response: unknown;
  readonly headers: Readonly<Record<string, string>>;
  /** True for status 200 only. */
  readonly ok: boolean;
  /** The request ran into its timeout. */
  readonly isTimeout: boolean;
}

/** Decides after a failed attempt whether the request may be sent again. */
export type RepeatRule = (result: HttpResult) => boolean;

const GATEWAY_TIMEOUT = 504;

export const Repeat = {
  /** For requests that only read, or that may run twice without harm. */
  always: (): boolean => true,
  /** For requests that act. Without a response, the server may have carried the request out. */
  afterError: ({ status }: HttpResult): boolean => status !== 0 && status !== GATEWAY_TIMEOUT,
  /** For requests that act, and that the server may have carried out even if it reports an error. */
  never: (): boolean => false,
};

/** The timeout of the framework's own clients: long enough for a busy server, but a silent one ends in an error. */
export const REQUEST_TIMEOUT_MS = 60_000;
const RETRY_DELAY_STEP_MS = 500;

/**
 * The retry policy of the framework: any status but 200 is retried after 500, 1000, 1500, ... ms. A request is never
 * repeated after its timeout, because the server may still be working on it.
 */
export abstract class HttpClient {
  /** 0 for no timeout. */
  requestTimeoutMillis = 0;
  retryCount = 3;
  /** Consulted only after the first retry. */
  dontRetryForStatusCodes: number[] = [];

  protected abstract attempt(url: string, method: string, options: RequestOptions): Promise<HttpResult>;

  get(url: string, options?: RequestOptions): Promise<HttpResult> {
    return this.access(url, 'GET', options);
  }

  post(url: string, options?: RequestOptions): Promise<HttpResult> {
    return this.access(url, 'POST', options);
  }

  /** Resolves for error statuses, network failures and timeouts too. Rejects only for a malformed request. */
  async access(url: string, method: string, options: RequestOptions = {}): Promise<HttpResult> {
    const { repeat = Repeat.always } = options;
    let result = await this.attempt(url, method, options);
    for (let retry = 1; retry <= this.retryCount; retry++) {
      if (result.ok || result.isTimeout || !repeat(result)) break;
      await clock.delay(retry * RETRY_DELAY_STEP_MS);
      // The rule may depend on the caller's state, which may have changed meanwhile.
      if (!repeat(result)) break;
      result = await this.attempt(url, method, options);
      if (this.dontRetryForStatusCodes.includes(result.status)) break;
    }
    return result;
  }
}

export class HttpClientImpl extends HttpClient {
  readonly defaultHeaders: Record<string, string> = {};
  readonly defaultParams: Record<string, unknown> = {};
  defaultResponseType: ResponseType = '';

  /** Without a value, removes the header. */
  setDefaultHeader(name: string, value?: string | null): void {
    setOrDelete(this.defaultHeaders, name, value);
  }

  /** Without a value, removes the parameter. */
  setDefaultParam(name: string, value?: unknown): void {
    setOrDelete(this.defaultParams, name, value);
  }

  setDefaultResponseType(type: ResponseType): void {
    this.defaultResponseType = type;
  }

  /** Copies the defaults and `retryCount`, but neither the timeout nor the no-retry list. */
  clone(): HttpClientImpl {
    const copy = new HttpClientImpl();
    Object.assign(copy.defaultHeaders, this.defaultHeaders);
    Object.assign(copy.defaultParams, this.defaultParams);
    copy.defaultResponseType = this.defaultResponseType;
    copy.retryCount = this.retryCount;
    return copy;
  }

  protected async attempt(url: string, method: string, options: RequestOptions): Promise<HttpResult> {
    const response = await http.send({
      url: withQuery(url, { ...this.defaultParams, ...options.params }),
      method: method || 'GET',
      headers: { ...this.defaultHeaders, ...options.headers },
      body: options.body,
      timeout: this.requestTimeoutMillis,
    });
    const { status, statusText, headers, isTimeout } = response;
    const body = readBody(response, options.responseType ?? this.defaultResponseType);
    return { status, statusText, headers, response: body, ok: status === 200, isTimeout };
  }
}

function setOrDelete<T>(record: Record<string, T>, name: string, value: T | null | undefined): void {
  if (value === undefined || value === null) delete record[name];
  else record[name] = value;
}

function withQuery(url: string, params: Props): string {
  const query = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  return query ? url + (url.includes('?') ? '&' : '?') + query : url;
}

function readBody(response: HttpResponse, type: ResponseType): unknown {
  if (type === 'arraybuffer') return response.bytes;
  if (type !== 'json') return response.text;
  try {
    return JSON.parse(response.text);
  } catch {
    return undefined;
  }
}

export const createHttpClient = (): HttpClientImpl => new HttpClientImpl();

/** The shared client. `Platform` inherits its defaults. */
export const httpClient = createHttpClient();
