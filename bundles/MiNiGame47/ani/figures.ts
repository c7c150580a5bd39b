/*
 * Builds the skeletons of the boss fight: the boss, the hero's three looks with their muzzle
 * flashes, the drone and its laser, the explosions and the minions. Sizes and durations that the
 * game logic also relies on are imported from it, so that the drawing and the rules stay in step.
 * The prefabs use "figures" and "minions" directly, while the default export merges both into one
 * flat map for the art recipes.
 */
import type { Figure } from '@/engine';
import { BLAST_SECONDS } from '@/side/MiNiGame47/Game47AreaAttack';
import { BEAM_LENGTH } from '@/side/MiNiGame47/Game47Drone';
import { LOOKS, type LookName } from '@/side/MiNiGame47/Game47Hero';
import type { Tone } from '../../../tools/art/side/shapes';
import { fx, fxLoop, skeletons, spray, under, type FigurePiece } from '../../kit/figures';
import { loop, M, once, swing } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import { germFigure, hitSpark, levelUp, nurseFigure, splat, type GermLook } from '../../kit/side';
import { phasedBoss } from './boss';

/**
 * The pooled prefab uses this for its node and its collider as well, so a change here also changes
 * how easily minions are hit.
 */
export const MINION_SIZE = 100;

/** By prefab name, in the order of their appearance. */
const MINIONS: Readonly<Record<string, GermLook>> = {
  monster48: { kind: 'puff', skin: 'honey' },
  monster52: { kind: 'gem', skin: 'gummy' },
  monster56: { kind: 'rod', skin: 'chill' },
  monster59: { kind: 'drip', skin: 'snot' },
  monster46: { kind: 'burr', skin: 'fever' },
  monster60: { kind: 'sneeze', skin: 'vapour', wear: 'plaster' },
  monster45: { kind: 'knob', skin: 'berry', wear: 'icebag' },
  monster61: { kind: 'brute', skin: 'mould', wear: 'crown' },
};

/** The hero's skeleton stands this far below her node, which puts the cannon's mouth at the muzzle position. */
export const HERO_Y = -91;
const HERO_SIZE = 82;
/**
 * Game units per pixel of the drawing, about 0.383. Bone positions are in the drawing's pixels, so
 * distances in game units are divided by this: 10 units become about 26 pixels.
 */
const HERO_SCALE = HERO_SIZE / 214;
/** The height of her lifted hand, in the drawing's pixels. A gun reaches from there to its muzzle. */
const GRIP_Y = 90;

/** The nurse with the pill cannon, or with another gun (an image 120 x 240) in her right hand. */
function hero(name: LookName, tone: Tone, gun?: string): Figure {
  const { bones, anims } = nurseFigure({ tone, size: HERO_SIZE, hasCannon: true });
  const { x, y } = LOOKS[name];
  // The look's y is measured from the hero's node, but bones are measured from the skeleton's
  // origin, 91 lower. A muzzle at y 0 would thus be 91 units up, or about 237 pixels.
  const muzzleY = (y - HERO_Y) / HERO_SCALE;
  // The image hangs from the middle of its top edge, which is the muzzle. It is twice as tall as
  // it is wide, so a width of half the reach makes it end at the grip. These bones are spread
  // after the nurse's own and replace those of the same name. Without a gun image, the "gun" bone
  // that carries the muzzle has to come from nurseFigure.
  const oneHanded: Figure['bones'] = gun
    ? {
        gun: ['hips', x / HERO_SCALE, muzzleY, imagePart(gun, 120, 240, 60, 0), (muzzleY - GRIP_Y) / 2],
        armL: ['trunk', -50, 66, `armUp:${tone}+`, 0, { sx: -1 }],
      }
    : {};
  // The muzzle flash is a skeleton of its own.
  return { bones: { ...bones, ...oneHanded, muzzle: ['gun'] }, anims };
}

/**
 * Both images rest at opacity 0 and "daiji" has no keys, so the flash is invisible until
 * "animation" plays for 0.16 s. The glow is 1.4 times the flash, 89.6 for a size of 64.
 */
const muzzleFlash = (color: string, size: number): Figure => ({
  bones: {
    glow: [0, 0, 10, `glow:${color}`, size * 1.4, { o: 0 }],
    flash: [0, 0, 10, 'flash', size, { o: 0 }],
  },
  anims: { daiji: loop(1), animation: once(0.16, M.flash('glow flash', 0, 0.16)) },
});

/**
 * The gusts are children of the body, so they follow its bobbing and its kick.
 */
const drone = (): Figure => ({
  bones: {
    body: [0, 0, 0, imagePart('res/drone', 120, 88)],
    gustL: ['body', -38, 32, 'glow:DDF6FF', 60, { sy: 0.3 }],
    gustR: ['body', 38, 32, 'glow:DDF6FF', 60, { sy: 0.3 }],
  },
  anims: {
    daiji: loop(0.8, M.bob('body', 0.8, 4), M.key('gustL gustR', { sx: swing(0.8, 1, 0.5, 8) })),
    gongji: once(0.1, M.kick('body', 5, 0, 0.1)),
  },
});

