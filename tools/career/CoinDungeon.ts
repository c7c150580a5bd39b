import { isReached, nextRunPayment, payRun, setUpCoinBattle } from '@/hall/sidemode/dungeons';
import { DungeonKind, getDrragonenewmodule } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Reward } from '@/save/rewards';

/** The name of this income in the summary. */
export const COIN_DUNGEON = 'coin dungeon';

export const coinDungeon = () => getDrragonenewmodule(DungeonKind.Coins)!;

const goldIn = (reward: Reward) => reward[0]?.count ?? 0;

/**
 * Spends the bot's spare stamina in the coin dungeon. The first run of a day is a real battle at the highest reached
 * difficulty. To bound the run time, the other runs are paid for but not fought: they repeat the best payout so far.
 */
export class CoinDungeon {
  private best = { difficulty: 1, reward: [] as Reward };

  /** `playBattle` fights and settles the battle that has been set up, and resolves to its payout. */
  async spendStamina(playBattle: () => Promise<Reward>, grant: (reward: Reward) => void): Promise<void> {
    const row = coinDungeon();
    while (isReached(row, 1) && nextRunPayment(row) === 'stamina' && PlayerDataMgr.power >= row.tili) {
      const isFirstToday = HallMgr.getFubenCount(row.id) === 0;
      const highest = Math.min(HallMgr.getFubenNandu(row.id), row.fubennandu.length);
      const difficulty = isFirstToday ? highest : this.best.difficulty;
      payRun(row, difficulty, 'stamina');
      if (!isFirstToday) {
        grant(this.best.reward);
        continue;
      }
      setUpCoinBattle(difficulty);
      const reward = await playBattle();
      if (goldIn(reward) > goldIn(this.best.reward)) this.best = { difficulty, reward };
    }
  }
}
