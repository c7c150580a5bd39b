import { UPDATE } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { BattleRecord, type BattleStats } from './BattleRecord';
import { Fight, type BattleOptions } from './Fight';
import { clearStage } from './stage';
import { Watch } from './Watch';

export interface Outcome extends BattleStats {
  readonly seed: number;
  readonly level: number;
  readonly difficulty: number;
  /** The number of distinct problems, and their messages. */
  readonly errors: number;
  readonly problems: readonly string[];
  /** Machine-dependent results: the time taken, and the speed as a multiple of real time. */
  readonly cost: { readonly milliseconds: number; readonly speed: number };
}

/** Updates per second, and the number of updates after which a battle counts as stuck. */
const SECOND = Math.round(1 / UPDATE);
const LONGEST = 30 * 60 * SECOND;

/**
 * Plays one battle to its end as fast as possible. The same options give the same battle. `between` is called
 * after each update.
 */
export async function playBattle(
  options: BattleOptions,
  between?: (fight: Fight) => void | Promise<void>,
): Promise<Outcome> {
  await clearStage();
  const { seed, level, difficulty = 0 } = options;
  return { seed, level, difficulty, ...(await playOut(() => Fight.begin(options), between)) };
}

/** Plays a battle to its end and leaves it. `between` is called after each update, the deciding one included. */
export async function playOut(
  begin: () => Promise<Fight>,
  between?: (fight: Fight) => void | Promise<void>,
): Promise<Omit<Outcome, 'seed' | 'level' | 'difficulty'>> {
  const watch = new Watch();
  try {
    const fight = await begin();
    const record = new BattleRecord(fight);
    const began = performance.now();
    for (let updates = 0; !fight.bot.result && updates < LONGEST; updates++) {
      await fight.step();
      record.note();
      if (updates % SECOND === 0) watch.look();
      if (between) await between(fight);
    }
    const milliseconds = performance.now() - began;
    const { story } = record;
    if (!fight.bot.result) watch.problems.add('The battle does not end.');
    fight.bot.lift();
    Logic_Game.backHome();
    return {
      ...story,
      errors: watch.problems.size,
      problems: [...watch.problems],
      cost: {
        milliseconds: Math.round(milliseconds),
        speed: Math.round((story.seconds * 1000) / milliseconds),
      },
    };
  } finally {
    watch.stop();
  }
}
