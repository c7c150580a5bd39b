/* Which rows of "hallBtnConfig" get a button beside the fighting tab. */
import { Excel, type Row } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { firstGiftGoods, isFirstGiftBought } from '@/shop/offers/firstGift';
import { isOnOffer } from '../unlocks';
import { hasCleared } from './chapters';

export type SideButtonRow = Row<'hallBtnConfig'>;

/** The column `leftOrRight`; 0 places no button. */
export enum Side {
  left = 1,
  right = 2,
}

/** The value of `showrule` for a button that goes once the first-purchase gift is bought. */
const FIRST_PURCHASE_RULE = 1;

export const isSideButtonUnlocked = ({ unlock }: SideButtonRow): boolean => hasCleared(unlock);

/** Makes sure that a buyer of the first-purchase gift owns its weapons. */
export function restoreFirstGiftWeapons(): void {
  if (!isFirstGiftBought()) return;
  for (const weapon of firstGiftGoods().weaponIds) {
    if (!PlayerDataMgr.GetEquipDataById(weapon).isUnLock) PlayerDataMgr.AddWeapon(weapon);
  }
}

function CheckCblBtnShow(row: SideButtonRow): boolean {
  if (!isOnOffer(row.viewName)) return false;
  return row.showrule !== FIRST_PURCHASE_RULE || (isSideButtonUnlocked(row) && !isFirstGiftBought());
}

/** From top to bottom. A locked button is listed too: it tells the player how to unlock it. */
export const sideButtonRows = (side: Side): SideButtonRow[] =>
  [...Excel.hallBtnConfig_all.values()].filter((row) => row.leftOrRight === side && CheckCblBtnShow(row));
