import { Howler } from 'howler';

/**
 * In decibels and seconds. The node's own make-up gain raises everything by 0.57 times the threshold, 6.8 dB, and
 * with it the game to the usual loudness of phone games.
 */
const SETTINGS = { threshold: -12, knee: 0, ratio: 20, attack: 0.001, release: 0.06 };

let limited: AudioContext | null = null;

/**
 * Makes the game louder without clipping, however many sounds play at once. Call it after creating a sound, because
 * Howler replaces its audio context when it creates the first one.
 */
export function limitOutput(): void {
  const { ctx, masterGain, usingWebAudio } = Howler;
  if (!usingWebAudio || ctx === limited) return;
  limited = ctx;
  const limiter = ctx.createDynamicsCompressor();
  for (const [name, value] of Object.entries(SETTINGS)) limiter[name as keyof typeof SETTINGS].value = value;
  masterGain.disconnect();
  masterGain.connect(limiter).connect(ctx.destination);
}
