import { point, type Node, type Point } from '@/engine';
import { FIELD_BOTTOM, FOE, OWN, type Side } from '@/side/MiNiGame46/field';
import { MiNiGame46 } from '@/side/MiNiGame46/MiNiGame46';
import type { SideBot } from '../SideBot';

/** A player needs about a second to look over five lanes and nine cards. */
const THINKING_UPDATES = 60;

const gameOf = (root: Node) => root.getComponent(MiNiGame46)!;

/** The player judges force by the units' kinds, and doesn't keep track of bonuses. */
function forceOf(game: MiNiGame46, lane: number, side: Side): number {
  return game.unitsIn(lane, side).reduce((sum, unit) => sum + (unit.isDead ? 0 : unit.data.impulsion), 0);
}

/** Turns a lane that is being lost with the weakest card that can; otherwise sends the strongest where it meets least. */
function nextMove(game: MiNiGame46) {
  const ready = game.cards.filter(({ amount }) => amount > 0);
  const lanes = game.lanes.map((zone, lane) => {
    const foe = forceOf(game, lane, FOE);
    return { zone, foe, deficit: foe - forceOf(game, lane, OWN) };
  });
  const threatened = lanes.filter(({ foe, deficit }) => foe > 0 && deficit >= 0);
  for (const { zone, deficit } of threatened.toSorted((a, b) => b.deficit - a.deficit)) {
    const card = ready.find(({ data }) => data.impulsion > deficit);
    if (card) return { card, zone };
  }
  const card = ready.at(-1);
  const [{ zone }] = lanes.toSorted((a, b) => a.foe - b.foe || b.deficit - a.deficit);
  return card && { card, zone };
}

export default {
  entrance: { hub: { bundle: 'MiNiGame46', prefab: 'prefab/MiNiGame46' } },
  /** The share of the foe's wall that is gone, in percent. */
  progress: (root) => Math.round(100 * (1 - gameOf(root).foeWallNode.bar.progress)),
  play(root, hand) {
    let waited = 0;
    let target: Point | null = null;
    return () => {
      if (target) {
        if (hand.position && !hand.moveTowards(target)) return;
        hand.up();
        target = null;
      }
      if (++waited < THINKING_UPDATES) return;
      waited = 0;
      const move = nextMove(gameOf(root));
      if (!move) return;
      hand.down(move.card.node);
      target = root.toWorld(point(move.zone.x, FIELD_BOTTOM + 80));
    };
  },
} satisfies SideBot;
