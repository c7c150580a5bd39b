import { MessageConsts } from './MessageConsts';
import type { ReadableMessage } from './ReadableMessage';

export const rangeOf = (messageId: number): number => Math.trunc(messageId / MessageConsts.RANGE_SIZE);

/** Handles the messages of one type and id range that no request is waiting for. */
export abstract class MessageHandler {
  readonly range: number;

  constructor(
    readonly type: number,
    rangeFirstId: number,
  ) {
    this.range = rangeOf(rangeFirstId);
  }

  abstract processMessage(message: ReadableMessage): void;
}
