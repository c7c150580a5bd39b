/*
 * Fills the garden with plants, starts the fight and holds both sides at fixed numbers. The
 * sprinkler is extended ring by ring first, since the discs opened afterwards carry the plants
 * from which defenders are made. The same reinforcing function serves the warm-up and is then
 * returned.
 */
import type { Node } from '@/engine';
import { Excel } from '@/excel';
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import { RINGS } from '@/side/MiNiGame45/rings';
import { MAX_STARS } from '@/side/MiNiGame45/rules';
import { sideRow } from '../sideRow';

const DEFENDERS = 1000;
const MONSTERS = 60;
const LAST_WAVE = 49;

const battleOf = (root: Node) => root.getComponent(MiNiGame45)!.battle;

export default sideRow('the garden: 1,000 defenders against the last wave', {
  game: 'garden',
  async prepare(round) {
    const game = round.root.getComponent(MiNiGame45)!;
    const { battle, garden, sprinkler } = game;
    for (let ring = 0; ring < RINGS.length; ring++) {
      sprinkler.addStick();
      for (const preview of sprinkler.previews) sprinkler.keep(preview);
    }
    game.openDiscs();
    const { discs } = garden;
    discs.forEach((disc, i) =>
      disc.createPlant({ role: Excel.zhibozhongjiangshijs(1 + (i % 6))!, starLevel: MAX_STARS }),
    );
    game.curWave = LAST_WAVE;
    game.fight();
    await round.play(1);
    // Both sides are topped up, with the monsters at the end of the path, within reach of the defenders.
    let next = 0;
    // One counter serves both loops, so defenders go round the discs in turn. For a monster it
    // rises before the position is worked out: at 1000 the role is 7 + 1 = 8, and the place is
    // pathEnd + 1.
    const reinforce = () => {
      while (battle.defenders.members.size < DEFENDERS) {
        const disc = discs[next++ % discs.length];
        battle.createMyHero(disc.plant!, disc.node.position);
      }
      while (battle.monsters.members.size < MONSTERS)
        battle.createEnemy(Excel.zhibozhongjiangshijs(7 + (next++ % 3))!).node.y =
          battle.pathEnd + (next % 200);
    };
    // Reinforces before each of 300 steps, so that the fight has settled at full strength.
    for (let i = 0; i < 300; i++) {
      reinforce();
      await round.step();
    }
    return reinforce;
  },
  load: {
    defenders: [(root) => battleOf(root).defenders.members.size, DEFENDERS],
    monsters: [(root) => battleOf(root).monsters.members.size, MONSTERS],
  },
});
