/*
 * Connects game code to an HTTP or WebSocket transport, chosen by the endpoint's type. Outgoing
 * messages take a number from `createWritableMessage` and go straight to the transport;
 * `sendAndWait` also waits for a reply to that number. The transport answers through the
 * `onConnection...` callbacks and `onRequestFailed`, which only append closures to `reports`.
 * `timeUpdate` runs those closures, so it must be called regularly for replies, handlers and
 * listeners to be served.
 */
import { Exception } from '../base/errors';
import { AbstractListeners } from '../base/ListenersList';
import { isSafeForCredentials } from '../base/urls';
import { Log } from '../log/Log';
import {
  AbstractConnection,
  ConnectionState,
  type ConnectionHandler,
  type ConnectOptions,
} from './AbstractConnection';
import { HttpConnection, type PollingSettings } from './HttpConnection';
import type { InetEndpoint } from './InetEndpoint';
import { rangeOf, type MessageHandler } from './MessageHandler';
import { PendingRequests } from './PendingRequests';
import type { ReadableMessage } from './ReadableMessage';
import { WebsocketConnectionImpl, type SocketOptions } from './WebsocketConnection';
import { WritableMessage } from './WritableMessage';

export type InitOptions = Partial<PollingSettings> & SocketOptions;

export interface ConnectionManagerListener {
  onConnectionManagerOpen(manager: ConnectionManager): void;
  /** A message that neither a request nor a `MessageHandler` has taken. */
  onConnectionManagerMessage(manager: ConnectionManager, message: ReadableMessage): void;
  onConnectionManagerError(manager: ConnectionManager, error: unknown): void;
  onConnectionManagerClose(manager: ConnectionManager, code: number, reason: string): void;
}

const CODEC = 'method1';

const logger = Log.getLogger('ConnectionManager');

/**
 * The slash keeps keys distinct: without it, type 1 with range 23 and type 12 with range 3 would
 * both give "123".
 */
const handlerKey = (type: number, range: number) => `${type}/${range}`;
const closedError = (code: number, reason: string) =>
  new Exception(`connection closed(code=${code},reason=${reason})`);

/**
 * Owns the current connection, pairs replies with requests and routes all other messages. Whatever the
 * connection reports is queued until `timeUpdate`, so handlers never run in the middle of other game code.
 */
