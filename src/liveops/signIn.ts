/* The seven-day sign-in: one claim per day. A missed day loses nothing, and day 1 follows the last day. */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, withUsableShards, type Reward } from '@/save/rewards';
import { today } from '@/hall/today';
import type { ClaimState } from './RewardSlot';

/** Given instead of a weapon that the player already owns. A weapon's shard item has the weapon's id. */
const SHARDS_FOR_OWNED_WEAPON = 5;

export interface SignInPrize {
  readonly reward: Reward;
  readonly newWeapons: readonly number[];
}

export const canSignIn = (): boolean => !today().isSigninEnd;

const nextDay = (): number => (HallMgr.hallData.signinCount % Excel.sevenday_all.size) + 1;

export function signInState(day: number): ClaimState {
  if (day < nextDay()) return 'claimed';
  if (canSignIn()) return day === nextDay() ? 'ready' : 'locked';
  // A cycle that was completed today is shown as complete until tomorrow.
  return nextDay() === 1 ? 'claimed' : 'locked';
}

export function signInPrize({ awards, weaponid }: Row<'sevenday'>): SignInPrize {
  const weapons = weaponid.filter((id) => Excel.dragonskill(id));
  const owned = weapons.filter((id) => PlayerDataMgr.GetEquipDataById(id).isUnLock);
  return {
    reward: [...rewardOf(awards), ...owned.map((id) => ({ id, count: SHARDS_FOR_OWNED_WEAPON }))],
    newWeapons: weapons.filter((id) => !owned.includes(id)),
  };
}

/** Returns what was granted, or null if the player has already signed in today. */
export function signIn(): SignInPrize | null {
  if (!canSignIn()) return null;
  const day = nextDay();
  const { reward, newWeapons } = signInPrize(Excel.sevenday(day)!);
  HallMgr.hallData.signinCount = day % Excel.sevenday_all.size;
  HallMgr.hallDayResetData.isSigninEnd = true;
  HallMgr.SaveHallData();
  HallMgr.SaveDayResetData();
  for (const id of newWeapons) PlayerDataMgr.AddWeapon(id);
  const granted = GetPropRewardByID(withUsableShards(reward), { reason: '签到' });
  TdanalyticsMgr.track_get_sign_reward(day, true);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.signin);
  return { reward: granted, newWeapons };
}
