/*
 * Sends WebDriver BiDi commands over one WebSocket and sorts what comes back. `send` numbers its
 * command and waits for the answer with that number, so several commands can be under way at once.
 * Messages without a number go to the listener of their event. `open` is the way in: it connects
 * and starts the browser's session before handing the object out.
 */
import { once } from 'node:events';
import { WebSocket } from 'ws';

type Fields = Readonly<Record<string, unknown>>;

/** An answer repeats its command's id. An event has a method instead. */
interface Message {
  readonly id?: number;
  readonly method?: string;
  readonly params?: unknown;
  readonly result?: unknown;
  readonly error?: string;
  readonly message?: string;
}

/** A connection to a browser that speaks WebDriver BiDi. */
export class BiDiSession {
  /**
   * The commands still unanswered, by id. `send` enters itself before it writes to the socket, so
   * the answer finds its resolver.
   */
  private readonly waiting = new Map<number, (answer: Message) => void>();
  private readonly listeners = new Map<string, (params: never) => void>();
  private commands = 0;

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (data) => {
      const message = JSON.parse(String(data)) as Message;
      // Events without a listener are dropped.
      if (message.id === undefined) this.listeners.get(message.method!)?.(message.params as never);
      else this.waiting.get(message.id)!(message);
    });
  }

  static async open(address: string): Promise<BiDiSession> {
    const socket = new WebSocket(`${address}/session`);
    await once(socket, 'open');
    const session = new BiDiSession(socket);
    await session.send('session.new', { capabilities: {} });
    return session;
  }

  /** `T` is what the standard defines as the command's result. */
  async send<T = unknown>(method: string, params: Fields = {}): Promise<T> {
    const id = ++this.commands;
    const answering = new Promise<Message>((resolve) => this.waiting.set(id, resolve));
    this.socket.send(JSON.stringify({ id, method, params }));
    const { result, error, message } = await answering;
    this.waiting.delete(id);
    // Failures arrive as ordinary answers and become exceptions only here.
    if (error) throw new Error(`${method}: ${error}. ${message}`);
    return result as T;
  }

  async listen<T>(event: string, listener: (params: T) => void): Promise<void> {
    // Registered before subscribing, so that no early event is missed. There is one listener per
    // event: a later one replaces it.
    this.listeners.set(event, listener);
    await this.send('session.subscribe', { events: [event] });
  }
}
