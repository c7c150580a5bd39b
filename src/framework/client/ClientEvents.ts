import type { AppServer } from '../api/AppServerList';
import { TypedKey } from '../base/DefaultEventEmitter';
import type { Role } from '../role/Role';
import type { AbstractClient } from './AbstractClient';

type RoleArgs = [client: AbstractClient, role: Role];
type ServerArgs = [client: AbstractClient, server: AppServer];

/** The events on `AbstractClient.events`. */
export const ClientEvents = {
  OnNewRoleCreated: new TypedKey<RoleArgs>('OnNewRoleCreated'),
  OnRoleEntered: new TypedKey<RoleArgs>('OnRoleEntered'),
  OnRoleUpdated: new TypedKey<[client: AbstractClient, role: Role | undefined]>('OnRoleUpdated'),
  OnConnected: new TypedKey<ServerArgs>('OnConnected'),
  /** Follows `OnConnected` if the client has already started. */
  OnReconnected: new TypedKey<ServerArgs>('OnReconnected'),
  // For a game to emit; the framework does not.
  OnBaseGuideCompleted: new TypedKey<[]>('OnBaseGuideCompleted'),
  onConsumedLegalTenderChanged: new TypedKey<[]>('onConsumedLegalTenderChanged'),
} as const;
