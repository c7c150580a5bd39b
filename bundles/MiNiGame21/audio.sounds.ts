/*
 * Describes the music and sound effects of the drill game. The tune is plain data, with chords and
 * note patterns written as text for its sections A, B and C. The effects are functions that build
 * a sound from synth pieces when called, grouped by the kind of event. Both end up in one record
 * keyed by sound path.
 */
import { bass, brush, clock, guitar, heart, mallets, whistle } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run, scatter, slide, tone } from '../../tools/sound/synth';
import { bell, boom, marimba, puff, REED, rip, snap, thump, wet, wood } from '../../tools/sound/things';

/**
 * A section has eight bars parted by strokes, and a written melody bar has eight steps, so a
 * changed line must keep both counts. The whistle plays A and C and the guitar answers in B, so
 * the two take turns; a key such as AC shares one pattern between sections. In a mix, a layer
 * gives its start, its level and its sound. For the gun pickup, three notes 0.07 s apart start at
 * 0.14, which brings the bell in at 0.35, exactly one step after the last.
 */
export default {
  /** A whistled work song, with a pickaxe on the off-beat. */
  'sound/bgm': {
    beat: 0.46,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'F | F | Bb | F | Dm | Bb | G7 | C7',
      B: 'Dm | Am | Bb | F | Gm | Dm | G7 | C7',
      C: 'F | F | Bb | F | Dm | Bb | Gm C7 | F',
    },
    parts: {
      lead: {
        play: whistle,
        level: -3,
        A: `F5 . C5 . F5 G5 A5 . | A5 G5 F5 . C5 - . . | D5 . F5 . Bb5 - A5 G5 | A5 - F5 . . . C5? E5?
          | F5 . D5 . F5 G5 A5 . | Bb5 A5 F5 . D5 - . . | D5 . G5 . F5 - D5 B4 | C5 - E5 . G5 - . .`,
        C: `F5 . C5 . F5 G5 A5 . | A5 G5 F5 . C5 - . . | D5 . F5 . Bb5 - A5 G5 | A5 - F5 . . . C5? E5?
          | F5 . D5 . F5 G5 A5 . | Bb5 A5 F5 . D5 - F5 . | G5 . D5 . E5 . G5 . | F5 - - . . . . .`,
      },
      answer: {
        play: guitar,
        level: 3,
        B: `D4 . F4 A4 . F4 D4 . | E4 . A4 C5 . A4 E4 . | F4 . Bb4 D5 . C5 Bb4 . | A4 - F4 C4 . . . .
          | G4 . Bb4 D5 . Bb4 G4 . | F4 . A4 D5 . A4 F4 . | G4 . B4 D5 . B4 G4 . | C5 - G4 E4 . . . .`,
      },
      mallets: { play: mallets, level: -7, middle: 'A3', AC: '. . x . . . x x?', B: '. x . x . x . x' },
      bass: { play: bass, level: -8, middle: 'A2', ABC: '1 - . . 5 - . 5?' },
      heart: { play: heart, level: -11, ABC: 'x . . . x . . .' },
      brush: { play: brush, level: -12, BC: '. x? x . . x? x .' },
      pickaxe: { play: clock, level: -13, ABC: '. . x . . . x .' },
    },
  },
  ...effects('shot', {
    'sound/手枪': () => mix(bubble(640, 0.08, 1.8), [0, 0.4, puff(2200, 0.03)]),
    'sound/步枪': () => mix(bubble(380, 0.06, 1.6), [0, 0.3, thump(240, 0.06)], [0, 0.8, snap('E6')]),
  }),
  ...effects('hit', {
    'sound/钻地': () =>
      mix(rip(0.28, 500, 1100, 42), [
        0,
        0.35,
        tone(slide(150, 190, 0.2), 0.28, { wave: REED, attack: 0.02 }),
      ]),
  }),
  ...effects('weapon', {
    'sound/石块破碎': () =>
      mix(
        thump(140, 0.16),
        [0, 0.8, puff(1600, 0.12)],
        [0.02, 0.7, scatter(8, 0.22, 500, 1500, (f) => wood(f))],
      ),
    'sound/爆炸': () => mix(boom(120, 0.3), [0.02, 0.7, wet(5, 0.15)]),
  }),
  ...effects('gain', {
    'sound/拾取buff': () => mix(bubble(700, 0.07), [0.04, 1, run('C5 F5 A5', 0.05, marimba)]),
    'sound/拾取枪械': () =>
      mix(
        snap('E6'),
        [0.08, 1, snap('A6')],
        [0.14, 1, run('F5 A5 C6', 0.07, marimba)],
        [0.35, 0.8, bell('F6')],
      ),
  }),
} satisfies Sounds;
