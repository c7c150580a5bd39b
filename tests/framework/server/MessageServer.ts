import { WebSocketServer, type WebSocket } from 'ws';
import { Loopback } from './Loopback';
import { decodeAll, encode, int32, type Message, type Value } from './wire';

export type Transport = 'Http' | 'WebSocket';
export const TRANSPORTS: Transport[] = ['Http', 'WebSocket'];

const INTERNAL = 30000;
const PING = 2;

/** A game server that exchanges binary messages with one client, by polling or over a WebSocket. */
export class MessageServer extends Loopback {
  /** Everything but pings, in the order of arrival. */
  readonly received: Required<Message>[] = [];
  /** The values to reply with, by message id. Other messages get no reply until the test sends one. */
  readonly replies: Record<number, (values: Value[]) => Value[] | void> = {};
  answersPings = true;
  clientAdviseOptions?: object;
  socket: WebSocket | null = null;

  /** Transfers that wait for a touch. Each touch takes one. */
  private readonly outbox: Buffer[] = [];
  private pollingId: string | null = null;

  constructor() {
    super();
    this.routes['/game/open'] = () => {
      this.pollingId = `c${this.requests.length}`;
      return { id: this.pollingId, clientAdviseOptions: this.clientAdviseOptions };
    };
    this.routes['/game/touch'] = ({ query, body }) => {
      if (query.id !== this.pollingId) return 404;
      this.receive(body);
      const transfer = this.outbox.shift() ?? Buffer.of();
      return Buffer.concat([int32(this.outbox.length), transfer]);
    };
    this.routes['/game/close'] = () => 200;
    new WebSocketServer({ server: this.http, path: '/game/websocket' }).on('connection', (socket) => {
      this.socket = socket;
      socket.on('message', (frame: Buffer) => this.receive(frame));
    });
  }

  /** As the server list describes it. */
  endpoint(type: Transport) {
    return { type, hostname: '127.0.0.1', port: this.port, path: 'game/' };
  }

  send(...messages: Message[]): void {
    this.sendBytes(Buffer.concat(messages.map((message) => encode(message))));
  }

  sendBytes(transfer: Buffer): void {
    if (this.socket) this.socket.send(transfer);
    else this.outbox.push(transfer);
  }

  dropClient(): void {
    this.socket?.close(4001, 'kicked');
    this.pollingId = null;
  }

  override stop(): void {
    this.socket?.terminate();
    super.stop();
  }

  private receive(transfer: Buffer): void {
    for (const message of decodeAll(transfer)) {
      if (message.type === INTERNAL && message.id === PING) {
        if (this.answersPings) this.send(message);
        continue;
      }
      this.received.push(message);
      const values = this.replies[message.id]?.(message.values);
      if (values) this.send({ ...message, values });
    }
  }
}
