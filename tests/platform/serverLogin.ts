/* The game's way to a server session. It uses nothing of Node or Vitest, so that a page can run it too. */
import { Node } from '@/engine';
import type { LoginResult } from '@/framework/sdk/services';
import { gameFlow } from '@/platform/server/gameFlow';
import { gameGlobal } from '@/platform/server/gameGlobal';
import { GameServerConfigs } from '@/platform/server/GameServerConfigs';
import { LoginUI } from '@/platform/server/LoginUI';

export function usePlatformAt(url: string): void {
  GameServerConfigs.active.platform.url = url;
  gameFlow.reinitByGameServerConfig();
}

/** Submits the form of a login screen. */
export function submitLogin(password: string): Promise<void> {
  const credentials = { bindingId: 'alice', bindingType: 'username', password };
  return new Node('login').addComponent(LoginUI)._login(() => gameGlobal.platform.user.login(credentials));
}

export async function logIn(password: string): Promise<LoginResult> {
  const login = gameFlow.login();
  await submitLogin(password);
  return login;
}

/** Everything from the published settings to a session that can pay. The SDKs must be registered. */
export async function openSession(url: string, password: string): Promise<void> {
  usePlatformAt(url);
  await gameFlow.syncPublishConfig();
  gameFlow.loginCallBackSetData(await logIn(password));
  await gameFlow.clientConnect();
  await gameGlobal.client.loadLocalData();
}
