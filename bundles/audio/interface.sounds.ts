/* Sounds of buttons and rewards, on the pentatonic scale C D E G A. */
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, hz, mix, run, slide, tone } from '../../tools/sound/synth';
import {
  SOFT,
  REED,
  marimba,
  bell,
  wood,
  chord,
  snap,
  puff,
  thump,
  boom,
  whoosh,
} from '../../tools/sound/things';

/**
 * Each entry is a function that builds its sound when called, so loading the module synthesizes
 * nothing. A bracketed part of `mix` holds a start time in seconds, a level and a sound. The
 * groups are spread into one object, so if two of them return the same key, the later one wins
 * without an error.
 */
export default {
  ...effects('touch', {
    // The snap lies an octave above the wood and starts with it, which sharpens the onset without
    // adding a second beat.
    Click: () => mix(wood('C6', 0.075), [0, 0.45, snap('C7')]),
    ui_close: () => mix(bubble('E5', 0.08, 1.5), [0.05, 0.8, wood('A5', 0.09)], [0.05, 0.3, snap()]),
  }),

  ...effects('gain', {
    '3xua1': () =>
      mix(
        wood('C6', 0.06),
        [0, 1, puff(2200, 0.07)],
        [0.06, 0.9, run('C5 E5 G5', 0.065, (n) => marimba(n, 0.45))],
        [0.19, 0.5, chord('C6 E6', 0.6, bell)],
      ),
    // The notes start 0.085 s apart, the fifth at 0.34 s, so the closing chord at 0.42 s falls
    // about where a sixth would. `hz(n) * 2` puts each bubble an octave above its marimba note.
    gxhd: () =>
      mix(
        run('C5 E5 G5 A5 C6', 0.085, (n) => mix(marimba(n), [0, 0.4, bubble(hz(n) * 2, 0.05)])),
        [0.42, 0.45, chord('E6 G6 C7', 0.9, bell)],
      ),
    // Two beats, G at 0.03 s and C at 0.1 s. Each bell must start with the marimba an octave below
    // it, or the pair splits into separate notes.
    reward: () =>
      mix(
        wood('C6', 0.06),
        [0.03, 0.4, bell('G6', 0.3)],
        [0.1, 0.6, bell('C7', 0.4)],
        [0.03, 0.5, marimba('G5', 0.3)],
        [0.1, 0.9, marimba('C6', 0.4)],
      ),
    qianghua: () =>
      mix(
        [0, 0.8, whoosh(0.24, 700, 3000, 0.85)],
        [0.14, 0.8, marimba('D5', 0.3)],
        [0.22, 1, marimba('A5', 0.45)],
        [0.22, 0.45, bell('D6', 0.5)],
      ),
    zlts: () =>
      mix(
        run('C5 D5 E5 G5 A5 C6 D6', 0.05, (n) => mix(marimba(n, 0.16), [0, 0.2, snap()])),
        [0.36, 0.9, chord('E5 G5 C6', 0.5)],
        [0.36, 0.4, bell('E6', 0.5)],
      ),
    // The tone glides up to C6 in 0.15 s, and G5 and C6 answer at 0.16 s and 0.25 s.
    level_up: () =>
      mix(
        [0, 0.5, tone(slide('C5', 'C6', 0.15), 0.18, { wave: SOFT, hold: 0.1 })],
        [0.03, 0.5, whoosh(0.16, 900, 3200, 0.8)],
        [0.16, 1, marimba('G5', 0.3)],
        [0.25, 1, marimba('C6', 0.6)],
        [0.25, 0.4, chord('E6 G6', 0.6, bell)],
      ),
    // The three repeated notes start at 0, 0.08 and 0.16 s, so the first chord at 0.24 s takes the
    // next step of the same beat.
    Advanced: () =>
      mix(
        run('G4 G4 G4', 0.08, (n) => mix(marimba(n, 0.2), [0, 0.3, snap('G6')])),
        [0.24, 1, chord('C5 E5 G5', 0.5)],
        [0.48, 0.8, chord('D5 G5 A5', 0.4)],
        [0.64, 1.1, chord('E5 G5 C6', 0.9)],
        [0.64, 0.5, run('C6 E6 G6 C7', 0.07, bell)],
        [0.24, 0.5, thump('C4')],
        [0.64, 0.7, thump('C4', 0.25)],
      ),
    /** Two clicks of a lock, then the reveal. */
    Unlock: () =>
      mix(
        [0, 0.8, wood('E5')],
        [0.08, 1, wood('A5')],
        [0.17, 0.9, chord('G4 C5 E5', 0.35)],
        [0.33, 1.1, chord('C5 G5 C6', 0.8)],
        [0.36, 0.5, run('G6 E6 C7', 0.075, bell)],
      ),
    // The creak starts at 0.04 s and glides for 0.14 s, so it reaches its top pitch at 0.18 s,
    // just as the puff and the marimba open the box.
    dt_box: () =>
      mix(
        wood('D5'),
        [0.04, 0.4, tone(slide('E4', 'A4', 0.14), 0.16, { wave: REED, hold: 0.1 })],
        [0.18, 1.2, puff(2400, 0.09)],
        [0.18, 0.8, marimba('G5', 0.4)],
        [0.2, 0.5, run('C6 E6 G6', 0.07, bell)],
      ),
    shop_box: () =>
      mix(
        [0, 0.9, boom('C4', 0.3)],
        [0.04, 0.9, run('C5 E5 G5 C6 E6 G6', 0.055, marimba)],
        [0.36, 0.5, chord('C6 G6 C7', 0.9, bell)],
      ),
    zp_xuanzhong: () =>
      mix(
        run('G5 C6', 0.09, (n) => mix(marimba(n, 0.45), [0, 0.4, bell(hz(n) * 2, 0.5)])),
        [0.18, 0.4, bell('E6', 0.5)],
      ),
  }),
} satisfies Sounds;
