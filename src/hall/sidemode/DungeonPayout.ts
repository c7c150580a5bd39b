import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { listedReward, type Dungeon } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { UI_FenBenGame } from './UI_FenBenGame';

export interface DungeonOutcome {
  readonly isWin: boolean;
  /** The share of the chain that was destroyed, from 0 to 1. A win counts as 1. */
  readonly progress: number;
}

/** An item is dropped if less than one of it was earned. The other amounts are rounded. */
const scaled = (reward: Reward, factor: number): Reward =>
  reward
    .filter(({ count }) => count * factor >= 1)
    .map(({ id, count }) => ({ id, count: Math.round(count * factor) }));

/** The reward for one outcome of a dungeon run. However often its methods are called, each part is granted once. */
export class DungeonPayout {
  /** The whole reward, whether or not it has been granted yet. */
  reward: Reward;
  private readonly listed: Reward;
  private readonly share: number;
  private isPaid = false;
  private isDoubled = false;

  /** `difficulty` counts from 1. */
  constructor(
    private readonly dungeon: Dungeon | null,
    private readonly difficulty: number,
    readonly outcome: DungeonOutcome,
  ) {
    this.listed = dungeon ? listedReward(dungeon, difficulty) : [];
    this.share = outcome.isWin ? 1 : Math.min(1, outcome.progress);
    this.reward = GetPropRewardByID(scaled(this.listed, this.share), { grant: false });
  }

  static ofRunningDungeon(outcome: DungeonOutcome): DungeonPayout {
    const dungeon = Excel.dragonenewmodule(GameGlobalVariable.fuBenId);
    return new DungeonPayout(dungeon, UI_FenBenGame.nownandu, outcome);
  }

  /** Grants the reward. A win also unlocks the next difficulty. */
  pay(): void {
    if (this.isPaid) return;
    this.isPaid = true;
    GetPropRewardByID(this.reward);
    if (this.dungeon && this.outcome.isWin) HallMgr.setFubenNandU(this.dungeon.id, this.difficulty + 1);
  }

  /**
   * Grants the reward twice over, and returns false if it has done so before. Amounts are doubled before rounding, so
   * half an item becomes a whole one.
   */
  payDouble(): boolean {
    if (this.isDoubled) return false;
    this.isDoubled = true;
    this.pay();
    const single = scaled(this.listed, this.share);
    const extra = scaled(this.listed, 2 * this.share)
      .map(({ id, count }) => ({ id, count: count - (single.find((item) => item.id === id)?.count ?? 0) }))
      .filter(({ count }) => count > 0);
    this.reward = GetPropRewardByID([...this.reward, ...GetPropRewardByID(extra)], { grant: false });
    return true;
  }
}
