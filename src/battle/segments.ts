import { clock, type Node, type Point, type Rect } from '@/engine';
import { abnormalType } from './Const_Game';
import type { Chain, Hit, Segment } from './contracts';

/**
 * Queries over the segments of all chains. Some run many times per update, so they build no intermediate
 * lists.
 */

type Chains = readonly Chain[];

/** A segment that can be aimed at. */
interface Target extends Segment {
  readonly nowTagNode: Node;
}

const isTarget = (segment: Segment): segment is Target => !segment.isDie && segment.nowTagNode !== null;

/** Visits each target from the head backwards, chain by chain. */
function eachTarget(chains: Chains, call: (segment: Target) => void): void {
  for (const { fenduanObject } of chains) for (const one of fenduanObject) if (isTarget(one)) call(one);
}

const squared = (a: Readonly<Point>, b: Readonly<Point>) => (a.x - b.x) ** 2 + (a.y - b.y) ** 2;

const found: { dragonView: Chain | null; dragoncut: Segment | null } = { dragonView: null, dragoncut: null };

/** Finds the segment that a body belongs to. The result is reused by the next call. */
export function ownerOf(chains: Chains, body: Node): Readonly<Hit> | null {
  for (const chain of chains) {
    const segment = chain.getDragonBodyCut(body);
    if (!segment) continue;
    found.dragonView = chain;
    found.dragoncut = segment;
    return found as Hit;
  }
  return null;
}

/** All targets except the one with that key. */
export function targets(chains: Chains, except = ''): Segment[] {
  const list: Segment[] = [];
  eachTarget(chains, (segment) => {
    if (segment.key !== except) list.push(segment);
  });
  return list;
}

function reaches({ nowBodys }: Segment, centre: Point, radius: number): boolean {
  for (const body of nowBodys) if (squared(body.world, centre) <= radius * radius) return true;
  return false;
}

/** The targets with a body within the radius. */
export function around(chains: Chains, centre: Point, radius: number): Segment[] {
  const list: Segment[] = [];
  eachTarget(chains, (segment) => {
    if (reaches(segment, centre, radius)) list.push(segment);
  });
  return list;
}

/** The targets whose middle body is in the rectangle. */
export function within(chains: Chains, area: Readonly<Rect>): Segment[] {
  const list: Segment[] = [];
  eachTarget(chains, (segment) => {
    if (area.contains(segment.nowTagNode.world)) list.push(segment);
  });
  return list;
}

/** The `count` nearest targets, nearest first. Ties keep the order of the chains. */
export function nearest(chains: Chains, from: Point, count: number, except = ''): Segment[] {
  const list: Segment[] = [];
  const far: number[] = [];
  eachTarget(chains, (segment) => {
    const distance = squared(segment.nowTagNode.world, from);
    if (segment.key === except || (list.length === count && !(distance < far[count - 1]))) return;
    let at = list.length;
    while (at > 0 && far[at - 1] > distance) at--;
    list.splice(at, 0, segment);
    far.splice(at, 0, distance);
    if (list.length > count) {
      list.pop();
      far.pop();
    }
  });
  return list;
}

/** The target with the most hit points. Ties go to the first; null if none has any left. */
export function strongest(chains: Chains): Segment | null {
  let best: Segment | null = null;
  eachTarget(chains, (segment) => {
    if (segment.hp > (best?.hp ?? 0)) best = segment;
  });
  return best;
}

/** Whether any target is within this vertical distance of a node in the same layer. */
export const anyInReach = (chains: Chains, { y }: Node, range: number): boolean =>
  chains.some(({ fenduanObject }) =>
    fenduanObject.some((one) => isTarget(one) && Math.abs(one.nowTagNode.y - y) < range),
  );

/** The segments hit per batch, and the milliseconds between batches. */
const BATCH = 10;
const PAUSE = 10;

/** Hits every segment once. With `critsBoxes`, segments with a chest take a critical hit. */
export function hitAll(chains: Chains, bullet: Node, critsBoxes: boolean): void {
  const waiting = chains.flatMap(({ fenduanObject }) => fenduanObject);
  const hitBatch = () => {
    for (const segment of waiting.splice(0, BATCH)) {
      if (segment.isDie) continue;
      segment.onBeHit(bullet, abnormalType.normal, critsBoxes && segment.nowBoxNode !== null);
    }
    if (waiting.length > 0) clock.after(PAUSE, hitBatch);
  };
  hitBatch();
}
