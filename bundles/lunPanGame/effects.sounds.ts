/* The sound effects of the turn-based modes. */
import { effects, type Sounds } from '../../tools/sound/recipe';
import { bubble, hz, mix, run, slide, tone, voice, type Part, type Sound } from '../../tools/sound/synth';
import {
  bell,
  blade,
  boing,
  bone,
  chord,
  marimba,
  puff,
  snap,
  SOFT,
  thump,
  wet,
  whoosh,
  wood,
} from '../../tools/sound/things';
import events from '../audio/events.sounds';
import rewards from '../audio/interface.sounds';
import ultimates from '../audio/ultimates.sounds';
import weapons from '../audio/weapons.sounds';

/**
 * If two of these tables share a name, the later one wins, so the weapons have the last word.
 */
const SHARED: Sounds = { ...events, ...rewards, ...ultimates, ...weapons };
/**
 * Takes a list separated by single spaces. A name that `SHARED` lacks gives an entry with the
 * value undefined instead of an error here, so the spelling must match exactly.
 */
const borrowed = (names: string): Sounds =>
  Object.fromEntries(names.split(' ').map((name) => [name, SHARED[name]]));

/** The ticks of a spin with circular easing: slow, a rattle in the middle, and slow again. */
function ticks(seconds: number, tick: (i: number) => Sound): Sound {
  // Eleven ticks per second on average: 2.5 seconds give 27.5, rounded to 28, and 5 seconds give
  // 55.
  const count = Math.round(11 * seconds);
  // The inverse of the easing's first half: given the share of the way already turned, it returns
  // the share of time that has passed. A quarter of the way gives the root of 0.75, halved, or
  // about 0.433. It holds for `way` from 0 to 0.5, and the caller mirrors the rest.
  const timeOf = (way: number) => Math.sqrt(1 - (1 - 2 * way) ** 2) / 2;
  return mix(
    ...Array.from({ length: count }, (_, i): Part => {
      // The middle of each of `count` equal steps, so no tick falls exactly on the start or the
      // end of the spin.
      const way = (i + 0.5) / count;
      // The second half is the first one reversed: three quarters of the way gives 1 - 0.433 =
      // 0.567. Half of the turn thus passes in about 13% of the time, which is the rattle. With
      // the blend below, the first of 28 ticks in 2.5 seconds comes at about 0.22.
      const eased = way < 0.5 ? timeOf(way) : 1 - timeOf(1 - way);
      // Real ticks would merge into a buzz at top speed, so they are spread out a little.
      return [seconds * (0.6 * eased + 0.4 * way), 1, tick(i)];
    }),
  );
}

const woodTick = (i: number) => wood(i % 2 ? 'D6' : 'A5', 0.04);
/**
 * The three shots that use it pass a higher note first, so the pitch drops within a few hundredths
 * of a second and is heard as a pop, not as a note.
 */
const pop = (from: string, to: string) =>
  mix(tone(slide(from, to, 0.016, 0.6), 0.07, { attack: 0.002, wave: SOFT }), [0, 0.9, puff(1600, 0.04)]);
const cough = () =>
  mix(
    puff(700, 0.16, 0.01),
    [0.02, 0.5, tone(slide('G4', 'C4', 0.15), 0.2, { wave: SOFT })],
    [0, 0.5, snap('E5')],
  );
/**
 * With `from` above `to` the voice sinks, otherwise it rises as if getting angry. The hold is a
 * fixed 60% of `len`, so short and long growls keep the same shape.
 */
const growl = (from: number, to: number, len: number) =>
  voice(slide(from, to, len), len, 'oh', 'ah', { growl: 0.9, attack: 0.03, hold: len * 0.6 });

/**
 * The borrowed sounds come first, so a sound defined below under the same name would replace the
 * borrowed one.
 */
