import { clock, type Alarm } from '@/engine';
import { Exception } from '../base/errors';
import { isRecord } from '../base/ObjectUtls';
import { millisSince } from '../base/millisSince';
import { concatPath } from '../base/urls';
import { BIG_ENDIAN, ByteBuffer, type Bytes } from '../bytes/ByteBuffer';
import { Log } from '../log/Log';
import { AbstractConnection, ConnectionState, type ConnectionHandler } from './AbstractConnection';
import { createHttpClient, Repeat, type HttpResult, type RepeatRule } from './HttpClient';
import type { InetEndpoint } from './InetEndpoint';
import { PendingMonitor } from './PendingMonitor';
import { REPLY_TIMEOUT_MS } from './PendingRequests';
import type { WritableMessage } from './WritableMessage';

const DEFAULT_SETTINGS = {
  /** Milliseconds after the last touch until queued messages are sent. */
  sendDelay: 500,
  /** The longest time between two touches, in milliseconds. An empty touch fetches the server's messages. */
  touchDelay: 5000,
  /** The most message bytes in one touch. */
  sendMaxByteCount: 131072,
  /** The period of the polling timer in milliseconds. */
  interval: 500,
};
export type PollingSettings = typeof DEFAULT_SETTINGS;

/** The server no longer knows the connection id. */
const NOT_FOUND = 404;

const logger = Log.getLogger('HttpConnection');

/** Later layers win. Anything but a non-negative number is ignored. */
function mergeSettings(...layers: unknown[]): PollingSettings {
  const settings = { ...DEFAULT_SETTINGS };
  for (const layer of layers.filter(isRecord)) {
    for (const name of Object.keys(settings) as (keyof PollingSettings)[]) {
      const value = Number(layer[name] ?? NaN);
      if (value >= 0) settings[name] = value;
    }
  }
  return settings;
}

/**
 * A touch response starts with a message count of four bytes, the first of which is always 0. The login page of a public
 * Wi-Fi network, which comes with status 200 too, starts with text.
 */
const isFromServer = (response: Bytes) => response.length === 0 || response[0] === 0;

/** Polls the server: "open" once, then a "touch" at intervals that exchanges messages, and "close" at the end. */
export class HttpConnection extends AbstractConnection {
  readonly pendingHandler = new PendingMonitor();

  private readonly httpClient = createHttpClient();
  /** The messages to send, oldest first. Each stays until the server has confirmed it or may have received it. */
  private readonly queue = new Set<WritableMessage>();
  private settings = DEFAULT_SETTINGS;
  private baseUrl = '';
  private connectionId = '';
  private touchInFlight = false;
  /** The last touch got no response. Messages wait until an empty touch gets one, or they would be lost one by one. */
  private isLineDown = false;
  private lastSendAt = 0;
  private timer: Alarm | null = null;

  constructor(
    handler: ConnectionHandler,
    codecName: string,
    private readonly options: Partial<PollingSettings> = {},
  ) {
    super('Http', handler, codecName);
    this.httpClient.dontRetryForStatusCodes.push(NOT_FOUND);
    this.httpClient.requestTimeoutMillis = REPLY_TIMEOUT_MS;
  }

  async connect(address: InetEndpoint | string): Promise<void> {
    if (this.connected) throw new Exception('http conn is connected');
    this.baseUrl = typeof address === 'string' ? address : concatPath(address.origin, address.path);
    try {
      await this.open();
    } catch (error) {
      logger.error(error);
      this.state = ConnectionState.Closed;
      this.handler.onConnectionError(this, error);
      throw error;
    }
  }

  /** Queues the message for a later touch. */
  send(message: WritableMessage): void {
    this.queue.add(message);
  }

  withdraw(message: WritableMessage): void {
    this.queue.delete(message);
  }

  /** Always reports `CloseCode_ConnectionClosed` and an empty reason. */
  close(): void {
    const wasConnected = this.connected;
    this.state = ConnectionState.Closed;
    if (!wasConnected) return;
    this.timer?.cancel();
    this.postClose();
    this.handler.onConnectionClose(this, AbstractConnection.CloseCode_ConnectionClosed, '');
  }

