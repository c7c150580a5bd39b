/*
 * Describes the hall's screens as one table of prefab paths and flags, from which both the key
 * list and the `HomeScreen` type are derived. Most entries come from `popup`, which prefixes the
 * path with `prefabs/` and turns on `block` and `mask`; entries that need more spread its result
 * and add their own flags.
 */
import { keysOf } from './keysOf';

/** Most screens of the hall are popups that darken it. */
const popup = <P extends string>(prefab: P) =>
  ({ prefab: `prefabs/${prefab}`, block: true, mask: true }) as const;

/**
 * Flags written after the spread override those from `popup`, which is how `UI_JinJieView` ends
 * with `mask: false`; placed before it, they would be lost. Keys and paths may differ:
 * `UI_FenBenGame` loads `prefabs/UI_FuBenGame`, so neither can be computed from the other.
 */
export const UIConfig_Home = {
  UI_GMView: { ...popup('UI_GMView'), dev: true },

  UI_Hall: { prefab: 'prefabs/UI_Hall', block: true },
  UI_GetItems: { ...popup('UI_GetItems'), inTurn: true, notInPlay: true },
  UI_DifficultyChange: popup('UI_DifficultyChange'),
  UI_PropInfo: popup('UI_PropInfo'),
  UI_UnLockView: { ...popup('UI_UnLockView'), inTurn: true, notInPlay: true },
  UI_ChangeLevel: popup('UI_ChangeLevel'),
  UI_ZhanLi: popup('UI_ZhanLi'),

  UI_EquipInfo: popup('UI_EquipInfo'),
  UI_ColectoblesInfo: popup('UI_ColectoblesInfo'),
  UI_RewardPreview: popup('UI_RewardPreview'),
  UI_JinJieView: { ...popup('UI_JinJieView'), mask: false },

  UI_BoxInfo: popup('UI_BoxInfo'),
  UI_AddPower: popup('UI_AddPower'),
  UI_ShopInfo: popup('UI_ShopInfo'),
  UI_OpenBox: { ...popup('UI_OpenBox'), inTurn: true, notInPlay: true },
  UI_ShopBoxRule: { ...popup('UI_ShopBoxRule'), notInPlay: true },

  UI_ShouChongGift: popup('iapGame/UI_ShouChongGift'),
  UI_JiJinView: popup('iapGame/UI_JiJinView'),
  UI_ZhanLingView: popup('iapGame/UI_ZhanLingView'),
  UI_YueKaView: popup('iapGame/UI_YueKaView'),

  UI_Sidebar: popup('UI_Sidebar'),
  UI_FeedGift: popup('UI_FeedGift'),
  UI_Signin: popup('UI_Signin'),
  UI_AddZuoMian: popup('UI_AddZuoMian'),
  UI_QiDongYouLi: popup('UI_QiDongYouLi'),
  UI_TaskView: popup('UI_TaskView'),
  UI_GameGongGao: popup('UI_GameGongGao'),
  UI_DingYue: popup('UI_DingYue'),
  UI_AddTableAndSidebar: popup('iapGame/UI_AddTableAndSidebar'),

  UI_MoreGame: { ...popup('UI_MoreGame'), isPlay: true },
  UI_MiNiGameWin: popup('miniGameView/UI_MiNiGameWin'),
  UI_MiNiGamePause: popup('miniGameView/UI_MiNiGamePause'),

  UI_ModulePop: popup('UI_ModulePop'),
  UI_FenBenGame: { ...popup('UI_FuBenGame'), notInPlay: true, isPlay: true },
  UI_FuBenGameWin: popup('fubenGameView/UI_FuBenGameWin'),
  UI_FuBenGamePause: popup('fubenGameView/UI_FuBenGamePause'),
} as const;

export const UIView_Home = keysOf(UIConfig_Home);

/**
 * Follows the table's keys, so removing an entry turns remaining uses of its name into type
 * errors.
 */
export type HomeScreen = keyof typeof UIConfig_Home;
