// The synthesiser. A sound is a mono Float32Array at 44.1 kHz. Times are in seconds, pitches in Hz or note
// names ('C5'), and levels are linear factors. The same seed gives the same samples.

export const RATE = 44100;
const TAU = 2 * Math.PI;

export type Sound = Float32Array;
export type Pitch = number | string;
/** A value that varies over time. */
export type Course = (seconds: number) => number;

// --- pitch and random numbers

const SEMITONES: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** 'A4' → 440; numbers pass through. */
export function hz(pitch: Pitch): number {
  if (typeof pitch === 'number') return pitch;
  const note = /^([A-G])([#b]?)(\d)$/.exec(pitch);
  if (!note) throw new Error(`"${pitch}" is no note`);
  const [, letter, sign, octave] = note;
  const key = SEMITONES[letter] + { '': 0, '#': 1, b: -1 }[sign]! + 12 * Number(octave);
  return 440 * 2 ** ((key - 57) / 12);
}

/** A pitch that glides between two notes in `time`, then stays. A `bend` below 1 starts fast. */
export function slide(from: Pitch, to: Pitch, time: number, bend = 1): Course {
  const start = hz(from);
  const ratio = hz(to) / start;
  return (t) => start * ratio ** (t >= time ? 1 : (t / time) ** bend);
}

let state = 1;
export function seed(text: string): void {
  state = 2166136261;
  for (const c of text) state = Math.imul(state ^ c.codePointAt(0)!, 16777619);
}
export function random(from = 0, to = 1): number {
  state = (state + 0x6d2b79f5) | 0;
  let x = Math.imul(state ^ (state >>> 15), 1 | state);
  x = (x + Math.imul(x ^ (x >>> 7), 61 | x)) ^ x;
  return from + (to - from) * (((x ^ (x >>> 14)) >>> 0) / 4294967296);
}

// --- sources

interface Shape {
  attack?: number;
  hold?: number;
}

/** Applies an envelope: fades in over `attack`, holds for `hold`, then decays by 60 dB until `len`. */
function envelope(sound: Sound, len: number, { attack = 0.003, hold = 0 }: Shape): Sound {
  const rise = attack * RATE;
  const stay = rise + hold * RATE;
  const fall = Math.exp(-6.9 / Math.max(1, len * RATE - stay));
  let level = 1;
  for (let i = 0; i < sound.length; i++) {
    if (i < rise) sound[i] *= 0.5 - 0.5 * Math.cos((Math.PI * i) / rise);
    else if (i > stay) sound[i] *= level *= fall;
  }
  return fadeOut(sound, 0.004);
}

const tables = new Map<string, Sound>();
/** A wavetable of one period, from the levels of its harmonics. */
function table(harmonics: readonly number[]): Sound {
  const key = harmonics.join();
  let wave = tables.get(key);
  if (!wave) {
    wave = new Float32Array(2049);
    const sum = harmonics.reduce((a, b) => a + Math.abs(b), 0);
    harmonics.forEach((level, h) => {
      for (let i = 0; i < wave!.length; i++) wave![i] += (level / sum) * Math.sin((TAU * (h + 1) * i) / 2048);
    });
    tables.set(key, wave);
  }
  return wave;
}

interface Tone extends Shape {
  /** The levels of the harmonics. */
  wave?: readonly number[];
  vibrato?: number;
  rate?: number;
}

/** An oscillator with a fixed or varying pitch. */
export function tone(
  pitch: Pitch | Course,
  len: number,
  { wave = [1], vibrato = 0, rate = 5.5, ...shape }: Tone = {},
): Sound {
  const sound = new Float32Array(Math.round(len * RATE));
  const period = table(wave);
  const fixed = typeof pitch === 'function' ? 0 : hz(pitch);
  let phase = 0;
  for (let i = 0; i < sound.length; i++) {
    const t = i / RATE;
    const at = phase * 2048;
    const k = at | 0;
    sound[i] = period[k] + (period[k + 1] - period[k]) * (at - k);
    let f = typeof pitch === 'function' ? pitch(t) : fixed;
    if (vibrato) f *= 1 + vibrato * Math.min(1, t * 4) * Math.sin(TAU * rate * t);
    phase += f / RATE;
    phase -= Math.floor(phase);
  }
  return envelope(sound, len, shape);
}

interface Noise extends Shape {
  /** Centre frequency of the band-pass filter. */
  band?: number | Course;
  /** The filter's Q factor. */
  q?: number;
}

/** Noise, optionally band-passed. The filter runs twice because a single pass leaves a hiss. */
export function noise(len: number, { band, q = 0.8, ...shape }: Noise = {}): Sound {
  const sound = new Float32Array(Math.round(len * RATE));
  for (let i = 0; i < sound.length; i++) sound[i] = random(-1, 1);
  return envelope(band ? filter(filter(sound, 'band', band, q), 'band', band, q) : sound, len, shape);
}

// Partials of struck objects: [pitch ratio, level, length ratio].
const BODIES = {
  marimba: [
    [1, 1, 1],
    [4, 0.17, 0.6],
    [9.5, 0.05, 0.4],
  ],
  bell: [
    [1, 1, 1],
    [2.75, 0.3, 0.5],
    [5.3, 0.22, 0.3],
  ],
  bone: [
    [1, 1, 1],
    [3, 0.25, 0.5],
    [5.8, 0.35, 0.45],
    [8.45, 0.12, 0.5],
  ],
  wood: [
    [1, 1, 1],
    [1.98, 0.32, 1],
    [2.2, 0.5, 0.9],
    [3.94, 0.18, 0.9],
    [4.83, 0.22, 0.8],
  ],
  glass: [
    [1, 1, 1],
    [1.005, 0.5, 0.9],
    [2.32, 0.45, 0.6],
    [4.25, 0.25, 0.4],
  ],
  steel: [
    [1, 1, 1],
    [1.47, 0.7, 0.8],
    [2.09, 0.6, 0.9],
    [2.56, 0.5, 0.7],
    [3.9, 0.35, 0.5],
  ],
  drum: [
    [1, 1, 1],
    [1.59, 0.5, 0.6],
    [2.14, 0.3, 0.45],
    [2.65, 0.2, 0.3],
  ],
};

/** A struck object whose lowest partial rings for `len`. `hard` scales the upper partials. */
export function strike(
  body: keyof typeof BODIES,
  pitch: Pitch,
  len: number,
  { hard = 1, attack = 0.002 } = {},
): Sound {
  const sound = new Float32Array(Math.round(len * RATE));
  for (const [ratio, level, part] of BODIES[body]) {
    const step = (TAU * hz(pitch) * ratio) / RATE;
    if (step > 2.6) continue;
    const fall = Math.exp(-6.9 / (len * part * RATE));
    const a = 2 * fall * Math.cos(step);
    const b = fall * fall;
    let one = 0;
    let two = (-Math.sin(step) / fall) * level * (ratio > 1.1 ? hard : 1);
    for (let i = 0; i < sound.length; i++) {
      const now = a * one - b * two;
      sound[i] += now;
      two = one;
      one = now;
    }
  }
  return fadeOut(fadeIn(sound, attack), 0.004);
}

/**
 * A plucked string (Karplus-Strong) with decay time `ring`, damped after `len`. `bright` runs from 0 (thumb)
 * to 1 (nail).
 */
export function pluck(pitch: Pitch, len: number, { ring = len, bright = 0.5 } = {}): Sound {
  const f = hz(pitch);
  const period = RATE / f - 0.5;
  const whole = Math.floor(period);
  const part = period - whole;
  const start = new Float32Array(whole + 1);
  const sound = new Float32Array(Math.round(len * RATE));
  let smooth = 0;
  for (let i = 0; i < start.length; i++)
    start[i] = smooth += (random(-1, 1) - smooth) * (0.08 + 0.7 * bright);
  // Plucking at a fifth of the length removes the harmonics that have a node there.
  const string = start.map((x, i) => x - start[(i + Math.round(whole / 5)) % start.length]);
  const keep = 10 ** (-3 / (ring * f));
  for (let i = 0, at = 0, last = 0; i < sound.length; i++) {
    const next = at === whole ? 0 : at + 1;
    const now = string[next] * (1 - part) + string[at] * part;
    sound[i] = now;
    string[at] = 0.5 * (now + last) * keep;
    last = now;
    at = next;
  }
  return fadeOut(fadeIn(sound, 0.001), Math.min(0.04, len / 3));
}

/** A bubble: a short tone that rises in pitch. */
export const bubble = (pitch: Pitch, len: number, rise = 1.7): Sound =>
  tone(slide(pitch, hz(pitch) * rise, len * 0.7, 1.4), len, { attack: 0.003, wave: [1, 0.06] });

/**
 * Scatters `count` grains at random times, denser at first. Pitches come from the scale C D E G A between
 * `low` and `high`.
 */
export function scatter(
  count: number,
  span: number,
  low: Pitch,
  high: Pitch,
  grain: (hz: number) => Sound,
): Sound {
  const from = 12 * Math.log2(hz(low) / hz('C0'));
  const to = 12 * Math.log2(hz(high) / hz('C0'));
  const scale = Array.from({ length: 128 }, (_, step) => step).filter(
    (step) => step >= from && step <= to && [0, 2, 4, 7, 9].includes(step % 12),
  );
  return mix(
    ...Array.from({ length: count }, (_, i): Part => {
      const start = span * (i / count) ** 1.3 + random(0, (0.6 * span) / count);
      return [
        start,
        random(0.4, 1),
        grain(hz('C0') * 2 ** (scale[Math.floor(random(0, scale.length))] / 12)),
      ];
    }),
  );
}

// The three formants of each vowel, for a small creature.
const VOWELS = { oo: [370, 900, 2600], oh: [520, 980, 2800], ah: [860, 1400, 2900], eh: [640, 2000, 2900] };

export type Vowel = keyof typeof VOWELS;

/** A creature's voice that glides from one vowel to another. `growl` runs from 0 to 1. */
export function voice(
  pitch: Pitch | Course,
  len: number,
  from: Vowel,
  to: Vowel,
  { growl = 0, ...shape }: Shape & { growl?: number } = {},
): Sound {
  const f = typeof pitch === 'function' ? pitch : () => hz(pitch);
  const wave = Array.from({ length: 24 }, (_, h) => 1 / (h + 1) ** 0.7);
  let shake = 0;
  const throat = tone((t) => f(t) * (1 + growl * (shake += (random(-1, 1) - shake) * 0.02)), len, {
    wave,
    ...shape,
  });
  // A growl weakens every second cycle, which adds a subharmonic one octave down.
  const below = tone((t) => f(t) / 2, len, { attack: 0, hold: len });
  const source = mix(
    throat.map((x, i) => x * (1 + growl * below[i])),
    [0, 0.03 + 0.08 * growl, noise(len, shape)],
  );
  return mix(
    ...VOWELS[from].map((band, i): Part => [
      0,
      [1, 0.7, 0.3][i],
      filter(source, 'band', slide(band, VOWELS[to][i], len), 5 + 2 * i),
    ]),
  );
}

// --- mixing and effects

/** A sound with a start time and a level. */
export type Part = readonly [start: number, level: number, sound: Sound];

/** Sums sounds. */
export function mix(...parts: (Sound | Part)[]): Sound {
  const list = parts.map((part): Part => (part instanceof Float32Array ? [0, 1, part] : part));
  const sum = new Float32Array(
    Math.max(...list.map(([start, , sound]) => Math.round(start * RATE) + sound.length)),
  );
  for (const [start, level, sound] of list) {
    const offset = Math.round(start * RATE);
    for (let i = 0; i < sound.length; i++) sum[offset + i] += level * sound[i];
  }
  return sum;
}

/** Plays a sequence of notes, `gap` seconds apart. */
export const run = (notes: string, gap: number, play: (note: string) => Sound): Sound =>
  mix(...notes.split(' ').map((note, i): Part => [i * gap, 1, play(note)]));

export function filter(
  sound: Sound,
  kind: 'low' | 'high' | 'band',
  frequency: number | Course,
  q = 0.7,
): Sound {
  const out = new Float32Array(sound.length);
  let low = 0;
  let band = 0;
  let g = 0;
  let norm = 0;
  for (let i = 0; i < sound.length; i++) {
    if (i === 0 || (typeof frequency === 'function' && i % 16 === 0)) {
      const at = typeof frequency === 'function' ? frequency(i / RATE) : frequency;
      g = Math.tan((Math.PI * Math.min(18000, at)) / RATE);
      norm = 1 / (1 + g * (g + 1 / q));
    }
    const high = (sound[i] - low - (g + 1 / q) * band) * norm;
    const mid = g * high + band;
    const deep = g * mid + low;
    band = g * high + mid;
    low = g * mid + deep;
    out[i] = kind === 'low' ? deep : kind === 'high' ? high : mid / q;
  }
  return out;
}

/** Multiplies the sound by the gain curve `shape`. */
export const swell = (sound: Sound, shape: Course): Sound => sound.map((x, i) => x * shape(i / RATE));

/** Soft clipping, for warmth. */
export const drive = (sound: Sound, amount: number): Sound =>
  sound.map((x) => Math.tanh(x * amount) / Math.tanh(amount));

/** A small-room reverb: a feedback network of eight damped delays, with decay time `tail`. */
export function room(sound: Sound, wet = 0.12, tail = 0.35): Sound {
  const out = new Float32Array(sound.length + Math.round(tail * RATE));
  const lines = [601, 787, 1009, 1201, 1409, 1613, 1879, 2131].map((size, i) => ({
    ring: new Float32Array(size),
    at: 0,
    dull: 0,
    side: i % 2 ? 1 : -1,
    keep: 10 ** ((-3 * size) / (tail * RATE)),
  }));
  for (let i = 0; i < out.length; i++) {
    const dry = i < sound.length ? sound[i] : 0;
    let all = 0;
    let heard = 0;
    for (const line of lines) {
      line.dull += (line.ring[line.at] - line.dull) * 0.5;
      all += line.dull;
      heard += line.dull * line.side;
    }
    for (const line of lines) {
      line.ring[line.at] = dry + (line.dull - all / 4) * line.keep;
      if (++line.at === line.ring.length) line.at = 0;
    }
    out[i] = dry + wet * heard;
  }
  return out;
}

export function fadeIn(sound: Sound, time: number): Sound {
  const n = Math.round(time * RATE);
  for (let i = 0; i < n; i++) sound[i] *= 0.5 - 0.5 * Math.cos((Math.PI * i) / n);
  return sound;
}
export function fadeOut(sound: Sound, time: number): Sound {
  const n = Math.min(sound.length, Math.round(time * RATE));
  for (let i = 0; i < n; i++) sound[sound.length - 1 - i] *= i / n;
  return sound;
}
