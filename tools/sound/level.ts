// Loudness measurement and peak limiting.

import { filter, RATE, type Sound } from './synth';

/**
 * Loudness of the loudest `span` seconds, in dB. Uses K-weighting with the bass removed, as on a phone
 * speaker.
 */
export function loudness(sound: Sound, span = 0.2): number {
  const weighted = filter(filter(shelf(sound), 'high', 250), 'high', 60);
  const size = Math.round(span * RATE);
  let sum = 0;
  let peak = 1e-12;
  for (let i = 0; i < weighted.length; i++) {
    sum += weighted[i] ** 2 - (i >= size ? weighted[i - size] ** 2 : 0);
    if (sum > peak) peak = sum;
  }
  return 10 * Math.log10(peak / size) - 0.69;
}

/** The high-shelf stage of K-weighting (ITU-R BS.1770) at 44.1 kHz. */
function shelf(sound: Sound): Sound {
  const [b0, b1, b2, a1, a2] = [1.5308412, -2.6509799, 1.1690791, -1.6636551, 0.7125954];
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  return sound.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
    return y;
  });
}

/** A look-ahead limiter that keeps peaks under `top`; `back` is the release time. */
export function limit(sound: Sound, top = 0.8, back = 0.06): Sound {
  const ahead = Math.round(0.003 * RATE);
  const out = new Float32Array(sound.length);
  const gain = new Float32Array(sound.length).fill(1);
  for (let i = 0; i < sound.length; i++) {
    const need = top / Math.abs(sound[i]);
    if (need < 1) for (let k = Math.max(0, i - ahead); k <= i; k++) gain[k] = Math.min(gain[k], need);
  }
  const rise = 1 - Math.exp(-1 / (back * RATE));
  let held = 1;
  let sum = ahead;
  const recent = new Float32Array(ahead).fill(1);
  for (let i = 0; i < sound.length; i++) {
    held = Math.min(gain[i], held + (1 - held) * rise);
    sum += held - recent[i % ahead];
    recent[i % ahead] = held;
    out[i] = sound[i] * (sum / ahead);
  }
  return out;
}
