/*
 * Gathers three crowded waves on one field, arms the heroes and holds the monsters within a band
 * in front of them.
 */
import { MiNiGame33 } from '@/side/MiNiGame33/MiNiGame33';
import { sideRow } from '../sideRow';

/** The indexes of the waves with the most monsters. */
const CROWDED_WAVES = [13, 15, 16];

export default sideRow('the ice-wall shooter: three heroes at full fire against three waves at once', {
  game: 'ice-wall',
  async prepare(round) {
    const game = round.root.getComponent(MiNiGame33)!;
    const { heroes } = game;
    for (const wave of CROWDED_WAVES) {
      // Stops what the previous wave still had scheduled before the next one starts.
      game.unscheduleAll();
      game.startWave(wave);
      await round.play(10.1);
    }
    game.unscheduleAll();
    heroes.addHeroes(2);
    heroes.addBullets(7);
    heroes.arm(1, 0);
    heroes.node.x = 105;
    const { monsters } = game;
    // Spreads the monsters over 40 heights from 100 to 490; the monster at index 40 starts again
    // at 100.
    return () => monsters.forEach(({ node }, i) => (node.y = 100 + (i % 40) * 10));
  },
  load: {
    bullets: [(root) => root.getComponent(MiNiGame33)!.bullectNode.children.length, 80],
    monsters: [(root) => root.getComponent(MiNiGame33)!.hostNode.children.length, 250],
  },
});
