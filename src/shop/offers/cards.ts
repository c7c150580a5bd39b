/* The two month cards and the lifetime card. */
import { CommonUtils } from '@/core/CommonUtils';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { today } from '@/hall/today';
import { isCardActive } from '@/save/attributes';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';

export type Card = Row<'yuekaconfig'>;

export const allCards = (): Card[] => [...Excel.yuekaconfig_all.values()];

export const isHeld = ({ id }: Card): boolean => isCardActive(id, CommonUtils.GetCurrTimeCount());

export const hasDailyReward = (card: Card): boolean =>
  isHeld(card) && !today().getYueKaRewardIds.includes(card.id);

/** The value of `isShow` that keeps a card off the screen. */
const HIDDEN = -1;

/** The cards that the screen lists. While purchases are off, these are only the player's own. */
export const listedCards = (): Card[] =>
  allCards().filter(
    (card) => card.isShow !== HIDDEN && (GameStatistics.purchase_Config !== 0 || isHeld(card)),
  );

/** Returns what was credited, or null if the card is not held or today's reward is claimed. */
export function claimDailyReward(card: Card): Reward | null {
  if (!hasDailyReward(card)) return null;
  today().getYueKaRewardIds.push(card.id);
  HallMgr.SaveDayResetData();
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.yueKa);
  return GetPropRewardByID(rewardOf(card.dayrewards));
}
