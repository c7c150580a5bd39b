/* The music and the sound effects of the card modes. */
import {
  bass,
  bells,
  brush,
  clock,
  guitar,
  horn,
  mallets,
  marimba,
  pills,
  twang,
  whistle,
} from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run } from '../../tools/sound/synth';
import { bell, puff, rip, snap, thump, whoosh } from '../../tools/sound/things';

/**
 * Entries of a mix read start, level, sound. In `cp_guakai` the second rip starts at 0.13, just
 * after the first of 0.12 ends, and sweeps back down, like a coin going to and fro. In the music
 * every section has eight bars, in the chords as in the melodies, so a bar added to one must be
 * added to all. A lone dot fills a whole bar with silence, and a bar such as `Dm G` holds two
 * chords. Melodies are written as fixed notes, so new chords need a matching tune. The lead
 * changes with the section: marimba and horn in one piece, twang, whistle and marimba in the
 * other.
 */
export default {
  ...effects('shot', { 'sound/cp_atk': () => mix(bubble('E5', 0.06, 1.8), [0, 0.7, puff(1800, 0.04)]) }),
  ...effects('touch', {
    'sound/cp_guakai': () => mix(rip(0.12, 1800, 3200, 70), [0.13, 0.8, rip(0.12, 3000, 1700, 70)]),
    'sound/ddl_chuokai': () =>
      mix(snap('E6'), [0, 0.8, thump('G4', 0.08)], [0.02, 0.9, bubble('G5', 0.09, 2)]),
  }),
  ...effects('gain', {
    'sound/cp_citiao': () =>
      mix(
        run('G4 C5 E5 G5', 0.06, (note) => bell(note, 0.5)),
        [0, 0.6, whoosh(0.5, 700, 3000, 0.4)],
      ),
  }),

  /** Scratch cards: a lottery booth's ragtime. */
  'sound/cp_bgm': {
    beat: 0.52,
    form: 'ABAC',
    mids: 0,
    chords: {
      A: 'C | E7 | A7 | A7 | D7 | G7 | C | G7',
      B: 'F | Fm | C | A7 | Dm | G7 | C | C7',
      C: 'E7 | E7 | Am | Am | D7 | D7 | G | G7',
    },
    parts: {
      tune: {
        play: marimba,
        level: 0,
        A: `G4 C5 . E5! . D5 C5 . | B4 E5 . G#5! . E5 D5 . | C#5 E5 . A5! . G5 E5 . | C#5 . A4 . . . . . | A4 D5 . F#5! . E5 D5 . | B4 D5 . G5! . F5 D5 . | E5 . C5 G4 . A4 C5 . | D5! . . . G4 . . .`,
        C: `E5 . . B4 . . G#4 . | B4 D5 . E5! . . . . | E5 . . C5 . . A4 . | C5 E5 . A5! . . . . | F#5 . . D5 . . A4 . | C5 D5 . F#5! . . . . | G5 . D5 . B4 . G4 . | F5! . D5 . B4 . . .`,
      },
      horn: {
        play: horn,
        level: -4,
        B: `A4 - . C5 - . F5 - | F5 - . C5 - . Ab4 - | G4 - . C5 - . E5 - | E5 - C#5 - A4 - - . | F4 - . A4 - . D5 - | D5 - . B4 - . G4 - | C5 - - - E5 - - . | Bb4 - - - . . . .`,
      },
      bells: { play: bells, level: -13, A: '. | . | . | . . . . E6 . A6 . | . | . | . | . . B5 D6 . . . .' },
      guitar: { play: guitar, level: -8, middle: 'E4', ABC: '. . x . . . x x?' },
      bass: { play: bass, level: -5, middle: 'A2', ABC: '1 - . . 5 - 3 .' },
      brush: { play: brush, level: -12, ABC: '. . x x? . . x .' },
    },
  },
  /** Hole poking: short notes that pop like bubble wrap. */
  'sound/ddl_bgm': {
    beat: 0.54,
    form: 'ABAC',
    mids: 0,
    chords: {
      A: 'C | Am | F | G | C | Am | Dm G | C',
      B: 'F | G | Em | Am | Dm | Em | F | G',
      C: 'Am | Em | Am | Em | F | C | Dm | G',
    },
    parts: {
      tune: {
        play: twang,
        level: -1,
        A: `G4 . C5 . E5! . . . | . . E5 D5 C5 . A4 . | A4 . C5 . F5! . . . | . . G5 F5 D5 . B4 . | G4 . C5 . E5! . G5 . | A5 . E5 . C5 . . . | D5 . F5 . D5 . B4 . | C5! . . . . . . .`,
      },
      whistle: {
        play: whistle,
        level: -5,
        B: `C5 - F5 - A5 - - . | G5 - D5 - B4 - - . | B4 - E5 - G5 - - . | A5 - E5 - C5 - - . | D5 - - E5 F5 - - . | E5 - - F5 G5 - - . | A5 - - G5 F5 - A5 - | G5 - - - . . . .`,
      },
      marimba: {
        play: marimba,
        level: -1,
        C: `A4 . A4 . E5! . . . | G4 . G4 . E5! . . . | A4 . C5 . A5! . . . | G5 . E5 . B4 . . . | F5 . F5 . C5! . . . | E5 . E5 . G4! . . . | D5 . E5 . F5 . A5 . | G5! . . . D5 . . .`,
      },
      mallets: { play: mallets, level: -8, middle: 'D4', ABC: '. 1 . 3 . 5 . 3' },
      bass: { play: bass, level: -6, middle: 'A2', ABC: '1 . . 1 5 . . .' },
      clock: { play: clock, level: -14, ABC: '. . . . . . x x?' },
      pills: { play: pills, level: -15, BC: 'x . x? x' },
    },
  },
} satisfies Sounds;
