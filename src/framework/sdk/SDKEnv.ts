import type { AppServer } from '../api/AppServerList';
import { throwError } from '../base/errors';
import type { AbstractClient } from '../client/AbstractClient';
import type { Role } from '../role/Role';

/** A value that `getEnv` computes on every read. */
export type EnvSupplier = (() => unknown) & { isEnvSupplier: true };

const isSupplier = (value: unknown): value is EnvSupplier =>
  typeof value === 'function' && Boolean((value as Partial<EnvSupplier>).isEnvSupplier);

/** The environment that all SDKs share: the game's client and named values. */
export class SDKEnv {
  client?: AbstractClient;

  private readonly values = new Map<string, unknown>();

  getEnv(key: string): unknown {
    const value = this.values.get(key);
    return isSupplier(value) ? value() : value;
  }

  setEnv(key: string, value: unknown): void {
    this.values.set(key, value);
  }

  requireRole(): Role {
    return this.client?.currentRole ?? throwError('SDKEnv.client.currentRole not set');
  }

  requireServer(): AppServer {
    return this.client?.server ?? throwError('SDKEnv.client.server not set');
  }
}
