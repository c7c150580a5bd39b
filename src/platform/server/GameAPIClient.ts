import type { OpenData } from '@/framework/api/DefaultAPIClient';
import { APIBasedClient } from '@/framework/client/APIBasedClient';
import { LoadJob } from '@/framework/client/LoadJob';
import { ShopModule } from '@/framework/shop/ShopModule';
import { GameRole } from './GameRole';
import { GameTemplates } from './GameTemplates';
import { loadTemplates } from './loadTemplates';
import { patchShopModule } from './patchShopModule';

/** The session with the game server. */
export class GameAPIClient extends APIBasedClient<GameRole> {
  /** Not one of the client's modules: it is never started and sends no messages. */
  readonly shopModule = ShopModule.create();
  /** The role of the last opened session. */
  roleData?: GameRole;

  constructor() {
    super();
    patchShopModule(this.shopModule, this);
    // The voucher pay service finds the role module by name and completes its orders through it.
    this.addModule(this.roleModule);
    this.roleModule.internalCompletePayOrder = async (orderId, payAmount) =>
      (await this.apiRequest('/role/internalCompletePayOrder', { orderId, payAmount })).errorCode;
  }

  override get isConnected(): boolean {
    return this.currentRole !== undefined;
  }

  /** Empty without a session. */
  get userUid(): string {
    return this.currentRole?.userUid.toString() ?? '';
  }

  /** Empty without a session. */
  get roleUid(): string {
    return this.currentRole?.roleUid.toString() ?? '';
  }

  /** Must finish before the first payment: only shops with a template can be loaded. */
  async loadLocalData(): Promise<void> {
    await loadTemplates();
    this.addLoadJobs();
    await this.startAndWaitLoadJobs();
  }

  addLoadJobs(): void {
    const registerTemplates = async () => {
      this.shopModule.registerShopTemplates(GameTemplates.ShopTemplate.all());
      this.shopModule.registerMerchandiseTemplates(GameTemplates.MerchandiseTemplate.all());
    };
    this.addLoadJob(new LoadJob('load shop templates', registerTemplates));
  }

  /** An expired session is not reopened; its requests fail with "API.Unauthorized". */
  protected apiOnUnauthorized(): Promise<never> {
    return Promise.reject(new Error('the session has expired'));
  }

  protected parseRoleFromOpenResponse(openData: OpenData): GameRole {
    const role = new GameRole();
    role.module = this.roleModule;
    role.initRole(openData);
    return (this.roleData = role);
  }
}
