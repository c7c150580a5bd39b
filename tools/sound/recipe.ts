/*
 * Types for sound manifests (`bundles/<bundle>/<family>.sounds.ts`), and rendering of their recipes to
 * samples.
 */
import { limit, loudness } from './level';
import { play, type Score } from './score';
import { fadeIn, fadeOut, filter, RATE, room, seed, type Sound } from './synth';

/** Per group of effects: the target loudness in dB over 0.2 s, and the amount of reverb. */
const GROUPS = {
  touch: [-24, 0],
  shot: [-27, 0],
  hit: [-26, 0.03],
  weapon: [-22, 0.07],
  gain: [-19, 0.12],
  ultimate: [-18, 0.1],
  event: [-17, 0.12],
} as const;

type Group = keyof typeof GROUPS;

interface Effect {
  group: Group;
  /** Synthesises the dry sound. Loudness, reverb and trimming are applied automatically. */
  make: () => Sound;
}

export type Sounds = Record<string, Effect | Score>;

export const effects = (group: Group, list: Record<string, () => Sound>): Sounds =>
  Object.fromEntries(Object.entries(list).map(([name, make]) => [name, { group, make }]));

export interface Samples {
  samples: Sound;
  /** The loop's start and end, in seconds. */
  loop?: [start: number, end: number];
}

export const render = (name: string, recipe: Effect | Score): Samples =>
  'parts' in recipe ? music(name, recipe) : effect(name, recipe);

function effect(name: string, { group, make }: Effect): Samples {
  const [level, wet] = GROUPS[group];
  seed(name);
  const sound = filter(room(make(), wet), 'high', 70);
  const quiet = sound.reduce((most, x) => Math.max(most, Math.abs(x)), 0) / 300;
  const samples = fadeOut(sound.slice(0, sound.findLastIndex((x) => Math.abs(x) > quiet) + 1), 0.01);
  const gain = 10 ** ((level - loudness(samples)) / 20);
  return { samples: fadeIn(limit(samples.map((x) => x * gain)), 0.001) };
}

/** Pads the loop with its own end and start, so that it stays seamless if a decoder shifts the samples. */
function music(name: string, score: Score): Samples {
  const ring = play(name, score);
  const edge = 0.1 * RATE;
  const start = 0.06;
  const samples = Float32Array.from(
    { length: ring.length + 2 * edge },
    (_, i) => ring[(i - edge + ring.length) % ring.length],
  );
  return { samples: fadeOut(fadeIn(samples, 0.02), 0.02), loop: [start, start + ring.length / RATE] };
}
