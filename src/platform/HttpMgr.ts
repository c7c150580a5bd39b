/*
 * For a host's own services, and for the time services of `ServerTime`. Platform and game servers are reached through
 * their clients (`server/README.md`).
 */
import { http, type HttpRequest } from '@/engine';
import { GameConfig } from '@/core/GameConfig';
import { LogMgr } from '@/core/LogMgr';

type Params = Readonly<Record<string, string | number | boolean>>;

/** Called exactly once: with a null `error` and the parsed JSON, or with an error and a null `reply`. */
export type HttpCallback = (error: unknown, reply: unknown) => void;

const RETRIES = 3;
const TIMEOUT_MS = 5000;
const FORM_HEADERS = { 'Content-Type': 'application/x-www-form-urlencoded;charset=utf-8' };

/** Simple JSON requests that are repeated immediately while the status is not 200, but not after a timeout. */
class HttpManager {
  /** `baseUrl` defaults to the game server's address. It is joined with `path` as it is. */
  get(path: string, params: Params, callback: HttpCallback, retries = RETRIES, baseUrl?: string): void {
    const query = this._formatParams(params);
    this.start(baseUrl, { method: 'GET', url: query ? `${path}?${query}` : path }, retries, callback);
  }

  /** A text is sent as the form body; a record goes into the query string. */
  post(
    path: string,
    params: Params | string | null,
    callback: HttpCallback,
    retries = RETRIES,
    baseUrl?: string,
  ): void {
    const [url, body] =
      typeof params === 'string' ? [path, params] : [`${path}?${this._formatParams(params)}`, ''];
    this.start(baseUrl, { method: 'POST', url, headers: FORM_HEADERS, body }, retries, callback);
  }

  /** Encodes the values; the keys are sent as they are. */
  _formatParams(params: Params | null): string {
    return Object.entries(params ?? {})
      .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
      .join('&');
  }

  private start(
    baseUrl: string | undefined,
    request: HttpRequest & { method: 'GET' | 'POST' },
    retries: number,
    callback: HttpCallback,
  ): void {
    const base = baseUrl || GameConfig.appConfig?.ServerUrl;
    const verb = request.method.toLowerCase();
    if (!base) {
      LogMgr.error(`[HttpManager] ${verb} error, url is none`);
      return callback('Request failed: url is none', null);
    }
    void this.send({ ...request, url: base + request.url, timeout: TIMEOUT_MS }, verb, retries).then(
      (reply) => callback(null, reply),
      (error: unknown) => callback(error, null),
    );
  }

  private async send(request: HttpRequest, verb: string, retries: number): Promise<unknown> {
    const { status, text, isTimeout } = await http.send(request);
    if (status === 200) return JSON.parse(text);
    // The server may still be working on a request that has run into its timeout.
    if (retries > 0 && !isTimeout) {
      LogMgr.debug(`[HttpManager] retry ${verb} request, tries left: ${retries}`);
      return this.send(request, verb, retries - 1);
    }
    LogMgr.error(`[HttpManager] request failed after retries with status: ${status}`);
    return Promise.reject(`Request failed after retries with status: ${status}`);
  }
}

export const HttpMgr = new HttpManager();
