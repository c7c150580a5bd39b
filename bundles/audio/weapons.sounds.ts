/*
 * Sounds of weapons and hits. The player's sounds use the pentatonic scale C D E G A; the enemy's are low,
 * wet and glide in pitch.
 */
import { effects, type Sounds } from '../../tools/sound/recipe';
import {
  type Part,
  bubble,
  mix,
  noise,
  run,
  scatter,
  slide,
  strike,
  tone,
  voice,
} from '../../tools/sound/synth';
import {
  SOFT,
  REED,
  bell,
  wood,
  bone,
  blade,
  chord,
  snap,
  puff,
  thump,
  boom,
  beep,
  whoosh,
  spin,
  boing,
  fizz,
  wet,
  sparks,
  rip,
} from '../../tools/sound/things';

/**
 * Pitches are given as note names, as numbers in hertz or as functions of the time in seconds.
 * Note names keep a sound on the scale; a function is used where the pitch has to wobble.
 */
export default {
  ...effects('shot', {
    /** A pill leaves the bottle: the pop of a short tube. */
    atk_A: () =>
      mix(
        tone(slide('D6', 'E5', 0.014, 0.6), 0.08, { attack: 0.002, wave: [1, 0, 0.3, 0, 0.12] }),
        [0, 1, puff(1500, 0.05)],
        [0, 0.15, snap('E6')],
      ),
    launch_zhen: () => mix([0, 0.7, whoosh(0.08, 1300, 2800, 0.25)], [0, 0.5, strike('glass', 'A5', 0.09)]),
    // The pitch is a product of two factors: a wobble of 22 percent either way, 21 times a second,
    // and a steady rise. Without the wobble it would climb from 520 Hz to about 770 Hz at 0.16 s,
    // since 1 + 3 * 0.16 is 1.48.
    launch_kd: () =>
      mix(
        tone((t) => 520 * (1 + 0.22 * Math.sin(2 * Math.PI * 21 * t)) * (1 + 3 * t), 0.16, {
          wave: SOFT,
          hold: 0.05,
        }),
        [0, 0.5, bubble('A6', 0.04)],
      ),
    atk_shouji: () =>
      mix(tone(slide('D7', 'G5', 0.07, 0.7), 0.12, { attack: 0.004, wave: [1, 0.15] }), [
        0,
        0.6,
        puff(2200, 0.05),
      ]),
    atk_hq: () => mix([0, 1.4, puff(1500, 0.11, 0.006)], [0, 0.6, bubble('E5', 0.08)]),
  }),

  ...effects('hit', {
    // The bubble and the snap lie one and two octaves above the bone, so the three fuse into one
    // prick.
    atk_zhen: () => mix(bone('D5', 0.1), [0, 0.6, bubble('D6', 0.05, 0.6)], [0, 0.2, snap('D7')]),
    // A double knock: the second wood comes 0.05 s later and a fifth lower, with the snap on the
    // same instant. The drops start between the two.
    atk_btl: () =>
      mix(
        wood('D5', 0.06),
        [0.05, 1, wood('G4', 0.09)],
        [0.05, 0.4, snap('D6')],
        [0.02, 0.4, wet(3, 0.06, 500, 1500)],
      ),
    atk_mao2: () => mix([0, 1.6, puff(1900, 0.06)], [0, 0.7, boing('A4', 0.2)]),
    // `scatter` hands `bone` a pitch for each of the seven hits, from the range 520 to 1400 Hz.
    atk_guci: () => scatter(7, 0.2, 520, 1400, bone),
  }),

  ...effects('weapon', {
    /** A segment dies: a bubble bursts, three drops splash, and a chime rings. */
    death: () =>
      mix(
        [0, 0.9, tone(slide(900, 220, 0.05), 0.1, { wave: SOFT })],
        [0, 0.9, puff(1600, 0.05)],
        [0.035, 0.9, run('C5 E5 A5', 0.04, (n) => bubble(n, 0.07, 1.6))],
        [0.12, 0.4, bell('C6', 0.25)],
        [0.12, 0.2, bell('G6', 0.2)],
      ),
    /** The snot dragon's small, friendly roar. */
    launch_btl: () =>
      mix(
        [0, 1.4, voice(slide('A3', 'E4', 0.2), 0.34, 'oo', 'ah', { growl: 0.3, attack: 0.02, hold: 0.17 })],
        [0.05, 0.15, whoosh(0.3, 700, 2400, 0.4)],
      ),
    // The fizz ends at 0.34 s, well after the 0.2 s whoosh, and so forms the tail.
    atk_yp: () => mix(whoosh(0.2, 700, 2200, 0.3), [0, 0.7, bubble('G5', 0.09)], [0.04, 0.5, fizz(0.3, 40)]),
    atk_huohuan: () =>
      mix(
        whoosh(0.7, 600, 1900, 0.3),
        [0, 0.5, fizz(0.7, 90)],
        [0, 0.5, tone(slide('C5', 'G5', 0.4), 0.6, { wave: SOFT, attack: 0.05 })],
      ),
    // The beeps come after the thump, at 0.09 and 0.19 s, and step up from G5 to C6.
    launch_ylt: () =>
      mix(thump('C4', 0.14), [0, 0.7, wood('C5')], [0.09, 0.6, beep('G5')], [0.19, 0.7, beep('C6', 0.25)]),
    atk_dao: () => mix(whoosh(0.32, 600, 2800, 0.5), [0.14, 0.25, blade('D6', 0.4)]),
    atk_leiyun: () => mix([0, 0.8, sparks('A5', 0.13)], [0.03, 0.9, boom('D4', 0.3)]),
    // The bones start at 0, 0.04 and 0.08 s, so the thump lands together with the last one.
    launch_guci: () => mix(run('C5 E5 G5', 0.04, bone), [0.08, 0.9, thump('D4', 0.18)]),
    launch_mq: () => spin(whoosh(0.5, 500, 1700, 0.45), 8, 16),
    atk_mq: () => mix(whoosh(0.16, 500, 1700, 0.5), [0.08, 0.7, thump('E4', 0.16)]),
    // Drum, wood and puff share the start 0.07 s so that they are heard as a single blow. Move
    // them together. The whoosh before them lasts 0.1 s and covers the onset.
    atk_gun: () =>
      mix(
        [0, 0.7, whoosh(0.1, 600, 2000, 0.8)],
        [0.07, 0.9, strike('drum', 'G4', 0.24)],
        [0.07, 0.7, wood('C5', 0.1)],
        [0.07, 0.8, puff(1800)],
      ),
    /** The blow lands after 0.65 s. */
    atk_mq2: () => mix(spin(whoosh(0.68, 450, 2400, 0.93), 6, 18), [0.65, 1.1, boom('C4', 0.35)]),
    // The four notes enter 0.05 s apart, and since each lasts 1.2 s they pile up into a chord. The
    // level falls by 0.07 a note, from 0.5 to 0.29, which keeps the high notes soft. The formula
    // carries at most eight notes: the ninth would get a level of -0.06.
    atk_bcgm: () =>
      mix(
        ...['C5', 'G5', 'A5', 'E6'].map((n, i): Part => [
          i * 0.05,
          0.5 - i * 0.07,
          tone(n, 1.2, { wave: SOFT, attack: 0.06, hold: 0.5, vibrato: 0.012, rate: 7 }),
        ]),
        [0, 0.7, whoosh(0.8, 1200, 3200, 0.25)],
        [0.05, 0.3, run('E7 C7 A6 G6', 0.1, (n) => bell(n, 0.4))],
      ),
    /** The needle case grows for 0.5 s. */
    atk_zhenEX: () =>
      mix(
        run('C5 D5 E5 G5 A5 C6 D6 E6', 0.06, (n) => bone(n, 0.07)),
        [0.5, 1, bubble('G5', 0.1)],
        [0.5, 0.8, wood('G5', 0.09)],
      ),
    /** A pump stroke, then a bubble. */
    launch_xds: () =>
      mix(
        [0, 0.5, tone(slide('A4', 'E5', 0.09), 0.12, { wave: REED, attack: 0.01, hold: 0.05 })],
        [0.1, 1, bubble('C5', 0.16, 2.2)],
        [0.1, 0.8, puff(2400, 0.08, 0.01)],
        [0.13, 0.4, wet(5, 0.12, 700, 1900)],
      ),
    /** The bubble swells for 0.5 s and bursts. */
    atk_shuibao: () =>
      mix(
        [
          0,
          0.4,
          tone((t) => 400 * (1 + 1.6 * t) * (1 + 0.06 * Math.sin(2 * Math.PI * 11 * t)), 0.5, {
            wave: SOFT,
            attack: 0.2,
            hold: 0.27,
          }),
        ],
        [0.5, 1.2, tone(slide('C7', 'C5', 0.05), 0.12, { wave: SOFT })],
        [0.5, 1.6, puff(2000, 0.1)],
        [0.53, 0.7, wet(9, 0.25, 700, 2200)],
      ),
    atk_xuanwo: () => mix(whoosh(0.85, 450, 1500, 0.35, 2), [0, 0.9, wet(20, 0.7, 400, 1700)]),
    /** The defibrillator charges and discharges. */
    atk_ccy: () =>
      mix(
        [0, 0.4, tone(slide('C6', 'C7', 0.06), 0.07, { wave: SOFT, hold: 0.05 })],
        [0.06, 1, thump('C4', 0.2)],
        [0.06, 1, sparks('C5', 0.28)],
      ),
    // The thirteen knocks are spread over 0.6 s so that they stay within the 0.65 s of the
    // spinning whoosh.
    atk_amb: () =>
      mix([0, 1, spin(whoosh(0.65, 500, 1200, 0.3), 13, 13)], [0, 0.9, scatter(13, 0.6, 420, 800, wood)]),
    launch_amb: () => mix(thump('D4', 0.14), [0.04, 0.8, scatter(6, 0.22, 450, 900, wood)]),
    // Puff and boing both start at 0.16 s, about halfway through the whoosh, and make up the slap.
    atk_mao: () =>
      mix(whoosh(0.3, 600, 2600, 0.55), [0.16, 1.6, puff(1900, 0.07)], [0.16, 0.8, boing('G4', 0.3)]),
    // The rip lasts 0.2 s, and the puff and the wood start exactly where it ends. A change to its
    // length must move both of them.
    launch_ckt: () =>
      mix(rip(0.2, 1200, 3200, 85), [0.2, 1.2, puff(1400, 0.07)], [0.2, 0.7, wood('G4', 0.11)]),
    /** The plaster peels for 0.7 s, then bursts. */
    atk_ckt2: () =>
      mix(rip(0.68, 700, 3000, 42), [0.7, 1.1, boom('C4', 0.35)], [0.71, 0.5, chord('C5 G5', 0.4)]),
    // The blades start at 0.03, 0.06 and 0.09 s, close enough to be heard as one rising shimmer.
    atk_bs: () =>
      mix(
        whoosh(0.24, 800, 3000, 0.25),
        ...['D6', 'G6', 'A6'].map((n, i): Part => [0.03 + i * 0.03, 0.2, blade(n)]),
      ),
    // The higher wind runs from 0.05 to 0.85 s, inside the 0.95 s of the lower one.
    wq_feng: () => mix(whoosh(0.95, 350, 1500, 0.4, 2), [0.05, 0.5, whoosh(0.8, 900, 2600, 0.5, 3)]),
    /** The swatter lands after 0.4 s. */
    wq_dianwenpai: () =>
      mix(
        [0.04, 0.8, whoosh(0.37, 450, 2200, 0.9)],
        [0.4, 1, strike('drum', 'C5', 0.14)],
        [0.4, 1.8, puff(2200, 0.05)],
        [0.41, 1, sparks('G5', 0.34, 0.35)],
      ),
    // The band of the noise sinks from 2800 to 1400 Hz in 0.7 s. `strike` takes the material
    // first, so it is wrapped to receive the pitch that `scatter` supplies.
    wq_yedanji: () =>
      mix(noise(0.8, { band: slide(2800, 1400, 0.7), attack: 0.05, hold: 0.3, q: 0.8 }), [
        0.05,
        0.5,
        scatter(9, 0.6, 1000, 2400, (f) => strike('glass', f, 0.2)),
      ]),
    /**
     * The pointer spins for 3 s, accelerating for the first 0.9 s, with a tick for each of the 33 sectors it
     * passes.
     */
    zp_zp: () =>
      mix(
        ...Array.from({ length: 33 }, (_, i): Part => {
          // The share of the whole path at which the pointer reaches the middle of sector `i`. The
          // half keeps it strictly between 0 and 1: about 0.015 for the first sector and 0.985 for
          // the last.
          const way = (i + 0.5) / 33;
          // Inverts the motion, from distance to time. Under steady acceleration distance grows
          // with the square of time, hence the root for the first 0.4 of the path; the second
          // branch mirrors it for the 2.1 s of slowing down. Both give 0.9 s at 0.4, so the ticks
          // stay in order. The first tick comes at about 0.18 s and the last at about 2.67 s.
          const time =
            way < 0.4 ? 0.9 * Math.sqrt(way / 0.4) : 0.9 + 2.1 * (1 - Math.sqrt(1 - (way - 0.4) / 0.6));
          // Ticks grow louder along the way, from about 0.51 to 0.99. `i % 6` is zero, and so
          // false, for ticks 0, 6, 12 and so on, which get the higher D6 as an accent.
          return [time, 0.5 + 0.5 * way, mix(wood(i % 6 ? 'A5' : 'D6', 0.06), [0, 0.3, snap()])];
        }),
      ),
  }),
} satisfies Sounds;
