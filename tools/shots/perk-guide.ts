/*
 * Halts a battle, opens the perk choice with the arguments from it, and waits for the guide's mask
 * to appear.
 */
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { HallMgr } from '@/save/HallMgr';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { UIManager } from '@/ui/UIManager';
import { halted } from '../shot/halted';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The guide points at the refresh button of a player's second perk choice. */
const perkGuide: Shot = async (setting) => {
  await openStage(setting);
  const args = await halted<never>(setting, 10);
  // The whole list is replaced, leaving this guide index as the one unlocked id. It has to happen
  // before the view opens, so that the view finds this state.
  HallMgr.hallData.unlockIds = [GameGlobalVariable.gameWordFirstGuideIndex];
  await runUntil(() => false, setting.skip, UIManager.open('game', 'UI_GameWord', false, ...args));
  await runUntil(() => GuideCtrl.guideMask !== null, setting.skip);
  await setting.skip(1.1);
};
export default perkGuide;
