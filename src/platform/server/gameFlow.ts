import { platform, storage } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { User } from '@/core/User';
import type { AppServer } from '@/framework/api/AppServerList';
import type { LoginData } from '@/framework/api/LoginData';
import { throwError } from '@/framework/base/errors';
import type { Result } from '@/framework/base/Result';
import { usesSsl } from '@/framework/client/APIBasedClient';
import { InternalPayService } from '@/framework/sdk/InternalPaySDK';
import { PAY_FAILED, type PayOptions, type PayResult } from '@/framework/sdk/payTypes';
import type { LoginResult } from '@/framework/sdk/services';
import type { AnalyticsParams } from '../analytics/AnalyticsService';
import { GravityMgr } from '../GravityMgr';
import { reportLogin } from '../reportLogin';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { deployment } from './deployment';
import { gameGlobal } from './gameGlobal';
import { GameServerConfigs } from './GameServerConfigs';
import { PublishConfigUtils } from './PublishConfigUtils';
import {
  acceptsNewRoles,
  apiEndpoints,
  fetchServerList,
  findById,
  isOpen,
  LAST_SERVER_KEY,
  lastUsedServer,
  noUsableServer,
} from './serverChoice';

export interface Purchase {
  shopId: string;
  /** The merchandise id. */
  merId: string;
  quantity: number;
}

export interface PayOutcome {
  /** Whether vouchers were used. */
  isInternalPay: boolean;
  /** The result of the pay service. */
  payReset: PayResult;
}

/** The distribution partner's login service adds its own account data. */
type PartnerLoginData = LoginData & { _velquinData?: { is_iaa_ad_free?: number | string } };

const namesOf = (servers: readonly AppServer[]) => servers.map(({ id, name }) => `${id} ${name}`);

/** The steps from login to payment. The README gives the order in which to call them. */
class GameFlow {
  private _server?: AppServer;
  private _loginResult?: LoginResult;

  /** Switches environments, but only for the client version that the request names. An unknown name means "main". */
  changeServerConfig(name: string, version: string): void {
    LogMgr.info('当前选择', name, '版本号', version);
    if (!name || version !== GameServerConfigs.active.version) return;
    GameServerConfigs.active = GameServerConfigs[name === 'test' || name === 'localtest' ? name : 'main'];
    gameGlobal.ResetPlatform();
  }

  syncPublishConfig(): Promise<void> {
    return PublishConfigUtils.initConfigs(gameGlobal.platform, () => this.reinitByGameServerConfig());
  }

  reinitByGameServerConfig(): void {
    const { options, url } = GameServerConfigs.active.platform;
    gameGlobal.platform.configure(options, url);
  }

  async login(): Promise<LoginResult> {
    LogMgr.info('正式登录了');
    const service = gameGlobal.sdkList.getService('login') ?? throwError('please call initGameaSDKs first');
    const result = await service.login({});
    LogMgr.info('登录返回了什么？', result.errorCode.code);
    return (this._loginResult = result);
  }

  /** Adopts the identity of a successful login and starts analytics for it. */
  loginCallBackSetData({ errorCode, loginData }: LoginResult): void {
    if (!errorCode.isSuccess() || !loginData) return;
    const { bindingId = '', tokenData = '', bindingProperties, _velquinData }: PartnerLoginData = loginData;
    if (!bindingProperties) LogMgr.warn('登录返回参数格式不对');
    const openId = bindingProperties?.['douyin.openid'] ?? '';
    const adFree = Boolean(bindingProperties) && Number(_velquinData?.is_iaa_ad_free) === 1;
    User.init(bindingId, tokenData, adFree, openId);
    LogMgr.info('引力');
    this.gravityInit(openId);
    LogMgr.info('数数');
    this.LoadShuShu(openId, loginData.isNewUser);
  }

  /** Starts the attribution service. */
  gravityInit(openId: string): void {
    GravityMgr.init({
      enabled: true,
      accessToken: deployment.attributionToken,
      clientId: openId,
      appLaunch: true,
      appShow: true,
      appHide: true,
      name: 'ge',
      debugMode: 'none',
      version: 1,
    });
    GravityMgr.registerWithNew();
  }

