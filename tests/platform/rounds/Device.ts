import { vi } from 'vitest';
import { MemoryDisk } from '@/engine/storage';
import type { NativeBridge } from '@/engine/native';
import { IapShopId, PropId } from '@/core/Const_Common';
import type { ScriptedHost } from '../../lib-sdk/scriptedHost';
import { oneIn } from '../../../tools/monkey/chance';
import { copyOf, startApp, type App } from '../startApp';
import { describeGoods, PRODUCTS, type Account, type Product } from './Account';
import { emptyCopy, knowsAll, merge, RECORDS, type Copy } from './Copy';

const MONTH_MS = 30 * 86_400_000;
/** Shorter than the time that the game waits for an answer. */
const LONG_UPDATE = 5;
const FLAKY_MS = 3000;
export const DUNGEON = 1;

/**
 * "deaf": requests reach the archive, but its answers don't reach the device. "flaky": every other upload fails, and the
 * answers take seconds.
 */
export type Network = 'up' | 'refused' | 'silent' | 'deaf' | 'flaky';

/** The records in which the player's progress is checked, in words. */
export const look = ({ PlayerDataMgr, HallMgr }: App): Record<(typeof RECORDS)[number], string> => ({
  items: `${PlayerDataMgr.GetPropById(PropId.金币)} gold, ${PlayerDataMgr.GetPropById(PropId.绿色宝箱)} chests, ${PlayerDataMgr.playerLevel} upgrades`,
  dungeons: `dungeon difficulty ${HallMgr.getFubenNandu(DUNGEON)}`,
});

export const levelIn = ({ HallMgr }: App): number => HallMgr.getMaxLevel()!.levelId;

/** Counts the month cards by their remaining time, because a round lasts only some days. */
function goodsIn({ PlayerDataMgr, diamonds, clock }: App): string {
  const cardTime = PlayerDataMgr.GetYueKaEndTime(IapShopId.小月卡) - clock.now();
  return describeGoods({
    diamonds: diamonds(),
    cards: Math.max(0, Math.ceil(cardTime / MONTH_MS)),
    funds: PlayerDataMgr.GetJiJinBuyTime(),
  });
}

/** A phone or tablet on which the game's app can be opened, hidden and killed. */
export class Device {
  disk = new MemoryDisk();
  /** Null while the app isn't running. */
  app: App | null = null;
  isHidden = false;
  network: Network = 'up';
  /** What the player must find here. */
  copy = emptyCopy();
  starts = 0;
  /** The app dies after this many calls about the archive or an order. */
  callsToLive = Infinity;
  /** What the player has lost, or could lose. */
  readonly losses: string[] = [];
  /** What each player must find again when they log in. */
  private readonly copies = new Map<Account, Copy>();
  private changes = 0;
  /** Whether the running app could read the archive when it started. */
  private knowsArchive = false;
  /** What the archive held when the app last read it. Null if it hasn't done so since it was started or shown. */
  private lastRead: Copy | null = null;
  private wantsRestart = false;

  constructor(
    readonly name: string,
    public account: Account,
  ) {}

  /** Open, and not in the background. */
  get isOpen(): boolean {
    return this.app !== null && !this.isHidden;
  }

  private get canRead(): boolean {
    return this.network === 'up' || this.network === 'flaky';
  }

  /** Another player logs in, or the same one after them. */
  logIn(account: Account): void {
    this.kill();
    this.copies.set(this.account, this.copy);
    this.account = account;
    this.copy = this.copies.get(account) ?? emptyCopy();
  }

  /** Deletes the app with its storage, and installs it again. */
  reinstall(): void {
    this.kill();
    this.disk.clear();
    this.copies.clear();
    this.copy = emptyCopy();
  }

  async start(date: number): Promise<void> {
    vi.setSystemTime(date);
    this.starts++;
    this.lastRead = null;
    this.knowsArchive = this.canRead;
    if (this.knowsArchive) this.copy = merge(this.copy, this.account.copy);
    this.wantsRestart = false;
    const { disk } = this;
    const starting = startApp({}, disk);
    this.connect(globalThis.scriptedApp);
    const app = await starting;
    // If the app has died meanwhile, the player tries again.
    if (disk !== this.disk) return this.start(date);
    this.app = app;
    // Other apps will replace the global callback.
    const callback = Reflect.get(globalThis, '_sdk_callToJSMethod') as (
      name: string,
      payload: string,
    ) => void;
    app.host.reply = (name, payload) => callback(name, JSON.stringify(payload));
    app.ports.restart = () => (this.wantsRestart = true);
    await this.play(1);
  }

  async comeBack(date: number): Promise<void> {
    const app = this.app!;
    this.lastRead = null;
    this.isHidden = false;
    app.clock.setDate(date);
    app.hostEvents.emit('show');
    await this.play(2);
    // An app that couldn't read the archive when it started may leave it alone until its next start.
    if (this.app && this.knowsArchive && this.canRead) this.copy = merge(this.copy, this.account.copy);
  }

  async hide(): Promise<void> {
    const app = this.app!;
    this.isHidden = true;
    app.hostEvents.emit('hide');
    await app.settle();
    if (await this.restartIfAsked()) await this.hide();
  }

  /** Whatever the app still does reaches neither this device's disk nor the host. */
  kill(): void {
    this.disk = copyOf(this.disk);
    this.app = null;
    this.isHidden = false;
    this.callsToLive = Infinity;
  }

