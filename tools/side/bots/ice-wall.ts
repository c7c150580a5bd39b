import type { Node } from '@/engine';
import { Game33Skull } from '@/side/MiNiGame33/bossShots';
import { BULLET_FLIGHT, MUZZLE_X } from '@/side/MiNiGame33/Game33Heroes';
import { Game33Ice } from '@/side/MiNiGame33/Game33Ice';
import { MiNiGame33 } from '@/side/MiNiGame33/MiNiGame33';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { range } from '../../tables/rows';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES, steer } from '../steering';

const RANGE = 270;
/** A monster below this height is worth more than any block. */
const DANGER_Y = -60;
/** The share of the bullets that hit a block. */
const ACCURACY = 0.6;
const MONSTER_SPEED = 30;
const ICE_SPEED = 60;
const PIT_Y = -350;
const SKULL_CLEARANCE = 95;

const gameOf = (root: Node) => root.getComponent(MiNiGame33)!;

/** The lowest block that can be broken before it drops into the pit, or else the lowest monster. */
function aim({ heroes, monsters, IceNode, node }: MiNiGame33): number {
  const beamOffset = heroes.inPlay.reduce((sum, hero) => sum + hero.x + MUZZLE_X, 0) / heroes.inPlay.length;
  const xOf = (target: Node) => node.convertFrom(target).x - beamOffset;
  const [lowest] = monsters.filter((one) => one.isVisible && !one.isDead).sort((a, b) => a.node.y - b.node.y);
  const damagePerSecond =
    (heroes.attack * heroes.bulletCount * heroes.inPlay.length) / heroes.volley.interval;
  const [block] = IceNode.children;
  const secondsToBreak = block.getComponent(Game33Ice)!.state.hp / (ACCURACY * damagePerSecond);
  const secondsToSpare = lowest ? (lowest.node.y - DANGER_Y) / MONSTER_SPEED : Infinity;
  const isWorthIt = secondsToBreak < Math.min((block.y - PIT_Y) / ICE_SPEED, secondsToSpare);
  return xOf(!lowest || (isWorthIt && block.y < BULLET_FLIGHT.endY) ? block : lowest.node);
}

/** The position nearest to `wanted` that can be reached without crossing the landing point of a skull. */
function dodge({ heroes, bullectNode }: MiNiGame33, wanted: number): number {
  const squad = heroes.node;
  const skulls = bullectNode
    .getComponentsInChildren(Game33Skull)
    .filter(({ node }) => node.y > squad.y - 95 && node.y < squad.y + 330);
  const landings = skulls.map(({ node, dir }) => node.x + (dir.x * (squad.y - 20 - node.y)) / dir.y);
  const isSafe = (x: number) => landings.every((landing) => Math.abs(landing - x) > SKULL_CLEARANCE);
  if (skulls.length === 0) return wanted;
  const safe = range(-RANGE / 10, RANGE / 10)
    .map((step) => step * 10)
    .filter(isSafe);
  return safe.sort((a, b) => Math.abs(a - squad.x) - Math.abs(b - squad.x))[0] ?? wanted;
}

export default {
  entrance: { hub: 16 },
  progress: (root) => gameOf(root).curWave + 1,
  play(root, hand) {
    const game = gameOf(root);
    let updates = 0;
    let goal = 0;
    return () => {
      if (updates++ % REACTION_UPDATES === 0) goal = dodge(game, clamp(aim(game), -RANGE, RANGE));
      steer(hand, game.heroes.node, goal);
    };
  },
} satisfies SideBot;