  /** Starts event analytics, which a browser does without. */
  LoadShuShu(openId: string, isNewUser: boolean): void {
    if (platform.isBrowser) return LogMgr.info('Load game Tdanalyticsconfig failure');
    LogMgr.info('Load game Tdanalyticsconfig success:');
    const { analyticsAppId: appId, analyticsUrl: serverUrl } = deployment;
    this._initTdanalytics({ appId, serverUrl, appShow: true, appHide: true }, openId);
    this._loginPoint(isNewUser);
  }

  _initTdanalytics(config: AnalyticsParams, openId: string): void {
    TdanalyticsMgr.init(config);
    TdanalyticsMgr.login(openId);
  }

  _loginPoint(isNewUser: boolean): void {
    reportLogin(isNewUser);
  }

  /**
   * Chooses the server used last, else the one with the user's first role, else a random one that takes new
   * players. A player whose own server is closed is not sent to another, where their role would be missing.
   */
  async chooseServer(tokenData?: string): Promise<AppServer> {
    const all = (await fetchServerList(gameGlobal.platform)).allServerRecords();
    LogMgr.debug('初始拿到未判断的服务器列表', namesOf(all));
    const own = lastUsedServer(all) ?? (await this.serverOfFirstRole(all, tokenData));
    if (own) LogMgr.debug('之前角色所再服务器', own.name);
    if (own && !isOpen(own)) throw noUsableServer();
    const candidates = own ? all : all.filter(acceptsNewRoles);
    LogMgr.debug('服务器列表', namesOf(candidates));
    let server = own ?? this.chooseServer0(candidates);
    if (!server?.endpoints.length) server = this.chooseServer0(candidates);
    if (!server?.endpoints.length) throw noUsableServer();
    storage.set(LAST_SERVER_KEY, String(server.id));
    GameGlobalVariable.selfMap.serverName = server.name;
    return (this._server = server);
  }

  chooseServer0(servers: readonly AppServer[]): AppServer | undefined {
    return ArrayUtils.randomArrayOne(servers);
  }

  /** Chooses a server and opens a session there. Only a browser may use a local server without TLS. */
  async clientConnect(): Promise<Result> {
    const { tokenData } = this._loginResult?.loginData ?? throwError('please call login first');
    const server = await this.chooseServer(tokenData);
    LogMgr.info('选择的服务器', server.name);
    const endpoint = apiEndpoints(server).find((one) => usesSsl(one) || platform.isBrowser);
    if (!endpoint) throw noUsableServer();
    return gameGlobal.client.connect(server, endpoint, { tokenData });
  }

  /** Pays through the first service that can, vouchers first. Rejects if the shop fails to load. */
  async pay(purchase: Purchase): Promise<PayOutcome> {
    const request = await this.payRequestFor(purchase);
    const service = request && (await gameGlobal.sdkList.findCanPayPayService(request));
    if (!service) return { isInternalPay: false, payReset: PAY_FAILED };
    const isInternalPay = service instanceof InternalPayService;
    LogMgr.info('是否是代金卷支付', isInternalPay, service.type);
    return { isInternalPay, payReset: await service.pay(request) };
  }

  /** Undefined without a session, or for a shop or merchandise that does not exist. */
  private async payRequestFor({ shopId, merId, quantity }: Purchase): Promise<PayOptions | undefined> {
    const { shopModule } = gameGlobal.client;
    // Loaded for each payment, because the JSON API doesn't report changed prices.
    const shop = shopModule.getShopTemplate(shopId) && (await shopModule.loadShop(shopId));
    const merchandise = shop?.getMerchandise(merId);
    const role = gameGlobal.client.currentRole;
    if (!shop || !merchandise || !role || !this._server) return undefined;
    return {
      appId: GameServerConfigs.active.platform.options.appId,
      server: this._server,
      role,
      shop,
      merchandise,
      quantity,
      clientType: 0,
      velquin_serverId: '1',
      orderOptions: { attachment: '' },
    };
  }

  private async serverOfFirstRole(
    servers: readonly AppServer[],
    tokenData?: string,
  ): Promise<AppServer | undefined> {
    if (!tokenData) return undefined;
    const response = await gameGlobal.platform.role.listRoles(tokenData);
    return response.isSuccess() ? findById(servers, response.data?.roles?.at(0)?.serverId) : undefined;
  }
}

export const gameFlow = new GameFlow();