  private async open(): Promise<void> {
    const { ok, status, statusText, response } = await this.httpClient.post(
      concatPath(this.baseUrl, 'open'),
      {
        responseType: 'json',
      },
    );
    if (!ok) throw new Exception(`status=${status},message=${statusText}`);
    if (!isRecord(response) || !response.id) throw new Exception('the open response has no connection id');
    this.connectionId = String(response.id);
    if (this.state === ConnectionState.Closed) {
      this.postClose();
      throw new Exception('connection closed');
    }
    this.settings = mergeSettings(this.options, response.clientAdviseOptions);
    logger.info(`net options: ${JSON.stringify(this.settings, null, 2)}`);
    this.state = ConnectionState.Connected;
    this.handler.onConnectionOpen(this);
    this.lastSendAt = clock.monotonic();
    this.timer = clock.every(this.settings.interval, () => this.tick());
  }

  private tick(): void {
    const { sendDelay, touchDelay } = this.settings;
    const idle = millisSince(this.lastSendAt);
    if ((this.queue.size > 0 && idle >= sendDelay) || idle >= touchDelay) {
      this.sendNow();
      this.lastSendAt = clock.monotonic();
    }
    this.pendingHandler.update(this.queue.size);
  }

  private sendNow(): void {
    if (this.touchInFlight) return logger.warn('another sendNow is in progress...');
    this.touch().catch((error: unknown) => logger.error(error));
  }

  private async touch(): Promise<void> {
    const batch = this.isLineDown ? [] : this.nextBatch();
    this.touchInFlight = true;
    const result = await this.postBatch(batch).finally(() => (this.touchInFlight = false));
    if (!this.connected) return;
    const { ok, status, statusText, isTimeout } = result;
    if (status === NOT_FOUND || isTimeout) {
      logger.error(`${isTimeout ? 'server is silent' : 'server return 404'}, close this connection`);
      return this.close();
    }
    const response = result.response as Bytes;
    const isConfirmed = ok && isFromServer(response);
    this.isLineDown = !Repeat.afterError(result);
    // Without a response, the server may have handled the batch. Its requests then end with their reply or timeout.
    if (isConfirmed || this.isLineDown) for (const message of batch) this.queue.delete(message);
    if (!isConfirmed)
      throw new Exception(`touch response error,xhr.status=${status},statusText=${statusText}`);
    this.lastResponseTime = clock.now();
    this.pendingHandler.recordSuccess();
    const heldByServer = this.receive(ByteBuffer.wrap(response, BIG_ENDIAN));
    if (heldByServer > 0 || (batch.length > 0 && this.queue.size > 0)) this.sendNow();
  }

  private postBatch(batch: readonly WritableMessage[]): Promise<HttpResult> {
    const encoded = batch.map((message) => this.codec.encode(message).data);
    const body = ByteBuffer.concat(encoded).positionToLimit().toArrayBuffer();
    // A message that was withdrawn meanwhile must not be sent again, so the rest waits for the next touch.
    const isStillWanted = () => this.connected && batch.every((message) => this.queue.has(message));
    return this.post('touch', body, (failed) => Repeat.afterError(failed) && isStillWanted());
  }

  /** Delivers the messages of a touch response and returns how many more the server holds. */
  private receive(response: ByteBuffer): number {
    if (response.remaining() < 4) return 0;
    const heldByServer = response.getInt32();
    this.handler.onConnectionMessage(this, this.decodeTransfer(response));
    return heldByServer;
  }

  /** The front of the queue, up to the size limit. A message that can never fit is dropped, or it would block the rest. */
  private nextBatch(): WritableMessage[] {
    const { sendMaxByteCount } = this.settings;
    for (const message of this.queue) {
      if (message.byteLength <= sendMaxByteCount) continue;
      const error = new Exception(
        `message too large(size is ${message.byteLength}) to send,please change maxByteCountPerTouch(${sendMaxByteCount}) config`,
      );
      logger.error(error);
      this.queue.delete(message);
      this.handler.onRequestFailed(this, message.requestId, error);
    }
    let size = 0;
    return [...this.queue].filter(({ byteLength }) => (size += byteLength) <= sendMaxByteCount);
  }

  private postClose(): void {
    this.post('close').then(
      ({ ok, status }) => ok || logger.warn(`close response error,status=${status}`),
      (error: unknown) => logger.error(error),
    );
  }

  private post(request: 'touch' | 'close', body?: Bytes, repeat?: RepeatRule): Promise<HttpResult> {
    const options = { params: { id: this.connectionId }, responseType: 'arraybuffer', body, repeat } as const;
    return this.httpClient.post(concatPath(this.baseUrl, request), options);
  }
}
