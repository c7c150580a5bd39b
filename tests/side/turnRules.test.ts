/*
 * Tests the rules of the turn-based modes without starting a game. Covered are the order in which
 * a chain's segments emerge, the splitting of a bullet level into a volley, the pointer's draws
 * and the surprise prize. Chance is controlled in two ways: `rolling` fixes the next random number
 * where a test aims at one outcome, and the seed makes long runs of draws repeatable.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Digits, Node, random } from '@/engine';
import { SegmentQueue } from '@/side/lunPanGame/chain/SegmentQueue';
import type { LunPanBulletData } from '@/side/lunPanGame/icons/LunPanBulletData';
import { planVolley } from '@/side/lunPanGame/icons/volley';
import {
  drawOnFirstWheel,
  drawOnLaterWheel,
  Odds,
  type WheelState,
} from '@/side/lunPanGame/wheels/pointerDraws';
import { drawSurprise } from '@/side/lunPanGame/wheels/surprise';

const record = (type: number, level = 1): LunPanBulletData => ({ bulletId: type, type, level, atk: 10 });
const [BULLET, SKILL, KIT] = [record(1), record(3), record(7)];
/**
 * Fixes one draw. Later draws go to the real generator, which is why the seed is still set before
 * each test.
 */
const rolling = (share: number) => vi.spyOn(random, 'next').mockReturnValueOnce(share);

beforeEach(() => {
  vi.restoreAllMocks();
  random.seed(1);
});

describe("a chain's segments", () => {
  // Each segment is built with `jieshu` 2 and emerges in two pieces, with one more for the last.
  // HPs 10 and 20 thus come out as 10, 10, 20, 20, 20.
  const queue = (...hps: number[]) =>
    new SegmentQueue(
      hps.map((hp) => ({ hp, jieshu: 2 })),
      () => new Node().addComponent(Digits),
    );
  const emerging = (segments: SegmentQueue, count: number) =>
    Array.from({ length: count }, () => segments.next()?.hp);

  test('emerge in order, and the last one has an extra piece', () => {
    expect(emerging(queue(10, 20), 6)).toEqual([10, 10, 20, 20, 20, undefined]);
  });

  test('come back with full HP when killed half-way out', () => {
    const segments = queue(10, 20);
    segments.remove(segments.next()!);
    // One of two segments counts as dead here. Its second piece is still to come and brings it
    // back whole, so the progress drops to 0 again.
    expect(segments.progress).toBe(0.5);
    expect([emerging(segments, 2), segments.progress]).toEqual([[10, 20], 0]);
  });

  test('keep their order and HP through a rewind', () => {
    const segments = queue(10, 20, 30, 40);
    emerging(segments, 6);
    const [first, second] = segments.live;
    first.takeDamage(5);
    segments.remove(second);
    segments.rewind();
    // Six pieces put three segments outside. The hurt one returns with 5 HP. The dead one had
    // emerged fully and stays dead, which is one in four.
    expect([emerging(segments, 6), segments.progress]).toEqual([[5, 5, 30, 30, 40, 40], 0.25]);
  });
});

test.each([
  [64, 64, 1, 1],
  [128, 42, 3, 1],
  [1024, 56, 3, 6],
  [16384, 151, 3, 36],
])('level %i fires %i rounds of %i shots with factor %i', (level, rounds, shots, factor) => {
  // The rounds are the level divided by shots and factor, rounded down. Level 1024 has factor 6
  // and 3 shots, and 1024 / 18 gives 56 rounds.
  const volley = planVolley(level, [
    { level: 1024, factor: 6 },
    { level: 16384, factor: 36 },
  ]);
  expect([volley.rounds, volley.offsets.length, volley.factor]).toEqual([rounds, shots, factor]);
});

