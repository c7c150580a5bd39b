/**
 * A timeline's source format: each key's time and value, optionally preceded by the easing towards it
 * (default 'io'). `'0 1, .1 .92, in .3 1.2'` is the same as `[0, 1, 0.1, 0.92, 'in', 0.3, 1.2]`.
 */
export type Keys = string | readonly (number | string)[];

export type Ease = 'lin' | 'in' | 'out' | 'io' | 'back' | 'hold';

const curves: readonly [Ease, (k: number) => number][] = [
  ['lin', (k) => k],
  ['in', (k) => k * k],
  ['out', (k) => k * (2 - k)],
  ['io', (k) => 0.5 - 0.5 * Math.cos(Math.PI * k)],
  ['back', (k) => 1 + 2.7 * (k - 1) ** 3 + 1.7 * (k - 1) ** 2],
  ['hold', () => 0],
];
const HOLD = 5;
const easeNumbers = new Map<string, number>(curves.map(([name], i) => [name, i]));

/** The channels, in the order of a bone's values in memory. */
export const CHANNELS = ['x', 'y', 'r', 's', 'sx', 'sy', 'o', 'red', 'green', 'blue', 'p'] as const;
export const Channel = {
  x: 0,
  y: 1,
  r: 2,
  s: 3,
  sx: 4,
  sy: 5,
  o: 6,
  red: 7,
  green: 8,
  blue: 9,
  p: 10,
} as const;

/**
 * Channels up to ADDED are added to the setup pose, those up to MULTIPLIED multiply it, and the rest replace
 * it.
 */
export const ADDED = Channel.r;
export const MULTIPLIED = Channel.sy;

/** A compiled timeline. `target` is the index of the bone or node that it animates. */
export class Track {
  constructor(
    readonly target: number,
    readonly channel: number,
    private readonly times: Float64Array,
    private readonly values: Float64Array,
    private readonly eases: Uint8Array,
  ) {}

  /** The time of the last key. */
  get end(): number {
    return this.times[this.times.length - 1];
  }

  at(time: number): number {
    const { times, values } = this;
    let next = times.length - 1;
    if (time >= times[next]) return values[next];
    while (next > 0 && times[next - 1] > time) next--;
    if (next === 0) return values[0];
    const from = values[next - 1];
    const share = (time - times[next - 1]) / (times[next] - times[next - 1]);
    return from + (values[next] - from) * curves[this.eases[next - 1]][1](share);
  }
}

/** `pictures` maps an image name in the timeline to its index. */
export function tracksOf(
  target: number,
  channel: string,
  keys: Keys,
  pictures: (name: string) => number,
): Track[] {
  const times: number[] = [];
  const values: (number | string)[] = [];
  const eases: number[] = [];
  const words = typeof keys === 'string' ? keys.split(/,? +/) : keys;
  for (let i = 0; i < words.length; i += 2) {
    const ease = easeNumbers.get(words[i] as string);
    if (ease !== undefined) {
      eases[times.length - 1] = ease;
      i++;
    }
    const time = Number(words[i]);
    if (!(time >= (times.at(-1) ?? 0)) || i + 1 >= words.length) throw new Error(`Bad timeline: ${keys}`);
    times.push(time);
    values.push(words[i + 1]);
    eases.push(easeNumbers.get('io')!);
  }
  const track = (to: number, read: (value: number | string) => number, ease = eases) =>
    new Track(target, to, Float64Array.from(times), Float64Array.from(values, read), Uint8Array.from(ease));
  if (channel === 'c') {
    return [16, 8, 0].map((shift, i) => track(Channel.red + i, (value) => (rgb(value) >> shift) & 255));
  }
  if (channel === 'p') {
    return [track(Channel.p, (value) => pictures(value as string), eases.fill(HOLD))];
  }
  if (!(channel in Channel)) throw new Error(`A timeline can't move "${channel}"`);
  return [track(Channel[channel as keyof typeof Channel], Number)];
}

/** Parses 'RRGGBB'. */
export const rgb = (text: string | number): number => parseInt(String(text), 16);
