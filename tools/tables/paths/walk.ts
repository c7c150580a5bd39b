import { random } from '@/engine';

/** A cell of the grid that paths are laid on. */
export interface Cell {
  column: number;
  row: number;
}

/** How a walk likes to run. */
export type Manner = 'rows' | 'columns' | 'lanes' | 'winding' | 'spiral';

const STEPS = 30_000;
const WRONG_END = 12;

/** What a walk is to be like. */
export interface Wishes {
  readonly isEntry: (cell: Cell) => boolean;
  readonly isExit: (cell: Cell) => boolean;
  readonly manner: Manner;
  /** It is shot at from below, where a chain that comes straight down hides its first boxes behind its head. */
  readonly isSeenFromBelow: boolean;
}

/** Within so many cells the first boxes come in; each step up or down among them is so bad. */
const OPENING = 10;
const SUNK = 5;

/** Whether the walk turns at its i-th cell: 1 left, -1 right, 0 straight on. */
function turnAt(walk: readonly Cell[], i: number): number {
  const [a, b, c] = [walk[i - 1], walk[i], walk[i + 1]];
  return Math.sign((b.column - a.column) * (c.row - b.row) - (b.row - a.row) * (c.column - b.column));
}

/** The lower, the more the walk is to the manner's taste. */
function distaste(walk: readonly Cell[], manner: Manner): number {
  let turns = 0;
  let winding = 0;
  let across = 0;
  for (let i = 1; i < walk.length; i++) {
    if (walk[i].column !== walk[i - 1].column) across++;
    if (i === walk.length - 1) break;
    const turn = turnAt(walk, i);
    turns += Math.abs(turn);
    winding += turn;
  }
  if (manner === 'rows') return turns + 2 * (walk.length - across);
  if (manner === 'columns') return turns + 2 * across;
  if (manner === 'lanes') return 2 * turns;
  if (manner === 'spiral') return 1.5 * turns - 2 * Math.abs(winding);
  return Math.abs(turns - walk.length * 0.55) * 1.5;
}

const stepsDown = (walk: readonly Cell[]) =>
  walk.slice(1, OPENING).filter(({ row }, i) => row !== walk[i].row).length;

const beside = (a: Cell, b: Cell) => Math.abs(a.column - b.column) + Math.abs(a.row - b.row) === 1;

/**
 * A walk over every cell once, from an entry to an exit. It begins as any walk; then one of its ends again
 * and again joins a neighbour, which turns a part of the walk round, and changes to the manner's taste are
 * kept more often as time goes on.
 */
export function walkOver(cells: readonly Cell[], wishes: Wishes): Cell[] {
  for (let attempt = 0; attempt < 20; attempt++) {
    const walk = seek(cells, wishes);
    if (walk) return walk;
  }
  throw new Error('No walk from an entry to an exit was found.');
}

function seek(cells: readonly Cell[], { isEntry, isExit, manner, isSeenFromBelow }: Wishes): Cell[] | null {
  const pick = <T>(list: readonly T[]) => list[Math.floor(random.next() * list.length)];
  const neighbours = new Map(cells.map((cell) => [cell, cells.filter((other) => beside(cell, other))]));
  let walk: Cell[] = [pick(cells)];
  const rate = (one: readonly Cell[]) =>
    distaste(one, manner) +
    (isSeenFromBelow ? SUNK * stepsDown(one) : 0) +
    (isEntry(one[0]) ? 0 : WRONG_END) +
    (isExit(one.at(-1)!) ? 0 : WRONG_END);
  let now = Infinity;
  let best: Cell[] | null = null;
  let bestRate = Infinity;
  for (let step = 0; step < STEPS; step++) {
    let next = random.next() < 0.5 ? walk : [...walk].reverse();
    const turned = next !== walk;
    const joined = pick(neighbours.get(next.at(-1)!)!);
    const at = next.indexOf(joined);
    if (at < 0) next = [...next, joined];
    else next = [...next.slice(0, at + 1), ...next.slice(at + 1).reverse()];
    if (turned) next.reverse();
    if (next.length < cells.length || walk.length < cells.length) {
      walk = next;
      continue;
    }
    const heat = 6 * (1 - step / STEPS) + 0.05;
    const rated = rate(next);
    if (rated > now && random.next() > Math.exp((now - rated) / heat)) continue;
    walk = next;
    now = rated;
    if (rated < bestRate && isEntry(next[0]) && isExit(next.at(-1)!)) {
      best = next;
      bestRate = rated;
    }
  }
  return best;
}
