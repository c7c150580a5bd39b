/* Runs the client against real loopback servers in game time, which stands still while data is in transit. */
import { inspect } from 'node:util';
import { beforeEach, vi } from 'vitest';
import { WebSocket } from 'ws';
import { clock, http, Socket, sockets, step } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { Log } from '@/framework/log/Log';
import { LOG_LEVEL_NAMES, type LogRecord } from '@/framework/log/Logger';
import { heldBack, REQUEST_ID } from './server/Loopback';

const STEP_SECONDS = 0.05;

/** The ids of the requests that have no response yet. */
const requests = new Set<string>();
let lastId = 0;
const openSockets = new Set<NodeSocket>();

/** A public server's name that leads to this machine. */
export const PUBLIC_HOST = 'game.example';
const resolved = (url: string) => url.replace(PUBLIC_HOST, '127.0.0.1');

/** Node 20 has no WebSocket of its own. */
class NodeSocket extends Socket {
  private readonly socket: WebSocket;

  constructor(url: string, protocols?: string[]) {
    super();
    openSockets.add(this);
    this.socket = new WebSocket(url, protocols)
      .on('open', () => this.emit('open'))
      .on('message', (data: Buffer, isBinary) => this.emit('message', isBinary ? data : String(data)))
      .on('error', () => this.emit('error'))
      .on('close', (code, reason) => {
        openSockets.delete(this);
        this.emit('close', code, String(reason));
      });
  }

  send(data: string | Uint8Array): void {
    this.socket.send(data);
  }

  close(code?: number, reason?: string): void {
    this.socket.close(code, reason);
  }

  /** Frames arrive in order, so a protocol-level pong follows the replies to everything sent before. */
  drained(): Promise<void> {
    return new Promise((resolve) => {
      const events = ['open', 'pong', 'close'];
      const done = () => {
        for (const event of events) this.socket.off(event, done);
        resolve();
      };
      for (const event of events) this.socket.on(event, done);
      if (this.socket.readyState === WebSocket.OPEN) this.socket.ping();
    });
  }
}

/** Every line logged by the framework or the game during the test, with objects printed in full. */
export const logLines: string[] = [];
export const logText = (): string => logLines.join('\n');

const record = (...parts: unknown[]) =>
  void logLines.push(
    parts.map((part) => (typeof part === 'string' ? part : inspect(part, { depth: 10 }))).join(' '),
  );

/** Collects the framework's log in `logLines` instead of printing it. */
export function useLogCapture(): void {
  Log.registerAppender(
    'Capture',
    class {
      append = ({ logName, level, content }: LogRecord) =>
        record(logName, LOG_LEVEL_NAMES[level], ...content);
    },
  );
  beforeEach(() => {
    logLines.length = 0;
    const categories = { default: { level: 'DEBUG', appenders: ['lines'] } };
    Log.configure({ appenders: { lines: { type: 'Capture' } }, categories });
  });
}

/** Call once at the top of a test file. Also captures all logs. */
export function useNetwork(): void {
  const { transport } = http;
  http.transport = (request) => {
    const id = String(++lastId);
    requests.add(id);
    const headers = { ...request.headers, [REQUEST_ID]: id };
    return transport({ ...request, url: resolved(request.url), headers }).finally(() => requests.delete(id));
  };
  sockets.open = (url, protocols) => new NodeSocket(resolved(url), protocols);
  useLogCapture();
  beforeEach(() => {
    for (const level of ['debug', 'info', 'warn', 'error'] as const)
      vi.spyOn(LogMgr, level).mockImplementation(record);
  });
}

async function quiet(): Promise<void> {
  await vi.dynamicImportSettled();
  const isInTransit = () => [...requests].some((id) => !heldBack.has(id));
  do {
    await Promise.all(Array.from(openSockets, (socket) => socket.drained()));
    await new Promise((resolve) => (isInTransit() ? setTimeout(resolve, 1) : setImmediate(resolve)));
  } while (isInTransit());
}

/** Plays until the condition holds and returns the game milliseconds that it took. */
export async function runUntil(holds: () => unknown, limitSeconds = 120): Promise<number> {
  const start = clock.monotonic();
  for (await quiet(); !holds(); await quiet()) {
    if (clock.monotonic() - start > 1000 * limitSeconds)
      throw new Error(`Still waiting after ${limitSeconds} s`);
    await step(STEP_SECONDS);
  }
  return Math.round(clock.monotonic() - start);
}

export async function runFor(seconds: number): Promise<void> {
  const end = clock.monotonic() + 1000 * seconds - 1;
  await runUntil(() => clock.monotonic() >= end, seconds + 1);
}

/** Plays until the promise settles, and fails if it never does. */
export async function finish<T>(promise: Promise<T>): Promise<T> {
  let settled = false;
  void Promise.allSettled([promise]).then(() => (settled = true));
  await runUntil(() => settled);
  // The code that awaited the promise may have sent something.
  await quiet();
  return promise;
}
