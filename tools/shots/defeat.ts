import { GameResultType } from '@/battle/Const_Game';
import { UIManager } from '@/ui/UIManager';
import { halted } from '../shot/halted';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The result of a lost battle. */
const defeat: Shot = async (setting) => {
  await openStage(setting);
  const args = await halted(setting, 30, { code: GameResultType.fail });
  await runUntil(() => false, setting.skip, UIManager.open('game', 'UI_GameWin', false, ...args));
  await setting.skip(2);
};
export default defeat;
