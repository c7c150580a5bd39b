/*
 * Carries messages over one WebSocket at a time, with a promise for the opening phase and handler
 * callbacks afterwards. Until the socket is open, `send` keeps messages in a backlog, which is
 * flushed on opening; from then on they are encoded and leave through one frame channel. Received
 * frames pass through another, are decoded, and are split into internal pings, handled here, and
 * the rest for the handler. Timeouts, socket errors and `close` all end in `releaseSocket`, and
 * `opening` decides whether the promise is rejected or the handler is told.
 */
import { clock, sockets, type Socket } from '@/engine';
import { Exception } from '../base/errors';
import { PromiseProxy } from '../base/PromiseProxy';
import { BIG_ENDIAN, ByteBuffer, type Bytes } from '../bytes/ByteBuffer';
import { UTF8Utils } from '../bytes/UTF8Utils';
import { Log } from '../log/Log';
import {
  AbstractConnection,
  ConnectionState,
  type ConnectionHandler,
  type ConnectOptions,
} from './AbstractConnection';
import { FrameChannel, type FrameQueue } from './FrameChannel';
import { Heartbeat } from './Heartbeat';
import type { InetEndpoint } from './InetEndpoint';
import { MessageConsts as M } from './MessageConsts';
import type { ReadableMessage } from './ReadableMessage';
import { WritableMessage } from './WritableMessage';

export interface SocketOptions {
  protocols?: string[];
  /** A certificate authority file, for hosts whose sockets accept one. */
  caFilePath?: string;
}

const { CloseCode_ConnectionError, CloseCode_ConnectionClosed } = AbstractConnection;
/** `WebSocket.close` throws for a longer reason. */
const MAX_REASON_BYTES = 123;

const logger = Log.getLogger('WebsocketConnection');

/**
 * The path gets a leading slash if it has none, and a trailing slash is replaced by `/websocket`:
 * an empty path becomes `/websocket`, `game/` becomes `/game/websocket`, and `game` becomes
 * `/game`.
 */
function urlOf({ secure, hostname, port, path }: InetEndpoint): string {
  const absolutePath = path.replace(/^\/?/, '/').replace(/\/$/, '/websocket');
  return `${secure ? 'wss' : 'ws'}://${hostname}:${port}${absolutePath}`;
}

const internalMessage = (id: number) => new WritableMessage(M.Type_Internal, id, 0);

export abstract class WebsocketConnection extends AbstractConnection {}

/** Exchanges messages over a WebSocket and pings the server to detect a dead connection. */
export class WebsocketConnectionImpl extends WebsocketConnection {
  private socket: Socket | null = null;
  /**
   * Set from the start of an attempt until it succeeds or fails. While it is set, `close` and
   * socket errors reject this promise and do not reach the handler.
   */
  private opening: PromiseProxy | null = null;
  /** Messages sent while the socket is still opening. */
  private backlog: WritableMessage[] = [];
  private readonly outgoing = new FrameChannel<Bytes>((frame) => this.socket?.send(frame));
  private readonly incoming = new FrameChannel<Uint8Array>((frame) => this.receive(frame));
  private readonly heartbeat = new Heartbeat({
    sendPing: (pingNumber) => this.send(internalMessage(M.InternalMessageId_Ping).writeInt(pingNumber)),
    onTimeout: (silentMillis) => {
      logger.info(`${silentMillis}ms >${this.closeTimeoutMillis}ms, so close this connection`);
      this.close(CloseCode_ConnectionError, 'connection timeout');
    },
  });

  constructor(
    handler: ConnectionHandler,
    codecName: string,
    private readonly options: SocketOptions = {},
  ) {
    super('WebSocket', handler, codecName);
  }

  get closeTimeoutMillis(): number {
    return this.heartbeat.closeTimeoutMillis;
  }

  set closeTimeoutMillis(milliseconds: number) {
    this.heartbeat.closeTimeoutMillis = milliseconds;
  }

  get sendQueue(): FrameQueue<Bytes> | null {
    return this.outgoing.queue;
  }

  set sendQueue(queue: FrameQueue<Bytes> | null) {
    this.outgoing.queue = queue;
  }

  get receiveQueue(): FrameQueue<Uint8Array> | null {
    return this.incoming.queue;
  }

  set receiveQueue(queue: FrameQueue<Uint8Array> | null) {
    this.incoming.queue = queue;
  }

