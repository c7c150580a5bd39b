/* The level bar shows one band of 20 player levels at a time. */
import { listedRewards, type LevelReward } from './levelRewards';

export interface RewardBand {
  readonly start: number;
  readonly end: number;
  /** A reward at exactly `end` belongs to this band. */
  readonly rewards: LevelReward[];
}

const BAND_LEVELS = 20;

/** The bar's progress at a band's first level, and the highest progress it shows. */
const BAND_OPENING = 0.15;
const BAND_CLOSING = 0.85;

export function rewardBands(): RewardBand[] {
  const bands: RewardBand[] = [{ start: 0, end: BAND_LEVELS, rewards: [] }];
  for (const reward of listedRewards()) {
    const { end } = bands.at(-1)!;
    if (reward.level > end) bands.push({ start: end, end: end + BAND_LEVELS, rewards: [] });
    bands.at(-1)!.rewards.push(reward);
  }
  return bands;
}

/** The band's middle reward stands at 0.4. Only the first band starts at the bar's very beginning. */
export function bandProgress(level: number, { start }: RewardBand): number {
  if (level <= 10) return (level / 10) * 0.4;
  if (level <= start + 10) return BAND_OPENING + ((level - start) / 10) * 0.25;
  return Math.min(BAND_CLOSING, 0.4 + ((level - start - 9) / 10) * 0.45);
}
