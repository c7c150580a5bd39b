/* Skeletons of the nurse, her nitrogen tanks, and the patients. */
import type { Figure, Motion } from '@/engine';
import { puppet, spray, type Figures, type PuppetBones } from '../../kit/figures';
import { loop, M, once, swing, type Clip } from '../../kit/moves';

/* A plush patient who calls for help at the end of the path. */
const toy = (c: string, ears: string): Figure => ({
  bones: {
    all: [0, 0, -44],
    armL: ['body', -25, 44, `toyArm:${c}+`, 20, { r: 30, lag: 0.04 }],
    armR: ['body', 25, 44, `toyArm:${c}+`, 20, { r: -30 }],
    body: ['all', 0, 0, `toyBody:${c}+`, 74],
    head: ['body', 0, 46, `toyHead:${c}:${ears}+`, 84, { lag: 0.05 }],
    eyes: ['head', 0, 34, 'toyEyes', 46],
    mouth: ['head', 0, 9, 'oh', 14],
    tearL: ['head', -22, 26, 'tear', 9],
    tearR: ['head', 22, 26, 'tear', 9],
  },
  anims: {
    daiji: loop(1.2, {
      all: { y: '0 0, .1 0, out .28 12, in .46 0, .6 0, out .78 12, in .96 0, 1.2 0' },
      body: {
        sy: '0 1, .1 .88, .2 1.08, .44 1.04, .52 .88, .6 .9, .7 1.08, .94 1.04, 1.02 .9, 1.2 1',
        sx: '0 1, .1 1.08, .2 .95, .44 .97, .52 1.08, .6 1.06, .7 .95, .94 .97, 1.02 1.06, 1.2 1',
      },
      armL: { r: swing(1.2, -12, 34, 4) },
      armR: { r: swing(1.2, 12, -34, 4) },
      head: { r: swing(1.2, -6, 6) },
      mouth: { s: swing(1.2, 0.8, 1.25, 2) },
      tearL: { y: '0 0, in .6 -16', o: '0 1, .4 1, .6 0' },
      tearR: { y: '.6 0, in 1.2 -16', o: '.6 0, .64 1, 1 1, 1.2 0' },
    }),
  },
});

/**
 * Both hero figures spread these bones into their own. All of them hang on `trunk`, so the face
 * follows the body when it squashes, shakes or keels over by 60 degrees. `shot`, `fright`,
 * `collapse` and `heroMoves` address the bones by these keys, so a renamed key must change there
 * too. The sweat drops start with opacity 0 and only `fright` shows them; it also brings them back
 * to 0 by 0.28 s, so its loop restarts without a visible jump.
 */
export const FACE: PuppetBones = {
  eyes: ['trunk', 'eyes'],
  brows: ['trunk', 'brows'],
  mouth: ['trunk', 'grin'],
  cap: ['trunk', 'cap+', { lag: 0.05 }],
  sweatL: ['trunk', -78, 160, 'tear+', 28, { o: 0, r: -110 }],
  sweatR: ['trunk', 78, 160, 'tear+', 28, { o: 0, r: 110 }],
};

/**
 * `y` is measured from the `gun` bone, so the muzzle follows the cannon's recoil and tumble. It
 * has to fit the width of the cannon: 222 for a width of 152 and 172 for a width of 118 are both
 * about 1.46 times the width. The smoke and the flame start transparent and show only while `shot`
 * plays.
 */
export const muzzle = (y: number): PuppetBones => ({
  kou: ['gun', 0, y],
  puff: ['kou', 0, 0, 'ring', 90, { o: 0 }],
  fire: ['kou', 0, 4, 'flash', 170, { o: 0 }],
});

/**
 * Used by both the calm and the scared attack, which last 0.28 s. It holds no keys for eyes,
 * brows, mouth or feet, so `gongji` can add its squint and `gongji_scared` can lay `fright` on top
 * without two clips setting the face.
 */
const shot: Clip = [
  M.kick('gun', 15),
  M.squash('trunk', 0, 0.1, 0.26),
  M.squash('gun', 0, 0.14, 0.24),
  M.kick('cap', -9, 0, 0.22),
  M.flash('fire', 0, 0.11),
  M.ring('puff', 0.02, 0.2, 0.4, 1.3, 0.8),
  M.say(0, 'fa'),
];