describe('the pointer', () => {
  // Lays six items around the two reserved slots: the first three go to slots 1 to 3, the others
  // to slots 5 to 7.
  const wheel = (items: (LunPanBulletData | null)[], picks: number[] = []): WheelState => ({
    records: [null, ...items.slice(0, 3), null, ...items.slice(3)],
    againSlot: 0,
    specialSlot: 4,
    picks,
  });
  const odds = (startgailv: number[]) =>
    new Odds({
      startgailv,
      addgailv: [4, 0, 2, 2],
      maxgailv: [12, 100, 24, 24],
      chongzhigailv: [-1, -1, 2, 2, 0, 1],
    });
  const FIVE = [BULLET, BULLET, BULLET, BULLET, BULLET, null];
  const ONE = [BULLET, null, null, null, null, null];

  // The odds are percentages taken one after another: below 0.1 the special slot, below 0.2 the
  // again slot, below 0.3 an empty slot, and above that a filled one. Slots already picked drop
  // out, so 0.05 falls through to an empty slot in the fifth row. Hitting slot 4 or 0 resets its
  // own odds to 2.
  test.each([
    { roll: 0.09, items: FIVE, picks: [], slots: [4], after: [10, 100, 2, 10] },
    { roll: 0.19, items: FIVE, picks: [], slots: [0], after: [10, 100, 10, 2] },
    { roll: 0.29, items: FIVE, picks: [], slots: [7], after: [10, 100, 10, 10] },
    { roll: 0.31, items: ONE, picks: [], slots: [1], after: [10, 100, 10, 10] },
    { roll: 0.05, items: FIVE, picks: [0, 4], slots: [7], after: [10, 100, 10, 10] },
    { roll: 0.9, items: ONE, picks: [0, 1], slots: [2, 3, 5, 6, 7], after: [10, 100, 10, 10] },
  ])(
    'of the first wheel stops on $slots for a roll of $roll after $picks',
    ({ roll, items, picks, slots, after }) => {
      const current = odds([10, 100, 10, 10]);
      rolling(roll);
      expect(slots).toContain(drawOnFirstWheel(wheel(items, picks), current).slot);
      expect(current.typeGaiLv).toEqual(after);
    },
  );

  test('raises its odds up to their caps', () => {
    const current = odds([10, 100, 10, 23]);
    current.raise();
    // 10 + 4 is cut to 12 and 23 + 2 to 24, while 10 + 2 stays below its cap.
    expect(current.typeGaiLv).toEqual([12, 100, 12, 24]);
  });

  // The rolls are written out of 9, the sum of the six odds 1, 0, 2, 1, 1 and 4. Without a kit on
  // the wheel, the roll that would have found one ends on slot 4.
  test.each([
    { roll: 3.9, items: [KIT, SKILL, BULLET], slot: 1 },
    { roll: 3.9, items: [BULLET, SKILL, BULLET], slot: 4 },
    { roll: 5.5, items: [KIT, SKILL, BULLET], slot: 0 },
    { roll: 7.9, items: [KIT, SKILL, BULLET], slot: 2 },
  ])('of a later wheel stops on slot $slot for a roll of $roll in 9', ({ roll, items, slot }) => {
    rolling(roll / 9);
    expect(drawOnLaterWheel(wheel([...items, null, null, null]), odds([1, 0, 2, 1, 1, 4])).slot).toBe(slot);
  });

  test('of a later wheel draws again when it falls on bullets and the wheel has none', () => {
    // The first value asks for a bullet, which this wheel lacks, and the second is used for the
    // repeated draw. Any of the six kits will do, so the record is compared and not the slot.
    rolling(0.99).mockReturnValueOnce(0.01);
    const kits = wheel(Array.from({ length: 6 }, () => KIT));
    expect(kits.records[drawOnLaterWheel(kits, odds([1, 0, 2, 1, 1, 4])).slot]).toBe(KIT);
  });
});

describe('the surprise', () => {
  const columns = { typeweight: [4, 2, 4], Boxweight: [3, 4, 2, 1], BoxMagnification: [0.5, 1, 2, 4] };
  const prizes = (...onWheel: LunPanBulletData[]) =>
    Array.from({ length: 2000 }, () => drawSurprise(onWheel, columns).record);

  test("multiplies the best item of a kind, and gives a missing heal kit's share to the skills", () => {
    const drawn = prizes(record(1, 4), record(1, 64), record(3, 2));
    const bullets = drawn.filter(({ type }) => type === 1);
    expect(bullets.length / drawn.length).toBeCloseTo(0.4, 1);
    // The best bullet has level 64, and the four factors 0.5, 1, 2 and 4 make 32, 64, 128 and 256
    // of it. A prize based on the level 4 bullet would show up as a smaller level.
    expect(new Set(bullets.map(({ level }) => level))).toEqual(new Set([32, 64, 128, 256]));
  });

  test('never halves level 1', () => {
    expect(new Set(prizes(KIT).map(({ level }) => level))).toEqual(new Set([1, 2, 4]));
  });
});
