import { UIManager } from '@/ui/UIManager';
import { clearStage } from '../battle/stage';
import { Watch } from '../battle/Watch';
import { Round, type RoundOptions } from './Round';
import type { Result } from './SideBot';

export interface RoundOutcome {
  readonly game: string;
  readonly seed: number;
  /** "timeout" if the round was still undecided at its time limit. */
  readonly result: Result | 'timeout';
  readonly seconds: number;
  readonly progress: number;
  /** The number of distinct problems: errors, warnings and nodes that their pool has lost. */
  readonly errors: number;
  readonly problems: readonly string[];
}

/** Game time. Endless games are cut off here. */
const USUAL_MINUTES = 30;
/** The busiest side games have a thousand bullets in flight. */
const POOL_LIMIT = 3000;

/** Plays one round on a fresh stage, as fast as the machine allows. The same options give the same round. */
export async function playRound(options: RoundOptions): Promise<RoundOutcome> {
  await clearStage();
  return playOutRound(() => Round.begin(options));
}

/** Plays a round until its result is shown, then closes all screens. */
export async function playOutRound(begin: () => Promise<Round>): Promise<RoundOutcome> {
  const watch = new Watch(POOL_LIMIT);
  try {
    const round = await begin();
    while (!round.result && round.seconds < (round.bot.minutes ?? USUAL_MINUTES) * 60) {
      await round.play(1);
      watch.look();
    }
    const { result = 'timeout', seconds, progress } = round;
    round.hand.up();
    UIManager.closeAll();
    const { game, seed } = round.options;
    const problems = [...watch.problems];
    return { game, seed, result, seconds: +seconds.toFixed(1), progress, errors: problems.length, problems };
  } finally {
    watch.stop();
  }
}
