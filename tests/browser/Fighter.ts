import type { Page, Request } from 'playwright-core';
import type { Seen } from '../../src/hook';
import { PAGE_TIMEOUT_MS, type BrowserHost, type PageOptions } from '../../tools/browser';
import { describeScreens } from '../../tools/tap';
import { Player } from './game';

/** Small, because software rendering is slow. */
export const FIGHTER_WINDOW = { width: 375, height: 667 };
/** Both in game time: enough for a popup to finish opening, and for any battle to end. */
const SETTLE_SECONDS = 1;
const MAX_BATTLE_SECONDS = 1200;
const DOWNLOAD_POLL_MS = 20;
/** The rows of the table "module_unlock". The hall doesn't announce those that a save lists. */
const FEATURE_IDS = Array.from({ length: 8 }, (_, i) => 10001 + i);

/** The part of a saved record that tests read. */
interface Saved {
  readonly propMap: Readonly<Record<number, number>>;
}

/**
 * Plays battles in the browser with real taps. Waits in game time, so a slow machine only makes a test take
 * longer.
 */
export class Fighter extends Player {
  /** The number of perk cards taken. */
  choices = 0;
  private readonly downloads = new Set<Request>();

  private constructor(page: Page, errors: readonly string[]) {
    super(page, errors);
    page.on('request', (request) => this.downloads.add(request));
    page.on('requestfinished', (request) => this.downloads.delete(request));
    page.on('requestfailed', (request) => this.downloads.delete(request));
    page.on('framenavigated', () => this.downloads.clear());
  }

  /** Starts the first battle of a new player. */
  static async arrive(host: BrowserHost, options: PageOptions = {}): Promise<Fighter> {
    const { page, errors } = await host.open('', { ...FIGHTER_WINDOW, ...options });
    return Fighter.arriveIn(page, errors);
  }

  static async arriveIn(page: Page, errors: readonly string[]): Promise<Fighter> {
    const fighter = new Fighter(page, errors);
    await fighter.arriveAt('game_UI_Game');
    return fighter;
  }

  /** Reloads the game with that level unlocked. */
  comeBackAt(levelId: number, records: Readonly<Record<string, object>> = {}): Promise<void> {
    return this.comeBackWith({
      ...records,
      'hallSaveData-release-levelData': { levelInfo: { [levelId]: { levelId, levelpro: {} } } },
    });
  }

  /** Reloads the game with a late level unlocked, and taps through the new weapons. */
  async enterHallAt(levelId: number): Promise<void> {
    await this.comeBackAt(levelId, { 'hallSaveData-release-hallSaveData': { unlockIds: FEATURE_IDS } });
    await this.notice('home_UI_UnLockView');
    while (await this.sees('home_UI_UnLockView')) {
      await this.page.mouse.click(10, 320);
      await this.skip(SETTLE_SECONDS);
    }
  }

  /** Reloads the game with a late level unlocked, and starts that level. */
  async beginLevel(levelId: number): Promise<void> {
    await this.enterHallAt(levelId);
    await this.press('startBtn');
    // Confirms the warning that the player is too weak.
    await this.press('queBtn');
    await this.notice('pauseBtn');
  }

  /** Reloads the game into the hall with these saved records, by storage key. Later reloads restore them too. */
  async comeBackWith(records: Readonly<Record<string, object>>): Promise<void> {
    await this.page.addInitScript((entries) => {
      for (const [key, record] of entries)
        localStorage.setItem(key, JSON.stringify({ ...record, versionCount: 1e6 }));
    }, Object.entries(records));
    await this.page.reload();
    await this.arriveAt('home_UI_Hall');
  }

