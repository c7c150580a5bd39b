/* Stamina is sold for diamonds or for a video, a few times a day each, also above the regeneration cap. */
import { PropId } from '@/core/Const_Common';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { today } from '../today';

/** `counter` is the field of the day's record that counts the purchases; `price` is in diamonds. */
export const STAMINA_OFFERS = {
  diamonds: { stamina: 15, perDay: 5, price: 88, counter: 'addPowerTime' },
  video: { stamina: 15, perDay: 5, price: 0, counter: 'videoAddPowerTime' },
} as const;

export type StaminaPayment = keyof typeof STAMINA_OFFERS;

export function staminaPurchasesLeft(payment: StaminaPayment): number {
  const { perDay, counter } = STAMINA_OFFERS[payment];
  return Math.max(0, perDay - today()[counter]);
}

/** Why the purchase is refused; null if it isn't. */
export function staminaRefusal(payment: StaminaPayment): string | null {
  if (staminaPurchasesLeft(payment) === 0) return '今日剩余次数不足';
  return PlayerDataMgr.GetPropById(PropId.钻石) < STAMINA_OFFERS[payment].price ? '钻石不足' : null;
}

/** Returns what was credited, or null if it is refused. The caller of a video purchase has shown the video already. */
export function buyStamina(payment: StaminaPayment): Reward | null {
  if (staminaRefusal(payment)) return null;
  const { stamina, price, counter } = STAMINA_OFFERS[payment];
  if (price > 0) PlayerDataMgr.UsePropById(PropId.钻石, price);
  today()[counter]++;
  HallMgr.SaveDayResetData();
  return GetPropRewardByID([{ id: PropId.体力, count: stamina }]);
}
