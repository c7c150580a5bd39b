/*
 * Describes the music and sound effects of the side game as data and small synthesis recipes. The
 * tune is written as chords and parts for the sections A, B and C, which form puts in order.
 * Effects are built from tones, noises and struck notes, and are grouped by the kind of event they
 * belong to. In a mix the first sound starts at once, and a bracketed entry gives a start time, a
 * level and a sound.
 */
import {
  bass,
  bells,
  brush,
  clock,
  heart,
  mallets,
  marimba as marimbaPart,
  pills,
} from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, noise, run, scatter, slide, strike, tone } from '../../tools/sound/synth';
import { bell, boing, boom, marimba, puff, SOFT, spin, thump, wet, whoosh } from '../../tools/sound/things';

/**
 * A bar has eight steps, and a key such as AC gives one pattern to both sections. The lead has no
 * B, where the bells take over the tune; likewise the clock plays in A and the brush in B and C.
 * Where a bar holds two chords, the tune splits with them: in C, the notes C5 and A4 fit Am, then
 * B4 and D#5 fit B7. Delays are worked out from lengths: three notes 0.07 s apart put the closing
 * bell of 升级 at 0.21, and the burst of 激光 at 0.4 meets the flood of light in flashFlood.
 */
export default {
  /** A frosty march for bells and marimba. */
  'sound/bgm': {
    beat: 0.43,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'Em | Em | C | D | Em | G | Am | B7',
      B: 'C | D | G | Em | Am | D | C | B7',
      C: 'Em | Em | C | D | Em | G | Am B7 | Em',
    },
    parts: {
      lead: {
        play: marimbaPart,
        level: -1,
        A: `E4 . G4 B4 . B4 A4 G4 | B4 - . E5 . . D5? B4? | C5 . B4 G4 . E4 G4 . | A4 - F#4 D4 . . . .
          | E4 . G4 B4 . B4 D5 E5 | D5 - B4 G4 . . A4? B4? | C5 . A4 E4 . A4 C5 . | B4 - F#4 D#4 . . . .`,
        C: `E4 . G4 B4 . B4 A4 G4 | B4 - . E5 . . D5? B4? | C5 . E5 G5 . E5 C5 . | D5 - A4 F#4 . . . .
          | E4 . G4 B4 . B4 D5 E5 | G5 - D5 B4 . . A4? B4? | C5 A4 . C5 B4 . D#5 . | E5 - . . . . . .`,
      },
      bells: {
        play: bells,
        level: -5,
        B: `E5 - - G5 E5 - C5 - | D5 - - F#5 A5 - - - | G5 - - D5 B4 - D5 - | E5 - - - . . B4 .
          | C5 - - E5 A5 - G5 - | F#5 - - D5 A4 - D5 - | E5 - G5 - E5 - C5 - | B4 - D#5 - F#5 - - -`,
        C: '. | . . . . G5? . B5? . | . | . . . . F#5? . A5? .',
      },
      mallets: { play: mallets, level: -7, middle: 'B3', AC: '. x . x . x . x', B: '1 5 3 5 1 5 3 5' },
      bass: { play: bass, level: -8, middle: 'A2', AC: '1 - 5 . 1 - 5 .', B: '1 - - 1 5 - 1 -' },
      heart: { play: heart, level: -11, ABC: 'x . . . x . . x?' },
      brush: { play: brush, level: -11, BC: '. . x . . . x .' },
      clock: { play: clock, level: -15, A: '. . x . . . x x?' },
      sleigh: { play: pills, level: -16, ABC: 'x x? x x? x x? x x?' },
    },
  },
  ...effects('shot', {
    'sound/子弹射击': () => mix(bubble(520, 0.07, 1.9), [0, 0.4, puff(1800, 0.03)]),
  }),
  ...effects('hit', {
    'sound/怪物死亡': () => mix(tone(slide(620, 190, 0.1), 0.12, { wave: SOFT }), [0.02, 0.7, wet(4, 0.1)]),
  }),
  ...effects('weapon', {
    'sound/冰块碎': () =>
      mix(
        puff(4200, 0.09),
        [0, 0.6, thump(220, 0.1)],
        [0.02, 0.7, scatter(9, 0.28, 1800, 4400, (pitch) => strike('bell', pitch, 0.14))],
      ),
    'sound/火球爆炸': () => boom(95, 0.45),
    'sound/孙悟空技能': () =>
      mix(whoosh(0.22, 400, 2400, 0.8), [0.18, 1, thump(130, 0.25)], [0.2, 0.6, boing('A3', 0.45)]),
    'sound/白骨精发射弹道': () =>
      mix(puff(1400, 0.12, 0.02), [0.02, 1, run('D5 F5 C5 G5', 0.05, (note) => bubble(note, 0.11, 0.6))]),
  }),
  ...effects('gain', {
    'sound/升级': () => mix(run('E5 G5 B5', 0.07, marimba), [0.21, 0.8, bell('E6')]),
  }),
  ...effects('ultimate', {
    'sound/激光': () =>
      mix(
        tone(slide(300, 1500, 0.4), 0.42, { wave: SOFT, attack: 0.3, hold: 0.08 }),
        [0.4, 1.2, noise(0.5, { band: slide(5000, 1200, 0.4) })],
        [0.4, 0.8, bell('B5')],
      ),
    'sound/飓风': () => spin(whoosh(1.6, 300, 1500, 0.35), 5, 11),
  }),
} satisfies Sounds;
