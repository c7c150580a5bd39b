import { BOTTOM, field, LEFT, NOTHING, RIGHT, ROW, TOP } from './field';
import { columnOf, grid, lineOf, REACH } from './grid';
import { contactGroups, MOST_GROUPS } from './groups';
import { overlap } from './overlap';
import { pairs } from './pairs';

/** The number of colliders in each group, and the groups that have any. */
const sizes = new Int32Array(MOST_GROUPS);
const present: number[] = [];

/**
 * Of two colliding groups, the larger is inserted into the grid and the smaller queries it, since bodies are
 * many and bullets few. Per group: which groups it queries, whether it queries at all, and whether it is
 * inserted.
 */
const wanted: Uint8Array[] = [];
const looking = new Uint8Array(MOST_GROUPS);
const listed = new Uint8Array(MOST_GROUPS);

function plan(): void {
  const { order, count, groups } = field;
  for (const group of present) sizes[group] = looking[group] = listed[group] = 0;
  present.length = 0;
  for (let i = 0; i < count; i++) {
    const group = groups[order[i]];
    if (sizes[group]++ === 0) present.push(group);
  }
  for (let i = 0; i < present.length; i++) {
    const group = present[i];
    const row = (wanted[group] ??= new Uint8Array(MOST_GROUPS));
    const meets = contactGroups.row(group);
    for (let j = 0; j < present.length; j++) {
      const other = present[j];
      // Break ties by order of appearance, so that the same battle finds its contacts in the same order.
      const looks = sizes[group] === sizes[other] ? i <= j : sizes[group] < sizes[other];
      row[other] = looks ? meets[other] : 0;
      looking[group] |= row[other];
      listed[other] |= row[other];
    }
  }
}

/** For each row, the last row compared with it. This skips duplicates, since both may span several cells. */
let compared = new Int32Array(0);

function look(row: number, group: number): void {
  const { groups, numbers, ranks } = field;
  const { rows, bounds } = grid;
  const whom = wanted[group];
  const left = numbers[row * ROW + LEFT];
  const bottom = numbers[row * ROW + BOTTOM];
  const right = numbers[row * ROW + RIGHT];
  const top = numbers[row * ROW + TOP];
  const firstColumn = columnOf(left - REACH);
  const lastColumn = columnOf(right + REACH);
  const lastLine = lineOf(top + REACH);
  let recalled = false;
  for (let line = lineOf(bottom - REACH); line <= lastLine; line++) {
    const end = grid.start(lastColumn + 1, line);
    for (let entry = grid.start(firstColumn, line); entry < end; entry++) {
      const at = entry * 4;
      if (!(bounds[at + LEFT] <= right && bounds[at + RIGHT] >= left)) continue;
      if (!(bounds[at + BOTTOM] <= top && bounds[at + TOP] >= bottom)) continue;
      const other = rows[entry];
      if (compared[other] === row) continue;
      compared[other] = row;
      if (whom[groups[other]] === 0) continue;
      // Within one group, test each pair from one side only.
      if (groups[other] === group && ranks[other] >= ranks[row]) continue;
      if (!overlap(row, other)) continue;
      if (!recalled) pairs.recall(row);
      recalled = true;
      pairs.found(row, other);
    }
  }
}

/** Finds all touching pairs. */
export function search(): void {
  const { order, count, groups, kinds } = field;
  plan();
  grid.clear();
  for (let i = 0; i < count; i++) {
    const row = order[i];
    if (listed[groups[row]] && kinds[row] !== NOTHING) grid.add(row);
  }
  grid.sort();
  if (compared.length < field.capacity) compared = new Int32Array(field.capacity);
  compared.fill(-1);
  for (let i = 0; i < count; i++) {
    const row = order[i];
    if (looking[groups[row]] && kinds[row] !== NOTHING) look(row, groups[row]);
  }
}