  /** Lets the open app run. Long times pass in long updates, which is faster. */
  async play(seconds: number): Promise<void> {
    await this.app?.settle();
    for (let left = seconds; left > 0 && this.app; left -= LONG_UPDATE) {
      await (left < LONG_UPDATE ? this.app.play(left) : this.app.step(LONG_UPDATE));
      await this.restartIfAsked();
    }
  }

  private async restartIfAsked(): Promise<boolean> {
    if (!this.app || !this.wantsRestart) return false;
    const date = this.app.clock.now();
    this.kill();
    await this.start(date);
    return this.app !== null;
  }

  /** Changes what the player has earned. */
  act(change: (app: App) => void): void {
    const app = this.app!;
    change(app);
    const seen = look(app);
    for (const record of RECORDS)
      if (!this.copy[record].seen.includes(seen[record])) this.noteChange(record, [seen[record]]);
    this.copy = { ...this.copy, level: levelIn(app) };
  }

  buy(product: Product): void {
    this.app!.PlayerShopMgr.buy(PRODUCTS[product].offer);
    const orderId = this.account.pay(product);
    this.receive([orderId]);
    this.app!.pay(orderId);
  }

  /** Compares what the player sees with what must be there. */
  check(): void {
    const { app, copy, account } = this;
    if (!app) return;
    for (const record of RECORDS) {
      const { seen } = copy[record];
      const found = look(app)[record];
      // A save that was begun without the archive starts with whatever new players get.
      if (seen.length > 0) this.expect(found, seen);
      seen.splice(0, Infinity, found);
    }
    this.expect(`level ${levelIn(app)}`, [`level ${copy.level}`]);
    this.expect(goodsIn(app), [account.goodsOf(copy.orders)]);
    for (const order of account.unsafe) this.losses.push(`${order} is confirmed, but not in the archive`);
  }

  private expect(found: string, possible: readonly string[]): void {
    if (!possible.includes(found)) this.losses.push(`${found} instead of ${possible.join(' or ')}`);
  }

  private noteChange(record: (typeof RECORDS)[number], seen: string[]): void {
    const { known } = this.copy[record];
    // A save that was begun without the archive yields to it, whatever has changed since.
    const isProvisional = Object.keys(known).length === 0;
    const nowKnown = isProvisional ? known : { ...known, [this.name]: ++this.changes };
    this.copy = { ...this.copy, [record]: { known: nowKnown, seen } };
  }

  private receive(orders: readonly string[]): void {
    if (orders.every((order) => this.copy.orders.has(order))) return;
    this.noteChange('items', this.copy.items.seen);
    this.copy = { ...this.copy, orders: new Set([...this.copy.orders, ...orders]) };
  }

  /** Connects this run's host to the account, which other devices use too. */
  private connect(host: ScriptedHost): void {
    const { disk } = this;
    const { nativeBridge } = globalThis as unknown as { nativeBridge: NativeBridge };
    const { callStaticMethod } = nativeBridge;
    nativeBridge.callStaticMethod = (className, method, ...args) => {
      const act = this.accountCalls[method];
      if (act) {
        if (disk !== this.disk) return undefined;
        const { archive, orders } = this.account;
        Object.assign(host, { archive, orders });
        const isAnswered = act(host, ...(args.slice(1) as string[]));
        if (--this.callsToLive <= 0) this.kill();
        if (!isAnswered) return undefined;
      }
      return callStaticMethod(className, method, ...args);
    };
  }

  /** The effect of each call on the account. Returns whether the host responds. */
  private readonly accountCalls: Record<string, (host: ScriptedHost, ...args: string[]) => boolean> = {
    pullCloudArchive: (host) => {
      if (this.canRead) this.lastRead = this.account.copy;
      else host.pullCodes = [this.network === 'refused' ? -1 : null];
      return true;
    },

    uploadCloudArchive: (host, key, text) => {
      const { copy, account, network, app } = this;
      const isStored = network === 'flaky' ? oneIn(2) : network !== 'refused' && network !== 'silent';
      const answer = () => host.reply('uploadCloudArchiveCallback', { key, code: isStored ? 1 : -1 });
      if (network === 'flaky' && app) app.clock.after(FLAKY_MS, answer);
      else if (network !== 'deaf' && network !== 'silent') queueMicrotask(answer);
      if (!isStored) return false;
      for (const record of RECORDS) {
        const [own, archived] = [copy[record], account.copy[record]];
        if (knowsAll(own, archived)) continue;
        // A device that has been in use since may not know of the other one's changes yet.
        if (!this.lastRead) this.losses.push(`an upload replaced ${record} that the app has not read`);
        else if (knowsAll(archived, own)) this.losses.push(`an idle app replaced newer ${record}`);
      }
      for (const order of this.lastRead?.orders ?? [])
        if (!copy.orders.has(order)) this.losses.push(`an upload replaced ${order}, which the app has read`);
      account.store(text, copy);
      return false;
    },

    getFailedOrdersByPlatStatic: () => {
      // A dying app doesn't see the answer.
      if (this.callsToLive > 1) this.receive(this.account.orders.map(({ orderNo }) => orderNo));
      return true;
    },

    buySuccessCallBackFormUserStatic: (_, orderId) => {
      this.account.confirm(orderId);
      return true;
    },
  };
}
