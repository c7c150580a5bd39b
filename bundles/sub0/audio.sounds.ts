/*
 * Describes the bundle's music and sound effects for the sound tools. The tune is plain data:
 * chords and note patterns under the letters of its form. The effects are functions that return a
 * sound, grouped by effects() and spread into the same table, so a path used in two groups would
 * keep only the later one. In 'sound/hair' the layers are fitted to each other: 0.38 + 0.42 = 0.8,
 * the number that the puff's layer begins with, so change these together.
 */
import { bass, bells, brush, clock, guitar, heart, pills, whistle } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, pluck, run, scatter, slide, strike, tone } from '../../tools/sound/synth';
import {
  bell,
  blade,
  boing,
  marimba,
  puff,
  REED,
  SOFT,
  sparks,
  spin,
  thump,
  wet,
  whoosh,
  wood,
} from '../../tools/sound/things';

/**
 * The sections A, B and C have eight bars each, and a bar has eight steps, in the melodies as in
 * the accompaniment. A key such as AC gives one pattern to both sections. The melody changes
 * hands: the music box has notes for A and C, the whistle for B. Two chords in a bar take half of
 * it each: in the seventh bar of A, 'Dm G7', the melody has F5 D5 . F5 and then D5 B4 . D5. Keep
 * the number of steps when editing a bar, so that the parts stay together.
 */
export default {
  /** A skipping nursery tune for a music box and a toy whistle. */
  'sound/bgm': {
    beat: 0.46,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'F | Dm | Gm | C7 | F | A7 | Dm G7 | C7',
      B: 'Bb | F | Gm | F | Bb | Am | G7 | C7',
      C: 'F | Dm | Gm | C7 | F | Bb | Gm C7 | F',
    },
    parts: {
      musicBox: {
        play: bells,
        level: -2,
        A: `C5 . F5 . A5 F5 C5 . | D5 . F5 . A5 - . F5? | G5 . D5 . Bb4 D5 G5 . | E5 - C5 . G4 . . .
          | C5 . F5 . A5 F5 C5 . | C#5 . E5 . A5 - . G5? | F5 D5 . F5 D5 B4 . D5 | C5 - . . G4? A4? Bb4? .`,
        C: `C5 . F5 . A5 F5 C5 . | D5 . F5 . A5 - . F5? | G5 . Bb5 . G5 D5 Bb4 . | C5 - E5 . G5 . . .
          | A5 . F5 . C5 F5 A5 . | Bb5 . F5 . D5 - . F5? | G5 D5 . G5 E5 C5 . E5 | F5 - . . . . . .`,
      },
      whistle: {
        play: whistle,
        level: -3,
        B: `D5 - - F5 D5 - Bb4 - | C5 - - A4 F4 - . . | G4 - Bb4 - D5 - Bb4 - | A4 - - C5 - - . .
          | D5 - - F5 D5 - Bb4 - | C5 - - E5 C5 - A4 - | B4 - D5 - F5 - D5 - | E5 - C5 - G4 - . .`,
      },
      strum: { play: guitar, level: -8, middle: 'A3', AC: '. . x . . . x x?', B: '1 3 5 3 1 3 5 3' },
      bass: { play: bass, level: -8, middle: 'A2', AC: '1 . . 1 5 . . .', B: '1 - . . 5 - . 5' },
      heart: { play: heart, level: -12, ABC: 'x . . x? x . . .' },
      blocks: { play: clock, level: -14, AC: '. . x . . x? x .' },
      brush: { play: brush, level: -12, B: '. . x . . . x .' },
      rattle: { play: pills, level: -17, BC: '. x . x . x . x' },
    },
  },
  ...effects('shot', {
    'sound/shot': () => mix(bubble(600, 0.08, 2), [0, 0.5, puff(1500, 0.04)]),
    'sound/collect': () => strike('bell', 'A6', 0.09),
    'sound/sink': () => mix(run('C5 A4 F4', 0.09, wood), [0, 0.4, whoosh(0.5, 360, 1040, 0.2)]),
  }),
  ...effects('hit', {
    'sound/bounce': () => boing('F4', 0.13),
    'sound/knock': () => marimba('C5', 0.14),
    'sound/death': () => mix(bubble(700, 0.11, 0.4), [0.02, 0.7, wet(3, 0.09)]),
  }),
  ...effects('weapon', {
    'sound/launch': () =>
      mix(thump(240, 0.1), [0.01, 1, tone(slide('F5', 'F6', 0.14), 0.18, { wave: SOFT })]),
    'sound/scalpel': () => mix(whoosh(0.25, 600, 3200, 0.8), [0.2, 0.8, blade('F6')]),
    'sound/swab': () => spin(whoosh(1.2, 400, 1300, 0.3), 6, 12),
    'sound/hair': () =>
      mix(pluck('F3', 0.35), [0.38, 1, whoosh(0.42, 500, 2600, 0.7)], [0.8, 0.9, puff(2200, 0.07)]),
  }),
  ...effects('gain', {
    'sound/break': () =>
      mix(
        puff(2600, 0.07),
        [0, 0.5, scatter(6, 0.18, 900, 2400, (pitch) => wood(pitch))],
        [0.08, 0.9, run('F5 A5 C6', 0.06, marimba)],
      ),
  }),
  ...effects('event', {
    'sound/choice': () => run('C5 F5 A5 C6 F6', 0.07, bell),
  }),
  ...effects('ultimate', {
    'sound/lightning': () => mix(sparks(110, 0.5), [0, 0.8, thump(90, 0.3)]),
    'sound/laser': () =>
      spin(tone(slide('F3', 'C5', 0.2), 1.4, { wave: REED, attack: 0.08, hold: 0.7 }), 14, 22),
  }),
} satisfies Sounds;
