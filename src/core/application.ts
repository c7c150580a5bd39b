/*
 * Gives the framework's clients and coroutines their updates. A client with a message connection must be added
 * here. The game's own client uses the JSON API and needs no updates.
 */
import { Component, Node, world } from '@/engine';
import type { Coroutine } from '@/framework/coroutine/Coroutine';
import { CoroutineExecutor } from '@/framework/coroutine/CoroutineExecutor';
import { SnapshotArray } from '@/framework/base/SnapshotArray';

/** A framework client that needs an update in every frame. */
export interface Client {
  readonly id?: string | number;
  timeUpdate(dt: number): void;
}

class Application extends Component {
  readonly _clients = new SnapshotArray<Client>();
  readonly _clientsMap = new Map<string | number, Client>();
  readonly _ce = new CoroutineExecutor();

  override onLoad(): void {
    this._ce.start();
  }

  override update(dt: number): void {
    this._ce.update(dt);
    for (const client of this._clients.snapshot()) client.timeUpdate(dt);
  }

  override onDestroy(): void {
    this._ce.stop();
  }
}

let component: Application | null = null;

/** Created on first use, outside the scene so that it survives a scene change. */
function running(): Application {
  if (!component?.isValid) component = world.addChild(new Node('Application')).addComponent(Application);
  return component;
}

/** The facade of the running component. */
export const application = {
  allClients: (): readonly Client[] => running()._clients.snapshot(),

  addClient(client: Client): void {
    running()._clients.add(client);
    if (client.id !== undefined) running()._clientsMap.set(client.id, client);
  },

  removeClient(client: Client): void {
    running()._clients.remove(client);
    if (client.id !== undefined) running()._clientsMap.delete(client.id);
  },

  getClient: (id: string | number): Client | null => running()._clientsMap.get(id) ?? null,

  startCoroutine: (...what: Parameters<CoroutineExecutor['startCoroutine']>): Coroutine =>
    running()._ce.startCoroutine(...what),

  allCoroutines: (): readonly Coroutine[] => running()._ce.allCoroutines(),
};
