import { view, type Node } from '@/engine';
import { Game48EntryNode } from '@/side/MiNiGame48/Game48EntryNode';
import { Game48Ice } from '@/side/MiNiGame48/Game48Ice';
import { Game48Monster } from '@/side/MiNiGame48/Game48Monster';
import { MiNiGame48 } from '@/side/MiNiGame48/MiNiGame48';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES, steer } from '../steering';

const ICE_X = 270;
/** Monsters must die above this height: further down they follow the squad into the cover of the ice column. */
const DEADLINE_Y = -220;
/** The squad must be in or out of a gate's way once the gate is this low. */
const GATE_ARRIVAL_Y = -350;
const TEAM_SPEED = 70;
const FIRE_RATE = 2;
/** In the opening, the first gate on the left, the second on the right and the third on the left are the best. */
const RIGHT_LANE_UPDATES = [105, 195];
/** Shooting monsters takes this many times as long as their HP suggests: bullets miss. */
const WASTE = 2.2;
const BELL = 6;
/** The bell is saved: its block is worn down to this many seconds of fire, and broken once a monster is this low. */
const RESERVE_SECONDS = 1;
const EMERGENCY_Y = -260;

const gameOf = (root: Node) => root.getComponent(MiNiGame48)!;

/** A multiplier below 1 harms, and so does a negative amount. */
const helps = (value: number) => value >= 1;

function aim({ squad, hostNode, buffNode, IceNode, playerData, node }: MiNiGame48): number {
  const shotsPerSecond = squad.curRole / squad.volley.interval;
  const damagePerSecond = shotsPerSecond * squad.attack * (1 + squad.comb / 100);
  const monsters = hostNode
    .getComponentsInChildren(Game48Monster)
    .filter(({ isDead }) => !isDead)
    .map(({ node: monster, hp }) => ({ ...node.convertFrom(monster), hp }))
    .filter(({ y }) => y < view.height / 2)
    .sort((a, b) => a.y - b.y || b.hp - a.hp);
  const ice = IceNode.children[0]?.getComponent(Game48Ice);
  const toBreak = (ice?.hp ?? Infinity) / damagePerSecond;
  const isBellReady = ice?.prop.key === BELL && toBreak < RESERVE_SECONDS;
  if (isBellReady && monsters[0]?.y < EMERGENCY_Y) return ICE_X;
  const iceSeconds = isBellReady ? Infinity : toBreak;

  const gate = buffNode.children[0]?.getComponent(Game48EntryNode);
  if (gate && gate.node.y < GATE_ARRIVAL_Y)
    return helps(gate.value) ? gate.node.x : isBellReady ? -ICE_X : ICE_X;

  let workSeconds = 0;
  const isUrgent = monsters.some(
    ({ y, hp }) => (workSeconds += (WASTE * hp) / damagePerSecond) > (y - DEADLINE_Y) / TEAM_SPEED,
  );
  if (isUrgent) return monsters[0].x;

  if (gate && gate.node.y < 500 && iceSeconds > 4) {
    const isUseless = gate.option.key === FIRE_RATE && squad.volley.interval === playerData.speedmax;
    const reachable = gate.valueAfter(
      gate.hits + (shotsPerSecond * (gate.node.y - GATE_ARRIVAL_Y)) / gate.row.speed,
    );
    if (!isUseless && helps(reachable) && gate.value < gate.option.extent!) return gate.node.x;
  }
  return iceSeconds < Infinity ? ICE_X : (monsters[0]?.x ?? 0);
}

export default {
  entrance: { hub: 19 },
  progress: (root) => gameOf(root).waves.curWave,
  play(root, hand) {
    const game = gameOf(root);
    let updates = 0;
    let goal = 0;
    return () => {
      const [from, to] = RIGHT_LANE_UPDATES;
      if (game.opening.node.active) goal = updates > from && updates < to ? 80 : -80;
      else if (updates % REACTION_UPDATES === 0) goal = clamp(aim(game), -ICE_X, ICE_X);
      updates++;
      steer(hand, game.squad.node, goal);
    };
  },
} satisfies SideBot;
