/* The server client on the browser's own fetch, WebSocket and storage, without any screen. */
import '@/bundles';
import { step, UPDATE } from '@/engine';
import { application } from '@/core/application';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { Excel, ExcelLoader } from '@/excel';
import { AppMainServer } from '@/framework/api/AppServerList';
import { Int64 } from '@/framework/base/Int64';
import type { InetEndpointJson } from '@/framework/net/InetEndpoint';
import { initGameaSDKs } from '@/platform/server/initGameaSDKs';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import { TestClient } from '../framework/TestClient';
import { openSession } from '../platform/serverLogin';

const diamonds = () => PlayerDataMgr.GetPropById(PropId.钻石);

const clientPage = {
  /** Loads the save and logs in. Resolves to the player's diamonds after the check for undelivered orders. */
  async start(url: string, password: string): Promise<number> {
    await ExcelLoader.loadAll();
    GameGlobalVariable.initPeiZhi(Excel.dragonconfig_all.values());
    await PlayerDataMgr.init();
    await HallMgr.init();
    initGameaSDKs();
    await openSession(url, password);
    await PlayerShopMgr.StartCheck();
    return diamonds();
  },

  async buyPack(): Promise<number> {
    await PlayerShopMgr.BuyOne('zuanshi_1', 5, 1, null, null, 6);
    return diamonds();
  },

  /** Sends each number in a message of its own and resolves to the numbers in the replies. */
  async echo(endpoint: InetEndpointJson, id: number, numbers: string[]): Promise<string[]> {
    const client = new TestClient();
    application.addClient(client);
    const server = AppMainServer.from({ endpoints: [endpoint] });
    await client.connect(server, server.endpoints[0]);
    const requests = numbers.map((text) =>
      client.createWritableMessage(0, id).writeInt64(Int64.fromString(text)),
    );
    const replies = await Promise.all(requests.map((request) => client.sendAndWait(request)));
    client.disconnect(true);
    return replies.map((reply) => String(reply.readInt64()));
  },
};

declare global {
  interface Window {
    clientPage: typeof clientPage;
  }
}

Object.assign(ports, { screens: null, toast() {}, loading: { show() {}, hide() {} } });
window.clientPage = clientPage;
setInterval(() => void step(), 1000 * UPDATE);
