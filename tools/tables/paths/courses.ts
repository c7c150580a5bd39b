import type { Course } from './course';

/** The levels' courses take turns, each time with another seed, mirrored or swaying. */
const turns: readonly Omit<Course, 'seed'>[] = [
  { field: 'one', manner: 'rows' },
  { field: 'one', manner: 'lanes' },
  { field: 'ring', manner: 'spiral' },
  { field: 'two', manner: 'rows' },
  { field: 'ring', manner: 'winding' },
  { field: 'one', manner: 'spiral', patient: true },
  { field: 'ringOfTwo', manner: 'lanes' },
  { field: 'one', manner: 'columns' },
  { field: 'ring', manner: 'rows' },
  { field: 'three', manner: 'columns' },
  { field: 'ringOfUpAndDown', manner: 'lanes' },
  { field: 'one', manner: 'winding' },
  { field: 'ringOfFour', manner: 'spiral' },
  { field: 'ring', manner: 'columns' },
  { field: 'one', manner: 'winding', patient: true },
  { field: 'ringOfThree', manner: 'lanes' },
  { field: 'ring', manner: 'lanes' },
  { field: 'two', manner: 'winding' },
  { field: 'ringOfFive', manner: 'lanes' },
];

/** The first level's other columns count on its 150 points; the coin dungeon needs a single chain. */
const special: Record<number, Partial<Course>> = {
  1: { count: 150 },
  64: { field: 'one', manner: 'lanes' },
};

/** The paths of level n are `courses[n - 1]`. */
export const courses: Course[] = Array.from({ length: 80 }, (_, i) => {
  const round = Math.floor(i / turns.length);
  return {
    ...turns[i % turns.length],
    seed: i + 1,
    flipped: round % 2 === 1,
    sway: [0, 7, 0, 5, 4][round],
    peak: [0, 0, 36, 0, -30][round],
    ...special[i + 1],
  };
});
