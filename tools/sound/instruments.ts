/* The instruments of the music. */
import { filter, mix, noise, pluck, random, slide, type Sound, strike, swell, tone, voice } from './synth';

/** Renders a note from a pitch in Hz and a length in seconds. Some instruments ignore one or both. */
export type Instrument = (pitch: number, length: number) => Sound;

const felt = () => noise(0.03, { band: 600, q: 0.6 });
/**
 * Ignores the written length: low bars ring longer, 1.1 s at 440 Hz but 2.2 s at 110 Hz. The
 * random hardness makes the variants that `perform` keeps of a note differ.
 */
export const marimba: Instrument = (f) =>
  mix(
    [0, 0.25, felt()],
    strike('marimba', f, 1.1 * (440 / f) ** 0.5, { hard: random(0.7, 1.2), attack: 0.006 }),
  );
export const mallets: Instrument = (f) =>
  strike('marimba', f, 0.5 * (220 / f) ** 0.5, { hard: random(0.6, 1) });
export const bells: Instrument = (f) => strike('bell', f, 1.1, { hard: 0.5 });

export const guitar: Instrument = (f, len) => pluck(f, len + 0.02, { ring: 1.4, bright: random(0.25, 0.4) });
export const twang: Instrument = (f, len) =>
  pluck(f, Math.max(0.2, len), { ring: 1.6, bright: random(0.6, 0.8) });
/**
 * The tone gives the body and the quieter pluck the attack. Both outlast the written length a
 * little, so successive notes overlap.
 */
export const bass: Instrument = (f, len) => {
  const body = tone(f, len + 0.06, { wave: [1, 0.8, 0.5, 0.25, 0.1], attack: 0.008, hold: len * 0.3 });
  return mix(body, [0, 0.7, pluck(f, len + 0.02, { ring: 1, bright: 0.2 })]);
};

/** A wind note that slides up to its pitch and swells. */
const blow = (f: number, len: number, wave: readonly number[], sharp: number): Sound => {
  // Starts 2.5 % flat, so a note of 440 Hz comes in at 429 Hz.
  const note = tone(slide(f * 0.975, f, 0.05), len + 0.1, {
    wave,
    attack: sharp,
    hold: len * 0.85,
    vibrato: 0.006,
    rate: 5.2,
  });
  // The gain goes from 0.72 to 1 at half the length and back. The tone lasts 0.1 s longer than
  // `len`; without the `min`, the sine would turn negative there and push the gain below 0.72.
  return swell(note, (t) => 0.72 + 0.28 * Math.sin(Math.PI * Math.min(1, t / len)));
};
export const whistle: Instrument = (f, len) => {
  const air = noise(len, { band: f * 2.9, q: 3, attack: 0.04, hold: len * 0.8 });
  return mix([0, 0.1, air], blow(f, len, [1, 0.14, 0.08, 0.02], 0.04));
};
/**
 * The rising cutoff opens the note from dull to bright, like a brass attack.
 */
export const horn: Instrument = (f, len) =>
  filter(blow(f, len, [1, 0.75, 0.5, 0.3, 0.18, 0.1], 0.02), 'low', slide(500, 1400, 0.1));
export const worm: Instrument = (f, len) =>
  voice(slide(f * 0.9, f, 0.1), len + 0.1, 'oo', 'oh', { attack: 0.03, hold: len * 0.7, growl: 0.25 });

export const clock: Instrument = () => strike('wood', 'G5', 0.09, { attack: 0.003 });
export const pills: Instrument = () => noise(0.1, { band: 7000, q: 0.8, attack: 0.02 });
export const brush: Instrument = () =>
  mix(noise(0.14, { band: 6500, q: 0.7 }), [0, 0.7, strike('drum', 190, 0.12)]);
export const heart: Instrument = () =>
  mix(tone(slide(260, 82, 0.05), 0.2, { wave: [1, 0.5, 0.3, 0.1] }), [0, 0.5, strike('drum', 300, 0.07)]);
/**
 * Unlike the other percussion here, it follows the pitch. An `x` in a part without `middle`
 * arrives as key 60, about 262 Hz.
 */
export const drum: Instrument = (f) => strike('drum', f, 0.3);
