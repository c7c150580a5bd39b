import type { Ease, Figure, Motion, MotionEvent, Moves } from '@/engine';

/*
 * Reusable animation clips. Each returns timelines for one or more bones ('armL armR'); `once` and `loop`
 * combine clips into an animation. Times are in seconds, distances in pixels and angles in degrees.
 */

/** Timelines by bone. */
export type Keyed = Readonly<Record<string, Moves>>;
/** A building block of an animation: timelines, an event, or a list of clips. */
export type Clip = Keyed | MotionEvent | readonly Clip[];

type Line = (number | string | Ease)[];

const on = (bones: string, moves: Moves): Keyed =>
  Object.fromEntries(bones.split(' ').map((one) => [one, moves]));

/** Oscillates between `from` and `to`, `times` times within `length`, and ends at `from`. */
export function swing(length: number, from: number, to: number, times = 1): number[] {
  const line: number[] = [];
  for (let i = 0; i < times; i++) line.push((length * i) / times, from, (length * (i + 0.5)) / times, to);
  return [...line, length, from];
}

/** Oscillates around 0, starting and ending at 0, so that another animation can follow without a jump. */
export function wave(length: number, size: number, times = 1): Line {
  const one = length / times;
  const line: Line = [0, 0];
  for (let i = 0; i < times; i++) {
    const t = one * i;
    line.push('out', t + one / 4, size, t + one * 0.75, -size, 'in', t + one, 0);
  }
  return line;
}

/** Formats seconds for a timeline string. */
const seconds = (value: number) => String(+value.toFixed(3));

/**
 * Repeats keys relative to each of `times`: `beats([0.4, 0.8], '-.01 0, .02 1, in .3 0')`. Pass a function to
 * vary the keys by index.
 */
export function beats(times: readonly number[], keys: string | ((i: number) => string)): string {
  const shifted = (key: string, by: number) => {
    const words = key.split(' ');
    const at = words.length - 2;
    words[at] = seconds(by + Number(words[at]));
    return words.join(' ');
  };
  const around = (time: number, i: number) =>
    (typeof keys === 'string' ? keys : keys(i)).split(', ').map((key) => shifted(key, time));
  return times.flatMap(around).join(', ');
}

/** A shake that weakens towards the end. */
function tremble(start: number, duration: number, px: number): Line {
  const line: Line = [start, 0];
  for (let i = 1; i * 0.04 < duration; i++) {
    line.push('lin', start + i * 0.04, (i & 1 ? px : -px) * (1 - ((i * 0.04) / duration) * 0.5));
  }
  return [...line, 'lin', start + duration, 0];
}

