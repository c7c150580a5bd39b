/*
 * Describes two pieces of music and the sound effects of the side game as data and small synthesis
 * recipes. The calm piece has a beat of 0.5 and three sections, the fight a beat of 0.38 and four.
 * Within a piece the tune moves from one instrument to another by section, while bass and
 * percussion carry on beneath it. An instrument without an entry for a section is silent there, so
 * a new section needs a line in each part that should be heard in it. The effects are layered from
 * short sounds with their own start times and levels.
 */
import {
  bass,
  bells,
  brush,
  clock,
  guitar,
  heart,
  horn,
  mallets,
  marimba as marimbaPart,
  pills,
  twang,
  whistle,
} from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { mix, run, scatter, slide, strike, voice } from '../../tools/sound/synth';
import { beep, bell, boom, chord, marimba, puff, thump, wet, wood } from '../../tools/sound/things';

/**
 * A melody line has eight bars of eight steps, and the bar sign that opens its second row
 * separates bars four and five; without it they would run together. In D of the fight, horn and
 * twang take turns: the horn plays bars 1, 3, 5, 7 and 8 and the twang 2, 4 and 6, so editing one
 * means checking the other's rests. Effect delays follow from lengths: four notes 0.06 s apart put
 * the bell of 升级词条 at 0.24, and the second beep of 购买角色 starts at 0.11, which leaves 0.03 s of
 * silence after the first.
 */
