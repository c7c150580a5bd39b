/*
 * Gathers what one battle earns and costs, and checks it when the battle is left. The constructor
 * hooks into analytics, statistics, videos and the way home; from then on the game itself fills
 * the current page. Going home closes that page, compares it with the expected amounts, adds it to
 * the tallies and starts a blank one.
 */
import { expect, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { ADMgr } from '@/platform/ADMgr';
import { GameStatistics } from '@/platform/GameStatistics';
import { TdanalyticsMgr } from '@/platform/TdanalyticsMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Logic_Game } from '@/battle/Logic_Game';

/** One battle's outcome, with its expected rewards and costs. */
interface Page {
  readonly ends: string[];
  readonly videos: string[];
  revives: number;
  gold: number;
  /**
   * Stays 0 after a quit, so any gold paid out then is an error.
   */
  goldDue: number;
  stamina: number;
}

/**
 * Builds new arrays each time; a shared blank page would carry entries into the next battle.
 */
const blank = (): Page => ({ ends: [], videos: [], revives: 0, gold: 0, goldDue: 0, stamina: 0 });

/** Tracks the expected balances independently, and compares them with the save after each battle. */
export class Ledger {
  /** How often each outcome and each video reward has occurred. */
  readonly seen = new Map<string, number>();
  battles = 0;
  private page = blank();
  /**
   * The battle that was left last, kept to notice when the same one is left twice.
   */
  private left: unknown = null;

  constructor() {
    // The gold due is worked out at the moment of the decision, from the battle's state at that
    // time.
    const decided = (end: string) => () => {
      this.page.ends.push(end);
      this.page.goldDue = goldDue();
    };
    Object.assign(TdanalyticsMgr, {
      track_stage_suc: decided('win'),
      track_stage_fail: decided('defeat'),
      track_stage_quit: () => this.page.ends.push('quit'),
      track_stage_restart: () => this.page.revives++,
    });
    Object.assign(GameStatistics, {
      item_get: (id: number, n: number) => (this.page.gold += id === PropId.金币 ? n : 0),
      item_cost: (id: number, n: number) => (this.page.stamina += id === PropId.体力 ? n : 0),
    });
    // The original is taken before the spy replaces it; calling the spied method from inside would
    // never end.
    const { showRewardedVideo } = ADMgr;
    vi.spyOn(ADMgr, 'showRewardedVideo').mockImplementation((place, onSuccess, ...rest) => {
      const noted = () => {
        // Noted before the reward is granted, so the video is on the right page even if the reward
        // leads home at once.
        this.page.videos.push(place);
        onSuccess();
      };
      return showRewardedVideo.call(ADMgr, place, noted, ...rest);
    });
    const { backHome } = Logic_Game;
    vi.spyOn(Logic_Game, 'backHome').mockImplementation((restart) => {
      // The page is closed first, while Logic_Game still describes the battle being left.
      this.close(restart);
      backHome.call(Logic_Game, restart);
    });
  }

  private close(restart = false): void {
    const { ends, videos, revives, gold, goldDue: due, stamina } = this.page;
    const count = (place: string) => videos.filter((one) => one === place).length;
    const level = Logic_Game.getLevelData(Logic_Game.levelId)!;
    // A restart counts as an end too, so restarting after a win or defeat gives two ends and fails
    // below.
    if (restart) ends.push('restart');
    const doublings = count('结算双倍领取');
    expect.soft(Logic_Game.game === this.left, 'left twice').toBe(false);
    expect.soft(ends.length, `ends: ${ends}`).toBeLessThan(2);
    expect.soft(doublings).toBeLessThan(2);
    expect.soft(revives).toBeLessThan(4);
    // With 50 gold due and one doubling, 100 must have been paid. Only a restart costs stamina,
    // and each revive needs its video.
    expect.soft({ gold, stamina, revives }).toEqual({
      gold: due * (1 + doublings),
      stamina: restart ? ('needtili' in level ? level.needtili : 3) : 0,
      revives: count('战斗复活'),
    });
    expect.soft(Math.min(PlayerDataMgr.power, PlayerDataMgr.GetPropById(PropId.免广卡))).not.toBeLessThan(0);
    const mode = Logic_Game._levelModel === 1 ? 'coins' : `mode ${level.dragonmode}`;
    for (const what of [...ends, ...videos, mode]) this.seen.set(what, (this.seen.get(what) ?? 0) + 1);
    this.left = Logic_Game.game;
    this.page = blank();
    this.battles++;
  }
}

/** Assumes a player without bonuses. */
function goldDue(): number {
  if (Logic_Game._levelModel === 1) return Logic_Game.havecoint + 100;
  const { levelaward, levelaward2, levelaward3 } = Logic_Game.getLevelData(Logic_Game.levelId)!;
  const [, gold] = [levelaward, levelaward2, levelaward3][Logic_Game.levelNanDu].find(
    ([id]) => id === PropId.金币,
  )!;
  const segments = Logic_Game.dragonView.flatMap(({ fenduanObject }) => fenduanObject);
  // With 100 gold and 3 of 8 segments destroyed, 37.5 is rounded to 38; anything below 1 pays
  // nothing, so 0.8 is not rounded up.
  const due = gold * (segments.filter(({ isDie }) => isDie).length / segments.length);
  return due < 1 ? 0 : Math.round(due);
}
