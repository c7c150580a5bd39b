/*
 * Moves the chain forward, makes its segments hard to destroy and fires at it without overlapping
 * volleys.
 */
import { Bullet_1 } from '@/side/lunPanGame/shots/Bullet_1';
import { modeOf } from '../../side/turns/wheelBot';
import { sideRow } from '../sideRow';

/** The moves that bring the chain's head close to the nurse. */
const MOVES = 11;

export default sideRow("the shell game's longest chain under a level-2048 volley", {
  game: 'bowls',
  async prepare(round) {
    const mode = modeOf(round.root);
    const { chain } = mode;
    await round.play(9);
    // MoveOne returns the seconds to play, so each move gets its time before the next begins.
    for (let move = 0; move < MOVES; move++) await round.play(chain.MoveOne());
    for (const segment of chain.segments.live) segment.hp = 1e7;
    const fire = () => mode['fire']({ bulletId: 1, type: 1, level: 2048, atk: 10 }, 1);
    fire();
    await round.play(2);
    // Fires again only when no bullet of the last volley is left.
    return () => {
      if (mode.auto_ui.cannon.bulletFather.children.length === 0) fire();
    };
  },
  load: {
    'body pieces': [(root) => modeOf(root).chain.dragonBodyArray.length, 70],
    shots: [(root) => root.getComponentsInChildren(Bullet_1).length, 8],
  },
});
