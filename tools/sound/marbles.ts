/* The music and the worm's voice in the marble battle. */
import { bass, bells, brush, clock, heart, mallets, marimba, pills, twang, worm } from './instruments';
import { effects, type Sounds } from './recipe';
import type { Score } from './score';
import { mix, slide, voice, type Part } from './synth';
import { wet } from './things';

/** A bouncing tune in A minor. Its runs fall and rise again, like the marble. */
const music = (beat: number, form: string): Score => ({
  beat,
  form,
  mids: -0.5,
  chords: {
    A: 'Am | Am | C | G | Am | Am | F | Em',
    B: 'Am | Am | C | G | F | C | Dm Em | Am',
    C: 'F | C | G | Am | F | C | Dm | Em',
    D: 'Am | Bb | Am | Bb | Dm | Dm | Em | Em',
  },
  parts: {
    tune: {
      play: marimba,
      level: 0,
      A: `A5! . . E5 . . C5 . A4 . C5? D5? E5 . . . | A4 . C5 . E5! . D5 . C5 . . . . . . . | G5! . . E5 . . C5 . G4 . C5? D5? E5 . . . | D5 . . B4 . . G4 . . . . . . . . .
        | A5! . . E5 . . C5 . A4 . C5? D5? E5 . . . | A4 . C5 . E5! . G5 . A5 . . . . . . . | C6! . . A5 . . F5 . C5 . F5? G5? A5 . . . | G5 . . E5 . . B4 . . . . . E5? . G5? .`,
      B: `A5! . . E5 . . C5 . A4 . C5? D5? E5 . . . | A4 . C5 . E5! . D5 . C5 . . . . . . . | G5! . . E5 . . C5 . G4 . C5? D5? E5 . . . | D5 . . G5 . . B5 . . . . . . . . .
        | C6! . . . A5 . . F5 . . C5 . A4 . C5? F5? | G5! . . . E5 . . C5 . . G4 . E4 . G4? C5? | D5 . F5 . A5! . . . G5 . E5 . B4 . . . | A4! . . . . . A4? . . A4? . A4? . . . .`,
    },
    twang: {
      play: twang,
      level: 1,
      C: `A3 - . C4 - . F4 - | E4 - . C4 - . G3 - | B3 - . D4 - . G4 - | E4 - - - . . C4 B3 | A3 - . C4 - . F4 - | G4 - . E4 - . C4 - | D4 - . F4 - . A4 - | G4 - E4 - B3 - . .`,
    },
    bells: {
      play: bells,
      level: -11,
      A: '. | . . . . . E6 A6 . | . | . . . . D6 G6 . .',
      C: '. | . . . . . . G6 E6 | . | . . . E6 A6 . . .',
      D: '. | . . . . F6 . D6 . | . | . . . . D6 . F6 . | A5 . D6 . F6 . . . | . | B5 . E6 . G6 . . . | .',
    },
    worm: {
      play: worm,
      level: -2,
      D: 'A3 . A3 . C4 - A3 . | Bb3 - - . . . . . | A3 . A3 . E3 - A3 . | Bb3 - - . . . . . | . | D3 . F3 . A3 - Ab3 - | . | E3 . G3 . B3 - Bb3 -',
    },
    mallets: {
      play: mallets,
      level: -7,
      middle: 'D4',
      AB: '. 3 . 5 . 3 . 5',
      C: '1 5 3 5',
      D: '1 1? 5 1? 1 1? 3 1?',
    },
    bass: { play: bass, level: -7, middle: 'B2', ABC: '1 - . 1 5 - 1 .', D: '1 - . . . . 1 .' },
    heart: { play: heart, level: -10, ABCD: 'x . . x? x . . .' },
    brush: { play: brush, level: -10, BC: '. . x . . . x .' },
    clock: { play: clock, level: -14, AD: 'x . . . . . x? . . . x? . . x? . x?' },
    pills: { play: pills, level: -11, ABC: 'x x? x x? x x? x x?' },
  },
});

/** `beat` and `form` give each version of the battle its own arrangement. */
export const marbleSounds = (beat: number, form: string): Sounds => ({
  'sound/bgm': music(beat, form),
  ...effects('event', {
    /** The worm announces itself with a taunting "yoo-hoo". */
    'sound/gui_gouyin': () =>
      mix(
        voice(slide(220, 330, 0.3), 0.42, 'eh', 'oo', { growl: 0.35, attack: 0.04, hold: 0.25 }),
        [0.44, 1, voice(slide(280, 170, 0.6), 0.65, 'oh', 'oo', { growl: 0.5, attack: 0.04, hold: 0.35 })],
        [0.7, 0.2, wet(6, 0.4)],
      ),
  }),
  ...effects('weapon', {
    /** A falling, snotty chuckle. */
    'sound/gui_xiao': () =>
      mix(
        ...[290, 265, 240, 205].map((pitch, i): Part => [
          0.15 * i,
          1 - 0.12 * i,
          voice(slide(pitch, 0.85 * pitch, 0.12), 0.14, 'eh', 'ah', {
            growl: 0.6,
            attack: 0.015,
            hold: 0.05,
          }),
        ]),
        [0.5, 0.2, wet(5, 0.2)],
      ),
  }),
});
