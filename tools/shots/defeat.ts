/*
 * Halts a battle, settles it as lost and opens the result view with that reward. The battle has to
 * come first, because it supplies the `closeBack` that the view needs.
 */
import { GameResultType } from '@/battle/Const_Game';
import { settle } from '@/battle/results';
import { UIManager } from '@/ui/UIManager';
import { halted } from '../shot/halted';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The result of a lost battle. */
const defeat: Shot = async (setting) => {
  await openStage(setting);
  const [{ closeBack }] = await halted(setting, 30);
  const data = { code: GameResultType.fail, reward: settle(false) };
  // The condition is never true, so the wait depends on the promise of the opening view.
  await runUntil(() => false, setting.skip, UIManager.open('game', 'UI_GameWin', false, { closeBack, data }));
  await setting.skip(2);
};
export default defeat;
