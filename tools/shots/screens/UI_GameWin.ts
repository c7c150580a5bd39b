/*
 * Halts a battle, marks it as won and settles it for the result view. The flag is set before
 * `settle` runs, so the reward is worked out with the win already recorded.
 */
import { GameResultType } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { settle } from '@/battle/results';
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

export default (async (setting) => {
  const [{ closeBack }] = await halted(setting, 20);
  Logic_Game.IsOnGameOver_Win = true;
  return [{ closeBack, data: { code: GameResultType.win, reward: settle(true) } }];
}) satisfies Sample<'UI_GameWin'>;
