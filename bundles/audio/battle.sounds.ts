/*
 * Holds the battle tune as data: a form of five sections, the chords under them and the parts that
 * play over them. Each section lasts eight bars, and each written line must fill them or be a
 * shorter pattern that repeats. The horn leads in A, C and E, the twang takes over in B, and the
 * worm is heard in D alone. Pitched lines name fixed notes, whereas digits count up the current
 * chord, so a changed chord moves the bass and mallets by itself but leaves the melodies as they
 * were.
 */
import { bass, brush, drum, heart, horn, mallets, pills, twang, worm } from '../../tools/sound/instruments';
import type { Sounds } from '../../tools/sound/recipe';

/**
 * A key such as ABE gives one line to several sections. Most lines have 16 steps a bar; the pills
 * have 8, each twice as long. Where a bar has two chords they share it: in bar 7 of E the horn
 * plays A, C, F over F, then D, B, G over G. The sign % repeats the bar before it. In E the
 * mallets and bass write out bar 1, repeat it six times and write out bar 8, because that one ends
 * in rests before the tune starts over.
 */
export default {
  /** Battle music: the five-note theme at a fast tempo. It leaves 1 to 4 kHz free for the effects. */
  fight_bgm: {
    beat: 0.45,
    form: 'ABCDE',
    mids: -0.7,
    chords: {
      A: 'Am | Am | F | G | Am | C | Dm | Em',
      B: 'Am | Am | F | G | Am | C | F | Em',
      C: 'F | G | C | Am | Dm | G | Am | Em',
      D: 'Am | Bb | Am | Bb | Am | Bb | F | G',
      E: 'Am | Am | F | G | Am | C | F G | Am',
    },
    parts: {
      horn: {
        play: horn,
        level: -2,
        A: `A4 - . C5 - . E5! - - - . . D5? . C5? . | D5 - . C5 - . A4 - - . . . . . . . | F4 - . A4 - . C5! - - - . . D5? . C5? . | B4 - . A4 - . G4 - - . . . . . . .
          | A4 - . C5 - . E5! - - - . . D5? . E5? . | G5 - . E5 - . C5 - - . . . . . . . | F5 - . E5 - . D5 - - - . . E5 . D5 . | B4 - . D5 - . E5 - - . . . . . . .`,
        C: `C5 - - - - - A4 - C5 - - - D5 - - - | D5 - - - - - B4 - G4 - - - - - . . | E5 - - - - - C5 - E5 - - - G5 - - - | E5 - - - - - - - . . . . C5 . D5 .
          | F5 - - - - - E5 - D5 - - - C5 - - - | D5 - - - - - B4 - G4 - - - B4 - - - | C5 - - - B4 - - - A4 - - - G4 - - - | E4 - - - - - - . . . . . E4 . G4 .`,
        D: `. | . | . | . | . | . | C4 - - - F4 - - - A4 - - - C5 - - - | D4 - - - G4 - - - B4 - - - D5 - - -`,
        E: `A4 - . C5 - . E5! - - - . . D5? . C5? . | D5 - . C5 - . A4 - - . . . . . . . | F4 - . A4 - . C5! - - - . . D5? . C5? . | B4 - . A4 - . G4 - - . . . . . . .
          | A4 - . C5 - . E5! - - - . . D5? . E5? . | G5 - . E5 - . C5 - - . . . . . . . | A4 - . C5 - . F5 - D5 - . B4 - . G4 . | A4 - - - . . . . . . . . . . . .`,
      },
      twang: {
        play: twang,
        level: -3,
        B: `A3 - . A3 - . G3 - A3 - - - . . . . | . . . . E3 - G3 - A3 - . C4 - . A3 - | A3 - . A3 - . G3 - A3 - - - . . . . | . . . . D3 - G3 - B3 - . D4 - . B3 -
          | A3 - . A3 - . G3 - A3 - - - . . . . | . . . . E3 - G3 - C4 - . E4 - . C4 - | A3 - . A3 - . G3 - A3 - . C4 - - - . | G3 - . G3 - . E3 - G3 - . A3 - - - .`,
        D: `. | . . . . D4 - C4 - D4 - - - . . . . | . | . . . . D4 - C4 - D4 - . F4 - - . . | . | . . . . D4 - C4 - D4 - - - . . . . | . | .`,
        E: `. | . . . . . . . . E3 - G3 - A3 - - . | . | . . . . . . . . D3 - G3 - B3 - - . | . | . . . . . . . . E3 - G3 - C4 - - . | . | . . . . E3 - G3 - A3 - . G3 - . . .`,
      },
      worm: {
        play: worm,
        level: -4,
        D: `A3 - - Bb3 - - A3 - E3 - - - . . . . | . | A3 - - Bb3 - - A3 - E3 - - - . . . . | . | A3 - - Bb3 - - C4 - Bb3 - A3 - . . . . | . | . | .`,
      },
      mallets: {
        play: mallets,
        level: -5,
        middle: 'D4',
        AB: '1 . . 5 . . 1 . 3 . . 1 . . 5 .',
        E: '1 . . 5 . . 1 . 3 . . 1 . . 5 . | % | % | % | % | % | % | 1 . . 5 . . 1 . 3 . . 1 . . . .',
        C: '1 . 5 . 3 . 5 . 1 . 5 . 3 . 5 .',
        D: '1 1? 1? 5 1? 1? 1 1? 1 1? 1? 5 1? 1? 3 1?',
      },
      bass: {
        play: bass,
        level: -9,
        middle: 'B2',
        AB: '1 - . . . . 1 - 1 - . . 5 - 1 -',
        E: '1 - . . . . 1 - 1 - . . 5 - 1 - | % | % | % | % | % | % | 1 - . . . . 1 - 1 - . . 5 - . .',
        C: '1 - 1 - 1 - 1 - 1 - 1 - 1 - 5 -',
        D: '1 - - - - - . . . . . . . . 1 -',
      },
      heart: {
        play: heart,
        level: -10,
        ABE: 'x . . . . . . . x . x . . . . .',
        C: 'x . . . x . . . x . . . x . . .',
        D: 'x . x? . . . . . x . x? . . . . .',
      },
      brush: {
        play: brush,
        level: -8,
        ABE: '. . . . x . x . . . . . x . . .',
        C: '. . . . x . . . . . . . x . . x?',
        D: `. | . | . | . | . | . | . . . . x . . . . . . . x . . . | x? . x? . x? . x? . x x x x x! x! x! x!`,
      },
      drums: {
        play: drum,
        level: -7,
        middle: 'D3',
        E: `. | . | . | . . . . . . . . . . 5 5 3 3 1 1 | . | . | . | . . . . . . 5 5 3 3 1 1 1 1 . .`,
      },
      pills: { play: pills, level: -9, AC: 'x . x? . x . x? .', BDE: 'x x? x? x? x x? x? x?' },
    },
  },
} satisfies Sounds;