/** Wide eyes, an open mouth, shaking knees and flying sweat, for 0.28 s. */
const fright: Clip = [
  { eyes: { p: '0 eyesScared' }, brows: { o: '0 0' }, mouth: { p: '0 wail' } },
  M.key('trunk', { x: swing(0.28, -3, 3, 3) }),
  M.key('footL footR', { r: swing(0.28, -7, 7, 2) }),
  { sweatL: { o: '0 1, .2 1, .28 0', x: '0 0, out .28 -34', y: '0 0, .12 14, .28 4' } },
  { sweatR: { o: '0 1, .2 1, .28 0', x: '0 0, out .28 34', y: '0 0, .12 14, .28 4' } },
];

/** The nurse keels over to the left and the cannon tumbles to the right, `drop` lower. The last pose stays. */
const collapse = (drop: number): Motion =>
  once(0.6, {
    eyes: { p: '0 eyesDizzy' },
    brows: { o: '0 0' },
    mouth: { p: '0 oh' },
    trunk: { r: '0 0, .12 -8, in .36 62, out .46 52, in .56 60', sy: '0 1, .08 .8, .2 1' },
    cap: { r: '.3 0, .5 24', y: '.3 0, out .42 26, in .56 10' },
    armL: { s: '0 1, .14 0' },
    armR: { s: '0 1, .14 0' },
    gun: {
      x: '0 0, out .5 110',
      y: `0 0, out .14 50, in .44 ${-drop}, out .52 ${18 - drop}, in .6 ${-drop}`,
      r: '0 0, .46 -96',
    },
  });

/**
 * Both forms of the nurse get their moves here, so every bone keyed in these clips must exist in
 * both skeletons. `gunHeight` only matters for `defeated`: keys are offsets from the rest
 * position, so the cannon at y 193 with a `gunHeight` of 215 comes to rest at -22, after a bounce
 * 18 above that. The brows are back at 0 by 2.7 s, before the idle loop of 3 s starts again. The
 * scared clips last 0.28 s because the keys of `fright` are written for that length.
 */
export const heroMoves = (gunHeight: number): Figure['anims'] => ({
  daiji: loop(
    3,
    M.breathe('trunk', 3, 0.025, 2),
    M.bob('gun', 3, 6, 2),
    M.sway('gun', 3, 0.8),
    M.sway('cap', 3, 1.5, 2),
    M.blink('eyes', 2.1),
    { brows: { y: '0 0, 1.9 0, 2.05 5, 2.5 5, 2.7 0' } },
  ),
  gongji: once(0.28, shot, M.kick('brows', 5), { eyes: { sy: '0 1, .03 .45, .16 .45, .26 1' } }),
  daiji_scared: loop(0.28, fright),
  gongji_scared: once(0.28, shot, fright),
  defeated: collapse(gunHeight),
});

/**
 * A bone may be listed before its parent, as `armL` is before `trunk`. In `heroTurret` the arms
 * hang on `aim` together with the cannon, while trunk and feet hang on `all`, so only the upper
 * parts turn with the touch. The tank calls `spray` twice, once for the bones and once for the
 * keys of `bian`; the name `ice` and the count 8 must agree in both calls, or the keys miss their
 * bones.
 */
