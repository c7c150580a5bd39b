import { Logic_Game } from '@/battle/Logic_Game';
import { pathProgress } from '../battle/pathProgress';
import type { Shot } from '../shot/shot';
import { fight } from './battle';

/** A head is about to reach the goal. With `--frames`, the defeat follows. */
const danger: Shot = async (setting) => {
  const battle = await fight(setting, 1, 0, { toughness: 1000 });
  while (!Logic_Game.dragonView.some((chain) => pathProgress(chain) > 0.95)) await battle.step();
};
export default danger;
