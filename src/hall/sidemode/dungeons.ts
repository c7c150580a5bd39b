/* The rules for entering and sweeping dungeons. Difficulties count from 1. */
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import { DungeonKind, listedReward, type Dungeon } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';

/** A caller that pays with 'video' has shown the video already. */
export type Payment = 'stamina' | 'video';

/** The ad placements of a run and of a sweep. */
export const RUN_VIDEO = '副本视频挑战';
export const SWEEP_VIDEO = '副本扫荡';

export const listedDungeons = (): Dungeon[] =>
  [...Excel.dragonenewmodule_all.values()].filter((row) => row.fubeisopen === 1);

export const isDungeonUnlocked = (row: Dungeon): boolean =>
  HallMgr.isLevelLock(row.fubenjiesuo) !== undefined;

export const isReached = (row: Dungeon, difficulty: number): boolean =>
  isDungeonUnlocked(row) && difficulty <= Math.min(HallMgr.getFubenNandu(row.id), row.fubennandu.length);

/** The reward for a win or a sweep. The coin dungeon adds the coins that its chain carries. */
export function dungeonReward(row: Dungeon, difficulty: number): Reward {
  const coins = row.fubenres === DungeonKind.Coins ? Excel.dragonjinzhulevel(difficulty)?.dragoncoin : null;
  const bonus = coins?.reduce((sum, coin) => sum + coin, 0) ?? 0;
  return listedReward(row, difficulty).map(({ id, count }, i) => ({
    id,
    count: i === 0 ? count + bonus : count,
  }));
}

/** Today's runs that can still be paid with stamina. Negative once videos have paid for more. */
export function runsLeft(row: Dungeon): number {
  HallMgr.CheckNextResetTime();
  return row.fubenfreecount - HallMgr.getFubenCount(row.id);
}

export const nextRunPayment = (row: Dungeon): Payment => (runsLeft(row) > 0 ? 'stamina' : 'video');

/**
 * How many runs the player is offered today: those for stamina, then those for videos. Infinite if videos are
 * unlimited.
 */
export const runsOffered = (row: Dungeon): number =>
  nextRunPayment(row) === 'stamina' ? runsLeft(row) : ADMgr.usesLeft(RUN_VIDEO);

/** Pays for a run and counts it. Returns false, and changes nothing, if it is refused. */
export function payRun(row: Dungeon, difficulty: number, payment: Payment): boolean {
  if (!isReached(row, difficulty) || !pay(row, payment, nextRunPayment(row))) return false;
  HallMgr.setFubenData(row.id);
  return true;
}

function staminaSweepsLeft(row: Dungeon): number {
  HallMgr.CheckNextResetTime();
  return row.saodangcount + HallMgr.vipAttribute.saoDangCount - HallMgr.GetFuBenSaoDangCount(row.id, false);
}

/** What the day's own count still grants. Zero for a difficulty that has not been cleared. */
function grantedSweeps(row: Dungeon, difficulty: number): number {
  if (difficulty >= HallMgr.getFubenNandu(row.id)) return 0;
  const staminaSweeps = staminaSweepsLeft(row);
  return Math.max(0, staminaSweeps + row.adsaodangcount - HallMgr.GetFuBenSaoDangCount(row.id, true));
}

/** How many sweeps the player can still have today. */
export function sweepsLeft(row: Dungeon, difficulty: number): number {
  const granted = grantedSweeps(row, difficulty);
  const forStamina = Math.min(granted, Math.max(0, staminaSweepsLeft(row)));
  return forStamina + ADMgr.usesLeft(SWEEP_VIDEO, granted - forStamina);
}

export const nextSweepPayment = (row: Dungeon): Payment => (staminaSweepsLeft(row) > 0 ? 'stamina' : 'video');

/** Pays for a sweep, counts it and returns what was granted, or null if it is refused. */
export function sweepDungeon(row: Dungeon, difficulty: number, payment: Payment): Reward | null {
  if (grantedSweeps(row, difficulty) === 0 || !pay(row, payment, nextSweepPayment(row))) return null;
  HallMgr.addFuBenSaoDangCount(row.id, 1, payment === 'video');
  return GetPropRewardByID(dungeonReward(row, difficulty));
}

/** Whether the player can pay for a run or a sweep now. `video` is its ad placement. */
export const canPay = (row: Dungeon, payment: Payment, video: AdPlace): boolean =>
  payment === 'stamina' ? PlayerDataMgr.power >= row.tili : ADMgr.usesLeft(video) > 0;

/** A video is always honoured, even if a new day began while it played. */
const pay = (row: Dungeon, payment: Payment, due: Payment): boolean =>
  payment === 'video' || (due === 'stamina' && PlayerDataMgr.SubPower(row.tili));
