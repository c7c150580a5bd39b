/*
 * Sounds of battle events. The player's sounds use the pentatonic scale C D E G A; the enemy's are low, wet
 * and glide in pitch.
 */
import { effects, type Sounds } from '../../tools/sound/recipe';
import { type Part, mix, run, slide, tone, voice } from '../../tools/sound/synth';
import { SOFT, REED, marimba, bell, chord, thump, beep, whoosh, wet } from '../../tools/sound/things';

export default {
  ...effects('event', {
    /** A toy ambulance siren, then the worm. */
    Boss_appear: () =>
      mix(
        ...['D5', 'A4', 'D5', 'A4'].map((n, i): Part => [
          i * 0.26,
          0.5,
          tone(n, 0.27, { wave: REED, attack: 0.012, hold: 0.2 }),
        ]),
        [
          0.75,
          2,
          voice((t) => 110 + 70 * Math.sin(Math.PI * Math.min(1, t / 0.8)), 0.95, 'oo', 'ah', {
            growl: 0.8,
            attack: 0.06,
            hold: 0.5,
          }),
        ],
      ),
    /** A congested roar with a nasal ending. */
    Boss_anger: () =>
      mix(
        [
          0,
          1.4,
          voice((t) => 120 + 130 * Math.sin(Math.PI * Math.min(1, t / 0.7) ** 0.6), 0.75, 'oh', 'ah', {
            growl: 0.9,
            attack: 0.03,
            hold: 0.4,
          }),
        ],
        [0.5, 0.45, whoosh(0.25, 900, 2600, 0.3)],
        [0.3, 0.3, wet(12, 0.5)],
      ),
    /** The chain slides back with a groan. */
    huitui: () =>
      mix(
        [
          0,
          0.3,
          tone(slide('A5', 'C4', 0.75), 0.85, {
            wave: SOFT,
            attack: 0.02,
            hold: 0.55,
            vibrato: 0.05,
            rate: 13,
          }),
        ],
        [0.05, 1.3, voice(slide(320, 140, 0.7), 0.8, 'ah', 'oo', { growl: 0.5, attack: 0.03, hold: 0.5 })],
      ),
    /** The beeps of a heart monitor. */
    fuhuo: () =>
      mix(
        ...[0, 0.42].map((t): Part => [t, 1, mix([0, 0.6, beep('A5', 0.18)], [0, 0.7, thump('C4', 0.16)])]),
        [0.84, 0.9, run('C5 E5 G5 A5', 0.09, (n) => marimba(n, 0.7))],
        [1.11, 0.4, chord('C6 E6', 0.8, bell)],
      ),
    /** The five-note theme resolves, and the cured worm joins in. */
    win: () =>
      mix(
        [0, 0.9, marimba('G4', 0.3)],
        [0.24, 1, chord('E4 C5', 0.35)],
        [0.36, 1, chord('G4 E5', 0.4)],
        [0.6, 0.9, chord('G4 D5', 0.3)],
        [0.72, 1, chord('A4 E5', 0.3)],
        [0.96, 1.3, chord('C5 E5 G5 C6', 1.3)],
        [0.96, 0.5, run('C6 E6 G6 C7 G6 E6 C7', 0.09, (n) => bell(n, 0.8))],
        [0.24, 0.5, thump('C4')],
        [0.6, 0.5, thump('C4')],
        [0.96, 0.9, thump('C4', 0.3)],
        [1.2, 2.4, voice(slide(260, 520, 0.2), 0.4, 'oo', 'ah', { growl: 0.2, attack: 0.03, hold: 0.2 })],
      ),
    /** A weary version of the theme whose last two notes rise again. */
    lose: () =>
      mix(
        ...['E5', 'D5', 'C5'].map((n, i): Part => [i * 0.26, 0.8, marimba(n, 0.45)]),
        [0.78, 0.9, chord('A4 C5', 0.9)],
        [0.78, 1, voice(slide(230, 120, 0.6), 0.75, 'ah', 'oo', { growl: 0.4, attack: 0.04, hold: 0.4 })],
        [1.55, 0.6, marimba('G4', 0.4)],
        [1.72, 0.8, marimba('C5', 0.6)],
      ),
  }),
} satisfies Sounds;
