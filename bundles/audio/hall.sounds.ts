/*
 * Holds the hall tune as data, in five sections of eight bars with eight steps each. The lead
 * changes hands: the marimba has it in A, B, D and E, and the whistle in C. Parts answer one
 * another by resting in turn, so a note moved in one line can collide with another. In D the
 * whistle plays in bars 2, 4 and 6, exactly where the tune is silent.
 */
import {
  bass,
  bells,
  clock,
  guitar,
  heart,
  marimba,
  pills,
  whistle,
  worm,
} from '../../tools/sound/instruments';
import type { Sounds } from '../../tools/sound/recipe';

/**
 * Patterns of two bars, such as the guitar's, repeat four times per section. The bass of A, B and
 * D is written out because bars 2 and 7 have two chords: there the second half returns to 1
 * instead of 5, so bar 7 plays D and then G. If those chords move, the bass has to move with them.
 * In bar 2 of E the worm ends on step 6 and the bells take steps 7 and 8.
 */
export default {
  /**
   * Hall music in a waiting-room style: mallets and a whistle carry the tune, and the worm grumbles in reply.
   */
  dt_bgm: {
    beat: 0.48,
    form: 'ABCDE',
    isAlone: true,
    mids: 0.4,
    chords: {
      A: 'C69 | C/E Ebdim | Dm7 | G13 | Em7 | A7b9 | Dm7 G7 | C69',
      B: 'C69 | C/E Ebdim | Dm7 | G7 | Em7 | A7 | Dm7 G7 | C69 C7',
      C: 'F6 | Fm6 | C/E | A7 | Dm7 | D9 | G7sus | G7',
      D: 'C69 | C/E Ebdim | Dm7 | Db7 | C/E | A7 | Dm7 G7 | C69',
      E: 'C69 | C69 | F6 | F6 | C69 | A7 | D9 | G7',
    },
    parts: {
      tune: {
        play: marimba,
        level: 0,
        A: `G4? . C5 E5! . D5 . C5? | E5 . . Eb5! . . Eb5? . | D5? . F5 A5! . G5 . F5? | E5! . . D5 . . G4? .
          | G4? . B4 E5! . D5 . B4? | C#5 . . C#5? E5 . . G5 | A5! . F5 D5 . B4? . D5 | C5! . . . . . . .`,
        B: `G4? . C5 E5! . D5 . C5? | E5 . . Eb5! . . F#5 . | A5! . F5? D5 . F5? . A5 | G5! . . F5 . . D5? .
          | E5? . G5 B5! . A5 . G5? | E5 . . E5? C#5! . . A4? | D5? . F5 A5! . G5 . B4? | C5! . . . . . . .`,
        D: `G4? . C5 E5! . D5 . C5? | . | D5? . F5 A5! . G5 . F5? | . | E5? . G5 C6! . B5 . G5? | . | A5! . F5 D5 . B4? . D5 | C5! . . . . . . .`,
        E: `. . G5! E5 . . . . | . | . . A5! F5 . . . . | . | . . G5! E5 . G5 . E5? | . . G5! C#5 . . . . | . . A5! F#5 . . D5? . | G5! . . F5 . D5 . B4?`,
      },
      second: {
        play: marimba,
        level: -6,
        B: `E4? . E4 G4 . G4 . E4? | G4 . . F#4 . . A4 . | F5 . D5? A4 . D5? . F5 | B4 . . D5 . . B4? .
          | G4? . B4 D5 . D5 . B4? | G4 . . G4? E4 . . C#4? | F4? . A4 C5 . B4 . D4? | E4 . . . . . . .`,
      },
      whistle: {
        play: whistle,
        level: -7,
        C: `C5 - - D5 C5 - A4 - | C5 - - D5 C5 - Ab4 - | G4 - - C5 E5 - - - | E5 - - C#5 A4 - - . | F5 - - E5 D5 - F5 - | F#5 - - E5 D5 - F#5 - | G5 - - - - A5 G5 - | F5 - - D5 B4 - - .`,
        D: `. | E5 - - Eb5 - - - . | . | F5 - - - - Eb5 - . | . | C#5 - - E5 - - G5 . | . | .`,
      },
      worm: {
        play: worm,
        level: -6,
        E: `. | C3 - . Eb3 - E3 . . | . | F3 - . Ab3 - A3 . . | . | . . . . . . A2 - | . | .`,
      },
      bells: {
        play: bells,
        level: -13,
        A: `. | . | . | . . . . . . D6 E6 | . | . | . | . . . G5 . C6 E6 .`,
        B: `. | . | . | . . . . . . B5 D6 | . | . | . | . . . G5 . Bb5 E6 .`,
        E: `. | . . . . . . C6 E6 | . | . . . . . . C6 F6 | . | . | . | .`,
      },
      guitar: {
        play: guitar,
        level: -6,
        middle: 'F4',
        ABCD: 'x - x - - x - . | x - - x - - x .',
        E: 'x - x - - x - . | x - - . . . . .',
      },
      bass: {
        play: bass,
        level: -5,
        middle: 'A2',
        ABD: '1 - - 1 5 - - 5 | 1 - - 1 1 - - 1 | 1 - - 1 5 - - 5 | 1 - - 1 5 - - 5 | 1 - - 1 5 - - 5 | 1 - - 1 5 - - 5 | 1 - - 1 1 - - 1 | 1 - - 1 5 - 1 .',
        C: '1 - - 1 5 - - 5',
        E: '1 - 3 - 5 - 3 - | 1 - - . . . . .',
      },
      clock: { play: clock, level: -14, ABCDE: 'x . . x . . x . | . . x . . x . .' },
      pills: { play: pills, level: -14, ABD: 'x? x? x x? x? x? x x?' },
      heart: { play: heart, level: -12, BCD: 'x . . x? x . . x?' },
    },
  },
} satisfies Sounds;