export const M = {
  key: on,
  say: (time: number, event: string): MotionEvent => [time, event],

  // Loops.
  breathe: (b: string, len: number, k = 0.04, n = 1) =>
    on(b, { sx: swing(len, 1, 1 - k * 0.6, n), sy: swing(len, 1, 1 + k, n) }),
  pulse: (b: string, len: number, k = 0.04, n = 1) => on(b, { s: swing(len, 1, 1 + k, n) }),
  sway: (b: string, len: number, degrees = 5, n = 1) => on(b, { r: wave(len, degrees, n) }),
  bob: (b: string, len: number, px = 5, n = 1) => on(b, { y: swing(len, 0, px, n) }),
  drift: (b: string, len: number, px = 5, n = 1) => on(b, { x: wave(len, px, n) }),
  glim: (b: string, len: number, low = 0.5, high = 1, n = 1) => on(b, { o: swing(len, low, high, n) }),
  spin: (b: string, len: number, turns = -1) => on(b, { r: [0, 0, 'lin', len, 360 * turns] }),
  shake: (b: string, t: number, d: number, px = 3) => on(b, { x: tremble(t, d, px) }),
  blink: (b: string, t: number) => on(b, { sy: [t, 1, t + 0.05, 0.08, t + 0.13, 1] }),
  film: (b: string, len: number, pictures: readonly string[], n = 1) => {
    const frames = pictures.length * n;
    const line = Array.from({ length: frames }, (_, i) => [
      (len * i) / frames,
      pictures[i % pictures.length],
      'hold',
    ]);
    return on(b, { p: [...line.flat(), len, pictures[0]] });
  },

  // Appearing and disappearing.
  pop: (b: string, t = 0, d = 0.3) =>
    on(b, { s: [t, 0, 'out', t + d * 0.5, 1.2, t + d * 0.78, 0.94, t + d, 1] }),
  gone: (b: string, t: number, d = 0.2) => on(b, { s: [t, 1, 'out', t + d * 0.35, 1.14, 'in', t + d, 0] }),
  show: (b: string, t = 0, d = 0.1, o = 1) => on(b, { o: [t, 0, 'lin', t + d, o] }),
  fade: (b: string, t: number, d = 0.2, o = 1) => on(b, { o: [t, o, 'lin', t + d, 0] }),

  // Weight.
  /** Falls from a height and lands with a squash. */
  drop: (b: string, t: number, d: number, height: number, k = 0.3) =>
    on(b, {
      y: [t, height, 'in', t + d, 0],
      sy: [
        t,
        1.12,
        t + d * 0.95,
        1.16,
        'out',
        t + d + 0.05,
        1 - k,
        t + d + 0.17,
        1 + k * 0.4,
        t + d + 0.32,
        1,
      ],
      sx: [
        t,
        0.92,
        t + d * 0.95,
        0.9,
        'out',
        t + d + 0.05,
        1 + k,
        t + d + 0.17,
        1 - k * 0.3,
        t + d + 0.32,
        1,
      ],
    }),
  /** Squash and stretch on impact. */
  squash: (b: string, t: number, k = 0.2, d = 0.3) =>
    on(b, {
      sy: [t, 1, 'out', t + d * 0.2, 1 - k, t + d * 0.55, 1 + k * 0.45, t + d, 1],
      sx: [t, 1, 'out', t + d * 0.2, 1 + k * 0.8, t + d * 0.55, 1 - k * 0.3, t + d, 1],
    }),
  /** Winds up until t, strikes at t + d, swings through and settles. */
  strike: (
    b: string,
    t: number,
    d: number,
    back: number,
    hit: number,
    event = '',
    end = 0.5,
    rest = 0,
  ): Clip => {
    const at = t + d;
    const through = hit + (hit - back) * 0.07;
    const r: Line = [0, 0, 'out', t, back, 'in', at, hit, 'out', at + end * 0.15, through];
    const keys = on(b, { r: [...r, at + end * 0.4, hit, at + end, rest] });
    return event ? [keys, M.say(+at.toFixed(3), event)] : keys;
  },
  /** Recoil. It peaks almost at once because the shot has already left. */
  kick: (b: string, px: number, t = 0, d = 0.26) =>
    on(b, { y: [t, 0, 'out', t + 0.035, -px, t + d * 0.6, px * 0.3, t + d, 0] }),

  // Light.
  flash: (b: string, t: number, d = 0.14, s = 1) =>
    on(b, { o: [t, 0, 'lin', t + 0.02, 1, 'in', t + d, 0], s: [t, 0.5 * s, 'out', t + d, 1.15 * s] }),
  ring: (b: string, t: number, d: number, from: number, to: number, o = 1) =>
    on(b, { o: [t, 0, 'lin', t + 0.02, o, 'in', t + d, 0], s: [t, from, 'out', t + d, to] }),
};

const isEvent = (clip: Clip): clip is MotionEvent => Array.isArray(clip) && typeof clip[0] === 'number';

/** Merges clips. Throws if two of them animate the same channel of one bone. */
export function mix(...clips: readonly Clip[]): Required<Pick<Motion, 'keys' | 'events'>> {
  const keys: Record<string, Record<string, Moves[keyof Moves]>> = {};
  const events: MotionEvent[] = [];
  const add = (clip: Clip): void => {
    if (isEvent(clip)) events.push(clip);
    else if (Array.isArray(clip)) clip.forEach(add);
    else {
      for (const [bone, moves] of Object.entries(clip as Keyed)) {
        const known = (keys[bone] ??= {});
        for (const channel in moves) {
          if (channel in known) throw new Error(`Two clips move ${channel} of "${bone}"`);
          known[channel] = moves[channel as keyof Moves];
        }
      }
    }
  };
  clips.forEach(add);
  return { keys, events: events.sort((a, b) => a[0] - b[0]) };
}

export const once = (len: number, ...clips: readonly Clip[]): Motion => ({ len, ...mix(...clips) });
export const loop = (len: number, ...clips: readonly Clip[]): Motion => ({
  len,
  loop: true,
  ...mix(...clips),
});

/** Merges the records that `one` returns for the names `name0`, `name1` and so on. */
export const each = <T>(
  name: string,
  count: number,
  one: (name: string, i: number) => Readonly<Record<string, T>>,
): Record<string, T> => Object.assign({}, ...Array.from({ length: count }, (_, i) => one(name + i, i)));

export type Bones = Figure['bones'];
