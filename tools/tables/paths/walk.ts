import { random } from '@/engine';

/** A cell of the grid that paths are laid on. */
export interface Cell {
  column: number;
  row: number;
}

/** The pattern that a walk favours. */
export type WalkStyle = 'rows' | 'columns' | 'lanes' | 'winding' | 'spiral';

const STEPS = 30_000;
const WRONG_END_COST = 12;

export interface WalkOptions {
  readonly isEntry: (cell: Cell) => boolean;
  readonly isExit: (cell: Cell) => boolean;
  readonly style: WalkStyle;
  /**
   * Set if the player shoots from below, where a chain that comes straight down hides its first chests behind
   * its head.
   */
  readonly isSeenFromBelow: boolean;
}

/** The first chests appear within this many cells; each vertical step among them is penalised. */
const OPENING_CELLS = 10;
const VERTICAL_STEP_COST = 5;

/** The turn at a walk's i-th cell: 1 left, -1 right, 0 straight on. */
function turnAt(walk: readonly Cell[], i: number): number {
  const [a, b, c] = [walk[i - 1], walk[i], walk[i + 1]];
  return Math.sign((b.column - a.column) * (c.row - b.row) - (b.row - a.row) * (c.column - b.column));
}

/** The lower the cost, the better a walk matches the style. */
function styleCost(walk: readonly Cell[], style: WalkStyle): number {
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
  if (style === 'rows') return turns + 2 * (walk.length - across);
  if (style === 'columns') return turns + 2 * across;
  if (style === 'lanes') return 2 * turns;
  if (style === 'spiral') return 1.5 * turns - 2 * Math.abs(winding);
  return Math.abs(turns - walk.length * 0.55) * 1.5;
}

const stepsDown = (walk: readonly Cell[]) =>
  walk.slice(1, OPENING_CELLS).filter(({ row }, i) => row !== walk[i].row).length;

const beside = (a: Cell, b: Cell) => Math.abs(a.column - b.column) + Math.abs(a.row - b.row) === 1;

/**
 * Finds a Hamiltonian path from an entry to an exit by simulated annealing. Each move joins one end of the
 * walk to a neighbouring cell and reverses the part in between (a "backbite" move).
 */
export function walkOver(cells: readonly Cell[], options: WalkOptions): Cell[] {
  for (let attempt = 0; attempt < 20; attempt++) {
    const walk = anneal(cells, options);
    if (walk) return walk;
  }
  throw new Error('No walk from an entry to an exit was found.');
}

function anneal(
  cells: readonly Cell[],
  { isEntry, isExit, style, isSeenFromBelow }: WalkOptions,
): Cell[] | null {
  const pick = <T>(list: readonly T[]) => list[Math.floor(random.next() * list.length)];
  const neighbours = new Map(cells.map((cell) => [cell, cells.filter((other) => beside(cell, other))]));
  let walk: Cell[] = [pick(cells)];
  const costOf = (one: readonly Cell[]) =>
    styleCost(one, style) +
    (isSeenFromBelow ? VERTICAL_STEP_COST * stepsDown(one) : 0) +
    (isEntry(one[0]) ? 0 : WRONG_END_COST) +
    (isExit(one.at(-1)!) ? 0 : WRONG_END_COST);
  let cost = Infinity;
  let best: Cell[] | null = null;
  let bestCost = Infinity;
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
    const temperature = 6 * (1 - step / STEPS) + 0.05;
    const nextCost = costOf(next);
    if (nextCost > cost && random.next() > Math.exp((cost - nextCost) / temperature)) continue;
    walk = next;
    cost = nextCost;
    if (nextCost < bestCost && isEntry(next[0]) && isExit(next.at(-1)!)) {
      best = next;
      bestCost = nextCost;
    }
  }
  return best;
}
