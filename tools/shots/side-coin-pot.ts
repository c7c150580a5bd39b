import { MiNiGame32 } from '@/MiNiGame32/MiNiGame32';
import { sideShot } from '../shot/sideGame';

/** The fourth wave's preparation, with the pot partly filled. */
export default sideShot('coin-pot', 0.2, async (round) => {
  const game = round.root.getComponent(MiNiGame32)!;
  while (!round.result && (game.curWave < 3 || game.pot.roleIds.length < 2)) await round.step();
});
