import { step, UPDATE } from '@/engine';
import { MiNiGame44 } from '@/side/MiNiGame44/MiNiGame44';
import { sideShot } from '../shot/sideGame';

const WAVE = 6;
/** Long enough for the tables to come back and the enemies to arrive. */
const REST_SECONDS = 16;

/** The camera follows the courier, so she waits by the door for the battle before the bot takes over again. */
export default sideShot('arena', 0.2, async (round) => {
  const { waves, playerNode } = round.root.getComponent(MiNiGame44)!;
  while (!round.result && (waves.curWave < WAVE - 1 || waves.ctTime > 6)) await round.step();
  round.hand.up();
  playerNode.node.setPosition(0, 60);
  for (let i = 0; i < REST_SECONDS / UPDATE; i++) await step();
  playerNode.node.setPosition(0, 40);
});
