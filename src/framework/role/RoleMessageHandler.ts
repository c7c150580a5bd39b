/*
 * Receives role messages from the server and passes balance changes to the role module. Of the ids
 * listed here, only `CurrenciesUpdate` is handled on arrival; the others are sent by `RoleModule`,
 * which reads their replies itself.
 */
import { MessageFirstIdIs, MessageTypes } from '../client/messageIds';
import { MessageHandler } from '../net/MessageHandler';
import type { ReadableMessage } from '../net/ReadableMessage';
import type { RoleModule } from './RoleModule';

export const RoleMessageIds = {
  GetSimplifyRole: 10002,
  SetHeadImage: 10003,
  SetHeadImageBorder: 10004,
  GetRoleSummaries: 10005,
  CurrenciesUpdate: 10050,
  InternalCompletePayOrder: 10100,
  TransferRole_Query: 10200,
  TransferRole_Do: 10201,
} as const;

export class RoleMessageHandler extends MessageHandler {
  constructor(private readonly module: RoleModule) {
    super(MessageTypes.Role, MessageFirstIdIs.Role);
  }

  processMessage(message: ReadableMessage): void {
    if (message.id !== RoleMessageIds.CurrenciesUpdate) return;
    // Properties are evaluated in written order, so id, value and delta must stay in this sequence
    // to match the bytes.
    this.module.onRoleCurrencyUpdate(
      message.readArray(() => ({
        id: message.readUTF8(),
        value: message.readInt64(),
        delta: message.readInt64(),
      })),
    );
  }
}
