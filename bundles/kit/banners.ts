/*
 * Builds the banner figures: each exported function returns a map of bones and a set of named
 * animations. Bone maps are composed by spreading, with the ribbon listed after the characters it
 * covers. Most banners enter with the shared ribbon drop and then hand over to a loop, so the last
 * pose of the first should match the start of the second. Timelines are strings of "time value"
 * pairs with an optional easing in front: '0 420, in .2 0' falls from 420 to 0 within 0.2 s.
 * Figures with a title bone pass their motions through `localised`.
 */
import type { Figure, Motion } from '@/engine';
import { cured, furious } from './dragon';
import { spray } from './figures';
import { beats, each, loop, M, once, swing, type Bones, type Keyed } from './moves';

/* Banner skeletons: a plaster ribbon with a title, and characters behind it. */

/** Each animation exists once per language suffix; only the title image differs. */
const LANGUAGES = ['', '_hk', '_en', '_ja', '_ko'];

/**
 * Multiplies every motion by the five suffixes: `off` and `idle1` become ten entries, among them
 * `off`, `off_hk` and `idle1_en`. The empty suffix keeps the plain name, which is also the
 * fallback for code that knows nothing of languages.
 */
function localised(text: string, motions: Readonly<Record<string, Motion>>): Record<string, Motion> {
  const all = Object.entries(motions).flatMap(([name, motion]) =>
    LANGUAGES.map((language): [string, Motion] => {
      // Keeps the title's other timelines, such as the scale from `ribbonDrop`, and adds one that
      // sets the picture at time 0, for example `0 t/win_en`. A motion without keys gets just this
      // one.
      const title = { ...motion.keys?.title, p: `0 t/${text}${language}` };
      // Copies the motion instead of changing it, since all five variants start from the same
      // object. `title` comes after the spread so that it replaces the original entry.
      return [name + language, { ...motion, keys: { ...motion.keys, title } }];
    }),
  );
  return Object.fromEntries(all);
}

/**
 * The title hangs on the ribbon, so it follows the ribbon's drop, tilt and squash without keys of
 * its own. `r` is the resting tilt in degrees.
 */
const ribbon = (colour: string, text: string, r = -2): Bones => ({
  ribbon: [0, 0, 0, `ribbon:${colour}:570:138`, 0, { r }],
  title: ['ribbon', 0, 4, `t/${text}`, 430],
});

/** The ribbon drops in from above and lands with a squash. */
const ribbonDrop: Keyed = {
  ribbon: {
    y: '0 420, in .2 0',
    r: '0 -9, .2 3, .36 -2, .5 0',
    sy: '0 1.1, .19 1.14, out .25 .74, .38 1.08, .5 1',
    sx: '0 .94, .19 .92, out .25 1.08, .38 .98, .5 1',
  },
  title: { s: '.2 .8, .26 1.14, .42 1' },
};
/** A character jumps up behind the ribbon. */
const rise = (t: number) => ({
  y: beats([t], '0 -70, out .3 46, in .46 0'),
  s: beats([t], '0 .25, out .26 1'),
  o: beats([t], '0 0, lin .02 1'),
});

/**
 * Selects both the face and the pose of the arms in `hero`.
 */
type Mood = 'cheer' | 'scared' | 'dizzy';

/**
 * The mouth pictures need different heights on the face, so each mood carries its own y.
 */
const FACES: Readonly<Record<Mood, readonly [eyes: string, mouth: string, mouthY: number]>> = {
  cheer: ['eyes', 'laugh', 120],
  scared: ['eyesScared', 'wail', 115],
  dizzy: ['eyesDizzy', 'oh', 113],
};

/** The nurse without her cannon. */
function hero(y: number, s: number, mood: Mood): Bones {
  // The raised and the lowered arm pictures face opposite ways, so the side to mirror changes with
  // the pose. `armR` always takes the opposite sign of `armL`.
  const [arm, side] = mood === 'cheer' ? ['armUp+', -1] : ['armDown+', 1];
  const [eyes, mouth, mouthY] = FACES[mood];
  // `hero` has no picture; it is the handle by which `rise` moves and scales the whole figure. The
  // feet hang on it and not on `trunk`, so they stay planted while the trunk sways or squashes.
  return {
    hero: [0, 0, y, '', 0, { s }],
    footL: ['hero', -26, 18, 'foot+'],
    footR: ['hero', 26, 18, 'foot+'],
    armL: ['trunk', -50, 66, arm, 0, { sx: side }],
    armR: ['trunk', 50, 66, arm, 0, { sx: -side }],
    trunk: ['hero', 0, 22, 'trunk+'],
    eyes: ['trunk', 0, 136, eyes],
    mouth: ['trunk', 0, mouthY, mouth],
    cap: ['trunk', -1, 176, 'cap+', 0, { lag: 0.06 }],
  };
}

/**
 * `rain` picks colours with `i % 6`, so keep that divisor equal to the length of this list.
 */
