import { point, type Node } from '@/engine';
import { GunStats, isRock, SHOT_INTERVAL } from '@/MiNiGame21/GunStats';
import { MiNiGame21 } from '@/MiNiGame21/MiNiGame21';
import { COLUMNS } from '@/MiNiGame21/ObstacleField';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES } from '../steering';

/** The bot plans this many items into each column, as a player would who has seen the field before. */
const LOOK_AHEAD = 8;
/** What a launch costs besides the grinding, in hit points of rock. */
const LAUNCH_COST = 20;
const THUMB_Y = 200;

const gameOf = (root: Node) => root.getComponent(MiNiGame21)!;

function damagePerSecond({ damage, bulletAtkCount, bulletShootCount, interval }: GunStats): number {
  const cycle = Math.ceil((bulletShootCount * SHOT_INTERVAL) / interval) * interval;
  return (damage * bulletAtkCount * bulletShootCount) / cycle;
}

/** The best gain in firepower per hit point of rock that a column offers. */
function worthOf(game: MiNiGame21, x: number): number {
  const stats = Object.assign(new GunStats(game.controlData), game.PlayerNode.stats);
  const before = damagePerSecond(stats);
  let cost = LAUNCH_COST;
  let best = -1;
  for (const { kind, hp } of game.field.items.filter((item) => item.x === x).slice(0, LOOK_AHEAD)) {
    if (isRock(kind)) cost += hp;
    else stats.apply(kind);
    best = Math.max(best, Math.log(damagePerSecond(stats) / before) / cost);
  }
  return best;
}

export default {
  entrance: { hub: 10 },
  progress: (root) => gameOf(root).mosterNode.MosterWaveNumber,
  play(root, hand) {
    const game = gameOf(root);
    let waited = 0;
    return () => {
      if (game.drill.phase !== 'aiming') return;
      if (++waited < REACTION_UPDATES) return;
      waited = 0;
      const [x] = COLUMNS.toSorted((a, b) => worthOf(game, b) - worthOf(game, a));
      hand.tap(root.toWorld(point(x, THUMB_Y)));
    };
  },
} satisfies SideBot;
