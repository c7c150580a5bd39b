/*
 * Steps the 'prop-pot' round until wave, units and pot are all far enough, or the round has a
 * result.
 */
import { MiNiGame31 } from '@/side/MiNiGame31/MiNiGame31';
import { sideShot } from '../shot/sideGame';

/** The third wave's last brew. */
export default sideShot('prop-pot', 0.2, async (round) => {
  const game = round.root.getComponent(MiNiGame31)!;
  // curWave is 2 in the third wave, as it counts from 0.
  const isDue = () => game.curWave >= 2 && game.selfShan.unitCount >= 6 && game.pot.propIds.length >= 4;
  while (!round.result && !isDue()) await round.step();
});
