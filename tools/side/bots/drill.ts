import { point, type Node } from '@/engine';
import { GunStats, isRock, SHOT_INTERVAL } from '@/side/MiNiGame21/GunStats';
import { MiNiGame21 } from '@/side/MiNiGame21/MiNiGame21';
import { COLUMNS, type FieldItem } from '@/side/MiNiGame21/ObstacleField';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES } from '../steering';

/** Below the last item that it has seen, the bot expects this gain in firepower behind this much rock. */
const UNSEEN = { gain: 1.25, rock: 100 };
/** The cost of a launch besides the grinding, in hit points of rock. */
const LAUNCH_COST = 20;
const THUMB_Y = 200;

const gameOf = (root: Node) => root.getComponent(MiNiGame21)!;

function damagePerSecond({ damage, bulletAtkCount, bulletShootCount, interval }: GunStats): number {
  const cycle = Math.ceil((bulletShootCount * SHOT_INTERVAL) / interval) * interval;
  return (damage * bulletAtkCount * bulletShootCount) / cycle;
}

/** The best gain in firepower per hit point of rock that a column offers, given its known items from the top down. */
function worthOf(game: MiNiGame21, column: readonly FieldItem[]): number {
  const stats = Object.assign(new GunStats(game.controlData), game.PlayerNode.stats);
  const before = damagePerSecond(stats);
  let cost = LAUNCH_COST;
  let best = 0;
  for (const { kind, hp } of column) {
    if (isRock(kind)) cost += hp;
    else stats.apply(kind);
    best = Math.max(best, Math.log(damagePerSecond(stats) / before) / cost);
  }
  return Math.max(best, Math.log((UNSEEN.gain * damagePerSecond(stats)) / before) / (cost + UNSEEN.rock));
}

export default {
  entrance: { hub: 10 },
  progress: (root) => gameOf(root).mosterNode.MosterWaveNumber,
  play(root, hand) {
    const game = gameOf(root);
    let waited = 0;
    const seen = new Set<FieldItem>();
    const worthAt = (x: number) =>
      worthOf(
        game,
        game.field.items.filter((item) => item.x === x && seen.has(item)),
      );
    return () => {
      // The touch area is the part of the screen that shows the field.
      for (const item of game.field.items)
        if (item.view && sizeOf(game.DrillBitBg).covers(item.view.node.world)) seen.add(item);
      if (game.drill.phase !== 'aiming') return;
      if (++waited < REACTION_UPDATES) return;
      waited = 0;
      const [x] = COLUMNS.toSorted((a, b) => worthAt(b) - worthAt(a));
      hand.tap(root.toWorld(point(x, THUMB_Y)));
    };
  },
} satisfies SideBot;
