/*
 * Steps the game until a choice is on offer, then plays 0.42 seconds more.
 */
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';
import { sideShot } from '../shot/sideGame';

export default sideShot('marbles-dungeon', 0.42, async (round) => {
  const battle = round.root.getComponent(LiveBattle)!;
  while (!battle.choice) await round.step();
});
