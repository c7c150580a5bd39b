/*
 * Describes the game's music and sound effects as data, keyed by the path of each sound. The march
 * is written as chords and parts for the sections A, B and C, which "form" puts in order. The
 * effects are functions that build a sound from layers when called, grouped by the kind of event
 * they accompany.
 */
import { bass, brush, clock, heart, horn, mallets, whistle } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run, slide, voice } from '../../tools/sound/synth';
import { bell, boing, boom, marimba, puff, thump, wet, whoosh, wood } from '../../tools/sound/things';

/**
 * Each section has eight bars, and a written-out bar has eight steps, so a tune must keep both
 * counts to stay in line with the chords. The tunes also follow the harmony: bar 7 of A has C#5
 * because its chord is A7, so change the two together. A key of several letters shares one pattern
 * between those sections, and a part without a key for a section rests there: the horn is silent
 * in B, where the whistle takes over, and the clock enters only at B.
 */
export default {
  /** A sports-day march: a horn tune, answered by the referee's whistle. */
  'sound/ddp_bgm': {
    beat: 0.44,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'G | G | C | G | Em | Am | A7 | D7',
      B: 'C | C | G | G | Am | Em | A7 | D7',
      C: 'G | G | C | G | Em | C | Am D7 | G',
    },
    parts: {
      horn: {
        play: horn,
        level: -3,
        A: `D4 . G4 G4 B4 . G4 . | D5 - - B4 G4 - . . | E4 . G4 G4 C5 . E5 . | D5 - B4 - G4 - . .
          | E4 . G4 G4 B4 . E5 . | C5 - - B4 A4 - . . | A4 . C#5 . E5 . C#5 . | D5 - A4 - F#4 - . .`,
        C: `D4 . G4 G4 B4 . G4 . | D5 - - B4 G4 - . . | E4 . G4 G4 C5 . E5 . | D5 - B4 - D5 - . .
          | E5 . B4 B4 G4 . B4 . | C5 - - D5 E5 - . . | C5 . A4 . F#4 . A4 . | G4 - - - . . . .`,
      },
      whistle: {
        play: whistle,
        level: -3,
        B: `G5 - E5 G5 . . E5 G5 | C6 - G5 - E5 - . . | G5 - D5 G5 . . D5 G5 | B5 - G5 - D5 - . .
          | A5 - E5 A5 . . G5 E5 | G5 - E5 - B4 - . . | C#5 . E5 . A5 . G5 . | F#5 - A5 - D5 - . .`,
      },
      mallets: { play: mallets, level: -7, middle: 'A3', ABC: '. x . x . x . x' },
      bass: { play: bass, level: -8, middle: 'A2', ABC: '1 . 5 . 1 . 5 .' },
      heart: { play: heart, level: -11, ABC: 'x . . . x . . .' },
      brush: { play: brush, level: -11, ABC: '. . x x? . . x .' },
      clock: { play: clock, level: -15, BC: 'x . x . x x x .' },
    },
  },
  ...effects('hit', {
    'sound/ddp_throw': () => mix(whoosh(0.14, 500, 1500), [0.1, 0.9, wet(3, 0.08)]),
    'sound/ddp_clash': () => mix(thump(190, 0.1), [0, 0.7, wood('D5')], [0.02, 0.4, boing('G4', 0.16)]),
  }),
  ...effects('weapon', {
    'sound/ddp_tuo': () =>
      mix(bubble(520, 0.08, 1.8), [0.04, 0.7, thump(170, 0.1)], [0.05, 0.7, marimba('G5', 0.25)]),
    'sound/ddp_rage': () =>
      mix(voice(slide(170, 300, 0.3), 0.34, 'oo', 'oh', { attack: 0.02, hold: 0.2, growl: 0.5 }), [
        0,
        0.6,
        whoosh(0.3, 500, 2400),
      ]),
    'sound/ddp_score': () =>
      mix(boom(150, 0.2), [0.02, 0.6, wet(5, 0.14)], [0.08, 0.8, run('D5 G5', 0.07, marimba)]),
    'sound/ddp_hurt': () =>
      mix(boom(110, 0.28), [0, 0.6, puff(1400, 0.12)], [0.06, 0.8, run('E5 Bb4', 0.09, marimba)]),
  }),
  ...effects('gain', {
    'sound/ddp_token': () => mix(run('G5 B5 D6', 0.05, marimba), [0.15, 0.7, bell('G6', 0.45)]),
  }),
} satisfies Sounds;
