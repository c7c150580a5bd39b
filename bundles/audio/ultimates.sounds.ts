/* Sounds of the ultimate attacks, on the pentatonic scale C D E G A. Timings match the animations. */
import { effects, type Sounds } from '../../tools/sound/recipe';
import { type Part, bubble, hz, mix, run, scatter, slide, swell, tone, voice } from '../../tools/sound/synth';
import {
  SOFT,
  REED,
  bell,
  bone,
  blade,
  chord,
  snap,
  puff,
  thump,
  boom,
  beep,
  whoosh,
  fizz,
  wet,
  sparks,
} from '../../tools/sound/things';

export default {
  ...effects('ultimate', {
    // The five bubbles start at 0.08 s and follow every 0.11 s, the last at 0.52 s. The whoosh and
    // the fizz carry the rest, to about 1.1 s.
    atk_ypEX: () =>
      mix(
        boom('C4', 0.35),
        [0, 1.2, whoosh(1.1, 600, 2400, 0.2)],
        [0.05, 0.6, fizz(1, 160)],
        [0.08, 0.7, run('C5 G5 C6 G5 E6', 0.11, (n) => bubble(n, 0.14))],
      ),
    atk_ccyEX: () =>
      mix([0, 1, sparks('A5', 0.3)], [0.05, 1.2, boom('C4', 1.5)], [0.1, 0.3, sparks('E5', 0.5, 0.2)]),
    // The boom at 0.12 s falls in the middle of the twelve bone hits, which are spread over 0.22
    // s.
    atk_guciEX: () => mix(scatter(12, 0.22, 440, 1400, bone), [0.12, 1.1, boom('C4', 0.7)]),
    // Four blows that come faster and louder: the gaps shrink from 0.28 to 0.24 to 0.2 s, and the
    // level climbs from 0.6 to 0.96. Within each blow the impact follows its whoosh by 0.15 s, so
    // the hits are heard at 0.15, 0.43, 0.67 and 0.87 s. The start times are looked up by index,
    // so the two arrays must stay equally long. The return type `Part` makes each array a tuple;
    // otherwise it would be inferred as a plain array of mixed values.
    atk_maoEX2: () =>
      mix(
        ...['C4', 'D4', 'E4', 'C4'].map((n, i): Part => [
          [0, 0.28, 0.52, 0.72][i],
          0.6 + i * 0.12,
          mix(
            [0, 0.8, whoosh(0.18, 700, 2600, 0.85)],
            [0.15, 1.6, puff(1800, 0.08)],
            [0.15, 0.8, thump(n, 0.22)],
          ),
        ]),
      ),
    /** The mother tadpole calls, and the shoal follows. */
    atk_kedoumama: () =>
      mix(
        [0, 1.4, voice(slide(170, 290, 0.22), 0.32, 'oh', 'eh', { growl: 0.5, attack: 0.02, hold: 0.2 })],
        [0.3, 0.6, run('C5 D5 E5 G5 A5 C6', 0.08, (n) => bubble(n, 0.1))],
      ),
    // Seven quick triads, one every 0.2 s, climb and come back down. `up` multiplies a frequency,
    // so the note name goes through `hz` first: at 1.5, C5 of about 523 Hz becomes about 785 Hz,
    // close to G5. The last triad starts at 1.2 s.
    atk_kd: () =>
      mix(
        thump('D4', 0.2),
        ...[1, 1.125, 1.25, 1.5, 1.25, 1.125, 1].map((up, i): Part => [
          i * 0.2,
          0.8,
          run('C5 E5 G5', 0.045, (n) => mix(bubble(hz(n) * up, 0.09), [0, 0.2, snap()])),
        ]),
      ),
    /** The burst comes after 0.2 s. */
    atk_ckt: () =>
      mix(
        [0, 0.8, whoosh(0.22, 700, 2600, 0.9)],
        [0.2, 1.3, boom('C4', 1.1)],
        [0.22, 0.6, chord('C5 G5 C6', 0.7)],
      ),
    atk_cs: () =>
      mix(
        [0, 1.6, voice(slide('C4', 'A4', 0.5), 0.8, 'oo', 'ah', { growl: 0.4, attack: 0.04, hold: 0.45 })],
        [0, 0.3, whoosh(1, 500, 2200, 0.6)],
      ),
    /** The storm turns once in 0.5 s. */
    atk_jl: () =>
      mix(
        boom('C4', 0.35),
        ...[0, 0.5, 1, 1.5].map((t, i): Part => [t, 0.9, whoosh(0.6, 450, 1500 + i * 250, 0.4, 1.8)]),
        [0, 0.6, wet(34, 1.8, 400, 1700)],
      ),
    // The higher whoosh starts 0.1 s late and ends at 1.2 s, inside the 1.3 s of the lower one, so
    // the low wind both opens and closes the sound.
    wq_fengdz: () => mix(whoosh(1.3, 350, 1700, 0.45, 1.8), [0.1, 0.5, whoosh(1.1, 900, 2800, 0.5, 3)]),
    /** The strike lands after 1.5 s. */
    atk_ldz: () =>
      mix(
        [0, 0.3, tone(slide('C4', 'C6', 1.45, 2), 1.5, { wave: SOFT, attack: 0.5, hold: 0.95 })],
        [1.3, 1.2, whoosh(0.35, 800, 3200, 0.55)],
        [1.5, 0.3, blade('C6', 0.5)],
        [1.5, 0.9, boom('C4', 0.35)],
      ),
    // The gaps between the beeps shrink from 0.6 to 0.25 s while their pitch rises, as in a
    // countdown. The start times are matched to the notes by index, so a new note needs a new
    // time. The tone below glides for 1.9 s, past the last beep at 1.7 s.
    launch_fz: () =>
      mix(
        ...['C5', 'D5', 'E5', 'G5', 'A5'].map((n, i): Part => [[0, 0.6, 1.1, 1.45, 1.7][i], 0.7, beep(n)]),
        [0, 0.25, tone(slide('C4', 'C5', 1.9, 2), 2, { wave: REED, attack: 0.8, hold: 1.1 })],
      ),
    /** Plays until stopped, with one heartbeat every 0.4 s. */
    atk_fz: () =>
      mix(
        [
          0,
          0.3,
          swell(
            tone('C4', 4, { wave: REED, attack: 0.08, hold: 3.4 }),
            (t) => 0.65 + 0.35 * Math.cos(5 * Math.PI * t),
          ),
        ],
        ...Array.from({ length: 10 }, (_, i): Part => [
          i * 0.4,
          0.7,
          mix(bell(['C6', 'G5', 'A5', 'E5'][i % 4], 0.3), [0, 0.6, thump('C4', 0.14)]),
        ]),
      ),
    /** The discharge comes after 0.25 s. */
    atk_fz2: () =>
      mix([0, 0.9, sparks('C5', 0.28)], [0.25, 1.3, boom('C4', 1.1)], [0.27, 0.6, chord('C5 E5 G5 C6', 0.7)]),
  }),
} satisfies Sounds;
