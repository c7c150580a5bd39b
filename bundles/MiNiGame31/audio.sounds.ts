/*
 * Holds the night tune of the kettle game and its own stirring sound, and adds the effects shared
 * by the pot games. The tune is text data in three sections; the stir is built from synth layers
 * when its function is called.
 */
import { bass, bells, brush, heart, horn, mallets, pills, twang } from '../../tools/sound/instruments';
import { potSounds } from '../../tools/sound/pots';
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, mix, run } from '../../tools/sound/synth';
import { spin, wet, whoosh } from '../../tools/sound/things';

/**
 * The music box carries A and C, and the horn takes over in B. The brush waits until B, so the
 * tune gains a layer after its first section. Own effects follow potSounds, so an equal key here
 * would win over the shared one. In the stir, the splashes run from 0.1 to 1 s under the whoosh,
 * and four bubbles rise at 0.7, 0.79, 0.88 and 0.97 s.
 */
export default {
  /** A quiet night tune: a music box over plucked strings, with the horn in the middle. */
  'sound/bgm': {
    beat: 0.54,
    form: 'ABC',
    mids: -0.3,
    chords: {
      A: 'Am | Am | Dm | E7 | Am | F | B7 | E7',
      B: 'Dm | G7 | C | F | Dm | Am | F | E7',
      C: 'Am | Am | Dm | E7 | Am | F | Dm E7 | Am',
    },
    parts: {
      box: {
        play: bells,
        level: -3,
        A: `A5 . C6 . E6 . D#6 E6 | C6 . A5 . E5 - . . | F5 . A5 . D6 . C#6 D6 | B5 . G#5 . E5 - . .
          | A5 . C6 . E6 . D6 C6 | A5 . F5 . C6 - . . | B5 . A5 . F#5 . D#5 . | E5 - G#5 - B5 - . .`,
        C: `A5 . C6 . E6 . D#6 E6 | C6 . A5 . E5 - . . | F5 . A5 . D6 . E6 F6 | E6 . B5 . G#5 - . .
          | A5 . C6 . E6 . D6 C6 | C6 . A5 . F5 - . . | D6 . A5 . B5 . G#5 . | A5 - - - . . . .`,
      },
      horn: {
        play: horn,
        level: -4,
        B: `D4 - F4 - A4 - - - | B4 - - A4 G4 - F4 - | E4 - G4 - C5 - - - | C5 - - Bb4 A4 - . .
          | F4 - A4 - D5 - - - | C5 - - B4 A4 - E4 - | F4 - A4 - C5 - A4 - | G#4 - B4 - E4 - . .`,
      },
      twang: { play: twang, level: -9, middle: 'E3', AC: '1 . 5 . 3 . 5 .' },
      mallets: { play: mallets, level: -8, middle: 'C4', AC: '. . x . . . x x?', B: '1 3 5 3 1 3 5 3' },
      bass: { play: bass, level: -8, middle: 'A2', ABC: '1 - . . 5 - . 5?' },
      heart: { play: heart, level: -12, ABC: 'x . . x? x . . .' },
      brush: { play: brush, level: -13, BC: '. . x . . . x .' },
      pills: { play: pills, level: -18, ABC: '. x . x? . x . x?' },
    },
  },
  ...potSounds,
  ...effects('gain', {
    'sound/搅动': () =>
      mix(
        spin(whoosh(1.1, 300, 1300, 0.7), 3, 6),
        [0.1, 1, wet(16, 0.9, 260, 1100)],
        [0.7, 0.8, run('C5 E5 G5 A5', 0.09, (note) => bubble(note, 0.1))],
      ),
  }),
} satisfies Sounds;