export class ConnectionManager
  extends AbstractListeners<ConnectionManagerListener>
  implements ConnectionHandler
{
  private current: AbstractConnection | null = null;
  private endpoint: InetEndpoint | null = null;
  private lastRequestId = 0;
  private readonly requests = new PendingRequests();
  private readonly handlers = new Map<string, MessageHandler>();
  private readonly reports: (() => void)[] = [];

  get connection(): AbstractConnection | null {
    return this.current;
  }

  get connected(): boolean {
    return this.current?.connected ?? false;
  }

  /** Whether the last connection may carry credentials. */
  get isTrusted(): boolean {
    // `close` leaves the endpoint in place, so this still describes the last connection after it
    // has ended.
    return this.endpoint !== null && isSafeForCredentials(this.endpoint.origin);
  }

  get rtt(): number {
    return this.current?.rtt ?? 0;
  }

  get lastResponseTime(): number {
    return this.current?.lastResponseTime ?? 0;
  }

  /** A connection that is still opening is abandoned. */
  async connect(endpoint: InetEndpoint, init?: InitOptions, options?: ConnectOptions): Promise<void> {
    if (this.connected) throw new Exception('conn is connected');
    // Created before the old connection is closed, so an unknown type throws while the current
    // connection and endpoint are still untouched.
    const connection = this.createConnection(endpoint.type, init);
    this.current?.close();
    this.current = connection;
    this.endpoint = endpoint;
    // Numbers restart at 1 for each connection and therefore repeat. Pending requests are looked
    // up by connection as well as number, so a late reply on the old connection can't answer a
    // request on the new one.
    this.lastRequestId = 0;
    try {
      await connection.connect(endpoint, options);
    } catch (error) {
      // Requests may have been made while the connection was opening. They are rejected here
      // directly, without waiting for `timeUpdate`.
      this.requests.rejectAll(connection, error);
      throw error;
    }
  }

  /** Rejects every request that is still waiting. */
  close(code: number = AbstractConnection.CloseCode_ConnectionClosed, reason = ''): void {
    const connection = this.current;
    if (!connection) return;
    // Cleared first, so that a nested call to `close` returns early and `connected` is already
    // false while the transport shuts down.
    this.current = null;
    connection.close(code, reason);
    this.requests.rejectAll(connection, closedError(code, reason));
  }

  createWritableMessage(type: number, id: number): WritableMessage {
    // The first message after `connect` gets number 1. Create messages after calling `connect`,
    // because one made earlier keeps its old number, which a new message may then share.
    return new WritableMessage(type, id, ++this.lastRequestId);
  }

  /** Does nothing without a connection. */
  send(message: WritableMessage): void {
    this.current?.send(message);
  }

  /** Rejects if there is no connection, if it closes, or if the reply is damaged or overdue. */
  async sendAndWait(message: WritableMessage): Promise<ReadableMessage> {
    const connection = this.current;
    // Only a closed connection is refused, so a request can also be made while the connection is
    // still opening.
    if (!connection || connection.state === ConnectionState.Closed) throw new Exception('not connected');
    connection.send(message);
    // If `send` throws, no waiting request is left behind. Waiting only after sending loses no
    // reply, because replies are matched later, in `timeUpdate`.
    return this.requests.wait(connection, message);
  }

  /** Replaces an earlier handler of the same type and range. */
  registerMessageHandler(handler: MessageHandler): void {
    this.handlers.set(handlerKey(handler.type, handler.range), handler);
  }

  removeMessageHandler(handler: MessageHandler): void {
    this.handlers.delete(handlerKey(handler.type, handler.range));
  }

  /** Delivers the queued reports in order, including those queued meanwhile. */
  timeUpdate(_elapsed?: number): void {
    // Each report is removed before it runs, so one that throws is logged and not repeated, and
    // the reports behind it still run.
    for (let report = this.reports.shift(); report; report = this.reports.shift()) {
      try {
        report();
      } catch (error) {
        logger.error('timeUpdate err=', error);
      }
    }
  }

  onConnectionOpen(): void {
    this.notifyLater((listener) => listener.onConnectionManagerOpen(this));
  }

  onConnectionMessage(connection: AbstractConnection, messages: ReadableMessage[]): void {
    // One report per message keeps their order. Each holds the connection it arrived on, since
    // `current` may have changed by the time of delivery.
    for (const message of messages) this.reports.push(() => this.dispatch(connection, message));
  }

  onConnectionError(_connection: AbstractConnection, error: unknown): void {
    this.notifyLater((listener) => listener.onConnectionManagerError(this, error));
  }

  onConnectionClose(connection: AbstractConnection, code: number, reason: string): void {
    // Queued behind messages that arrived earlier, so their replies still resolve requests before
    // the rest are rejected. The rejection precedes the listeners' notice, so a listener that
    // reconnects finds the old requests already settled.
    this.reports.push(() => this.requests.rejectAll(connection, closedError(code, reason)));
    this.notifyLater((listener) => listener.onConnectionManagerClose(this, code, reason));
  }

  onRequestFailed(connection: AbstractConnection, requestId: number, error: Exception): void {
    // The request may no longer be waiting when the report runs; then there is nothing to reject.
    this.reports.push(() => this.requests.find(connection, requestId)?.reject(error));
  }

  private createConnection(type: string, init?: InitOptions): AbstractConnection {
    if (type === 'Http') return new HttpConnection(this, CODEC, init);
    if (type === 'WebSocket') return new WebsocketConnectionImpl(this, CODEC, init);
    throw new Exception(`unknown connection type ${type}`);
  }

  private notifyLater(notify: (listener: ConnectionManagerListener) => void): void {
    // The listeners are gone through at delivery, not when the event is queued, so one added in
    // between is notified too.
    this.reports.push(() => this.listeners.forEachListener(notify));
  }

  private dispatch(connection: AbstractConnection, message: ReadableMessage): void {
    const { type, id, requestId } = message;
    try {
      // A waiting request takes precedence: its reply reaches neither a `MessageHandler` nor the
      // listeners, even if a handler is registered for that type and range.
      const reply = this.requests.find(connection, requestId);
      if (reply) return reply.resolve(message);
      const handler = this.handlers.get(handlerKey(type, rangeOf(id)));
      if (handler) return handler.processMessage(message);
      logger.info(`message [${type}/${id}] have no handler setup`);
      this.listeners.forEachListener((listener) => listener.onConnectionManagerMessage(this, message));
    } catch (error) {
      // Caught here and not left to `timeUpdate`, so that the log entry can name the message's
      // type and id.
      logger.error(`processReceivedMessage fail,message is [${type}/${id}] err=`, error);
    }
  }
}