export const people = {
  /* The origin is the centre of the pad. Bullets start at the bone `kou`. */
  hero: () => ({
    bones: puppet({
      all: [0, 0, 0, '', 0, { s: 0.607, at: [102, 204] }],
      footL: ['all', -26, -46, 'foot+'],
      footR: ['all', 26, -46, 'foot+'],
      armL: ['trunk', -50, 62, 'armLift+', 0, { sx: -1 }],
      armR: ['trunk', 'armLift+'],
      trunk: ['all', 'trunk+'],
      ...FACE,
      gun: ['all', 0, 193, 'gun+', 152],
      ...muzzle(222),
    }),
    anims: heroMoves(215),
  }),
  /*
   * The origin is the nurse's chest. The bone `aim` rotates the cannon around it, so shots fly straight
   * towards the touch.
   */
  heroTurret: () => ({
    bones: puppet({
      all: [0, 0, 0, '', 0, { s: 0.5, at: [102, 140] }],
      aim: ['all', 0, 0],
      gun: ['aim', 0, 104, 'gun+', 118],
      footL: ['all', -26, -110, 'foot+'],
      footR: ['all', 26, -110, 'foot+'],
      armL: ['aim', -40, -20, 'armLift+', 62, { sx: -1 }],
      armR: ['aim', 40, -20, 'armLift+', 62],
      trunk: ['all', 'trunk+'],
      ...FACE,
      ...muzzle(172),
    }),
    anims: heroMoves(170),
  }),
  /* A nitrogen tank beside the pad. The beam starts at the bone `kou`. */
  jiguangpao: () => ({
    node: 0.28,
    bones: puppet({
      all: [0, 0, -34],
      glow: ['all', 0, 108, 'glow:9BE6FF', 150, { o: 0 }],
      base: ['all', 0, 0, 'base+', 72],
      nozzle: ['tank', 0, 74, 'nozzle+', 42, { lag: 0.03 }],
      tank: ['all', 0, 8, 'tank+', 62],
      kou: ['nozzle', 0, 40],
      fog: ['kou', 0, 6, 'puff:BFEBFF', 46, { o: 0 }],
      fog2: ['kou', 0, 6, 'puff:BFEBFF', 40, { o: 0 }],
      ...spray('ice', 'all', 0, 70, ['spark', 'bead:DDF6FF'], 8, { t: 0.98, R: 70, w: 16, up: 14 }).bones,
    }),
    anims: {
      bian: once(
        1.6,
        M.drop('all', 0, 0.24, 190, 0.32),
        {
          base: { s: '0 1, .62 1, .68 .94, .82 1.06, .92 1' },
          tank: {
            sy: '.5 1, out .72 .82, in .84 1.16, .95 .95, 1.06 1',
            sx: '.5 1, out .72 1.1, in .84 .9, .95 1.03, 1.06 1',
            r: '1.1 0, 1.2 -5, 1.32 5, 1.42 -2, 1.52 0',
          },
          nozzle: { s: '.8 0, out .92 1.35, 1.02 .92, 1.12 1', r: '.84 -40, out .98 12, 1.1 -4, 1.2 0' },
        },
        M.ring('fog', 0.96, 0.5, 0.5, 2.4, 0.9),
        M.ring('fog2', 1.08, 0.5, 0.4, 1.9, 0.8),
        M.flash('glow', 0.9, 0.4),
        spray('ice', 'all', 0, 70, '', 8, { t: 0.94, R: 78, up: 14 }).keys,
      ),
      daiji2: loop(2, M.breathe('tank', 2, 0.03), M.sway('nozzle', 2, 3), {
        fog: { y: '0 0, out 1.3 34', x: '0 0, 1.3 10', s: '0 .3, out 1.3 1.1', o: '0 0, .15 .8, in 1.3 0' },
        fog2: { y: '.9 0, out 2 30', x: '.9 0, 2 -10', s: '.9 .3, out 2 1', o: '.9 0, 1.05 .8, in 2 0' },
      }),
      gongji: loop(0.32, {
        tank: { x: swing(0.32, -1.5, 1.5, 2), sy: swing(0.32, 0.95, 1, 2), sx: swing(0.32, 1.04, 1, 2) },
        nozzle: { s: swing(0.32, 1.02, 1.16, 2) },
        glow: { o: swing(0.32, 0.55, 0.95, 2) },
        fog: { o: '0 .7, in .32 0', s: '0 .4, out .32 1.3', y: '0 0, .32 10', x: '0 0, .32 -26' },
        fog2: { o: '0 .7, in .32 0', s: '0 .4, out .32 1.3', y: '0 0, .32 6', x: '0 0, .32 28' },
      }),
    },
  }),
} satisfies Figures;

/** The patients, numbered as in the level column `dragontagres`. */
export const patients = {
  // The first argument is a pair of colours joined by a colon, which `toy` pastes unchanged into
  // the picture names. This bear asks for `toyBody:F2C48D:C98545+` and
  // `toyHead:F2C48D:C98545:bear+`, so the order of the colours and the colon between them matter.
  gui01: () => toy('F2C48D:C98545', 'bear'),
  gui02: () => toy('FFDCE6:EFA3BC', 'rabbit'),
  gui03: () => toy('CFE3F2:8FB0D0', 'cat'),
  gui04: () => toy('E3D6F7:A48BD0', 'mouse'),
} satisfies Figures;
