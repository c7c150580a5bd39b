export interface HttpRequest {
  url: string;
  method?: string;
  headers?: Readonly<Record<string, string>>;
  body?: string | Uint8Array<ArrayBuffer>;
  /** Milliseconds until it counts as unanswered; 0 waits as long as the network does. */
  timeout?: number;
}

export class HttpResponse {
  constructor(
    /** 0 when no answer came: no network, no server, or too late. */
    readonly status: number,
    readonly statusText = '',
    /** Names in lower case. */
    readonly headers: Readonly<Record<string, string>> = {},
    readonly bytes: Uint8Array<ArrayBuffer> = new Uint8Array(),
  ) {}

  get ok(): boolean {
    return this.status >= 200 && this.status < 300;
  }

  get text(): string {
    return new TextDecoder().decode(this.bytes);
  }
}

/** Answers error statuses and failures of the network too; fails only where nothing can be sent. */
export type HttpTransport = (request: HttpRequest) => Promise<HttpResponse>;

const overFetch: HttpTransport = async ({ url, method = 'GET', headers, body, timeout = 0 }) => {
  // Made outside the try: a malformed address or header is the caller's fault.
  const request = new Request(url, { method, headers, body });
  try {
    const answer = await fetch(request, timeout > 0 ? { signal: AbortSignal.timeout(timeout) } : undefined);
    const bytes = new Uint8Array(await answer.arrayBuffer());
    return new HttpResponse(answer.status, answer.statusText, Object.fromEntries(answer.headers), bytes);
  } catch {
    return new HttpResponse(0);
  }
};

/** The way to servers. Tests put a transport of their own in its place. */
export const http = {
  transport: overFetch,
  send: (request: HttpRequest): Promise<HttpResponse> => http.transport(request),
};
