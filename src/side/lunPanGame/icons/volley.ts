/** From this level on a bullet fires three shots at a time. */
const TRIPLE_LEVEL = 128;
const TRIPLE_OFFSETS = [40, 0, -40];

/** From `level` on, a bullet fires fewer shots that are `factor` times as strong. */
export interface HeavyTier {
  readonly level: number;
  readonly factor: number;
}

export interface Volley {
  /** How often the cannon fires. */
  readonly rounds: number;
  /** The sideways offset of each shot of a round. */
  readonly offsets: readonly number[];
  readonly factor: number;
  readonly isTriple: boolean;
}

/** A basic bullet deals about its level in shots. `heavyTiers` are in rising order. */
export function planVolley(level: number, heavyTiers: readonly HeavyTier[] = []): Volley {
  if (level < TRIPLE_LEVEL) return { rounds: level, offsets: [0], factor: 1, isTriple: false };
  const factor = heavyTiers.findLast((tier) => level >= tier.level)?.factor ?? 1;
  return { rounds: Math.floor(level / 3 / factor), offsets: TRIPLE_OFFSETS, factor, isTriple: true };
}
