/* Rewards for the first seven days on which the game is launched from the host's sidebar, or from a shortcut. */
import { Excel, type Row } from '@/excel';
import { today } from '@/hall/today';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';
import type { ClaimState } from '../RewardSlot';

export type LaunchReward = Row<'cblDayReward'>;

/** The column `type` of "cblDayReward". */
export enum LaunchSource {
  Sidebar,
  Desktop,
}

/** By source: its flag in `PlatformMgr`, its flag in the day record, and its two fields in the hall record. */
const FIELDS = [
  { launched: 'isSiderCall', counted: 'cblDayIsGet', days: 'cblRewardDay', claimed: 'cblRewardGetIds' },
  { launched: 'isTableCall', counted: 'tableDayIsGet', days: 'tableRewardDay', claimed: 'tableRewardGetIds' },
] as const;

export const launchRewardsOf = (source: LaunchSource): LaunchReward[] =>
  [...Excel.cblDayReward_all.values()].filter(({ type }) => type === source);

/** Counts today, once, if the game was launched from this source. */
export function countLaunch(source: LaunchSource): void {
  const { launched, counted, days } = FIELDS[source];
  if (!PlatformMgr[launched] || today()[counted]) return;
  HallMgr.hallDayResetData[counted] = 1;
  HallMgr.hallData[days]++;
  HallMgr.SaveDayResetData();
  HallMgr.SaveHallData();
}

export function launchRewardState({ id, type, day }: LaunchReward): ClaimState {
  const { days, claimed } = FIELDS[type];
  if (HallMgr.hallData[claimed].includes(id)) return 'claimed';
  return HallMgr.hallData[days] > day ? 'ready' : 'locked';
}

/** Returns what was granted: nothing unless the reward is ready. */
export function claimLaunchReward(row: LaunchReward): Reward {
  if (launchRewardState(row) !== 'ready') return [];
  HallMgr.hallData[FIELDS[row.type].claimed].push(row.id);
  HallMgr.SaveHallData();
  return GetPropRewardByID(rewardOf(row.awards));
}
