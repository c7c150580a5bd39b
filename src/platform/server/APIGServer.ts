/* A lighter alternative to `gameFlow`, for a build that only calls a server's API: no role, shop or payments. */
import { ArrayUtils } from '@/core/ArrayUtils';
import { LogMgr } from '@/core/LogMgr';
import type { AppMainServer } from '@/framework/api/AppServerList';
import { AutoAuthAPIClient } from '@/framework/api/AutoAuthAPIClient';
import { apiUrlOf } from '@/framework/client/APIBasedClient';
import { createPlatform } from './gameGlobal';
import { PublishConfigUtils } from './PublishConfigUtils';
import { apiEndpoints, fetchServerList, isOpen, lastUsedServer, noUsableServer } from './serverChoice';

const MAX_DRAWS = 100;

class ApiGameServer {
  readonly platform = createPlatform();
  _server?: AppMainServer;

  private _apiUrlPrefix?: string;
  private _apiClient?: AutoAuthAPIClient;

  get apiClient(): AutoAuthAPIClient | undefined {
    return this._apiClient;
  }

  /** Does not wait for the response. */
  syncPublishConfig(): void {
    void PublishConfigUtils.initConfigs(this.platform, () => this.reinitByGameServerConfig());
  }

  /** This object's platform keeps the address and options that it was created with. */
  reinitByGameServerConfig(): void {}

  /** Prefers the server that `gameFlow` used last, but does not remember its own choice. */
  async chooseServer(): Promise<void> {
    const list = await fetchServerList(this.platform);
    let server = lastUsedServer(list.allServerRecords())?.mainServer ?? this.chooseServer0(list.servers);
    if (server && !isOpen(server)) server = this.chooseServer0_OnLine(list.servers);
    if (!server?.endpoints.length) server = this.chooseServer0(list.servers);
    const endpoint = server && apiEndpoints(server).at(0);
    if (!endpoint) throw noUsableServer();
    this._server = server;
    this._apiUrlPrefix = apiUrlOf(endpoint);
  }

  chooseServer0(servers: readonly AppMainServer[]): AppMainServer | undefined {
    return ArrayUtils.randomArrayOne(servers);
  }

  /** Draws until it finds an open server, and settles for the last draw if it finds none. */
  chooseServer0_OnLine(servers: readonly AppMainServer[]): AppMainServer | undefined {
    let server = this.chooseServer0(servers);
    for (let draw = 1; draw < MAX_DRAWS && server && !isOpen(server); draw++)
      server = this.chooseServer0(servers);
    return server;
  }

  /** The session itself opens with the first request. */
  openAPIClient(tokenData: string): void {
    if (!this._apiUrlPrefix) throw new Error('please invoke chooseServer first');
    this._apiClient = new AutoAuthAPIClient(this._apiUrlPrefix, {
      generateOpenParams: () => ({ tokenData }),
      receiveOpenExtra: () => LogMgr.info('登录成功111'),
    });
  }
}

export const APIGServer = new ApiGameServer();