const CONFETTI = ['FFC928', 'FF5D7E', '2CC9B0', '3E9BFF', 'A259FF', 'FFFFFF'];
/**
 * Each colour appears as a bit and as a bead, which makes twelve pictures. The result has bones
 * and keys that belong together: a figure that spreads `party.bones` must also play `party.keys`.
 */
const party = spray(
  'k',
  0,
  0,
  60,
  CONFETTI.flatMap((c) => [`bit:${c}`, `bead:${c}`]),
  26,
  {
    t: 0.5,
    d: 1.1,
    R: 400,
    w: 17,
    up: 150,
    fall: 230,
    flat: 0.7,
  },
);
/**
 * Multiplying by 211 and wrapping at 680 scatters the pieces without random numbers, so the figure
 * is the same on each build: x is -340, -129, 82, 293, then -176. The lag spreads their falls over
 * the 2.4 s loop in the same way. Opacity 0 hides them until `idle1` fades them in.
 */
const rain = each('c', 14, (name, i): Bones => ({
  [name]: [0, ((i * 211) % 680) - 340, 330, `bit:${CONFETTI[i % 6]}`, 11, { o: 0, lag: (i * 0.31) % 2.4 }],
}));

/**
 * The entrance is staggered: ribbon, nurse at 0.2, then the two worms at 0.42 and 0.5. The nurse's
 * jump lasts 0.46 s, so she lands at 0.66, just where the trunk's squash begins; move both
 * together. In `idle1` the rain is transparent at both ends of the loop, which hides its jump back
 * to the top.
 */
export const winSpine = (): Figure => ({
  bones: {
    rays: [0, 0, 120, 'rays:FFD65C:15', 1000],
    ...rain,
    ...cured('a', 'vapour', -206, 10),
    ...cured('b', 'gummy', 206, -10),
    ...hero(44, 1.05, 'cheer'),
    ...ribbon('gold', 'win'),
    ...party.bones,
  },
  anims: localised('win', {
    off: once(
      1.7,
      ribbonDrop,
      M.pop('rays', 0.16, 0.4),
      {
        hero: rise(0.2),
        trunk: {
          sy: '.2 1.2, .5 1.06, .66 1.06, .71 .84, .84 1.06, .96 1',
          sx: '.2 .88, .66 .96, .71 1.12, .84 .97, .96 1',
        },
        armL: { r: '.3 50, .52 -16, .7 14, .9 0' },
        armR: { r: '.3 -50, .52 16, .7 -14, .9 0' },
        a: rise(0.42),
        b: rise(0.5),
      },
      party.keys,
    ),
    idle1: loop(
      2.4,
      {
        rays: { r: '0 0, lin 2.4 48' },
        hero: { y: '0 0, .1 0, out .3 16, in .5 0, 1.2 0, 1.3 0, out 1.5 16, in 1.7 0, 2.4 0' },
        armL: { r: swing(2.4, 0, -18, 4) },
        armR: { r: swing(2.4, 0, 18, 4) },
        ribbon: { r: swing(2.4, 0, 0.8) },
      },
      M.breathe('trunk', 2.4, 0.04, 4),
      M.sway('a', 2.4, 3),
      M.sway('b', 2.4, -3),
      M.bob('a b', 2.4, 8, 2),
      M.key(Object.keys(rain).join(' '), {
        y: '0 0, lin 2.4 -560',
        x: swing(2.4, -14, 14, 2),
        r: '0 0, lin 2.4 360',
        o: '0 0, .2 1, 1.9 1, 2.4 0',
      }),
    ),
  }),
});

/**
 * The stars circle the head in `idle`. They start at -78 and 78 and swap sides twice per loop;
 * when they meet halfway, at 0.3 s, one is at -12 and the other at 12, so they pass above and
 * below each other. The cap ends `off` at 8 degrees, where its swing in `idle` starts.
 */
export const failSpine = (): Figure => ({
  bones: {
    ...hero(40, 1.05, 'dizzy'),
    s0: ['trunk', -78, 214, 'star', 52],
    s1: ['trunk', 78, 214, 'star', 52],
    ...ribbon('dusk', 'loss', 1),
  },
  anims: localised('loss', {
    off: once(
      1.2,
      ribbonDrop,
      { hero: rise(0.2), trunk: { r: '.5 0, .72 -9, .95 5, 1.2 0' }, cap: { r: '.4 0, .6 18, .9 8' } },
      M.pop('s0 s1', 0.6, 0.3),
    ),
    idle: loop(2.4, M.sway('trunk', 2.4, 4), M.breathe('hero', 2.4, 0.02, 2), {
      cap: { r: swing(2.4, 8, 14) },
      s0: { x: swing(2.4, 0, 156, 2), y: '0 0, .3 -12, .6 0, .9 12, 1.2 0, 1.5 -12, 1.8 0, 2.1 12, 2.4 0' },
      s1: { x: swing(2.4, 0, -156, 2), y: '0 0, .3 12, .6 0, .9 -12, 1.2 0, 1.5 12, 1.8 0, 2.1 -12, 2.4 0' },
    }),
  }),
});

