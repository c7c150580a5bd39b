/*
 * Describes the game's music as a score and its effects as small synthesiser functions, each under
 * the path of its sound. The score is data: sections, chords and one pattern per instrument. The
 * effects are grouped into families such as `shot` and `gain`, and each is a function that builds
 * its sound when called. Within `mix`, a layer in brackets starts with its delay: in `merge`,
 * three notes 0.06 apart take 0.18, which is when the bell comes in.
 */
import { bass, brush, clock, guitar, heart, mallets, pills, whistle } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, noise, run, slide } from '../../tools/sound/synth';
import { beep, bell, marimba, puff, spin, thump, wet, whoosh, wood } from '../../tools/sound/things';

/**
 * Each section has eight bars of eight steps, and chords and melodies must agree on that. A key
 * such as `AC` gives one pattern to several sections, and a pattern of a single bar serves all
 * eight. The whistle plays in A and C and the mallets answer in B, so the two never compete. Where
 * a bar holds two chords, the melody turns halfway: in C's seventh bar, A5 and C5 lie over Am, and
 * D5 and F#5 over D7.
 */
export default {
  /** A sunny gardening tune, whistled over a picked guitar. */
  'sound/bgm': {
    beat: 0.5,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'G | G | C | G | Em | C | Am | D7',
      B: 'C | C | G | Em | Am | D | G | D7',
      C: 'G | G | C | G | Em | C | Am D7 | G',
    },
    parts: {
      lead: {
        play: whistle,
        level: -2,
        A: `D5 - B4 D5 G5 - . . | F#5 G5 A5 G5 D5 - . . | E5 - C5 E5 G5 - E5 . | D5 - - B4 . . . .
          | B4 - E5 F#5 G5 - E5 . | G5 - E5 C5 E5 - . . | C5 - E5 A5 G5 - E5 . | F#5 - D5 - A4 - . .`,
        C: `D5 - B4 D5 G5 - . . | F#5 G5 A5 B5 G5 - . . | E5 - G5 E5 C5 - E5 . | D5 - - G5 . . . .
          | B5 - G5 E5 G5 - B5 . | G5 - E5 C5 E5 - . . | A5 - E5 C5 D5 - F#5 . | G5 - - - . . . .`,
      },
      answer: {
        play: mallets,
        level: 3,
        B: `G4 C5 E5 . E5 D5 C5 . | E5 . G5 . E5 . . C5? | B4 D5 G5 . D5 C5 B4 . | G4 . B4 . E5 . . .
          | A4 C5 E5 . E5 D5 C5 . | A4 D5 F#5 . A5 . F#5 . | G5 . D5 B4 G4 . B4 . | A4 . C5 . D5 . F#5 .`,
      },
      guitar: { play: guitar, level: -7, middle: 'B3', AC: '1 5 3 5 1 5 3 5', B: '. x . x . x . x' },
      bass: { play: bass, level: -8, middle: 'A2', AC: '1 - . . 5 - . .', B: '1 - 5 . 1 - 5 .' },
      heart: { play: heart, level: -12, ABC: 'x . . . x . . .' },
      brush: { play: brush, level: -12, BC: '. . x . . . x .' },
      clock: { play: clock, level: -16, A: '. . x . . . x x?' },
      sprinkler: { play: pills, level: -17, BC: 'x x? x x? x x? x x?' },
    },
  },
  ...effects('shot', {
    'sound/tanqiu_atk': () => mix(puff(5200, 0.08, 0.02), [0.01, 0.7, wet(3, 0.08, 900, 1800)]),
    'sound/购买角色': () => mix(bubble('G4', 0.09, 2), [0.04, 1, wood('G5')]),
  }),
  ...effects('hit', {
    'sound/受击': () => mix(thump(260, 0.08), [0, 0.5, puff(1500, 0.04)]),
  }),
  ...effects('weapon', {
    'sound/zhuangbei': () =>
      mix(thump(150, 0.14), [0, 0.5, puff(900, 0.09)], [0.06, 0.7, marimba('D5', 0.3)]),
    'sound/alarm': () => mix(thump(220, 0.2), [0.03, 1, run('B5 G5', 0.09, (note) => beep(note, 0.08))]),
  }),
  ...effects('gain', {
    'sound/merge': () => mix(run('G4 B4 D5', 0.06, marimba), [0.18, 0.8, bell('G5')]),
    'sound/coins': () => run('D6 G6', 0.07, (note) => bell(note, 0.35)),
    'sound/cleared': () => mix(run('D5 G5 B5 A5', 0.1, marimba), [0.4, 0.9, bell('D6')]),
  }),
  ...effects('ultimate', {
    'sound/rage': () =>
      mix(spin(whoosh(2.4, 400, 2600, 0.3), 6, 13), [0, 0.4, noise(0.5, { band: slide(1500, 6000, 0.4) })]),
  }),
} satisfies Sounds;
