import { Logic_Game } from '@/battle/Logic_Game';
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { DungeonRoutine } from './DungeonRoutine';

export const coinDungeon = () => getDrragonenewmodule(DungeonKind.Coins)!;

const goldIn = (reward: Reward) => reward[0]?.count ?? 0;

/** Takes every run that stamina can pay: a battle at the highest reached difficulty, then the best payout so far. */
export class CoinDungeon extends DungeonRoutine {
  private best = { difficulty: 1, reward: [] as Reward };

  /**
   * `playBattle` fights and settles the battle that has been set up, and resolves to its payout. `doubles` takes the
   * offer to double a payout, if there is one left.
   */
  constructor(
    private readonly playBattle: (place: string) => Promise<Reward>,
    private readonly doubles: () => boolean,
  ) {
    super(coinDungeon(), 'coin-dungeon');
  }

  async run(): Promise<void> {
    const reward = this.runsToday === 0 ? await this.fightHighest() : this.repeatBest();
    if (goldIn(reward) > 0 && this.doubles()) GetPropRewardByID(reward);
  }

  private async fightHighest(): Promise<Reward> {
    const difficulty = Math.min(HallMgr.getFubenNandu(this.row.id), this.row.fubennandu.length);
    this.payEntry(difficulty);
    Logic_Game.choose({ levelId: difficulty, isCoinDungeon: true });
    const reward = await this.playBattle(this.name);
    if (goldIn(reward) > goldIn(this.best.reward)) this.best = { difficulty, reward };
    return reward;
  }

  private repeatBest(): Reward {
    this.payEntry(this.best.difficulty);
    return GetPropRewardByID(this.best.reward);
  }
}
