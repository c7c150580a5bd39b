import type { Seen } from '../../src/hook';
import { PATIENCE, type BrowserHost } from '../../tools/browser';
import { Player } from './game';

/** Seconds of the game in which a popup has come in, and in which any battle is over. */
const SETTLED = 1;
const LONGEST = 1200;

/** What a test reads of a saved record. */
interface Saved {
  readonly propMap: Readonly<Record<number, number>>;
}

/**
 * Plays battles on the game's page. His taps are the browser's own. He waits in the game's time, so that a slow machine
 * changes nothing but how long it takes.
 */
export class Fighter extends Player {
  /** Cards that he has taken. */
  choices = 0;

  /** A new player, in his first battle. The window is small: without a graphics card every pixel counts. */
  static async arrive(host: BrowserHost): Promise<Fighter> {
    const { page, errors } = await host.open('', { width: 375, height: 667 });
    const fighter = new Fighter(page, errors);
    await fighter.arriveAt('game_UI_Game');
    return fighter;
  }

  /** Opens the game anew, with that level unlocked. */
  async comeBackAt(levelId: number): Promise<void> {
    const record = { versionCount: 1e6, levelInfo: { [levelId]: { levelId, levelpro: {} } } };
    await this.page.addInitScript(
      (text) => localStorage.setItem('hallSaveData-release-levelData', text),
      JSON.stringify(record),
    );
    await this.page.reload();
    await this.arriveAt('home_UI_Hall');
  }

  saved(key: string): Promise<Saved> {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name)!), key);
  }

  sees(what: string): Promise<boolean> {
    return this.page.evaluate((name) => window.hook!.find(name) !== null, what);
  }

  /** How far the first head is from the hero. */
  danger(): Promise<number> {
    return this.page.evaluate(() => {
      const head = window.hook!.find('dragonContent')!.find('head')!.world;
      const hero = window.hook!.find('gamePlayer')!.world;
      return Math.hypot(head.x - hero.x, head.y - hero.y);
    });
  }

  /** Lets the game run until a node of that name or text is in sight. */
  async notice(what: string): Promise<Seen> {
    await this.page.waitForFunction(() => window.hook);
    const end = Date.now() + PATIENCE;
    while (!(await this.sees(what))) {
      if (Date.now() > end) throw new Error(`"${what}" did not come. ${this.errors.join('\n')}`);
      await this.skip(0.1);
    }
    return (await this.page.evaluate((name) => window.hook!.see(name), what))!;
  }

  /** Taps it once it has come to rest. */
  async press(what: string): Promise<void> {
    await this.notice(what);
    await this.skip(SETTLED);
    await this.tap(what);
    await this.skip(0.2);
  }

  /** Taps a button that costs a video, or a voucher if he has one. */
  async pay(what: string): Promise<void> {
    const hasVoucher = (await this.saved('playerData-release-global')).propMap[1004] > 0;
    await this.press(what);
    if (hasVoucher) await this.press('voucherBtn');
  }

  /** Answers how far the hero has followed, in page pixels. */
  async drag(by: number): Promise<number> {
    await this.skip(SETTLED);
    const { x, y } = await this.notice('gamePlayer');
    await this.page.mouse.move(x, y);
    await this.page.mouse.down();
    await this.page.mouse.move(x + by, y, { steps: 2 });
    await this.page.mouse.up();
    await this.skip(0.2);
    return (await this.notice('gamePlayer')).x - x;
  }

  /** Whatever is in the way: an overlay, the banner, or a choice. */
  async openPause(): Promise<void> {
    await this.skip(SETTLED);
    while (!(await this.sees('continueBtn'))) {
      if (await this.sees('slot1')) await this.choose();
      else await this.press('pauseBtn');
      await this.skip(3);
    }
  }

  /** Fights and takes cards until a revive is offered or the result is there. */
  async fight(): Promise<string> {
    for (;;) {
      const met = await this.page.evaluate(steer, {
        until: ['slot1', 'ReviveBtn', 'backBtn'],
        most: LONGEST,
      });
      if (met !== 'slot1') return met;
      await this.choose();
    }
  }

  private async choose(): Promise<void> {
    await this.skip(2 * SETTLED);
    if (await this.sees('shouZhiNode')) await this.press('refreshBtn');
    await this.press('slot1');
    await this.skip(0.4);
    this.choices++;
  }
}

/**
 * Runs in the page, for a mouse is too slow to steer a whole battle from outside: a finger follows the number that is
 * nearest to the hero, until one of these nodes is in sight.
 */
async function steer({ until, most }: { until: string[]; most: number }): Promise<string> {
  const hook = window.hook!;
  const { touches } = hook.engine;
  const FINGER = 77;
  const hero = hook.find('gamePlayer')!;
  const numbers = hook.find('dragonHpNode')!;
  const away = ({ x, y }: { x: number; y: number }) => Math.hypot(x - hero.world.x, y - hero.world.y);
  for (let tenths = 0; tenths < 10 * most; tenths++) {
    const met = until.find((name) => hook.find(name));
    if (met) return met;
    const { x, y } = hero.worldPosition;
    const places = numbers.getComponentsInChildren(hook.engine.Digits).map(({ node }) => node.worldPosition);
    const target = places.sort((a, b) => away(a) - away(b)).at(0) ?? { x, y: y + 100 };
    touches.feed('start', FINGER, x, y);
    touches.feed('move', FINGER, target.x, target.y);
    touches.feed('end', FINGER, target.x, target.y);
    await hook.skip(0.1);
  }
  throw new Error('The battle does not end.');
}
