import { GameResultType } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

export default (async (setting) => {
  const args = await halted(setting, 20, { code: GameResultType.win });
  Logic_Game.IsOnGameOver_Win = true;
  return args;
}) satisfies Sample<'UI_GameWin'>;
