import { update, type Node } from '@/engine';
import { clearStage } from '../battle/stage';
import { Round } from '../side/Round';
import type { Figure, Row } from './row';
import { timing } from './timing';

export interface HeavyScene {
  /** The game's name in `npm run side`. */
  readonly game: string;
  /** Brings the game into its heaviest state. May return a function that keeps it there, called before every update. */
  prepare(round: Round): Promise<(() => void) | void>;
  /** Proof of the load: for each description, how to count it and the least that the mean must be. */
  readonly load: Readonly<Record<string, readonly [count: (root: Node) => number, least: number]>>;
}

/** A bench row that holds a side game's heaviest scene to the update budget. */
export const sideRow = (title: string, { game, prepare, load }: HeavyScene): Row => ({
  title,
  async measure() {
    await clearStage();
    const round = await Round.begin({ game, seed: 1, idle: true });
    const sustain = await prepare(round);
    const counters = Object.entries(load).map(([what, [count, least]]) => ({ what, count, least, sum: 0 }));
    let updates = 0;
    const { median, p99 } = timing(update, {
      before() {
        sustain?.();
        updates++;
        for (const counter of counters) counter.sum += counter.count(round.root);
      },
    });
    await round.play(0.5);
    if (round.result) throw new Error('The game ended while it was measured.');
    return [
      ...counters.map(({ what, sum, least }): Figure => ({ what, value: sum / updates, unit: '', least })),
      { what: 'an update', value: median, unit: 'ref', most: 2 },
      { what: 'at the 99th percentile', value: p99, unit: 'ref', most: 5 },
    ];
  },
});
