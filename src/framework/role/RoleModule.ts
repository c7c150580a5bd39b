/*
 * Holds the current role and turns role operations into requests whose replies it decodes.
 * Profiles and summaries go through two caches, which ask the server only for uids without a fresh
 * result. Balance changes come the other way: the message handler, registered when the module is
 * added to a client, calls `onRoleCurrencyUpdate`, which updates the current role's currencies and
 * so notifies their listeners.
 */
import type { ErrorCode } from '../base/ErrorCode';
import { Int64 } from '../base/Int64';
import type { Result } from '../base/Result';
import type { DataReader } from '../bytes/DataReader';
import { AbstractClientModule } from '../client/AbstractClientModule';
import type { ClientModuleContext } from '../client/ClientModuleContext';
import type { TemplateDefinition } from '../templates/TemplateDefinition';
import { Templates } from '../templates/Templates';
import { MainRole, type Role } from './Role';
import { RoleMessageHandler, RoleMessageIds as Ids } from './RoleMessageHandler';
import { RoleRecordCache } from './RoleRecordCache';
import { RoleAddr, RoleSummary, SimplifyRole } from './roleRecords';

/** The player's current role, and requests about roles. */
export class RoleModule extends AbstractClientModule {
  static readonly TAG = 'role';

  current?: Role;

  private readonly handler = new RoleMessageHandler(this);
  private simplifyRoleCtor: new () => SimplifyRole = SimplifyRole;
  private roleSummaryCtor: new () => RoleSummary = RoleSummary;
  /**
   * The arrow function looks up the constructor for each record, so a class registered later still
   * takes effect, though results already cached keep their old class.
   */
  private readonly simplifyRoles = this.createCache(Ids.GetSimplifyRole, () => this.createSimplifyRole());
  private readonly roleSummaries = this.createCache(Ids.GetRoleSummaries, () => this.createRoleSummary());
  private currencyDefinition?: TemplateDefinition | null;

  constructor() {
    super(RoleModule.TAG);
  }

  /** Looked up once, on first use. Null if the game defines no currency template type. */
  get currencyTemplates(): TemplateDefinition | null {
    // Undefined means not looked up yet, null means looked up without a match. Null is kept too,
    // so templates must be registered before the first read. A type such as
    // "game.CurrencyTemplate" matches by its ending.
    if (this.currencyDefinition === undefined)
      this.currencyDefinition =
        Templates.findTemplateDefinition(({ type }) => type.endsWith('CurrencyTemplate')) ?? null;
    return this.currencyDefinition;
  }

  get simplifyRoleCacheTimeMillis(): number {
    return this.simplifyRoles.cacheTimeoutMillis;
  }

  /**
   * Age is checked when an entry is read, so a new limit also applies to entries already cached:
   * at 60000, one stored 70 seconds ago is fetched again. With 0, nothing counts as fresh.
   */
  set simplifyRoleCacheTimeMillis(milliseconds: number) {
    this.simplifyRoles.cacheTimeoutMillis = milliseconds;
  }

  get roleSummaryCacheTimeMillis(): number {
    return this.roleSummaries.cacheTimeoutMillis;
  }

  set roleSummaryCacheTimeMillis(milliseconds: number) {
    this.roleSummaries.cacheTimeoutMillis = milliseconds;
  }

  roleEntered(role: Role): void {
    this.current = role;
  }

  onRoleCurrencyUpdate(entries: readonly { id: string; value: Int64; delta: Int64 }[]): void {
    // Updates are dropped while no role has entered or when the role is not a `MainRole`, the
    // class that holds currencies.
    if (!(this.current instanceof MainRole)) return;
    for (const { id, value, delta } of entries) this.current.currencies.update(id, value, delta);
  }

  registerSimplifyRoleCtor(ctor: new () => SimplifyRole): void {
    this.simplifyRoleCtor = ctor;
  }

  registerRoleSummaryCtor(ctor: new () => RoleSummary): void {
    this.roleSummaryCtor = ctor;
  }

  createSimplifyRole(): SimplifyRole {
    return new this.simplifyRoleCtor();
  }

  createRoleSummary(): RoleSummary {
    return new this.roleSummaryCtor();
  }

  getSimplifyRoles(ids: readonly (Int64 | RoleAddr)[]): Promise<(Result<SimplifyRole> | undefined)[]> {
    // Only the uid of a `RoleAddr` is used; its `serverId` is neither sent nor part of the cache
    // key. The results line up with the uids that pass the filter below.
    const uids = ids.map((id) => (id instanceof RoleAddr ? id.roleUid : id));
    return this.simplifyRoles.get(uids.filter((uid) => uid instanceof Int64));
  }

  getRoleSummaries(uids: readonly Int64[]): Promise<(Result<RoleSummary> | undefined)[]> {
    return this.roleSummaries.get(uids);
  }

  /** Changes the avatar on the server only; the caller updates `headImage`. */
  async setHeadImage(image: string): Promise<ErrorCode> {
    return (await this.request(Ids.SetHeadImage, (out) => out.writeUTF8(image))).readErrorCode();
  }

  /**
   * Like `setHeadImage`, this leaves `headImageBorder` on the local role as it is.
   */
  async setHeadImageBorder(border: string): Promise<ErrorCode> {
    return (await this.request(Ids.SetHeadImageBorder, (out) => out.writeUTF8(border))).readErrorCode();
  }

  /** Pays an order with the role's vouchers. A client without a message connection replaces this method. */
  async internalCompletePayOrder(orderId: string, payAmount: number): Promise<ErrorCode> {
    const reply = await this.request(Ids.InternalCompletePayOrder, (out) =>
      out.writeUTF8(orderId).writeInt(payAmount),
    );
    return reply.readErrorCode();
  }

  /** The role that a transfer code stands for, if any. */
  async getTransferCodeInfo(code: string): Promise<{ roleDisplayName: string; roleUid: Int64 } | undefined> {
    const reply = await this.request(Ids.TransferRole_Query, (out) => out.writeUTF8(code));
    // The name and uid are read only after a true flag, and in that order.
    return reply.readBoolean()
      ? { roleDisplayName: reply.readUTF8(), roleUid: reply.readInt64() }
      : undefined;
  }

  async transferRole(code: string, option = 0): Promise<ErrorCode> {
    const reply = await this.request(Ids.TransferRole_Do, (out) => out.writeUTF8(code).writeInt(option));
    return reply.readErrorCode();
  }

  protected override _onAdd(context: ClientModuleContext): void {
    // Both hooks use the one handler instance, so `_onRemove` names exactly what was registered
    // here.
    context.getClient().registerMessageHandler(this.handler);
  }

  protected override _onRemove(context: ClientModuleContext): void {
    context.getClient().removeMessageHandler(this.handler);
  }

  private createCache<T extends { readFrom(reader: DataReader): void }>(
    messageId: number,
    createRecord: () => T,
  ): RoleRecordCache<T> {
    const readRecord = (reader: DataReader) => {
      const record = createRecord();
      record.readFrom(reader);
      return record;
    };
    return new RoleRecordCache(async (uids) => {
      // Runs when uids are missing from the cache, not while the module is constructed. If the
      // request rejects, the cache stores nothing. Each element is decoded as a result of its own,
      // in the order of the uids sent.
      const reply = await this.request(messageId, (out) => out.writeInt64s(uids));
      return reply.readArray(() => reply.readResult(readRecord));
    });
  }
}
