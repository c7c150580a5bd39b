/* Building blocks shared by many effects. */
import {
  bubble,
  filter,
  hz,
  mix,
  noise,
  type Pitch,
  random,
  run,
  scatter,
  slide,
  type Sound,
  strike,
  swell,
  tone,
} from './synth';

export const SOFT = [1, 0.3, 0.12, 0.04];
export const REED = [1, 0.7, 0.6, 0.35, 0.25, 0.12, 0.08];

export const marimba = (note: Pitch, len = 0.5): Sound => strike('marimba', note, len, { hard: 1.5 });
export const bell = (note: Pitch, len = 0.7): Sound => strike('bell', note, len);
export const wood = (note: Pitch, len = 0.07): Sound => strike('wood', note, len);
export const bone = (note: Pitch, len = 0.12): Sound => strike('bone', note, len);
export const blade = (note: Pitch, len = 0.35): Sound => strike('steel', note, len, { attack: 0.008 });
export const chord = (notes: string, len: number, play = marimba): Sound =>
  run(notes, 0.012, (note) => play(note, len));

/** A short, high click. */
export const snap = (note: Pitch = 'A6'): Sound => wood(note, 0.03);
/** A puff of air or a smack; `band` sets its brightness. */
export const puff = (band: number, len = 0.06, attack = 0.002): Sound => noise(len, { attack, band, q: 0.7 });
/** A soft thump with a layer of noise. */
export const thump = (pitch: Pitch, len = 0.18): Sound =>
  mix(tone(slide(hz(pitch) * 2.5, pitch, 0.035, 0.6), len, { attack: 0.002, wave: [1, 0.5, 0.3, 0.12] }), [
    0,
    0.5,
    puff(1500, 0.05),
  ]);
/** An explosion with a long tail. */
export const boom = (pitch: Pitch, len: number): Sound =>
  mix(thump(pitch, len), [0, 1.2, noise(len, { attack: 0.002, band: slide(2200, 400, len * 0.7), q: 0.6 })]);
/** A friendly machine beep. */
export const beep = (note: Pitch, len = 0.15): Sound =>
  tone(note, len, { wave: SOFT, attack: 0.008, hold: len * 0.35 });
/** An object flying past. Pitch and loudness peak at `top`, a fraction of the length. */
export const whoosh = (len: number, low: number, high: number, top = 0.5, q = 1.2): Sound => {
  const bow = (t: number) =>
    Math.sin((Math.PI / 2) * (t < top * len ? t / (top * len) : Math.max(0, (len - t) / (len - top * len))));
  return swell(
    noise(len, { hold: len, band: (t) => low * (high / low) ** bow(t), q }),
    (t) => 1.6 * bow(t) ** 2,
  );
};
/** Adds a tremolo that speeds up, as of something spinning. */
export const spin = (sound: Sound, from: number, to: number): Sound =>
  swell(sound, (t) => 0.55 - 0.45 * Math.cos(2 * Math.PI * t * (from + ((to - from) * t) / 2)));
/** A spring: the pitch wobbles and settles. */
export const boing = (note: Pitch, len: number, rate = 26): Sound =>
  tone((t) => hz(note) * (1 + 0.3 * Math.exp(-t * 16) * Math.sin(2 * Math.PI * rate * t)), len, {
    wave: SOFT,
  });
/** Fizzing tablets: many tiny pops. */
export const fizz = (len: number, count: number): Sound =>
  scatter(count, len, 1500, 5500, (f) => bubble(f, 0.014, 1.3));
/** Wet drops. */
export const wet = (count: number, span: number, low = 350, high = 1400): Sound =>
  scatter(count, span, low, high, (f) => bubble(f, 0.06, 2));
/** Sparks: a buzz that is randomly gated. */
export const sparks = (pitch: Pitch, len: number, chance = 0.45): Sound => {
  let on = 1;
  const buzz = mix(tone(pitch, len, { attack: 0.002, hold: len * 0.5, wave: REED }), [
    0,
    1.4,
    noise(len, { band: 2600, hold: len * 0.4 }),
  ]);
  return filter(
    buzz.map((x, i) => x * (i % 140 ? on : (on = random() < chance ? 1 : 0.08))),
    'low',
    6000,
  );
};
/** A plaster being peeled off: many small rips. */
export const rip = (len: number, low: number, high: number, rate: number): Sound =>
  swell(
    noise(len, { hold: len, band: slide(low, high, len), q: 1.1 }),
    (t) => 1.5 * (0.3 + 0.7 * (t / len)) * (1 - ((t * rate) % 1)) ** 2,
  );
