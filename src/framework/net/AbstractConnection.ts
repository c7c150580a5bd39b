import { Exception } from '../base/errors';
import type { ByteBuffer } from '../bytes/ByteBuffer';
import { createCodec, type MessageCodec } from './codecs';
import type { InetEndpoint } from './InetEndpoint';
import { MessageConsts } from './MessageConsts';
import { ReadableMessage } from './ReadableMessage';
import type { WritableMessage } from './WritableMessage';

export const ConnectionState = { Connecting: 0, Connected: 1, Closed: 2 } as const;
export type ConnectionState = (typeof ConnectionState)[keyof typeof ConnectionState];

export interface ConnectOptions {
  /** How long a WebSocket may take to open. Unlimited by default. */
  timeoutMillis?: number;
}

export interface ConnectionHandler {
  onConnectionOpen(connection: AbstractConnection): void;
  onConnectionMessage(connection: AbstractConnection, messages: ReadableMessage[]): void;
  onConnectionError(connection: AbstractConnection, error: unknown): void;
  onConnectionClose(connection: AbstractConnection, code: number, reason: string): void;
  /** The request could not be sent or its reply was damaged, so no reply will be delivered. */
  onRequestFailed(connection: AbstractConnection, requestId: number, error: Exception): void;
}

/** A transport for binary messages. A connection is used once; reconnecting creates a new one. */
export abstract class AbstractConnection {
  static readonly CloseCode_ConnectionError = 3000;
  static readonly CloseCode_ConnectionClosed = 4500;

  state: ConnectionState = ConnectionState.Connecting;
  /** The round-trip time of the last ping in milliseconds; 0 until measured. */
  rtt = 0;
  /** Device time of the server's last response; 0 before the first. */
  lastResponseTime = 0;
  paused = false;

  protected readonly codec: MessageCodec;

  protected constructor(
    readonly type: 'Http' | 'WebSocket',
    readonly handler: ConnectionHandler,
    codecName: string,
  ) {
    this.codec = createCodec(codecName);
  }

  /** A string address is used as the URL unchanged. */
  abstract connect(address: InetEndpoint | string, options?: ConnectOptions): Promise<void>;
  abstract send(message: WritableMessage): void;
  /** Takes back a message that still waits to be sent, or to be sent again. */
  abstract withdraw(message: WritableMessage): void;
  abstract close(code?: number, reason?: string): void;

  get connected(): boolean {
    return this.state === ConnectionState.Connected;
  }

  onAppPause(): void {
    this.paused = true;
  }

  onAppResume(): void {
    this.paused = false;
  }

  /** Decodes the rest of a transfer. Transfers carry whole messages, so leftover bytes are reported as an error. */
  protected decodeTransfer(transfer: ByteBuffer): ReadableMessage[] {
    const messages = ReadableMessage.splitBuffer(transfer, this.codec);
    if (transfer.hasRemaining()) {
      const error = new Exception(`malformed or truncated message (${transfer.remaining()} bytes dropped)`);
      this.handler.onConnectionError(this, error);
      if (transfer.remaining() >= MessageConsts.HEADER_SIZE) {
        const requestId = transfer.getInt32(transfer.position() + MessageConsts.HEADER_INDEX_REQUEST_ID);
        this.handler.onRequestFailed(this, requestId, error);
      }
    }
    return messages;
  }
}
