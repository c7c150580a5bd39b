import { deployment } from './deployment';

export interface GameServerConfig {
  /** The client version that the set belongs to, and the key of the server's overrides for it. */
  version: string;
  zoneId: number;
  debug: boolean;
  /** `options` are sent with every platform request. */
  platform: { url: string; options: { appId: number; packageId: number } };
  /** The settings of the distribution partner's SDK. */
  velquinOptions: {
    app_id: string;
    client_id: string;
    client_key: string;
    debug: boolean;
    baseHost: string;
    yxbRatio?: number;
  };
  /** Set only by a server override. */
  disableGetPackageInfo?: boolean;
}

const configFor = (url: string): GameServerConfig => ({
  version: '1.0.3.0',
  zoneId: 1,
  debug: true,
  platform: { url, options: { appId: 1, packageId: 100001 } },
  velquinOptions: {
    app_id: '234',
    client_id: '234',
    client_key: deployment.partnerClientKey,
    debug: true,
    baseHost: deployment.partnerUrl,
  },
});

const main = configFor(deployment.platformUrl.main);

/** The server environments. `active` points to one of them; `PublishConfigUtils` modifies it in place. */
export const GameServerConfigs = {
  test: configFor(deployment.platformUrl.test),
  main,
  localtest: configFor(deployment.platformUrl.localtest),
  active: main,
};
