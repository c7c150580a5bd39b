import { step, UPDATE } from '@/engine';
import { MiNiGame32 } from '@/side/MiNiGame32/MiNiGame32';
import { sideShot } from '../shot/sideGame';

/** The wave's toast has faded by then. */
const SETTLE_SECONDS = 2;

/** The fourth wave's preparation, with the pot partly filled. */
export default sideShot('coin-pot', 0, async (round) => {
  const game = round.root.getComponent(MiNiGame32)!;
  while (!round.result && (game.curWave < 3 || game.pot.roleIds.length < 2)) await round.step();
  for (let i = 0; i < SETTLE_SECONDS / UPDATE; i++) await step();
});
