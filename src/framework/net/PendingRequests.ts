import { clock } from '@/engine';
import { Exception } from '../base/errors';
import { PromiseProxy } from '../base/PromiseProxy';
import type { AbstractConnection } from './AbstractConnection';
import type { ReadableMessage } from './ReadableMessage';
import type { WritableMessage } from './WritableMessage';

export const REPLY_TIMEOUT_MS = 30_000;

interface Waiter {
  /** Request ids restart with every connection, so an id alone does not identify a request. */
  readonly connection: AbstractConnection;
  readonly requestId: number;
  readonly reply: PromiseProxy<ReadableMessage>;
}

/**
 * The requests that are waiting for a reply. Every one of them settles, at the latest by timeout, and is not sent
 * afterwards.
 */
export class PendingRequests {
  private readonly waiters = new Set<Waiter>();

  wait(connection: AbstractConnection, message: WritableMessage): Promise<ReadableMessage> {
    const { type, id, requestId } = message;
    const timeout = clock.after(REPLY_TIMEOUT_MS, () => {
      connection.withdraw(message);
      reply.reject(new Exception(`no reply to message [${type}/${id}] within ${REPLY_TIMEOUT_MS}ms`));
    });
    const reply = new PromiseProxy<ReadableMessage>(() => {
      timeout.cancel();
      this.waiters.delete(waiter);
    });
    const waiter = { connection, requestId, reply };
    this.waiters.add(waiter);
    return reply.promise;
  }

  find(connection: AbstractConnection, requestId: number): PromiseProxy<ReadableMessage> | undefined {
    if (requestId <= 0) return undefined;
    return [...this.waiters].find((one) => one.connection === connection && one.requestId === requestId)
      ?.reply;
  }

  rejectAll(connection: AbstractConnection, error: unknown): void {
    for (const waiter of this.waiters) if (waiter.connection === connection) waiter.reply.reject(error);
  }
}