  saved(key: string): Promise<Saved> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name)!), key);
  }

  sees(what: string): Promise<boolean> {
    return this.page.evaluate((name) => window.hook!.find(name) !== null, what);
  }

  /** The distance between the first chain's head and the hero. */
  danger(): Promise<number> {
    return this.page.evaluate(() => {
      const head = window.hook!.find('dragonContent')!.find('head')!.world;
      const hero = window.hook!.find('gamePlayer')!.world;
      return Math.hypot(head.x - hero.x, head.y - hero.y);
    });
  }

  /** Advances the game until a node with that name or text is visible. */
  async notice(what: string): Promise<Seen> {
    await this.page.waitForFunction(() => window.hook);
    const end = Date.now() + PAGE_TIMEOUT_MS;
    for (;;) {
      const seen = await this.page.evaluate((name) => window.hook!.see(name), what);
      if (seen) return seen;
      if (Date.now() > end) {
        const details = [await describeScreens(this.page), ...this.errors];
        throw new Error(`"${what}" did not appear. ${details.join('\n')}`);
      }
      // Downloads time out in game time, so the game must not outrun them.
      if (this.downloads.size === 0) await this.skip(0.1);
      else await this.page.waitForTimeout(DOWNLOAD_POLL_MS);
    }
  }

  /** Taps the node once its opening animation has ended. */
  async press(what: string): Promise<void> {
    await this.notice(what);
    await this.skip(SETTLE_SECONDS);
    await this.tap(what);
    await this.skip(0.2);
  }

  /** Waits for a popup of the hall that any tap dismisses, and taps beside its contents. */
  async dismiss(screen: string): Promise<void> {
    await this.notice(`home_${screen}`);
    await this.skip(SETTLE_SECONDS);
    await this.page.mouse.click(10, 640);
    await this.skip(0.5);
  }

  /** Taps a rewarded-video button, and pays with a voucher if the player has one. */
  async pay(what: string): Promise<void> {
    const hasVoucher = (await this.saved('playerData-release-global')).propMap[1004] > 0;
    await this.press(what);
    if (hasVoucher) await this.press('voucherBtn');
  }

  /** Resolves to how far the hero moved, in page pixels. */
  async drag(by: number): Promise<number> {
    await this.skip(SETTLE_SECONDS);
    const { x, y } = await this.notice('gamePlayer');
    await this.page.mouse.move(x, y);
    await this.page.mouse.down();
    await this.page.mouse.move(x + by, y, { steps: 2 });
    await this.page.mouse.up();
    await this.skip(0.2);
    return (await this.notice('gamePlayer')).x - x;
  }

  /** Opens the pause menu, first getting past any overlay, banner or perk choice. */
  async openPause(): Promise<void> {
    await this.skip(SETTLE_SECONDS);
    while (!(await this.sees('continueBtn'))) {
      if (await this.sees('slot1')) await this.choose();
      else await this.press('pauseBtn');
      await this.skip(3);
    }
  }

  /** Fights and takes cards until the revive offer or the result opens. */
  async fight(): Promise<string> {
    for (;;) {
      const visible = await this.page.evaluate(steer, {
        until: ['slot1', 'ReviveBtn', 'backBtn'],
        maxSeconds: MAX_BATTLE_SECONDS,
      });
      if (visible !== 'slot1') return visible;
      await this.choose();
    }
  }

  private async choose(): Promise<void> {
    await this.skip(2 * SETTLE_SECONDS);
    // The tutorial points at the refresh button once.
    if (await this.sees('shouZhiNode')) await this.press('btnNode');
    await this.press('slot1');
    await this.skip(0.4);
    this.choices++;
  }
}

/**
 * Keeps a finger on the HP label nearest to the hero until one of the `until` nodes is visible. Runs inside the
 * page, because mouse events from outside are too slow for a whole battle.
 */
async function steer({ until, maxSeconds }: { until: string[]; maxSeconds: number }): Promise<string> {
  const hook = window.hook!;
  const { touches } = hook.engine;
  const FINGER = 77;
  const hero = hook.find('gamePlayer')!;
  const numbers = hook.find('dragonHpNode')!;
  const distance = ({ x, y }: { x: number; y: number }) => Math.hypot(x - hero.world.x, y - hero.world.y);
  for (let tenths = 0; tenths < 10 * maxSeconds; tenths++) {
    const visible = until.find((name) => hook.find(name));
    if (visible) return visible;
    const { x, y } = hero.worldPosition;
    const positions = numbers
      .getComponentsInChildren(hook.engine.Digits)
      .map(({ node }) => node.worldPosition);
    const target = positions.sort((a, b) => distance(a) - distance(b)).at(0) ?? { x, y: y + 100 };
    touches.feed('start', FINGER, x, y);
    touches.feed('move', FINGER, target.x, target.y);
    touches.feed('end', FINGER, target.x, target.y);
    await hook.skip(0.1);
  }
  throw new Error('The battle does not end.');
}
