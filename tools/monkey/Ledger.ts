/*
 * Hooks itself into the game's analytics, item statistics, videos and the way out of a battle, and
 * keeps one page of accounts per battle view. `note` finds the current battle's page and lets a
 * callback write to it. `close` compares that page with the expected amounts just before the
 * battle is left. A mismatch goes to `fault`, so the game itself goes on.
 */
import assert from 'node:assert/strict';
import { fault, platform } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { GameStatistics } from '@/core/GameStatistics';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { HallMgr } from '@/save/HallMgr';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game } from '@/battle/Logic_Game';
import type { Tally } from './Tally';
import { wrap } from './wrap';

/** One battle's outcome, with its expected rewards and costs. */
interface Page {
  readonly ends: string[];
  readonly videos: string[];
  revives: number;
  gold: number;
  goldDue: number;
  stamina: number;
}

const currentBattle = () => UIManager.getViewByName('game', 'UI_Game');

/** Tracks what each battle should pay and cost, and compares that with what it did when the player leaves. */
export class Ledger {
  private readonly pages = new WeakMap<object, Page>();
  private isPaused = false;

  /** `events` counts each outcome, and each place at which a video was rewarded. */
  constructor(private readonly events: Tally) {
    // Builds the handler for an outcome. The gold due is computed at that moment, from the
    // segments that are dead by then.
    const decided = (end: string) => () =>
      this.note((page) => {
        page.ends.push(end);
        page.goldDue = goldDue();
      });
    Object.assign(TdanalyticsMgr, {
      track_stage_suc: decided('win'),
      track_stage_fail: decided('defeat'),
      track_stage_quit: () => this.note((page) => page.ends.push('quit')),
      track_stage_restart: () => this.note((page) => page.revives++),
    });
    Object.assign(GameStatistics, {
      item_get: (id: number, n: number) => id === PropId.金币 && this.note((page) => (page.gold += n)),
      item_cost: (id: number, n: number) => id === PropId.体力 && this.note((page) => (page.stamina += n)),
    });
    wrap(ADMgr, 'showRewardedVideo', (show, place, onSuccess, ...rest) => {
      const watchedIn = currentBattle();
      const noted: typeof onSuccess = (cost) => {
        events.add(`video ${place}`);
        // A battle may open during a video of the hall, whose reward is not the battle's.
        this.isPaused = watchedIn !== currentBattle();
        const isGiven = onSuccess(cost);
        // Just an explicit false means that the reward was refused. A callback that returns
        // nothing counts as rewarded.
        if (isGiven !== false) this.note((page) => page.videos.push(place));
        this.isPaused = false;
        return isGiven;
      };
      return show(place, noted, ...rest);
    });
    // The accounts are closed before `backHome` runs, while the view can still be found. A failed
    // check is caught, so the player still leaves.
    wrap(Logic_Game, 'backHome', (backHome, restart = false) => {
      try {
        assert.ok(currentBattle(), 'A battle was left twice.');
        this.note((page) => this.close(page, restart));
      } catch (error) {
        fault(error, "The battle's accounts");
      }
      backHome(restart);
    });
  }

  private note(write: (page: Page) => unknown): void {
    const battle = currentBattle();
    // What happens before the battle is ready stays off the page, such as stamina spent by then.
    if (!battle?.isReady || this.isPaused) return;
    if (!this.pages.has(battle))
      this.pages.set(battle, { ends: [], videos: [], revives: 0, gold: 0, goldDue: 0, stamina: 0 });
    write(this.pages.get(battle)!);
  }

  private close({ ends, videos, revives, gold, goldDue: due, stamina }: Page, restart: boolean): void {
    const count = (place: string) => videos.filter((one) => one === place).length;
    const level = Logic_Game.getLevelData(Logic_Game.levelId)!;
    if (restart) ends.push('restart');
    const mode = Logic_Game._levelModel === 1 ? 'coins' : `mode ${level.dragonmode}`;
    for (const what of [...ends, mode]) this.events.add(`battle ${what}`);
    const doublings = count('结算双倍领取');
    // Allows at most one outcome, one doubling and three revivals. A restart counts as an outcome,
    // so it can't follow a noted win.
    assert.ok(ends.length < 2 && doublings < 2 && revives < 4, `${ends}, ${videos}`);
    // With 150 due and one doubling, the page must show 300 gold. The revivals must match the
    // rewarded videos for them. Stamina is expected only for a restart, and must have been noted
    // by now.
    assert.deepEqual(
      { gold, stamina, revives },
      {
        gold: due * (1 + doublings),
        stamina: restart ? Excel.dragonlevel(Logic_Game.levelId)!.needtili : 0,
        revives: count('战斗复活'),
      },
    );
  }
}

/**
 * Example: 200 coins listed, 6 of 10 segments dead and scales of 0.1 and 20 (a percentage) give
 * 200 × 0.6 × 1.3 = 156.
 */
function goldDue(): number {
  if (Logic_Game._levelModel === 1) return Logic_Game.havecoint + 100;
  const { levelaward, levelaward2, levelaward3 } = Logic_Game.getLevelData(Logic_Game.levelId)!;
  const [, gold] = [levelaward, levelaward2, levelaward3][Logic_Game.levelNanDu].find(
    ([id]) => id === PropId.金币,
  )!;
  const segments = Logic_Game.dragonView.flatMap(({ fenduanObject }) => fenduanObject);
  const bonus = HallMgr.playerBaseAttribute!.rewardScale + HallMgr.vipAttribute.gameRewardScale / 100;
  // The developer's button wins a battle whose segments are still alive.
  const isGiven = platform.devTools && Logic_Game.IsOnGameOver_Win;
  const share = isGiven ? 1 : segments.filter(({ isDie }) => isDie).length / segments.length;
  const due = gold * share * (1 + bonus);
  // An amount below one coin pays nothing, though 0.9 would round to 1.
  return due < 1 ? 0 : Math.round(due);
}
