import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';
import { onTestFinished } from 'vitest';
import { clock } from '@/engine';

export interface Request {
  readonly method: string;
  /** With the query string. */
  readonly url: string;
  readonly path: string;
  readonly query: Record<string, string>;
  readonly headers: IncomingMessage['headers'];
  readonly body: Buffer;
}

/** A number is a bare status, a string or Buffer the body as it is, and any other object is sent as JSON. */
export type Reply = number | string | Buffer | object | Late | typeof DROP;
export type Route = (request: Request) => Reply;

/** A reply that the server sends after some game time. */
class Late {
  constructor(
    readonly seconds: number,
    readonly reply: Reply,
  ) {}
}
export const late = (seconds: number, reply: Reply): Reply => new Late(seconds, reply);
/** The server never responds. */
export const SILENCE = late(Infinity, 0);
/** The server cuts the connection. */
export const DROP = Symbol('drop');

/** Names the request, so that the client's side knows which ones are held back. */
export const REQUEST_ID = 'x-test-request';
/** The ids of the requests whose replies wait for game time. */
export const heldBack = new Set<unknown>();

export const succeed = (data?: unknown) => ({ errorCode: { code: 'Success' }, data });
export const refuse = (code: string, data?: unknown) => ({ errorCode: { code, message: `${code}!` }, data });

/** An HTTP server on a free loopback port that records its requests. Pages of any origin may call it. */
export class Loopback {
  readonly requests: Request[] = [];
  readonly routes: Record<string, Route> = {};
  /** Serves the paths without a route. */
  fallback: Route = () => 404;
  readonly http = createServer((request, response) => void this.serve(request, response));

  get port(): number {
    return (this.http.address() as AddressInfo).port;
  }

  get url(): string {
    return `http://127.0.0.1:${this.port}`;
  }

  async start(): Promise<this> {
    await once(this.http.listen(0, '127.0.0.1'), 'listening');
    return this;
  }

  stop(): void {
    this.http.close();
    this.http.closeAllConnections();
  }

  requestsTo(path: string): Request[] {
    return this.requests.filter((request) => request.path === path);
  }

  /** The next requests to `path` get these replies; later ones reach the usual route. */
  script(path: string, ...replies: Reply[]): void {
    const usual = this.routes[path];
    this.routes[path] = (request) => replies.shift() ?? usual?.(request) ?? 404;
  }

  /** The next request to `path` is carried out, but its response is lost. */
  loseNextResponse(path: string): void {
    const usual = this.routes[path];
    this.routes[path] = (request) => {
      (this.routes[path] = usual)(request);
      return DROP;
    };
  }

  /** From now on, the responses to `path` take this much game time. */
  delay(path: string, seconds: number): void {
    const usual = this.routes[path];
    this.routes[path] = (request) => late(seconds, usual(request));
  }

  private async serve(incoming: IncomingMessage, response: ServerResponse): Promise<void> {
    const { method = '', url = '', headers } = incoming;
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Allow-Headers', 'content-type, x-api-session-id');
    if (method === 'OPTIONS') return void response.end();
    const { pathname: path, searchParams } = new URL(this.url + url);
    const request = {
      method,
      url,
      path,
      headers,
      query: Object.fromEntries(searchParams),
      body: await buffer(incoming),
    };
    this.requests.push(request);
    this.respond(response, (this.routes[path] ?? this.fallback)(request), headers[REQUEST_ID]);
  }

  private respond(response: ServerResponse, reply: Reply, id: unknown): void {
    if (reply instanceof Late) {
      heldBack.add(id);
      clock.after(1000 * reply.seconds, () => {
        heldBack.delete(id);
        this.respond(response, reply.reply, id);
      });
    } else if (reply === DROP) response.destroy();
    else if (typeof reply === 'number') response.writeHead(reply).end();
    else response.end(typeof reply === 'string' || Buffer.isBuffer(reply) ? reply : JSON.stringify(reply));
  }
}

/** Starts a server for the running test. */
export function serve<S extends Loopback>(server: S): Promise<S> {
  onTestFinished(() => server.stop());
  return server.start();
}
