/*
 * Turns the server's basic messages into calls and events on the client. `processMessage` picks a
 * branch by id and reads the body there; an id with no branch is ignored. Reads consume the body
 * in sequence, so each branch must keep its reads in the order in which the fields were written.
 */
import { MessageHandler } from '../net/MessageHandler';
import type { ReadableMessage } from '../net/ReadableMessage';
import type { AbstractClient } from './AbstractClient';
import { ClientEvents } from './ClientEvents';
import { FrameworkMessage_Basic as Basic } from './messageIds';

/** Handles the server's notices in the basic range. */
export class BasicMessageHandler extends MessageHandler {
  constructor(private readonly client: AbstractClient) {
    super(Basic.type, Basic.rangeFirstId);
  }

  processMessage(message: ReadableMessage): void {
    const { client } = this;
    switch (message.id) {
      case Basic.RoleLogin:
        return this.onRoleLogin(message);
      case Basic.WarnMessage:
        return client.onServerWarn(message.readUTF8(), message.readUTF8());
      case Basic.ErrorMessage:
        return client.onServerError(message.readUTF8(), message.readUTF8());
      case Basic.GetServerTime:
      case Basic.UpdateServerTime:
        return client.serverTime._update(message.readInt64AsNumber(), message.readInt());
      case Basic.SendServerNotice:
        return client.onServerNotice({
          type: message.readUTF8(),
          message: message.readUTF8(),
          properties: message.readJson(),
        });
      case Basic.ExecuteClientCommand: {
        const command = message.readUTF8();
        // The command name is the event key and is also in the payload, so a listener shared by
        // several commands can tell them apart.
        client.clientCommands.emit(command, client, { command, params: message.readJson() });
        return;
      }
      case Basic.RoleEventNotify: {
        const eventId = message.readUTF8();
        client.events.emit(eventId, client, client.currentRole, { eventId, data: message.readJson() });
      }
    }
  }

  /** A login after a reconnect updates the existing role, so its listeners stay attached. */
  private onRoleLogin(message: ReadableMessage): void {
    const { client } = this;
    const role = client.roleModule.current ?? client.createRole();
    role.module = client.roleModule;
    role.readFrom(message);
    // `isNew` is tested after `readFrom`, on the updated role. The event is emitted before
    // `roleEntered` and `afterEnteredRole` are called.
    if (role.isNew) client.events.emit(ClientEvents.OnNewRoleCreated, client, role);
    client.roleModule.roleEntered(role);
    client.afterEnteredRole(role);
  }
}
