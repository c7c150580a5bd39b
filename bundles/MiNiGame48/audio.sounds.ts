/*
 * Describes one looping tune and a set of short effects as data for the sound tools. The tune is a
 * form of sections, with chords and parts that are written per section. An effect is a function
 * that builds its sound when called, usually by mixing layers; a layer in brackets gives its start
 * time, its level and then the sound.
 */
import { bass, brush, guitar, heart, horn, pills, twang, whistle } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run, scatter, slide, strike, voice } from '../../tools/sound/synth';
import { bell, boing, marimba, puff, snap, thump, whoosh } from '../../tools/sound/things';

/**
 * Each section has eight bars, and a part is silent in a section that its keys don't name: the
 * whistle has A and C, the horn B. A bar is divided by the number of its steps, so the guitar's 16
 * fit beside the whistle's 8. In bar 7 of C the first four steps lie over Gm and the last four
 * over A7. In "sound/up" three notes 0.06 apart end their run at 0.18, exactly where the bell
 * enters.
 */
export default {
  /** A gallop at sunset: a whistled tune over guitars, answered by the horn. */
  'sound/bgm2': {
    beat: 0.41,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'Dm | Dm | C | Dm | Bb | F | Gm | A7',
      B: 'F | C | Gm | Dm | Bb | F | C | A7',
      C: 'Dm | Dm | C | Dm | Bb | F | Gm A7 | Dm',
    },
    parts: {
      whistle: {
        play: whistle,
        level: -3,
        A: `A4 D5 - A4 D5 - E5 F5 | A5 - - - F5 - D5 - | G5 - - E5 C5 - E5 - | D5 - - - - . . .
          | F5 - - D5 Bb4 - D5 - | C5 - F5 - A5 - - - | G5 - F5 - E5 - D5 - | E5 - - - C#5 - . .`,
        C: `A4 D5 - A4 D5 - E5 F5 | A5 - - - F5 - A5 - | C6 - - G5 E5 - G5 - | A5 - - - - . . .
          | Bb5 - - F5 D5 - F5 - | A5 - F5 - C5 - - - | D5 - G5 - E5 - C#5 - | D5 - - - - . . .`,
      },
      horn: {
        play: horn,
        level: -3,
        B: `F4 - - A4 C5 - - - | C5 - G4 - E4 - G4 - | G4 - - Bb4 D5 - - - | D5 - A4 - F4 - A4 -
          | Bb4 - - D5 F5 - D5 - | C5 - - A4 F4 - A4 - | G4 - C5 - E5 - D5 - | C#5 - - - A4 - . .`,
      },
      twang: {
        play: twang,
        level: -7,
        AC: '. | . | . | . . . . D3 F3 A3 F3 | . | . | . | . . . . A3 G3 F3 E3',
      },
      guitar: { play: guitar, level: -8, middle: 'A3', ABC: 'x - x? x? x - x? x? x - x? x? x - x? x?' },
      bass: { play: bass, level: -8, middle: 'A2', ABC: '1 - . 1 5 - . 5' },
      heart: { play: heart, level: -11, ABC: 'x . . . x . . .' },
      brush: { play: brush, level: -10, BC: '. . x . . . x x?' },
      pills: { play: pills, level: -17, A: '. x . x . x . x' },
    },
  },
  ...effects('shot', {
    'sound/zidan': () => mix(bubble(700, 0.05, 1.5), [0, 0.3, snap('E6')]),
  }),
  ...effects('weapon', {
    'sound/po': () =>
      mix(
        thump(170, 0.12),
        [0, 0.8, puff(3600, 0.12)],
        [0.03, 0.7, scatter(11, 0.32, 1500, 4000, (pitch) => strike('steel', pitch, 0.1))],
      ),
    'sound/dwtl': () =>
      mix(voice(slide(190, 120, 0.24), 0.26, 'oh', 'oo', { attack: 0.02, hold: 0.12, growl: 0.5 }), [
        0,
        0.6,
        whoosh(0.25, 500, 2200, 0.2),
      ]),
    'sound/jianjiao': () => voice(slide(880, 480, 0.45), 0.5, 'oo', 'oh', { attack: 0.03, hold: 0.35 }),
    'sound/luodi': () => mix(thump(220, 0.22), [0, 0.6, puff(1600, 0.1)], [0.03, 0.8, boing('D5', 0.3)]),
  }),
  ...effects('gain', {
    'sound/up': () => mix(run('D5 F5 A5', 0.06, marimba), [0.18, 0.7, bell('D6', 0.5)]),
  }),
  ...effects('event', {
    'sound/lingdang': () => run('A5 D6 A5 D6 A5', 0.17, (note) => bell(note, 0.9)),
  }),
} satisfies Sounds;
