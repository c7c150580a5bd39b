/* A sweep pays the reward of a cleared chapter without a battle: first for stamina, later in the day for a video. */
import { PropId } from '@/core/Const_Common';
import { ADMgr } from '@/platform/ADMgr';
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';
import { chapterRow } from './chapters';
import { today } from '../today';

export type SweepPayment = 'stamina' | 'video';

/** Sweeps a day for stamina, before the bonus of month cards, and for a video. */
const freeSaoDangCount = 5;
const videoSaoDangTime = 5;

const REWARD_COLUMNS = ['levelaward', 'levelaward2', 'levelaward3'] as const;

const staminaSweeps = () => freeSaoDangCount + HallMgr.vipAttribute.saoDangCount;

export const canSweep = (chapter: number, difficulty: Difficulty): boolean =>
  HallMgr.GetLevelProForHall(chapter, difficulty) >= 100;

/** The ad placement of a sweep. */
export const SWEEP_VIDEO = '视频扫荡';

/** What the day's own count still grants, whether or not the player can pay for it. */
function grantedSweeps(): number {
  const { saoDangCount, adSaoDangCount } = today();
  return Math.max(0, staminaSweeps() + videoSaoDangTime - saoDangCount - adSaoDangCount);
}

/** How many sweeps the player can still have today. */
export function sweepsLeft(): number {
  const granted = grantedSweeps();
  const forStamina = Math.min(granted, Math.max(0, staminaSweeps() - today().saoDangCount));
  return forStamina + ADMgr.usesLeft(SWEEP_VIDEO, granted - forStamina);
}

export const nextSweepPayment = (): SweepPayment =>
  today().saoDangCount < staminaSweeps() ? 'stamina' : 'video';

/** Why the next sweep of a cleared chapter is refused; null if it isn't. */
export function sweepRefusal(chapter: number): string | null {
  if (sweepsLeft() === 0) return '今日已达上限';
  const isShort = nextSweepPayment() === 'stamina' && PlayerDataMgr.power < chapterRow(chapter).needtili;
  return isShort ? '体力不足' : null;
}

/**
 * Counts one sweep and returns what was credited, or null if it is refused. The caller of a video sweep has shown
 * the video already.
 */
export function sweep(chapter: number, difficulty: Difficulty, payment: SweepPayment): Reward | null {
  if (!canSweep(chapter, difficulty) || grantedSweeps() === 0) return null;
  const row = chapterRow(chapter);
  if (payment === 'video') today().adSaoDangCount++;
  else if (nextSweepPayment() === 'stamina' && PlayerDataMgr.UsePropById(PropId.体力, row.needtili)) {
    today().saoDangCount++;
  } else return null;
  HallMgr.SaveDayResetData();
  return GetPropRewardByID(rewardOf(row[REWARD_COLUMNS[difficulty]]));
}
