import { clock } from './clock';

export interface HttpRequest {
  url: string;
  method?: string;
  headers?: Readonly<Record<string, string>>;
  body?: string | Uint8Array<ArrayBuffer>;
  /** In milliseconds of time in use; 0 means no timeout. */
  timeout?: number;
}

export class HttpResponse {
  constructor(
    /** 0 if there was no response: a network error or a timeout. */
    readonly status: number,
    readonly statusText = '',
    /** Names in lower case. */
    readonly headers: Readonly<Record<string, string>> = {},
    readonly bytes: Uint8Array<ArrayBuffer> = new Uint8Array(),
    /** There was no response because the request ran into its timeout. */
    readonly isTimeout = false,
  ) {}

  get ok(): boolean {
    return this.status >= 200 && this.status < 300;
  }

  get text(): string {
    return new TextDecoder().decode(this.bytes);
  }
}

/** Resolves for error statuses and network failures too. Rejects only if the request is malformed. */
export type HttpTransport = (request: HttpRequest) => Promise<HttpResponse>;

const overFetch: HttpTransport = async ({ url, method = 'GET', headers, body, timeout = 0 }) => {
  // Outside the try, because a malformed URL or header is a programming error.
  const request = new Request(url, { method, headers, body });
  const controller = new AbortController();
  const limit = timeout > 0 ? clock.after(timeout, () => controller.abort()) : null;
  try {
    const response = await fetch(request, { signal: controller.signal });
    const bytes = new Uint8Array(await response.arrayBuffer());
    return new HttpResponse(
      response.status,
      response.statusText,
      Object.fromEntries(response.headers),
      bytes,
    );
  } catch {
    return new HttpResponse(0, '', {}, undefined, controller.signal.aborted);
  } finally {
    limit?.cancel();
  }
};

/** The HTTP client. Tests replace its transport. */
export const http = {
  transport: overFetch,
  send: (request: HttpRequest): Promise<HttpResponse> => http.transport(request),
};
