import { ports } from '@/core/ports';
import { gameGlobal } from './gameGlobal';

/** Makes the game server's client known to the rest of the game. It stays unconnected until `gameFlow` logs in. */
export function installPlatformClient(): void {
  ports.client = gameGlobal.client;
}
