/*
 * Describes the boss fight's music and sound effects as data, keyed by sound path. The music gives
 * chords and parts for three sections, and each section hands the tune to another instrument. The
 * effects are functions that combine synthesised layers, grouped by the kind of event, and the
 * boss's utterances are made with the same voice instrument at different pitches.
 */
import { bass, bells, brush, clock, heart, horn, mallets, pills, worm } from '../../tools/sound/instruments';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run, slide, strike, tone, voice } from '../../tools/sound/synth';
import { bell, boing, boom, marimba, puff, snap, thump, wet, whoosh, wood } from '../../tools/sound/things';

/**
 * Mallets lead in A, the worm in B and the horn in C, at levels of 0 to -3, while the
 * accompaniment stays at -7 or lower. A written-out bar has eight steps, but a lone dot rests for
 * a whole bar, as in the bells' odd bars. Where a bar holds two chords, the tune splits with them:
 * in bar 7 of C, F5 and D5 belong to Dm, and B4 and G#4 to E7. In C the clock drops out and the
 * brush comes in. In "sound/up", the bell's 0.18 equals the run's three steps of 0.06, so adjust
 * them together. For "sound/taici2", the run gets a voice in place of an instrument, and each note
 * slides towards 170.
 */
export default {
  /** A laboratory at night: soft mallets over a ticking clock, with the boss's hum and a horn in reply. */
  'sound/bgm': {
    beat: 0.44,
    form: 'ABC',
    mids: -0.6,
    chords: {
      A: 'Am | Am | F | E7 | Am | C | Dm | E7',
      B: 'Dm | Am | Bb | Am | Dm | Am | B7 | E7',
      C: 'Am | G | F | E7 | Am | C | Dm E7 | Am',
    },
    parts: {
      mallets: {
        play: mallets,
        level: 0,
        A: `A4 . C5 . E5 D#5 E5 . | A5 . E5 . C5 . B4 C5 | A4 . C5 . F5 E5 F5 . | G#5 . E5 . B4 . . .
          | A4 . C5 . E5 D#5 E5 . | G5 . E5 . C5 . D5 E5 | F5 . D5 . A4 . D5 F5 | E5 . D5 . B4 . G#4 .`,
      },
      worm: {
        play: worm,
        level: -2,
        B: `D4 - - - F4 - E4 D4 | C4 - - - A3 - . . | D4 - - - F4 - D4 Bb3 | C4 - E4 - - - . .
          | F4 - - - A4 - G4 F4 | E4 - - - C4 - . . | D#4 - - - F#4 - D#4 - | E4 - - - - - . .`,
      },
      horn: {
        play: horn,
        level: -3,
        C: `A4 - - C5 E5 - - - | D5 - - B4 G4 - B4 - | C5 - - A4 F5 - E5 D5 | E5 - - - B4 - . .
          | A4 - - C5 E5 - A5 - | G5 - - E5 C5 - E5 - | F5 - D5 - B4 - G#4 - | A4 - - - - . . .`,
      },
      bells: {
        play: bells,
        level: -12,
        B: '. | . . . . . . E6 A5 | . | . . . . . . C6 E6 | . | . . . . . . A5 E6 | . | . . . . B5 G#5 E5 .',
      },
      bass: { play: bass, level: -7, middle: 'A2', AB: '1 . 1 . 5 . 1 .', C: '1 1 . 1 5 . 1 5' },
      heart: { play: heart, level: -11, ABC: 'x . . x x . . .' },
      clock: { play: clock, level: -16, AB: '. . x . . . x .' },
      brush: { play: brush, level: -10, C: '. . x . . . x x?' },
      pills: { play: pills, level: -17, BC: '. x . x . x . x' },
    },
  },
  ...effects('shot', {
    'sound/Atk1': () => mix(bubble('E5', 0.05, 1.4), [0, 0.3, snap('A6')]),
    'sound/Atk2': () => tone(slide('E6', 'A5', 0.07), 0.09),
  }),
  ...effects('hit', {
    'sound/冰块受击': () => mix(strike('bell', 'E6', 0.1), [0, 0.5, wood('A5')]),
    'sound/pop': () => mix(puff(1500), [0.01, 0.8, wet(3, 0.1)]),
  }),
  ...effects('weapon', {
    'sound/boom': () => boom(90, 0.4),
    'sound/boss_atk': () =>
      mix(voice(slide(150, 230, 0.15), 0.22, 'oo', 'oh', { growl: 0.6 }), [
        0.12,
        0.7,
        whoosh(0.8, 400, 1800),
      ]),
    'sound/down': () => mix(run('E5 C5 A4', 0.08, marimba), [0.16, 0.5, thump(140)]),
  }),
  ...effects('gain', {
    'sound/up': () => mix(run('A4 E5 A5', 0.06, marimba), [0.18, 0.7, bell('E6', 0.5)]),
    // The boss's reactions to the guess: a wary hum, a laugh at a miss, and a yelp at a hit.
    'sound/taici1': () =>
      mix(wood('G5'), [0.08, 0.8, voice(slide(140, 220, 0.5, 2), 0.55, 'oo', 'oh', { hold: 0.35 })]),
    'sound/taici2': () =>
      run('D4 C4 A3 G3', 0.15, (note) => voice(slide(note, 170, 0.4), 0.13, 'oh', 'oh', { growl: 0.4 })),
    'sound/taici3': () =>
      mix(
        voice(slide(420, 200, 0.4), 0.4, 'oh', 'oo'),
        [0, 0.5, boing('A4', 0.3)],
        [0.25, 0.8, run('C6 E6 A6', 0.08, bell)],
      ),
  }),
  ...effects('event', {
    'sound/boss_mage': () =>
      voice(slide(110, 240, 0.6), 0.85, 'oo', 'oh', { attack: 0.05, hold: 0.55, growl: 0.9 }),
  }),
} satisfies Sounds;
