/*
 * Fills the lanes with equal forces and plays two seconds, so that they meet and push. The load
 * counts only units that are pushing, not all that exist.
 */
import type { Node } from '@/engine';
import { FOE, OWN } from '@/side/MiNiGame46/field';
import { MiNiGame46 } from '@/side/MiNiGame46/MiNiGame46';
import { MiNiGame46Player } from '@/side/MiNiGame46/MiNiGame46Player';
import { sideRow } from '../sideRow';

/** Several times what a round has. */
const UNITS_PER_LANE_AND_SIDE = 12;

const pushing = (root: Node) =>
  root.getComponentsInChildren(MiNiGame46Player).filter((unit) => unit.isPushing).length;

export default sideRow('the lane clash: 120 units push in five lanes', {
  game: 'lanes',
  async prepare(round) {
    const game = round.root.getComponent(MiNiGame46)!;
    // Equal forces hold the front lines still.
    game.foeSkeleton.unscheduleAll();
    game.entryNodes.unscheduleAll();
    // Five lanes of 12 units for each of two sides make 120. Both sides get the same kind for each
    // i, which keeps the forces equal.
    for (const lane of game.lanes.keys())
      for (let i = 0; i < UNITS_PER_LANE_AND_SIDE; i++)
        for (const side of [OWN, FOE] as const)
          game.createUnit(game.zoonData[i % 7], side, lane, 100 - side * 30);
    await round.play(2);
  },
  load: { 'pushing units': [pushing, 120] },
});