  /** A failed attempt only rejects; the handler is not notified. */
  connect(address: InetEndpoint | string, { timeoutMillis = 0 }: ConnectOptions = {}): Promise<void> {
    if (this.socket) this.close();
    this.state = ConnectionState.Connecting;
    const timeout =
      timeoutMillis > 0
        ? clock.after(timeoutMillis, () => this.failOpening(new Exception('connect timeout')))
        : null;
    // Created before the socket, so that an exception from `sockets.open` can still reject it
    // through `failOpening`.
    const opening = (this.opening = new PromiseProxy(() => timeout?.cancel()));
    try {
      const url = typeof address === 'string' ? address : urlOf(address);
      const socket = (this.socket = sockets.open(url, this.options.protocols, this.options.caFilePath));
      socket.on('open', () => this.onSocketOpen());
      socket.on('message', (data) => this.onSocketMessage(data));
      socket.on('error', () => this.onSocketError(new Exception(`ws error: ${url}`)));
      socket.on('close', (code, reason) => this.close(code, reason));
    } catch (error) {
      this.failOpening(error);
    }
    return opening.promise;
  }

  /** Dropped if the connection is closed. */
  send(message: WritableMessage): void {
    // A message is encoded here and not when it enters the backlog, so `withdraw` can still find a
    // waiting one by identity. Once encoded, it can no longer be withdrawn.
    if (this.connected) this.outgoing.push(this.codec.encode(message).toArrayBuffer());
    else if (this.socket) this.backlog.push(message);
  }

  withdraw(message: WritableMessage): void {
    this.backlog = this.backlog.filter((one) => one !== message);
  }

  close(code: number = CloseCode_ConnectionClosed, reason = ''): void {
    if (this.state === ConnectionState.Closed) return;
    if (this.opening) return this.failOpening(new Exception('connection closed'));
    // Releasing comes first, so the handler already sees a closed connection and may call
    // `connect` again from its callback. `code` goes only to the handler; the socket is closed
    // with `CloseCode_ConnectionClosed`.
    this.releaseSocket(reason || 'close');
    this.handler.onConnectionClose(this, code, reason || 'close');
  }

  /** Time spent in the background does not count as silence. */
  override onAppResume(): void {
    super.onAppResume();
    this.heartbeat.markAlive();
  }

  private onSocketOpen(): void {
    logger.info('onSocketOpen');
    // Must precede the flush below, because `send` puts messages back into the backlog until the
    // connection is connected. The handler also runs before the flush, so what it sends from its
    // callback goes out ahead of the backlog.
    this.state = ConnectionState.Connected;
    this.handler.onConnectionOpen(this);
    this.heartbeat.start();
    for (const message of this.backlog.splice(0)) this.send(message);
    this.opening?.resolve();
    this.opening = null;
  }

  private onSocketMessage(data: string | Uint8Array): void {
    this.lastResponseTime = clock.now();
    if (typeof data !== 'string') this.incoming.push(data);
    else this.handler.onConnectionError(this, new Exception('unexpected text frame'));
  }

  private onSocketError(error: Exception): void {
    if (this.opening) return this.failOpening(error);
    logger.error('onSocketError', error);
    this.handler.onConnectionError(this, error);
    this.close(CloseCode_ConnectionError);
  }

  private failOpening(reason: unknown): void {
    this.releaseSocket('close');
    this.opening?.reject(reason);
    this.opening = null;
  }

  private releaseSocket(reason: string): void {
    // The limit counts UTF-8 bytes, not characters: 50 characters of three bytes each make 150
    // bytes, more than 123, so `close` is sent instead.
    const fits = UTF8Utils.toUint8Array(reason).length <= MAX_REASON_BYTES;
    this.state = ConnectionState.Closed;
    this.heartbeat.stop();
    this.backlog = [];
    this.socket?.clear();
    this.socket?.close(CloseCode_ConnectionClosed, fits ? reason : 'close');
    this.socket = null;
  }

  private receive(frame: Uint8Array): void {
    const messages = this.decodeTransfer(ByteBuffer.wrap(frame, BIG_ENDIAN));
    // Internal messages go first, whatever their place in the frame: for A, ping, B the ping is
    // handled, then the handler gets A and B in one call. One that throws is logged and does not
    // hold up the others.
    for (const message of messages.filter(({ type }) => type === M.Type_Internal)) {
      try {
        this.handleInternal(message);
      } catch (error) {
        logger.error('_internalHandleMeessage error', error);
      }
    }
    const forHandler = messages.filter(({ type }) => type !== M.Type_Internal);
    if (forHandler.length > 0) this.handler.onConnectionMessage(this, forHandler);
  }

  private handleInternal(message: ReadableMessage): void {
    switch (message.id) {
      case M.InternalMessageId_Ping:
        // The ping number comes back under the same message id. When `onPong` yields no time, the
        // previous `rtt` stays.
        this.rtt = this.heartbeat.onPong(message.readInt()) ?? this.rtt;
        break;
      case M.InternalMessageId_S2CPing:
        // The chain is evaluated from left to right, so the int is read before the int64; the
        // reverse order would fail the reader's type check.
        this.send(internalMessage(message.id).writeInt(message.readInt()).writeInt64(message.readInt64()));
        break;
      default:
        logger.warn(`unknown internal message id: ${message.id}`);
    }
  }
}
