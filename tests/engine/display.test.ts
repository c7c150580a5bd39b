/*
 * Checks how updates are spread over display refreshes, how the resolution limit reacts to slow
 * frames and how the game area fits a window. `Pace` gets the seconds since the last refresh and
 * answers with the number of updates to run and the share of the latest one to show. The refresh
 * times are computed, so no test waits for a real display.
 */
import { describe, expect, test } from 'vitest';
import { areaIn } from '@/engine/draw/area';
import { Pace } from '@/engine/draw/pace';
import { Sharpness } from '@/engine/draw/sharpness';

/** Display refresh times for some seconds; `unrest` is the maximum jitter in milliseconds. */
function refreshes(hertz: number, seconds: number, unrest = 0): number[] {
  let last = 0;
  return Array.from({ length: Math.round(seconds * hertz) }, (_, i) => {
    // The jitter shifts each moment, not each interval, so it never adds up over time.
    const now = (i + 1) / hertz + (Math.sin(i * 12.9898) * unrest) / 1000;
    const passed = now - last;
    last = now;
    return passed;
  });
}

describe('a display', () => {
  test.each([30, 50, 59.94, 60, 60.1, 75, 90, 120, 144, 165])(
    'of %s Hz runs 60 updates a second',
    (hertz) => {
      for (const unrest of [0, 1]) {
        const pace = new Pace();
        const updates = refreshes(hertz, 20, unrest).map((seconds) => pace.refresh(seconds).updates);
        const all = updates.reduce((sum, one) => sum + one, 0);
        // In 20 seconds 1200 updates are due. The margin leaves room for displays close to 60 Hz
        // that run one update per refresh: 60.1 Hz gives 1202.
        expect(Math.abs(all - 1200)).toBeLessThanOrEqual(4);
        expect(Math.max(...updates)).toBeLessThanOrEqual(2);
      }
    },
  );

  test.each([30, 59.94, 60, 60.1])('of %s Hz always shows the latest update, at an even pace', (hertz) => {
    const pace = new Pace();
    const beats = refreshes(hertz, 20, 1).map((seconds) => pace.refresh(seconds));
    // One count for all refreshes, for example two at 30 Hz, means that no picture is skipped or
    // repeated.
    expect(new Set(beats.map(({ updates }) => updates)).size).toBe(1);
    expect(beats.every(({ share }) => share === 1)).toBe(true);
  });

  test.each([75, 90, 120, 144, 165])('of %s Hz interpolates evenly between updates', (hertz) => {
    const pace = new Pace();
    let updates = 0;
    const shown = refreshes(hertz, 5).map((seconds) => {
      const beat = pace.refresh(seconds);
      updates += beat.updates;
      return updates + beat.share;
    });
    // The first refreshes are left out so that the pace can settle. Entry i of the slice is entry
    // i + 20 of `shown`, so i + 19 is the one before. At 144 Hz each step is 60 / 144, or 0.417
    // updates.
    const steps = shown.slice(20).map((at, i) => at - shown[i + 19]);
    for (const step of steps) expect(step).toBeCloseTo(60 / hertz, 5);
  });

  test('that stalled does not catch up on the lost time', () => {
    for (const hertz of [60, 144]) {
      const pace = new Pace();
      for (const seconds of refreshes(hertz, 1)) pace.refresh(seconds);
      // A pause of 30 seconds would be 1800 updates. It gives two, and the following second must
      // not make up for the rest.
      expect(pace.refresh(30).updates).toBe(2);
      const after = refreshes(hertz, 1).map((seconds) => pace.refresh(seconds).updates);
      expect(after.reduce((sum, one) => sum + one, 0)).toBeLessThanOrEqual(61);
    }
  });
});

describe('persistently slow frames', () => {
  /** Simulates 20 seconds at pixel ratio 3, with a frame time that depends on the resolution. */
  function play(time: (ratio: number) => number): number {
    const sharpness = new Sharpness();
    // The time depends on the current limit, so lowering it shows in the next frame, as on a real
    // device.
    for (let i = 0; i < 1200; i++) sharpness.count(time(sharpness.limit), 3);
    return sharpness.limit;
  }

  // In the second row a ratio of 3 costs 0.054 seconds and 2 still 0.024, while 1.5 costs 0.0135
  // and fits into 1/60.
  test.each([
    ['quick ones stay sharp', () => 1 / 60, 3],
    ['pixels cost too much', (ratio: number) => Math.max(1 / 60, 0.006 * ratio ** 2), 1.5],
    ['the display itself is slow: nothing is won, so all stays', () => 1 / 30, 3],
    ['pauses are no pictures', () => 1, 3],
  ])('%s', (_, time, limit) => {
    expect(play(time)).toBe(limit);
  });
});

// The width is limited to 3/4 of the height in an upright window: 954 * 0.75 is 715.5. Windows
// wider than high get 750 : 1334, and the desktop row also loses 40 in height for its frame.
test.each([
  ['a phone', 390, 844, { width: 390, height: 844, framed: false }],
  ['a tablet', 768, 1024, { width: 768, height: 1024, framed: false }],
  ['a tablet with a bar', 768, 954, { width: 715.5, height: 954, framed: false }],
  ['a phone on its side', 844, 390, { width: 390 * (750 / 1334), height: 390, framed: false }],
  ['a desktop', 1920, 1080, { width: 1040 * (750 / 1334), height: 1040, framed: true }],
])('the game fits into the window of %s', (_, width, height, area) => {
  expect(areaIn(width, height)).toEqual(area);
});