/**
 * Distance between two beats. `reviveAni` moves the line by -300 per loop, one beat exactly, so
 * each beat takes the place of the one before and the jump back can't be seen; change those
 * literals along with this. The pictures are 304 wide, and the 4 px overlap covers the seams.
 */
const BEAT = 300;
/** A heartbeat line across the widest screen. It is animated by its bone "ecg". */
const heartbeat: Bones = {
  ecg: [0, 0, 190],
  ...each('beat', 6, (name, i): Bones => ({ [name]: ['ecg', (i - 2) * BEAT, 0, 'heartbeat', 304] })),
};

/** The revive banner: a flat line starts to beat again, and runs on behind the frightened nurse. */
export const reviveAni = (): Figure => ({
  bones: {
    glow: [0, 0, 150, 'glow:FF9DB3', 420, { o: 0.6 }],
    ...heartbeat,
    ...hero(40, 0.95, 'scared'),
    ...ribbon('pink', 'revive', -1),
  },
  anims: localised('revive', {
    off: once(1, ribbonDrop, {
      hero: rise(0.2),
      ecg: { x: '0 -50, lin 1 -300', sy: '.4 .06, out .7 1.3, .9 1' },
      glow: { s: '.3 0, .9 1' },
    }),
    idle2: loop(
      1.2,
      {
        ecg: { x: '0 0, lin 1.2 -300' },
        glow: { s: '0 1, out .08 1.2, .22 1, .3 1.12, .6 1' },
        hero: { s: '0 1, out .1 1.05, .3 1' },
      },
      M.sway('trunk', 1.2, 1.5),
      M.shake('eyes', 0, 1.2, 1.5),
    ),
  }),
});

/**
 * An angry head left of the title. Its bones and keys are both needed, and `bossComming` moves the
 * whole head through the bone "all".
 */
const menace = furious('berry', -225, 6);

/**
 * The bar opens, the stripes slide in from opposite sides, and everything has left just before the
 * 2 s are over. The 'hit' event fires at 0.42, the moment when the title slams down and the head
 * reaches its place, so retime all three together.
 */
export const bossComming = (): Figure => ({
  bones: {
    dark: [0, 0, 0, 'bar'],
    top: [0, 0, 112, 'stripes'],
    low: [0, 0, -112, 'stripes'],
    ...menace.bones,
    title: [0, 112, 0, 't/boss', 500],
  },
  anims: localised('boss', {
    animation: once(
      2,
      {
        dark: { sy: '0 0, out .16 1.1, .24 1, 1.8 1, in 1.96 0' },
        top: { x: '0 -600, out .2 0, lin 1.8 90, in 1.98 900' },
        low: { x: '0 600, out .2 0, lin 1.8 -90, in 1.98 -900' },
        all: {
          x: '.1 -400, out .3 24, .42 0, lin 1.76 12, in 1.95 -420',
          r: '.4 0, .6 -6, .8 6, 1 -6, 1.2 6, 1.4 0',
        },
        title: {
          s: '.24 2.6, in .42 .9, .54 1.06, .64 1, 1 1.04, 1.4 1, 1.76 1, in 1.94 0',
          o: '.24 0, .34 1',
        },
      },
      menace.keys,
      M.say(0.42, 'hit'),
    ),
  }),
});

/** The banner for a new weapon or feature. */
export const titleAnimation = (): Figure => ({
  bones: ribbon('mint', 'unlock', -1.5),
  anims: localised('unlock', {
    animation: once(0.55, ribbonDrop),
    daiji: loop(2, M.pulse('ribbon', 2, 0.02)),
  }),
});

/** The banner for a power increase. The screen supplies the numbers. */
export const zhanliUpSpine = (): Figure => ({
  bones: {
    rays: [0, 0, 0, 'rays:FFE36B:16', 620, { o: 0 }],
    ribbon: [0, 0, 0, 'ribbon:gold:520:104'],
    up: [0, -214, 6, 'arrow+', 54],
    sheen: [0, 0, 0, 'sheen', 30, { o: 0, r: -14, sy: 0.8 }],
  },
  anims: {
    animation: once(0.55, { ribbon: ribbonDrop.ribbon }, M.pop('up', 0.26, 0.26), {
      rays: { o: '.18 0, .26 .9, .55 .5', s: '.18 .3, .4 1.05, .55 1' },
    }),
    daiji: loop(1.6, {
      rays: { o: '0 .5', r: '0 0, lin 1.6 22.5' },
      up: { y: swing(1.6, 0, 10, 2) },
      sheen: { x: '.3 -200, io .9 200', o: '.3 0, .4 .9, .8 .9, .9 0' },
    }),
  },
});
