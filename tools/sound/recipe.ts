/* The vocabulary of the manifests `bundles/<bundle>/<family>.sounds.ts`, and what makes samples of a recipe. */
import { limit, loudness } from './level';
import { play, type Score } from './score';
import { fadeIn, fadeOut, filter, RATE, room, seed, type Sound } from './synth';

/** How loud the loudest 0.2 s of an effect are, in dB, and its share of the room. */
const GROUPS = {
  touch: [-26, 0],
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
  /** What it is made of: a body, a click, some air. Loudness, room and trimming follow by themselves. */
  make: () => Sound;
}

export type Sounds = Record<string, Effect | Score>;

export const effects = (group: Group, list: Record<string, () => Sound>): Sounds =>
  Object.fromEntries(Object.entries(list).map(([name, make]) => [name, { group, make }]));

export interface Samples {
  samples: Sound;
  /** Where music jumps back, and where to, in seconds. */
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

/** The ring with a little of itself before and after: a decoder may shift it, the loop stays seamless. */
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
