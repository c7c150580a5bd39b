/*
 * Holds the ragtime of the mortar game and its effects, next to those shared by the pot games. The
 * tune is text data for sections A, B and C, while the effects are functions that layer synth
 * pieces. Marimba is imported twice: as an instrument that plays a part of the tune, renamed to
 * marimbaPart, and as a single struck note for the effects.
 */
import {
  bass,
  bells,
  brush,
  clock,
  guitar,
  heart,
  marimba as marimbaPart,
  whistle,
} from '../../tools/sound/instruments';
import { potSounds } from '../../tools/sound/pots';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run, scatter, slide, tone } from '../../tools/sound/synth';
import {
  bell,
  blade,
  bone,
  chord,
  marimba,
  puff,
  SOFT,
  thump,
  wet,
  whoosh,
  wood,
} from '../../tools/sound/things';

/**
 * The marimba leads A and C, and the whistle fills B. The clock ticks in A alone and the till
 * rings in C alone, which sets the sections apart. The merge sound grinds for 0.45 s under a
 * whoosh that ends at 0.52, just as the chord enters at 0.5. In the fight sound the whoosh lasts
 * exactly until the thump and the blade at 0.4 s, and three marimba notes follow at 0.6, 0.7 and
 * 0.8. These times copy those of the figures and must move with them.
 */
export default {
  /** A shop-counter ragtime for marimba, answered by a whistle. */
  'sound/bgm': {
    beat: 0.5,
    form: 'ABC',
    mids: -0.4,
    chords: {
      A: 'C | A7 | Dm | G7 | C | Am | D7 | G7',
      B: 'F | Fm | C | A7 | Dm | G7 | Em A7 | Dm G7',
      C: 'C | A7 | Dm | G7 | C | F | D7 G7 | C',
    },
    parts: {
      lead: {
        play: marimbaPart,
        level: -1,
        A: `E5 G5 . E5 . C5 D5 E5 | C#5 E5 . A5 . G5 E5 . | F5 A5 . F5 . D5 E5 F5 | D5 - B4 G4 . . A4? B4?
          | C5 E5 . G5 . E5 G5 . | A5 . E5 C5 . A4 C5 . | D5 F#5 . A5 . F#5 D5 . | G5 - D5 B4 . . . .`,
        C: `E5 G5 . E5 . C5 D5 E5 | C#5 E5 . A5 . G5 E5 . | F5 A5 . F5 . D5 E5 F5 | G5 - F5 D5 . . B4? D5?
          | E5 G5 . C6 . G5 E5 . | A5 . F5 C5 . F5 A5 . | F#5 A5 . F#5 G5 . B4 . | C5 - . . . . . .`,
      },
      whistle: {
        play: whistle,
        level: -4,
        B: `A5 - - - F5 - C5 - | Ab5 - - - F5 - . . | G5 - - E5 C5 - E5 - | E5 - C#5 - A4 - . .
          | D5 - F5 - A5 - - - | G5 - - F5 D5 - B4 - | E5 - G5 - E5 - C#5 - | D5 - F5 - D5 - B4 -`,
      },
      till: { play: bells, level: -11, C: '. | . | . | . . . . G6? . . . | . | . | . | . . C6 . G6 . . .' },
      guitar: { play: guitar, level: -8, middle: 'A3', ABC: '. x . x . x . x?' },
      bass: { play: bass, level: -8, middle: 'A2', ABC: '1 . 5 . 1 . 5 .' },
      heart: { play: heart, level: -12, ABC: 'x . . . x . . .' },
      brush: { play: brush, level: -12, BC: '. . x . . . x x?' },
      clock: { play: clock, level: -15, A: '. . x . . x? x .' },
    },
  },
  ...potSounds,
  ...effects('hit', {
    'sound/受击': () => mix(bone('G5', 0.08), [0, 0.6, puff(1400, 0.04)]),
    'sound/怪物死亡': () => mix(tone(slide(540, 170, 0.12), 0.14, { wave: SOFT }), [0.02, 0.6, wet(3, 0.1)]),
  }),
  ...effects('weapon', {
    'sound/基地受到攻击': () => mix(thump(240, 0.2), [0, 1, wood('D5', 0.12)], [0.08, 1, wood('A4', 0.14)]),
  }),
  ...effects('gain', {
    'sound/发放物品': () =>
      mix(bell('G6', 0.3), [0.1, 0.9, run('C5 D5 E5 G5', 0.1, (note) => bubble(note, 0.09))]),
    /** The pestle grinds until the flash at 0.5 s. */
    'sound/zp_hecheng': () =>
      mix(
        scatter(14, 0.45, 500, 1300, (pitch) => bone(pitch, 0.07)),
        [0.1, 0.5, whoosh(0.42, 400, 2600, 0.9)],
        [0.5, 1.2, chord('G5 C6 E6', 0.5, bell)],
      ),
  }),
  ...effects('event', {
    /** The two chargers meet at 0.4 s. */
    'sound/战斗开始': () =>
      mix(
        whoosh(0.4, 300, 2000, 0.9),
        [0.4, 1, thump(100, 0.3)],
        [0.4, 0.7, blade('D6', 0.5)],
        [0.6, 0.9, run('G4 C5 G5', 0.1, marimba)],
      ),
  }),
} satisfies Sounds;
