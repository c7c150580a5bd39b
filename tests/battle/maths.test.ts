/*
 * Checks the battle's calculations with fixed inputs: path sampling, short number texts, weighted
 * draws, screen limits and angles. The functions are called directly, without an arena. Language,
 * random seed and camera scale are shared state, so a test sets the ones it depends on; the scale
 * is put back after every test.
 */
import { afterEach, expect, test } from 'vitest';
import { Node, random, Text } from '@/engine';
import { Logic_Math } from '@/battle/Logic_Math';
import { MultiCameraComponet } from '@/battle/MultiCameraComponet';

const line = (...xs: number[]) => xs.map((x) => ({ x, y: 0 }));

afterEach(() => {
  MultiCameraComponet.camScale = 1;
});

// Each entry pairs a run of the path with one of its samples. In the last case run 0, from 0 to
// 60, holds samples 0 and 1 and names 1; runs 1 and 2 hold none; run 3, from 70 to 120, holds the
// sample at 100, which is number 2.
test.each([
  ['the last point is left out', line(0, 100), [0, 50], [[0, 1]]],
  ['the first run names its second point', line(0, 120), [0, 50, 100], [[0, 1]]],
  [
    'a short first run names the first one',
    line(0, 30, 130),
    [0, 50, 100],
    [
      [0, 0],
      [1, 1],
    ],
  ],
  [
    'a run without a point has no entry',
    line(0, 60, 70, 70, 120),
    [0, 50, 100],
    [
      [0, 1],
      [3, 2],
    ],
  ],
])('a path is sampled every 50: %s', (_, path, xs, entries) => {
  const { points, originalIndices } = Logic_Math.MathPath(path);
  expect([points.map(({ x }) => x), [...originalIndices]]).toEqual([xs, entries]);
});

// In zh the units are 1w for 10000 and 1e for 100 million; the others use K, M and B, also from
// 10000 up. 9999.9 is cut to 9999, while 12500 becomes 1.3w or 12.5K.
test.each([
  ['zh', '-6 0 9999 1w 1.2w 1.3w 10w 100w 123.5w 10000w 1e 1.2e 10000e'],
  ['en', '-6 0 9999 10K 12.3K 12.5K 100K 1M 1.2M 100M 100M 123M 1000B'],
  // The letters "w" and "e" stand for mainland pinyin.
  ['hk', '-6 0 9999 10K 12.3K 12.5K 100K 1M 1.2M 100M 100M 123M 1000B'],
] as const)('numbers stay short in %s', (language, expected) => {
  Text.speak(language, (text) => text);
  const shown = [
    -5.5, 0, 9999.9, 10000, 12345, 12500, 99999, 999500, 1234567, 99999999, 1e8, 123456789, 1e12,
  ];
  expect(shown.map((value) => Logic_Math.formatBigNumber(value)).join(' ')).toBe(expected);
});

test.each(['zh', 'en'] as const)(
  'rounding a number to its displayed precision keeps its text in %s',
  (language) => {
    Text.speak(language, (text) => text);
    // Steps of 0.12 percent run from 1 to about 26 billion, so every unit is passed through.
    const values = Array.from({ length: 20_000 }, (_, i) => Math.ceil(1.0012 ** i));
    const read = (value: number) => Logic_Math.formatBigNumber(value);
    expect(values.filter((value) => read(Logic_Math.grainOf(value)) !== read(value))).toEqual([]);
  },
);

test('a weighted draw has no repeats, follows the weights, and can start with the best', () => {
  random.seed(3);
  // Entry 3 has no weight: it is left out of draws of three, and appears only when all four are
  // requested.
  const entries = [0, 1, 2, 3].map((id) => ({ item: { id, quality: id }, weight: id === 3 ? 0 : 1 }));
  const draw = (count: number, list = entries, best = false) =>
    Logic_Math.getRandomWeightedItemsWithoutDuplicates(list, count, best).map(({ id }) => id);
  for (let i = 0; i < 50; i++) expect(draw(3).sort()).toEqual([0, 1, 2]);
  expect(draw(4)).toEqual([0, 1, 2, 3]);
  const withBest = [...entries, { item: { id: 4, quality: 4 }, weight: 0 }];
  for (let i = 0; i < 20; i++) {
    const drawn = draw(3, withBest, true);
    // Entry 4 has the highest quality and comes first despite its weight of 0; the other two
    // places are drawn without repeats.
    expect([drawn[0], new Set(drawn).size]).toEqual([4, 3]);
  }
  // Ends the fixed sequence, because the generator is shared.
  random.seed(null);
});

test('the visible area grows and shrinks with the zoom', () => {
  const node = new Node('bullet');
  const isOut = (x: number, y: number) => {
    node.setPosition(x, y);
    return Logic_Math.isOutScreen(node);
  };
  MultiCameraComponet.camScale = 2;
  expect([isOut(230, 0), isOut(240, 0), isOut(0, 340)]).toEqual([false, true, true]);
  expect(Logic_Math.isOutScreenPos({ x: -200, y: -400 })).toEqual({ isOut: true, edge: 'left' });
  expect(Logic_Math.isOutScreenPos({ x: 0, y: -300 }, 50)).toEqual({ isOut: true, edge: 'bottom' });
  expect(Logic_Math.isOutScreenPos({ x: 0, y: 300 })).toBe(false);
});

test('fans, rows and rebounds', () => {
  // The 30 degrees are the whole spread, not the step: three angles lie 15 apart around 90.
  expect(Logic_Math.calculateAngles(90, 3, 30)).toEqual([75, 90, 105]);
  expect(Logic_Math.calculateAngles(90, 1, 30)).toEqual([75]);
  const row = Logic_Math.calculateRotatedChildrenPositions({ x: 0, y: 0 }, 3, 20, 90);
  expect(row.map(({ x, y }) => [Math.round(x), Math.round(y)])).toEqual([
    [-20, 0],
    [0, 0],
    [20, 0],
  ]);
  // The angle goes in as degrees and comes out as radians: 45 degrees against a wall facing left
  // turns into 135.
  expect(Logic_Math.getReflectAngle(45, { x: -1, y: 0 })).toBeCloseTo((Math.PI * 3) / 4);
  expect(Logic_Math.calculateDistanceToBoundary(0, { x: 75, y: 0 })).toBeCloseTo(300);
  expect(['abcde', 'abc', 'ab', ''].map((list) => Logic_Math.getMiddleValue([...list]))).toEqual([
    'd',
    'c',
    null,
    null,
  ]);
});
