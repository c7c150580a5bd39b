/*
 * Opens the weapons page, puts the weapon upgrade guide at its step of tapping a weapon, and opens
 * a card's info so that the guide appears.
 */
import { world } from '@/engine';
import { GuideName, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { ModuleIndexs } from '@/hall/Const_Module';
import { Item_CardItem } from '@/hall/weapons/Item_CardItem';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { openHallPage } from '../shot/hallPage';
import { runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The guide's free weapon level. */
export default (async (setting) => {
  await openHallPage(setting, ModuleIndexs.WareHouse);
  // The guide's step is set before the info opens, so it is already in place when the card is
  // tapped.
  PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.引导点击武器);
  // This takes the first card found under `dressupFather` and throws if there is none.
  world.find('dressupFather')!.getComponentInChildren(Item_CardItem)!.OpenInfo();
  await runUntil(() => world.find('GuideMask') !== null, setting.skip);
  await setting.skip(1);
}) satisfies Shot;
