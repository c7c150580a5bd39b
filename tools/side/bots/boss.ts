import type { Node } from '@/engine';
import type { Game47Hero } from '@/side/MiNiGame47/Game47Hero';
import { MiNiGame47 } from '@/side/MiNiGame47/MiNiGame47';
import type { MiNiGame47EntryBuff } from '@/side/MiNiGame47/MiNiGame47EntryBuff';
import { MiNiGame47EntryNode } from '@/side/MiNiGame47/MiNiGame47EntryNode';
import { MiNiGame47Monster } from '@/side/MiNiGame47/MiNiGame47Monster';
import { range } from '../../tables/rows';
import type { SideBot } from '../SideBot';
import { REACTION_UPDATES, steer } from '../steering';

const POSITIONS = range(-27, 27).map((step) => step * 10);
const GUESS_UPDATE = 90;
/** A minion below this height is worth more than any board. */
const DANGER_Y = -190;
/** The hero goes to her board's side this many seconds before the gate arrives. */
const COMMIT_SECONDS = 1;
/** The share of the possible hits that a board really gets. */
const ACCURACY = 0.85;
const MAX_HITS_PER_SECOND = 10;
const BLAST_CLEARANCE = 140;
/** The bot waits until the warning circle has grown to this scale before it steps out. */
const DODGE_SCALE = 0.6;
const BOSS_CLEARANCE = 90;
const GIFT_GAINS: Readonly<Record<number, number>> = { 4: 11, 5: 15, 6: 1.05 };

const gameOf = (root: Node) => root.getComponent(MiNiGame47)!;

const best = <T>(options: readonly T[], score: (option: T) => number): T =>
  options.reduce((a, b) => (score(b) > score(a) ? b : a));

/** The factor by which a board would change the hero's firepower after this many further hits. */
function gain(hero: Game47Hero, board: MiNiGame47EntryBuff, hits: number): number {
  const amount = Math.min(board.amount + hits, board.kind.cap ?? Infinity);
  switch (board.buff.key) {
    case 1:
      if (!board.isFactor) return Math.max(hero.atk, hero.damage + amount) / hero.damage;
      return 1 + (amount >= 1 ? amount : 1 / Math.min(-1, amount));
    case 2:
      return hero.volley.interval / Math.max(0.02, hero.volley.interval * (1 - amount / 100));
    case 3:
      return Math.max(1, Math.min(8, hero.bullectCount + amount)) / hero.bullectCount;
    default:
      return GIFT_GAINS[board.buff.key];
  }
}

/** The positions that the hero may take, and the x that she wants to shoot at. */
function plan(game: MiNiGame47): { allowed: number[]; target: number } {
  const { hero, bossNode } = game;
  const minions = game.hostNode.getComponentsInChildren(MiNiGame47Monster).filter((one) => !one.isDead);
  const lowest = minions.length > 0 ? best(minions, ({ node }) => -node.y).node : null;
  const gate = game.entryNode.children[0]?.getComponent(MiNiGame47EntryNode);
  if (!gate) return { allowed: POSITIONS, target: (lowest ?? bossNode.node).x };

  const seconds = (gate.node.y - game.wallLineOf(gate.node)) / gate.moveSpeed;
  const hits = seconds * ACCURACY * Math.min(MAX_HITS_PER_SECOND, 1 / hero.volley.interval);
  const board = best([gate.left, gate.right], (one) => gain(hero, one, hits));
  const side = Math.sign(board.node.x);
  if (seconds < COMMIT_SECONDS) return { allowed: POSITIONS.filter((x) => x * side > 0), target: side * 100 };

  const isExposed = lowest && lowest.y < gate.node.y;
  const isWorthHits = gain(hero, board, hits) > gain(hero, board, 0) * 1.05;
  if (isExposed && (lowest.y < DANGER_Y || !isWorthHits)) return { allowed: POSITIONS, target: lowest.x };
  const lanes = [60, 120, 180].map((x) => x * side);
  const isBehindBoss = gate.node.y > bossNode.node.y - 60;
  const isClear = (x: number) => !isBehindBoss || Math.abs(x - bossNode.node.x) > BOSS_CLEARANCE;
  const target = best(lanes, (x) => (isClear(x) ? 1000 : 0) - Math.abs(x - (lowest?.x ?? hero.node.x)));
  return { allowed: POSITIONS, target };
}

function choosePosition(game: MiNiGame47): number {
  const { allowed, target } = plan(game);
  const circle = game.aoeNode.node;
  const isThreatened = circle.active && circle.scaleX > DODGE_SCALE;
  const heroX = game.hero.node.x;
  // Once outside the circle, the hero doesn't cross it.
  const isOutside = Math.abs(heroX - circle.x) > BLAST_CLEARANCE - 15;
  const isSafe = (x: number) =>
    !isThreatened ||
    (Math.abs(x - circle.x) > BLAST_CLEARANCE && (!isOutside || x > circle.x === heroX > circle.x));
  const score = (x: number) =>
    (isSafe(x) ? 2000 : 0) + (allowed.includes(x) ? 1000 : 0) - Math.abs(x + game.hero.look.x - target);
  return best(POSITIONS, score);
}

export default {
  entrance: { hub: { bundle: 'MiNiGame47', prefab: 'prefab/MiNiGame47' } },
  /** The boss's phase in hundreds, plus the row of the wave table: 437 is row 37 in phase 4. */
  progress(root) {
    const { bossHpIndex, waves } = gameOf(root);
    return (bossHpIndex + 1) * 100 + waves.curWave + 1;
  },
  play(root, hand) {
    const game = gameOf(root);
    let updates = 0;
    let goal = 0;
    return () => {
      if (++updates < GUESS_UPDATE) return;
      if (updates === GUESS_UPDATE) return hand.tap(game.weakness.weaknessNode.find('parts/1')!);
      if (updates % REACTION_UPDATES === 0) goal = choosePosition(game);
      steer(hand, game.hero.node, goal);
    };
  },
} satisfies SideBot;