export default {
  /** Lunch hour: a strolling tune for marimba, then whistled, over an off-beat guitar. */
  'sound/餐厅bgm': {
    beat: 0.5,
    form: 'ABC',
    mids: -0.4,
    chords: {
      A: 'C | Am | Dm | G7 | C | Am | Dm G7 | C',
      B: 'F | G | Em | Am | F | C | Dm | G7',
      C: 'Am | Em | F | C | Dm | Am | D7 | G7',
    },
    parts: {
      lead: {
        play: marimbaPart,
        level: -1,
        A: `E5 . G5 E5 . C5 D5 E5 | C5 - A4 . . . E4? G4? | A4 . D5 F5 . E5 D5 . | B4 - G4 . . . C5? D5?
          | E5 . G5 E5 . G5 A5 G5 | E5 - C5 . . A4 C5 . | D5 . F5 D5 B4 . D5 . | C5 - . . . . . .`,
        C: `A4 . C5 E5! . C5 A4 . | G4 . B4 E5 . B4 G4 . | F4 . A4 C5 . A4 C5 D5 | E5! - C5 - G4 . . .
          | A4 . D5 F5! . D5 A4 . | C5 . E5 A5 . E5 C5 . | A5! . F#5 D5 . C5 D5 F#5 | G5 - F5 - D5 . B4? D5?`,
      },
      whistle: {
        play: whistle,
        level: -4,
        B: `A5 - - F5 C5 - F5 - | G5 - - D5 B4 - D5 - | E5 - G5 - B5 - G5 - | A5 - - - E5 - . .
          | F5 - A5 - C6 - A5 - | G5 - - E5 C5 - E5 - | F5 - E5 - D5 - A4 - | B4 - D5 - G5 - . .`,
      },
      bells: { play: bells, level: -10, A: '. | . . . . E6? C6? . . | . | . . . . D6? B5? . .' },
      guitar: { play: guitar, level: -8, middle: 'A3', ABC: '. x . x? . x . x?' },
      bass: { play: bass, level: -8, middle: 'A2', AB: '1 - . 1 5 - . 5', C: '1 - - - 5 - 5 -' },
      clock: { play: clock, level: -15, ABC: 'x . . x? . . x .' },
      pills: { play: pills, level: -17, BC: 'x? x x? x x? x x? x' },
    },
  },
  /** The rush at the door: the horn over a driving bass, answered by the steel string. */
  'sound/战斗bgm': {
    beat: 0.38,
    form: 'ABCD',
    mids: -0.6,
    chords: {
      A: 'Am | Am | F | G | Am | C | Dm | E7',
      B: 'F | G | Am | Am | F | G | Dm | E7',
      C: 'Dm | Am | F | C | Dm | Am | B7 | E7',
      D: 'Am | G | F | E7 | Am | G | F | E7',
    },
    parts: {
      horn: {
        play: horn,
        level: -2,
        A: `A4 . A4 C5 . A4 E5 - | D5 C5 A4 - . . E4 G4 | A4 . A4 C5 . A4 F5 - | E5 D5 B4 - . . G4 B4
          | C5 . C5 E5 . C5 A5 - | G5 - E5 - C5 - E5 - | F5 - D5 - A4 - D5 - | E5 - - B4 G#4 - . .`,
        D: `A4 . A4 C5 E5! - C5 - | . | A4 . A4 C5 F5! - C5 - | . | E5 . E5 C5 A5! - E5 - | . | F5 - E5 - D5 - C5 - | B4 - G#4 - E4 - . .`,
      },
      twang: {
        play: twang,
        level: 0,
        B: `F4 A4 C5 A4 F5 - C5 A4 | G4 B4 D5 B4 G5 - D5 B4 | A4 C5 E5 C5 A5 - G5 E5 | A5 - E5 - C5 - . .
          | F5 - C5 A4 F4 A4 C5 F5 | G5 - D5 B4 G4 B4 D5 G5 | F5 E5 D5 - A4 - D5 - | E5 - B4 - G#4 - E4 -`,
        D: `. | G4 B4 D5 B4 G5 - D5 - | . | E5 G#4 B4 E5 D5 - B4 - | . | G5 D5 B4 D5 G4 - B4 - | . | .`,
      },
      whistle: {
        play: whistle,
        level: -4,
        C: `D5 - F5 - A5 - F5 - | E5 - C5 - A4 - . . | F5 - A5 - C6 - A5 - | G5 - E5 - C5 - . .
          | D5 - F5 - A5 - D6 - | C6 - A5 - E5 - . . | D#5 - F#5 - B5 - A5 - | G#5 - - - E5 - . .`,
      },
      mallets: { play: mallets, level: -8, middle: 'A3', CD: '1 . 5 . 3 . 5 .' },
      guitar: { play: guitar, level: -9, middle: 'A3', ABD: 'x . . x . . x .' },
      bass: { play: bass, level: -7, middle: 'A2', ABD: '1 1 . 1 1 . 5 1', C: '1 - . 1 5 - . 5' },
      heart: { play: heart, level: -10, ABD: 'x . . x x . . .', C: 'x . . . x . . .' },
      brush: { play: brush, level: -10, ABD: '. . x . . . x x?', C: '. . x . . . x .' },
      pills: { play: pills, level: -17, BD: 'x x? x x? x x? x x?' },
    },
  },
  ...effects('shot', {
    'sound/桌子受击': () => mix(wood('G5'), [0, 0.35, strike('steel', 'D6', 0.08)]),
  }),
  ...effects('hit', {
    'sound/受击': () => mix(thump(210, 0.09), [0, 0.5, puff(1400, 0.05)], [0.01, 0.5, wet(2, 0.06)]),
    'sound/桌子破坏': () =>
      mix(thump(160, 0.12), [0.01, 0.8, scatter(6, 0.16, 900, 2600, (pitch) => wood(pitch, 0.06))]),
    'sound/获得订单': () => run('A5 E6', 0.05, (note) => bell(note, 0.22)),
  }),
  ...effects('weapon', {
    'sound/火球爆炸': () => boom(85, 0.4),
    // A scooter's horn.
    'sound/购买角色': () => mix(beep('G5', 0.08), [0.11, 1, beep('C6', 0.16)]),
  }),
  ...effects('gain', {
    'sound/升级词条': () => mix(run('C5 E5 G5 A5', 0.06, marimba), [0.24, 0.8, bell('C6')]),
  }),
  ...effects('event', {
    'sound/boss登场': () =>
      mix(boom(70, 0.5), [
        0.1,
        1,
        voice(slide(110, 165, 0.4), 0.9, 'oo', 'oh', { attack: 0.08, hold: 0.55, growl: 0.8 }),
      ]),
    'sound/boss奖励弹出': () =>
      mix(chord('C5 E5 G5', 0.4), [0.12, 0.8, run('G5 C6 D6 E6 G6', 0.06, (note) => bell(note, 0.6))]),
  }),
} satisfies Sounds;
