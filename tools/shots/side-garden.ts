/*
 * Steps the 'garden' round until the battle is crowded enough or the round has a result.
 */
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import { sideShot } from '../shot/sideGame';

const WAVE = 8;
const CROWD = 12;

/** A fight with many units on both sides. */
export default sideShot('garden', 0, async (round) => {
  const game = round.root.getComponent(MiNiGame45)!;
  // Both sides need 12 members at the same moment, and curWave must have reached 7.
  const isFull = () =>
    game.curWave >= WAVE - 1 &&
    game.battle.defenders.members.size >= CROWD &&
    game.battle.monsters.members.size >= CROWD;
  // A result also ends the loop, so a round that finishes early cannot keep it running.
  while (!round.result && !isFull()) await round.step();
});
