import { Emitter } from './events';

export interface SocketEvents {
  open: [];
  /** Binary frames arrive as bytes. */
  message: [data: string | Uint8Array];
  error: [];
  close: [code: number, reason: string];
}

/** A WebSocket connection. An error is always followed by a close event. */
export abstract class Socket extends Emitter<SocketEvents> {
  abstract send(data: string | Uint8Array<ArrayBuffer>): void;
  /** `code` must be 1000, or 3000 to 4999. */
  abstract close(code?: number, reason?: string): void;
}

class PageSocket extends Socket {
  private readonly line: WebSocket;

  constructor(url: string, protocols?: string[]) {
    super();
    this.line = new WebSocket(url, protocols);
    this.line.binaryType = 'arraybuffer';
    this.line.onopen = () => this.emit('open');
    this.line.onmessage = ({ data }: MessageEvent<string | ArrayBuffer>) =>
      this.emit('message', typeof data === 'string' ? data : new Uint8Array(data));
    this.line.onerror = () => this.emit('error');
    this.line.onclose = ({ code, reason }) => this.emit('close', code, reason);
  }

  send(data: string | Uint8Array<ArrayBuffer>): void {
    this.line.send(data);
  }

  close(code?: number, reason?: string): void {
    this.line.close(code, reason);
  }
}

/** Opens WebSocket connections. Tests, and Node versions without WebSocket, replace `open`. */
export const sockets = {
  /** Browsers can't use a certificate authority file; a native host's `open` may. */
  open: (url: string, protocols?: string[], _caFilePath?: string): Socket => new PageSocket(url, protocols),
};