const SOUNDS: Sounds = {
  ...borrowed('Boss_anger death zp_xuanzhong atk_bcgm atk_kd atk_maoEX2 atk_ypEX atk_ccyEX atk_yp atk_dao'),
  ...effects('shot', {
    zp_atk: () => pop('D6', 'E5'),
    bg_atk: () => pop('E6', 'G5'),
    sx_atk: () => mix(bubble('A5', 0.06), [0, 0.5, puff(2000, 0.04)]),
    atk: () => mix(pop('G6', 'A5'), [0, 0.3, blade('D7', 0.08)]),
  }),
  ...effects('touch', {
    zp_tuodong: () => mix(bubble('C5', 0.08, 1.6), [0, 0.3, snap()]),
    zp_fangru: () => mix(wood('E5'), [0.04, 0.8, wood('C5', 0.1)], [0, 0.5, thump('C4', 0.08)]),
    sx_daluan: () => whoosh(0.12, 900, 2600),
  }),
  ...effects('weapon', {
    // The ticks fit a spin of exactly this length with circular easing. If the duration or the
    // easing of the animation changes, the sound runs out of step.
    zp_zp: () => ticks(2.5, woodTick),
    zp_zp1: () => ticks(5, woodTick),
    mugun: () => ticks(5, (i) => bone(i % 2 ? 'G5' : 'E5', 0.05)),
    // The ticks are shifted by 0.4 seconds, so the sound lasts about 5.4 in all. The index modulo
    // 3 walks through the chord again and again.
    choujiang: () => mix([0.4, 1, ticks(5, (i) => marimba(['C6', 'E6', 'G6'][i % 3], 0.08))]),
    ting: () => mix(thump('G4', 0.12), [0, 0.8, wood('C6')]),
    zp_kong: cough,
    sx_kong: cough,
    zp_wenhao: () =>
      mix(boing('G4', 0.2), [0.16, 0.8, tone(slide('C5', 'A5', 0.2), 0.28, { wave: SOFT, hold: 0.15 })]),
    // The knocks start at 0.42, right after the whoosh of 0.4 has ended, so the cover is heard to
    // travel first and then to land.
    sx_gaiwan: () =>
      mix([0, 0.6, whoosh(0.4, 600, 1500)], [0.42, 1, run('G5 E5 C5', 0.04, (note) => bone(note, 0.2))]),
    sx_dakai: () => mix(bone('E6', 0.15), [0.03, 0.7, whoosh(0.35, 900, 3000, 0.8)]),
    siyao: () => mix(growl(200, 120, 0.22), [0.16, 1, bone('D5', 0.1)], [0.2, 0.6, wet(6, 0.25)]),
    shuiliu: () => mix(whoosh(0.45, 500, 1800, 0.3), [0.05, 0.9, wet(18, 0.5)]),
    atk_shouji: () => mix(thump('D4', 0.2), [0.02, 0.6, boing('A4', 0.25)]),
  }),
  ...effects('gain', {
    // Doubling the frequency puts each bubble one octave above its marimba note.
    zp_hecheng: () =>
      mix(
        run('E5 G5 C6', 0.05, (note) => mix(marimba(note, 0.3), [0, 0.4, bubble(hz(note) * 2, 0.05)])),
        [0.12, 0.4, bell('G6', 0.4)],
      ),
    HP: () =>
      mix(
        run('C5 G5 E6', 0.11, (note) => bell(note, 0.6)),
        [0, 0.4, whoosh(0.5, 1500, 4000, 0.7)],
      ),
    // Six notes 0.08 apart put the last one at 0.4, and the chord enters one step later, at 0.48.
    // A change to the run's length or pace has to move the chord too.
    zhongjiang: () => mix(run('C5 E5 G5 C6 G5 C6', 0.08, marimba), [0.48, 0.6, chord('E6 G6 C7', 0.9, bell)]),
  }),
  ...effects('event', {
    guaiUP: () => mix(growl(110, 260, 0.9), [0.7, 0.6, thump('C4', 0.3)]),
    // The second growl starts at 0.45, shortly before the first ends, and at the pitch of 100 to
    // which the first has sunk, so the two join into one voice that dips and then swells.
    jinhua: () => mix(growl(240, 100, 0.5), [0.45, 1, growl(100, 300, 0.7)], [0.2, 0.5, wet(16, 0.8)]),
    /** The card modes' second grub chuckles instead of roaring. */
    cp_sahula: () =>
      mix(
        ...[260, 230, 200, 160].map((pitch, i): Part => [
          i * 0.17,
          1,
          growl(pitch, pitch * 0.8, i < 3 ? 0.14 : 0.4),
        ]),
      ),
  }),
};

/**
 * The folder is added only here, so the names above, including the borrowed ones, are written
 * without it.
 */
export default Object.fromEntries(Object.entries(SOUNDS).map(([name, sound]) => [`sound/${name}`, sound]));