/** A pulse along the y axis that fades to a thin aiming line. */
const laser = (): Figure =>
  fx(0.28, [
    [
      'beam',
      [0, 0, 0, 'beam:FF4E8A:FF8FB5', 100, { r: 90, sx: BEAM_LENGTH / 100 }],
      { sy: '0 .4, out .05 1, .28 .3', o: '0 .7, .05 1, .28 .45' },
    ],
  ]);

/**
 * The index delays each blast by 0.2 s and keeps its bone names apart from the others'. The third
 * blast's smoke starts at 0.4 s and lasts 0.6 s, which fits into the 1.4 s of phaseBlast.
 */
const blast = (i: number, x: number, y: number): FigurePiece[] => [
  spray(`smoke${i}_`, 0, x, y, ['puff:F58A0B', 'puff:FFC31F'], 6, {
    t: i * 0.2,
    d: 0.6,
    R: 120,
    w: 120,
    fall: -30,
  }),
  [`wave${i}`, [0, x, y, 'ring:FFE36B:7', 260, { o: 0 }], (bone) => M.ring(bone, i * 0.2, 0.4, 0.3, 1.5)],
  [`flare${i}`, [0, x, y, 'star', 140, { o: 0 }], (bone) => M.flash(bone, i * 0.2, 0.35, 2)],
];

/**
 * The ring is flattened to 0.42 of its width, close to the 330 by 140 of the warning circle, so
 * that both seem to lie on the floor.
 */
const shockwave = (): Figure =>
  fx(BLAST_SECONDS, [
    ['wave', [0, 0, 0, 'ring:B6F27A:9', 260, { o: 0, sy: 0.42 }], (bone) => M.ring(bone, 0, 0.3, 0.5, 1.6)],
    spray('blob', 0, 0, 0, 'blob:snot', 12, {
      d: BLAST_SECONDS,
      R: 190,
      w: 46,
      up: 90,
      fall: -30,
      flat: 0.45,
    }),
    ['flare', [0, 0, 20, 'star', 140, { o: 0 }], (bone) => M.flash(bone, 0, 0.25, 1.8)],
  ]);

export const figures = skeletons('MiNiGame47', {
  boss: phasedBoss,
  // The first look has no gun image and keeps the cannon. The other two name pictures that the art
  // recipes draw.
  ren_1: () => hero('ren_1', 'red'),
  ren_2: () => hero('ren_2', 'blue', 'res/gatling'),
  ren_3: () => hero('ren_3', 'plum', 'res/rifle'),
  ren1_tx: () => muzzleFlash('FFE36B', 64),
  ren2_tx: () => muzzleFlash('8BDCFF', 84),
  ren3_tx: () => muzzleFlash('E3B5FF', 84),
  upgrade: () => levelUp(170),
  drone,
  droneFlash: () => hitSpark(60),
  laser,
  // The glow, the spin and the pulse all take the loop's 0.3 s.
  laserHit: () =>
    fxLoop(0.3, [
      ['glow', [0, 0, 0, 'glow:FF8FB5', 110], (bone) => M.glim(bone, 0.3)],
      ['flash', [0, 0, 0, 'flash', 84], (bone) => [M.spin(bone, 0.3, 0.25), M.pulse(bone, 0.3, -0.4)]],
    ]),
  hit: () => hitSpark(60),
  smoke: () => fx(0.5, [spray('smoke', 0, 0, 0, 'puff:3B2A6B:.8', 5, { d: 0.5, R: 34, w: 52, fall: -14 })]),
  shockwave,
  phaseBlast: () => fx(1.4, [...blast(0, -70, -40), ...blast(1, 80, 10), ...blast(2, 0, 60)]),
  // The ring is done after 0.9 s, just before the loop starts again.
  target: () =>
    fxLoop(1, [
      ['wave', [0, 0, 0, 'ring:FFE36B:7', 80, { o: 0 }], (bone) => M.ring(bone, 0, 0.9, 0.8, 1.5)],
      ['disc', [0, 0, 0, imagePart('res/target', 72, 72)], (bone) => M.pulse(bone, 1, 0.1)],
    ]),
});

/**
 * Each minion gets its own call, because the keys "body" and "death" are the same for all of them.
 */
export const minions = Object.entries(MINIONS).map(([name, look]) => ({
  name,
  ...skeletons('MiNiGame47', {
    body: () => germFigure(look, { size: MINION_SIZE }),
    // The splat takes the minion's skin, so that its colour matches the body.
    death: () => splat(look.skin, MINION_SIZE),
  }),
}));

/**
 * Puts the minion's name back into the keys: monster48 gives "monster48" and "monster48_die".
 */
export default under('ani/', {
  ...figures,
  ...Object.fromEntries(
    minions.flatMap(({ name, body, death }) => [
      [name, body],
      [`${name}_die`, death],
    ]),
  ),
});
