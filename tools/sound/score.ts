/*
 * The score format for music, and its renderer.
 *
 * A piece is made of sections of eight bars. A part names the sections it plays in ('AB' serves A and B);
 * a shorter pattern repeats. The symbols of a bar divide its time evenly:
 *   C5  a note     .  silence     -  hold the previous note     !  after a note: louder     ?  softer
 *   1 3 5  a tone of the bar's chord, near the part's `middle`     x  the whole chord, or a drum
 * A bar of % repeats the previous bar.
 */
import type { Instrument } from './instruments';
import { limit, loudness } from './level';
import { drive, filter, hz, mix, random, RATE, room, seed, type Sound } from './synth';

export interface ScorePart {
  play: Instrument;
  /** The part's peak loudness in dB relative to the melody. The renderer normalises to it. */
  level: number;
  middle?: string;
  /** The part's bars, keyed by section letters. */
  [sections: Uppercase<string>]: string;
}

export interface Score {
  /** Seconds per beat. */
  beat: number;
  /** Section letters in playing order. */
  form: string;
  /** Plays without a battle's effects, and is therefore louder. */
  isAlone?: true;
  /** Gain added around 2 kHz. A negative value leaves room for the effects. */
  mids: number;
  chords: Readonly<Record<string, string>>;
  parts: Readonly<Record<string, ScorePart>>;
}

// Chord voicings in semitones above the root. Extended chords leave the root to the bass.
const VOICINGS: Readonly<Record<string, readonly number[]>> = {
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
    tones: VOICINGS[kind].map((step) => base + step),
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

/** The bars that a part plays in a section. */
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
  // Drop-2 voicing, as on a guitar: the second-highest note goes down an octave.
  const close = chord.tones.map(near).sort((a, b) => a - b);
  return close.map((k, i) => (i === close.length - 2 ? k - 12 : k));
}

interface Note {
  /** `time` and `length` are in beats. */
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
        const under = chord(chords[Math.floor((((i + end) / 2 - 0.01) / bar.length) * chords.length)]); // the chord at the note's midpoint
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

/** Renders one part into a circular buffer, so that notes ringing past the last bar continue in the first. */
function perform(score: Score, part: ScorePart): Sound {
  const ring = new Float32Array(Math.round(score.form.length * 32 * score.beat * RATE));
  const played = new Map<string, Sound>();
  for (const { time, length, keys, loud } of notes(score, part)) {
    keys.forEach((k, i) => {
      const id = `${k} ${length} ${Math.floor(random(0, 3))}`; // three variants of each note
      const sound = played.get(id) ?? part.play(440 * 2 ** ((k - 69) / 12), length * score.beat);
      played.set(id, sound);
      const level = loud * random(0.88, 1);
      const start = Math.round((time * score.beat + i * 0.008 + random(0, 0.004)) * RATE);
      for (let n = 0; n < sound.length; n++) ring[(start + n) % ring.length] += level * sound[n];
    });
  }
  const gain = 10 ** ((part.level - loudness(ring, 0.1)) / 20);
  return ring.map((x) => Math.tanh(x * gain * 0.6) / 0.6); // soft clipping of the loudest notes
}

/** 4 dB less, which leaves room for a battle's effects. */
const UNDER_EFFECTS = 0.63;

/** Renders a whole piece as a seamless loop. */
export function play(name: string, score: Score): Sound {
  seed(name);
  const once = mix(...Object.values(score.parts).map((part) => perform(score, part)));
  // Process two passes and keep the second, so that the reverb and limiter carry over from the end to the
  // start.
  const twice = mix(once, [once.length / RATE, 1, once]);
  const wet = filter(room(twice, 0.12, 0.6), 'high', 55);
  const mixed = mix(wet, [0, score.mids, filter(wet, 'band', 2000, 0.5)]);
  const gain = 10 ** ((-16 - loudness(mixed, mixed.length / RATE)) / 20);
  const loud = drive(
    mixed.map((x) => x * gain),
    1,
  );
  const share = score.isAlone ? 1 : UNDER_EFFECTS;
  return limit(loud, 0.64)
    .slice(once.length, 2 * once.length)
    .map((x) => x * share);
}
