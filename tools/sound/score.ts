/*
 * Music: how a score is written, and the player.
 *
 * A piece is made of sections of eight bars. A part names the sections it plays in ('AB' serves A and B);
 * fewer than eight bars start over. The signs of a bar share its time evenly:
 *   C5  a note     .  silence     -  the note before goes on     !  behind a note: louder     ?  softer
 *   1 3 5  a tone of the bar's chord, near the part's `middle`     x  the whole chord, or a drum
 * A bar of % is the one before again.
 */
import type { Instrument } from './instruments';
import { limit, loudness } from './level';
import { drive, filter, hz, mix, random, RATE, room, seed, type Sound } from './synth';

export interface ScorePart {
  play: Instrument;
  /** How loud the part is at its loudest, in dB against the tune; the player measures it. */
  level: number;
  middle?: string;
  /** What it plays, by the letters of its sections. */
  [sections: Uppercase<string>]: string;
}

export interface Score {
  /** Seconds. */
  beat: number;
  /** The sections in their order. */
  form: string;
  /** Added around 2 kHz; below zero it makes room for the effects. */
  mids: number;
  chords: Readonly<Record<string, string>>;
  parts: Readonly<Record<string, ScorePart>>;
}

// What the guitar plays over the bass; from four tones on it leaves the root to it where it can.
const KINDS: Readonly<Record<string, readonly number[]>> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  69: [4, 7, 9, 14],
  dim: [0, 3, 6, 9],
  m7: [0, 3, 7, 10],
  7: [0, 4, 7, 10],
  '7sus': [0, 5, 7, 10],
  '7b9': [4, 7, 10, 13],
  9: [4, 7, 10, 14],
  13: [4, 10, 14, 21],
};
const key = (note: string): number => Math.round(69 + 12 * Math.log2(hz(note) / 440));

interface Chord {
  tones: number[];
  1: number;
  3: number;
  5: number;
}

function chord(text: string): Chord {
  const named = /^([A-G][#b]?)([^/]*)(?:\/(.+))?$/.exec(text);
  if (!named) throw new Error(`"${text}" is no chord`);
  const [, root, kind, over = root] = named;
  const base = key(root + 4);
  return {
    tones: KINDS[kind].map((step) => base + step),
    1: key(over + 4),
    3: base + (/^(m|dim)/.test(kind) ? 3 : 4),
    5: base + (kind === 'dim' ? 6 : 7),
  };
}

function bars(text: string): string[][] {
  const all = text.split('|').map((bar) => bar.trim().split(/\s+/));
  const odd = all.find((bar) => 16 % bar.length);
  if (odd) throw new Error(`A bar of ${odd.length} signs: ${odd.join(' ')}`);
  return all.map((_, i) => all.findLast((bar, k) => k <= i && bar[0] !== '%')!);
}

/** What a part plays in a section. */
function section(part: ScorePart, letter: string): string[][] {
  const letters = Object.keys(part).find((key) => /^[A-Z]+$/.test(key) && key.includes(letter));
  return bars(letters ? part[letters as Uppercase<string>] : '.');
}

function keysOf(sign: string, { middle }: ScorePart, chord: Chord): number[] {
  if (/^[A-G]/.test(sign)) return [key(sign)];
  if (!middle) return [60];
  const around = key(middle);
  const near = (tone: number) => around + ((((tone - around) % 12) + 18) % 12) - 6;
  if (sign !== 'x') return [near(chord[Number(sign) as 1 | 3 | 5])];
  // The second voice from above goes an octave down: an open chord, as a guitar has it.
  const close = chord.tones.map(near).sort((a, b) => a - b);
  return close.map((k, i) => (i === close.length - 2 ? k - 12 : k));
}

interface Note {
  /** In beats, as the length. */
  time: number;
  length: number;
  keys: number[];
  loud: number;
}

function notes(score: Score, part: ScorePart): Note[] {
  return [...score.form].flatMap((letter, s) => {
    const played = section(part, letter);
    return bars(score.chords[letter]).flatMap((chords, b) => {
      const bar = played[b % played.length];
      return bar.flatMap((sign, i) => {
        if (sign === '.' || sign === '-') return [];
        let end = i + 1;
        while (bar[end] === '-') end++;
        const under = chord(chords[Math.floor((((i + end) / 2 - 0.01) / bar.length) * chords.length)]); // the one under its middle
        return {
          time: 4 * (8 * s + b + i / bar.length),
          length: (4 * (end - i)) / bar.length,
          keys: keysOf(sign.replace(/[!?]/, ''), part, under),
          loud: sign.endsWith('!') ? 1.25 : sign.endsWith('?') ? 0.6 : 1,
        };
      });
    });
  });
}

/** Plays one part into a ring: what rings on after the last bar sounds into the first. */
function perform(score: Score, part: ScorePart): Sound {
  const ring = new Float32Array(Math.round(score.form.length * 32 * score.beat * RATE));
  const played = new Map<string, Sound>();
  for (const { time, length, keys, loud } of notes(score, part)) {
    keys.forEach((k, i) => {
      const id = `${k} ${length} ${Math.floor(random(0, 3))}`; // three takes of each note
      const sound = played.get(id) ?? part.play(440 * 2 ** ((k - 69) / 12), length * score.beat);
      played.set(id, sound);
      const level = loud * random(0.88, 1);
      const start = Math.round((time * score.beat + i * 0.008 + random(0, 0.004)) * RATE);
      for (let n = 0; n < sound.length; n++) ring[(start + n) % ring.length] += level * sound[n];
    });
  }
  const gain = 10 ** ((part.level - loudness(ring, 0.1)) / 20);
  return ring.map((x) => Math.tanh(x * gain * 0.6) / 0.6); // warm: the hardest strokes give way
}

/** A whole piece as a seamless ring. */
export function play(name: string, score: Score): Sound {
  seed(name);
  const once = mix(...Object.values(score.parts).map((part) => perform(score, part)));
  // Twice round, so that room and limiter come to the start with the end in their ears.
  const twice = mix(once, [once.length / RATE, 1, once]);
  const wet = filter(room(twice, 0.12, 0.6), 'high', 55);
  const mixed = mix(wet, [0, score.mids, filter(wet, 'band', 2000, 0.5)]);
  const gain = 10 ** ((-16 - loudness(mixed, mixed.length / RATE)) / 20);
  const loud = drive(
    mixed.map((x) => x * gain),
    1,
  );
  return limit(loud, 0.64).slice(once.length, 2 * once.length);
}
