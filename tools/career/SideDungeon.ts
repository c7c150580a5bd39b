import { DungeonPayout, type DungeonOutcome } from '@/hall/sidemode/DungeonPayout';
import { listedDungeons } from '@/hall/sidemode/dungeons';
import { DungeonKind, type Dungeon } from '@/save/dungeonTable';
import type { RoundOutcome } from '../side/playRound';
import { BOTS } from '../side/SideBot';
import { DungeonRoutine } from './DungeonRoutine';

/** Three wins unlock a dungeon's weapon. */
const RUNS_PER_DAY = 3;
/** The player's growth doesn't affect these modes, so a few rounds stand for all. */
const PLAYED_ROUNDS = 6;
/** These dungeons have a single difficulty. */
const DIFFICULTY = 1;

/** The dungeons that run a side mode instead of the main battle. */
export const sideDungeons = (): Dungeon[] =>
  listedDungeons().filter(({ fubenres }) => fubenres !== DungeonKind.Coins);

export function botNameOf({ id }: Dungeon): string {
  for (const [name, { entrance }] of BOTS) if ('dungeon' in entrance && entrance.dungeon === id) return name;
  throw new Error(`No bot plays dungeon ${id}.`);
}

/** Plays one round a day on the mode's real screen, until it has enough. Other runs repeat their results in turn. */
export class SideDungeon extends DungeonRoutine {
  private readonly outcomes: DungeonOutcome[] = [];
  private repeats = 0;

  constructor(
    row: Dungeon,
    private readonly playRound: (game: string) => Promise<RoundOutcome>,
  ) {
    super(row, botNameOf(row), RUNS_PER_DAY);
  }

  async run(): Promise<void> {
    const isPlayed = this.runsToday === 0 && this.outcomes.length < PLAYED_ROUNDS;
    this.payEntry(DIFFICULTY);
    if (isPlayed) await this.play();
    else this.payOut(this.outcomes[this.repeats++ % this.outcomes.length]);
  }

  private async play(): Promise<void> {
    const { result, progress } = await this.playRound(this.name);
    const outcome = { isWin: result === 'win', progress: progress / 100 };
    this.outcomes.push(outcome);
    // The game has paid already, except for a loss of the marble dungeon: the round ends before its revive is declined.
    if (!outcome.isWin && this.row.fubenres === DungeonKind.LiveStream) this.payOut(outcome);
  }

  private payOut(outcome: DungeonOutcome): void {
    new DungeonPayout(this.row, DIFFICULTY, outcome).pay();
  }
}
