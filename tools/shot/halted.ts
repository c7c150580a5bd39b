import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { UIManager } from '@/ui/UIManager';
import type { PopupArgs } from '@/battle/ui/BattlePopups';
import { fightOnStage } from '../shots/battle';
import type { Setting } from './shot';

/** Plays a battle on the open stage for the given time, pauses it, and resolves to the arguments for its popup. */
export async function halted<T>(setting: Setting, seconds: number, data?: T): Promise<[PopupArgs<T>]> {
  const { screen, bot } = await fightOnStage(setting, 1, seconds);
  bot.lift();
  ports.screens = UIManager;
  HallMgr.hallData.unlockIds.push(GameGlobalVariable.gameWordGuideIndex);
  screen.popups.hold();
  return [{ data, closeBack: () => {} }];
}
