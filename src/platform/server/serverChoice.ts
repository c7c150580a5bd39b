/*
 * Fetches the list of game servers and provides the tests for choosing among them: which was used
 * last, which are open or take new roles, and which endpoints may be sent credentials. The last
 * server's id is only read here, so whoever picks a server must store it.
 */
import { storage } from '@/engine';
import type { AppServer, AppServerList } from '@/framework/api/AppServerList';
import type { Platform } from '@/framework/api/Platform';
import { isSafeForCredentials } from '@/framework/base/urls';
import { apiUrlOf } from '@/framework/client/APIBasedClient';
import type { InetEndpoint } from '@/framework/net/InetEndpoint';

export const LAST_SERVER_KEY = '_lastServerId';

export const noUsableServer = (): Error => new Error('没有有效的服务器可以用');

export async function fetchServerList(platform: Platform): Promise<AppServerList> {
  const response = await platform.app.serverList({ types: ['main'] });
  if (!response.isSuccess()) throw new Error('获取服务器列表失败');
  return response.data;
}

/**
 * Both ids are compared as text, so a stored "12" finds the server with the number 12.
 */
export const findById = (servers: readonly AppServer[], id: unknown): AppServer | undefined =>
  servers.find((server) => String(server.id) === String(id));

export const lastUsedServer = (servers: readonly AppServer[]): AppServer | undefined =>
  findById(servers, storage.get(LAST_SERVER_KEY));

export const isOpen = (server: AppServer): boolean => server.status === 'Normal';

export function acceptsNewRoles(server: AppServer): boolean {
  const settings = server.data.SS as { canCreateRole?: unknown } | undefined;
  // Without settings the text is "undefined", so an open server accepts new roles; both `false`
  // and "false" refuse them.
  return isOpen(server) && String(settings?.canCreateRole) !== 'false';
}

/** The endpoints of the JSON API that may receive the login token: HTTPS, or plain HTTP on the local network. */
export const apiEndpoints = (server: AppServer): InetEndpoint[] =>
  server.endpoints.filter((endpoint) => endpoint.type === 'Http' && isSafeForCredentials(apiUrlOf(endpoint)));
