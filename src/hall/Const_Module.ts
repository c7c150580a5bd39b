import type { ShopScroll } from '@/core/EVENT_TYPE';
import { RedPointType } from '@/core/RedPointType';

/** The hall's tabs, in their order in the tab bar. */
export enum ModuleIndexs {
  Shop,
  /** The role. */
  UpLevel,
  Fighting,
  /** The weapons. */
  WareHouse,
  /** The dungeons. */
  Collectibles,
}

/** The arguments that a request for a tab passes to the page. */
export interface TabData extends ShopScroll {
  /** The tab was opened by a tutorial step. */
  isGuide?: boolean;
}

export interface HallModuleData {
  readonly index: ModuleIndexs;
  readonly name: string;
  /** Under "home/res/ui_hall". */
  readonly icon: string;
  /** The page's prefab under "home/module", and its name in the unlock tables. */
  readonly viewName: string;
  readonly redPoints: readonly RedPointType[];
}

const { freeDiamond, freeGold, upEquip, canUpPlayerAtt1, canUpPlayerAtt2, canUpPlayerAtt3 } = RedPointType;

const tab = (
  index: ModuleIndexs,
  name: string,
  icon: string,
  viewName: string,
  redPoints: readonly RedPointType[] = [],
): HallModuleData => ({ index, name, icon, viewName, redPoints });

/** Indexed by `ModuleIndexs`. */
export const hallModuleData: readonly HallModuleData[] = [
  tab(ModuleIndexs.Shop, '商城', 'icon_shop', 'Module_Shop', [freeDiamond, freeGold]),
  tab(ModuleIndexs.UpLevel, '角色', 'icon_dazao', 'Module_UpLevel', [
    canUpPlayerAtt1,
    canUpPlayerAtt2,
    canUpPlayerAtt3,
  ]),
  tab(ModuleIndexs.Fighting, '战斗', 'icon_magic', 'Module_Fighting'),
  tab(ModuleIndexs.WareHouse, '武器', 'icon_shield', 'Module_WareHouse', [upEquip]),
  tab(ModuleIndexs.Collectibles, '副本', 'icon_fuben', 'Module_Collectibles'),
];

export const pagePath = (viewName: string): string => `module/${viewName}`;
