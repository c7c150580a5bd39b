import { isReached, payRun, runsLeft } from '@/hall/sidemode/dungeons';
import type { Dungeon } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';

/**
 * The bot's daily runs in one dungeon. Every run is paid for, but to bound the run time only some are played: the
 * others repeat an earlier result.
 */
export abstract class DungeonRoutine {
  constructor(
    readonly row: Dungeon,
    /** The name of this income in the summary. */
    readonly name: string,
    private readonly runsPerDay = Infinity,
  ) {}

  wantsRun(): boolean {
    return isReached(this.row, 1) && runsLeft(this.row) > 0 && this.runsToday < this.runsPerDay;
  }

  /** The caller has checked `wantsRun` and the stamina. */
  abstract run(): Promise<void>;

  protected payEntry(difficulty: number): void {
    if (!payRun(this.row, difficulty, 'stamina')) throw new Error(`Entry to ${this.name} was refused.`);
  }

  protected get runsToday(): number {
    return HallMgr.getFubenCount(this.row.id);
  }
}
