import type { GameResultType, GameStatus } from '@/battle/Const_Game';
import type { TabData } from '@/hall/Const_Module';
import type { RedPointType } from './RedPointType';

/** Where the shop scrolls to. */
export interface ShopScroll {
  isBottom?: boolean;
  isUp?: boolean;
  isCenter?: boolean;
}

/**
 * The events of `EventMgr`, with their arguments. Side games add their own: `declare module
 * '@/core/EVENT_TYPE' { interface EventArgs { BreakPlot: [rock: Node] } }`
 */
export interface EventArgs {
  'view-resize': [];
  Player_RichText_Click: [];
  Player_Global_Click: [];
  Game_Update: [dt: number];
  Game_Video_End: [scene: string];
  Player_Update_Item: [];
  Player_Update_DailyTask: [];
  /** Shows or hides the loading overlay. */
  Game_Load_View: [show: boolean];
  /**
   * A perk choice is due. The argument is the chest's type, and is missing if a perk triggered the choice.
   */
  Game_Word: [box?: number];
  Game_Result: [result: GameResultType];
  Game_Camera_Change: [levelScale: number];
  Game_Camera_Shark: [];
  Game_Word_Chang: [];
  /** An item count changed. */
  ResetRich: [];
  HideGuideShow: [];
  /** Without a type every red point is decided again. */
  MainRedPointChange: [point?: RedPointType];
  /** Midnight has passed while the hall was open. */
  New_Day: [];
  ResetAdvoucher: [];
  HallScrollShop: [to: ShopScroll];
  HallBagShowDrag: [weapon: number];
  HallBagRemoveId: [weapon: number];
  HallResetBag: [];
  Player_Level_Change: [];
  Hall_ChangeModule: [tab: number, instant?: boolean, data?: TabData];
  DingYueOk: [];
  ShowNewLevel: [];
  UnlockViewClose: [flag: boolean];
  ShowNanDuByTask: [difficulty: number];
  JumpLevel: [level: number, difficulty: number];
  GameClubShow: [visible: boolean];
  ResetAllCBLBtn: [];
  ResetBoxCount: [];
  ClientConnected: [];
  OnLoginServerEnd: [];
  Game0_Reset: [again?: number];
  Game0_Back: [];
  GameSetStatus: [status: GameStatus];
  FuBen_Back: [];
  Refresh_I18n: [];
}

export const EVENT_TYPE = {
  View_Resize: 'view-resize',
  Player_RichText_Click: 'Player_RichText_Click',
  Player_Global_Click: 'Player_Global_Click',
  Game_Update: 'Game_Update',
  Game_Video_End: 'Game_Video_End',
  Player_Update_Item: 'Player_Update_Item',
  Player_Update_DailyTask: 'Player_Update_DailyTask',
  Game_Load_View: 'Game_Load_View',
  Game_Word: 'Game_Word',
  Game_Result: 'Game_Result',
  Game_Camera_Change: 'Game_Camera_Change',
  Game_Camera_Shark: 'Game_Camera_Shark',
  Game_Word_Chang: 'Game_Word_Chang',
  ResetRich: 'ResetRich',
  HideGuideShow: 'HideGuideShow',
  MainRedPointChange: 'MainRedPointChange',
  New_Day: 'New_Day',
  ResetAdvoucher: 'ResetAdvoucher',
  HallScrollShop: 'HallScrollShop',
  HallBagShowDrag: 'HallBagShowDrag',
  HallBagRemoveId: 'HallBagRemoveId',
  HallResetBag: 'HallResetBag',
  Player_Level_Change: 'Player_Level_Change',
  Hall_ChangeModule: 'Hall_ChangeModule',
  DingYueOk: 'DingYueOk',
  ShowNewLevel: 'ShowNewLevel',
  UnlockViewClose: 'UnlockViewClose',
  ShowNanDuByTask: 'ShowNanDuByTask',
  JumpLevel: 'JumpLevel',
  GameClubShow: 'GameClubShow',
  ResetAllCBLBtn: 'ResetAllCBLBtn',
  ResetBoxCount: 'ResetBoxCount',
  ClientConnected: 'ClientConnected',
  OnLoginServerEnd: 'OnLoginServerEnd',
  Game0_Reset: 'Game0_Reset',
  Game0_Back: 'Game0_Back',
  GameSetStatus: 'GameSetStatus',
  FuBen_Back: 'FuBen_Back',
  Refresh_I18n: 'Refresh_I18n',
} as const satisfies Record<string, keyof EventArgs>;
