/* A hair that bends smoothly: many short pieces, each turned a little against the one before it. */
import type { Keys } from '@/engine';
import { each, type Bones, type Keyed } from '../../kit/moves';

const JOINTS = 12;

interface Strand {
  /** From the root to the curl. */
  readonly length: number;
  /** Seconds by which the curl follows the root, which makes the hair whip. */
  readonly lag: number;
  /** The widths of the first and the last piece, and of the curl. */
  readonly widths: readonly [root: number, tip: number, curl: number];
}

/** The bones `<name>1` to `<name>12` and the curl, on top of the bone `<name>0`. The root is drawn last. */
export function hair(name: string, { length, lag, widths: [root, tip, curl] }: Strand): Bones {
  const step = length / JOINTS;
  const pieces = each(name, JOINTS, (_, i): Bones => {
    const joint = JOINTS - i;
    const width = root + ((tip - root) * joint) / JOINTS;
    return {
      [name + joint]: [name + (joint - 1), 0, step, 'hairlet+', width, { lag: (lag * joint) / JOINTS }],
    };
  });
  return { [`${name}Curl`]: [name + JOINTS, 0, step, 'hair3+', curl, { lag }], ...pieces };
}

/** Turns each joint by the same angles. */
export const bent = (name: string, r: Keys): Keyed =>
  each(name, JOINTS, (_, i): Keyed => ({ [name + (i + 1)]: { r } }));
