/* One piece per mode, each built on the game's five-note theme. They leave room for thinking and for the effects. */
import {
  bass,
  bells,
  brush,
  clock,
  drum,
  guitar,
  heart,
  horn,
  mallets,
  marimba,
  pills,
  twang,
  whistle,
  worm,
} from '../../tools/sound/instruments';
import type { Sounds } from '../../tools/sound/recipe';

/**
 * Every section has eight bars in chords and melodies, so lengthen all parts together. `bgm2` and
 * `bgm3` alternate A and B and have no C, so their accompaniment is keyed `AB`. A key of several
 * letters gives one short pattern to all those sections. The lead passes from part to part, as
 * from marimba to whistle in `zp_bgm`. In section C of `sx_bgm` the worm plays the odd bars and
 * the bells answer in the even ones, so shifting either makes them collide. `answer` is a part
 * apart from `tune` because a level applies to a whole part.
 */
export default {
  /** The six-slot wheels: a fairground polka. */
  'sound/zp_bgm': {
    beat: 0.5,
    form: 'ABAC',
    mids: 0,
    chords: {
      A: 'C | C | G7 | G7 | Dm | G7 | C G7 | C',
      B: 'F | F | C | A7 | Dm | D7 | G | G7',
      C: 'Am | Em | F | C | F | C | D7 | G7',
    },
    parts: {
      tune: {
        play: marimba,
        level: 0,
        A: `G4 . C5 . E5! . D5 C5 | E5 . G5 . E5 . . . | D5 . F5 . B4! . C5 D5 | G5! . F5 . D5 . . . | F5 . A5 . F5! . E5 D5 | B4 . D5 . G5! . F5 . | E5 . C5 . D5 . B4 . | C5! . . . . . . .`,
        C: `. . E5 . A5! . E5 . | . . E5 . G5! . E5 . | . . C5 . F5! . A5 . | G5 . E5 . C5 . . . | . . A4 C5 F5! . A5 . | . . G4 C5 E5! . G5 . | F#5 . D5 . A4 . C5 . | B4 . D5 . G5! . . .`,
      },
      whistle: {
        play: whistle,
        level: -5,
        B: `A5 - - G5 F5 - C5 - | A4 - C5 - F5 - - . | G5 - - F5 E5 - C5 - | C#5 - E5 - A5 - - . | F5 - - E5 D5 - F5 - | F#5 - - E5 D5 - A5 - | G5 - D5 - B4 - D5 - | G5 - - - . . . .`,
      },
      bells: {
        play: bells,
        level: -13,
        A: '. | . . . . . . G6 E6 | . | . . . . . . B5 D6 | . | . | . | . . G5 . C6 . E6 .',
      },
      guitar: { play: guitar, level: -7, middle: 'F4', ABC: '. . x . . . x .' },
      bass: { play: bass, level: -5, middle: 'A2', ABC: '1 - . . 5 - . .' },
      clock: { play: clock, level: -15, ABC: '. . x . . . x x?' },
      pills: { play: pills, level: -15, BC: 'x x? x x?' },
    },
  },
  /** The first eight-slot wheel: plucked strings on five notes. */
  'sound/fhbgm': {
    beat: 0.56,
    form: 'ABAC',
    mids: 0,
    chords: {
      A: 'Am | Am | G | G | F | C | Dm Em | Am',
      B: 'C | G | Am | Em | F | C | Dm | Em',
      C: 'Dm | Am | Dm | Am | F | G | Em | Em',
    },
    parts: {
      tune: {
        play: twang,
        level: 0,
        A: `A4 . C5 . E5! - D5 C5 | A4 - - . E4 G4 A4 . | G4 . A4 . D5! - C5 A4 | G4 - - . D4 E4 G4 . | A4 . C5 . D5 . C5 A4 | G4 . C5 . E5! - - . | D5 . C5 A4 G4 . E4 G4 | A4! - - - . . . .`,
      },
      /** Louder, because it plays without the flute's support. */
      answer: {
        play: twang,
        level: 4,
        C: `D5 . . A4 D5 . E5 . | C5 . . A4 E4 - - . | D5 . . A4 D5 . G5 . | E5 - - . . . . . | C5 . A4 . C5 . D5 . | D5 . G4 . D5 . E5 . | G5! - E5 - D5 - E5 - | E4 - - - . . . .`,
      },
      flute: {
        play: whistle,
        level: -6,
        B: `E5 - G5 - - - E5 D5 | D5 - - - G4 - - . | A4 - C5 - E5 - A5 - | G5 - - - E5 - - . | A5 - - G5 A5 - C6 - | G5 - E5 - C5 - - . | D5 - - E5 D5 - A4 - | E5 - - - - - . .`,
      },
      mallets: { play: mallets, level: -7, middle: 'D4', ABC: '1 . 5 . 3 . 5 .' },
      bass: { play: bass, level: -7, middle: 'A2', ABC: '1 - - . . . 5 -' },
      clock: { play: clock, level: -13, ABC: 'x . . x? . . x .' },
      drum: { play: drum, level: -12, middle: 'D3', BC: '1 . . . . 5 1 .' },
    },
  },
  /** The shell game: a trickster on tiptoe. */
  'sound/sx_bgm': {
    beat: 0.52,
    form: 'ABAC',
    mids: 0,
    chords: {
      A: 'Am | Am | Dm | E7 | Am | F7 | B7 E7 | Am',
      B: 'Dm | Am | E7 | Am | Dm | Am | F7 | E7',
      C: 'Am | Bb | Am | Bb | Dm | Dm | E7 | E7',
    },
    parts: {
      tune: {
        play: marimba,
        level: 0,
        A: `A4 . . C5 E5! . D5 C5 | . . Eb5 E5 . . . . | D5 . . F5 A5! . G5 F5 | . . Eb5 E5 . . . . | A4 . . C5 E5! . A5 . | Eb5 . . C5 A4 . . . | B4 . Eb5 . E5 . G#4 . | A4! . . . . . . .`,
      },
      horn: {
        play: horn,
        level: -4,
        B: `F4 - . A4 D5 - - . | C5 - . A4 E4 - - . | G#4 . B4 . D5 . B4 . | C5 - A4 - - . . . | F4 - . A4 D5 - F5 - | E5 - . C5 A4 - - . | A4 . C5 . Eb5 - - . | E5 - - - . . . .`,
      },
      worm: {
        play: worm,
        level: -5,
        C: `A3 - . C4 - . A3 . | . | A3 - . C4 - . E4 . | . | D4 - . C4 - . A3 . | . | G#3 - . B3 - . E3 - | .`,
      },
      bells: {
        play: bells,
        level: -10,
        C: '. | . . F6 . D6 . Bb5 . | . | . . Bb5 . D6 . F6 . | . | . . F6 . D6 . A5 . | . | . . E6 . G#6 . B6 .',
      },
      guitar: { play: guitar, level: -10, middle: 'E4', ABC: '. . x . . . x? x?' },
      bass: { play: bass, level: -4, middle: 'A2', ABC: '1 . 3 . 5 . 3 .' },
      brush: { play: brush, level: -12, ABC: '. . x . . . x .' },
    },
  },
  /** The second eight-slot wheel: a march. */
  'sound/bgm2': {
    beat: 0.48,
    form: 'ABAB',
    mids: -0.4,
    chords: { A: 'Am | C | G | Am | F | C | G | Em', B: 'F | G | Am | Am | F | G | Em | Em' },
    parts: {
      horn: {
        play: horn,
        level: -1,
        A: `A4 - . C5 E5! - D5 C5 | E5 - - . G5 - E5 . | D5 - . B4 G4 - B4 D5 | C5 - A4 - - . . . | F4 - . A4 C5! - D5 C5 | E5 - - . C5 - G4 . | D5 - . D5 G5 - D5 - | E5 - - - . . . .`,
      },
      twang: {
        play: twang,
        level: 4,
        B: `A4 . A4 C5 . A4 F4 . | B4 . B4 D5 . B4 G4 . | C5 . E5 . A5! - E5 . | C5 . A4 - - . . . | A4 . A4 C5 . F5 C5 . | B4 . B4 D5 . G5 D5 . | E5 . B4 . G4 . B4 . | E5! - - - . . . .`,
      },
      mallets: { play: mallets, level: -7, middle: 'D4', AB: '1 5 3 5 1 5 3 5' },
      bass: { play: bass, level: -7, middle: 'A2', AB: '1 - . 1 5 - . 5' },
      heart: { play: heart, level: -10, AB: 'x . . . x . . .' },
      brush: { play: brush, level: -9, AB: '. . x . . . x x?' },
    },
  },
  /** The third eight-slot wheel: a fire dance over drums. */
  'sound/bgm3': {
    beat: 0.44,
    form: 'ABAB',
    mids: -0.4,
    chords: { A: 'Am | G | F | E7 | Am | G | F | E7', B: 'Dm | Am | Dm | Am | F | G | E7 | E7' },
    parts: {
      twang: {
        play: twang,
        level: -1,
        A: `A4 . C5 E5! . D5 C5 . | B4 . D5 G5! . D5 B4 . | A4 . C5 F5! . E5 D5 . | E5 - - . G#4 . B4 . | A4 C5 E5 A5! . E5 C5 . | G4 B4 D5 G5! . D5 B4 . | F5 . E5 D5 . C5 D5 . | E5! - - - . . . .`,
      },
      flute: {
        play: whistle,
        level: -4,
        B: `F5 - - E5 D5 - A5 - | E5 - - - C5 - A4 - | F5 - - G5 A5 - D6 - | C6 - A5 - - - . . | A5 - - G5 F5 - A5 - | G5 - - F5 D5 - G5 - | G#5 - - F5 E5 - D5 - | E5 - - - - - . .`,
      },
      guitar: { play: guitar, level: -7, middle: 'E4', AB: 'x . x? x . x? x .' },
      bass: { play: bass, level: -7, middle: 'A2', AB: '1 - . 1 - . 5 -' },
      drum: { play: drum, level: -7, middle: 'D3', AB: '1 . . 1 . . 5 3' },
      pills: { play: pills, level: -11, AB: 'x x? x? x x? x? x x?' },
    },
  },
} satisfies Sounds;
