/*
 * Gathers the skeletons of the wall game in three groups: pooled effects and monsters, whose names
 * are computed, and the player with the skills, which have fixed names. The groups are exported
 * separately for lookup and merged into one default export, so a name must be unique across all
 * three.
 */
import type { Figure } from '@/engine';
import { LAST_BREAKING_QUALITY } from '@/side/sub0/board/Wall';
import { TONES } from '../../../tools/art/side/shapes';
import { fx, skeletons, spray, under } from '../../kit/figures';
import { M, once } from '../../kit/moves';
import { germFigure, gunnerFigure, hitSpark, levelUp, splat } from '../../kit/side';
import { SKINS } from '../../kit/skins';
import { MONSTER_LOOKS, MONSTER_SIZE, WALL_TONES } from './looks';
import { blade, bolt, cut, hair, laser, swab } from './skills';

/** The nurse with her pill cannon, which points to the right. */
function player(): Figure {
  // The basic gunner is extended here. Its entries are spread first, so bones and animations of
  // the same name below replace them.
  const { bones, anims } = gunnerFigure();
  // The aim bone is turned by -90 degrees, which makes the gun's own upward axis point right. The
  // muzzle therefore sits 92 units along the barrel, and stays invisible until the shot's flash.
  return {
    bones: {
      ...bones,
      aim: [0, 36, -14, '', 0, { r: -90 }],
      gun: ['aim', 0, 10, 'gun+', 58],
      muzzle: ['gun', 0, 92, 'flash', 70, { o: 0 }],
    },
    anims: {
      ...anims,
      gongji: once(0.3, M.squash('trunk', 0, 0.08), M.kick('gun', 12), M.flash('muzzle', 0)),
    },
  };
}

/** A wall bursts into beads of its colour. */
function boom(quality: number): Figure {
  // Qualities count from 1, so quality 1 takes the first tone, blue. The slice drops the leading #
  // because part names carry bare hex digits. `LAST_BREAKING_QUALITY` must not exceed the number
  // of wall tones, or the lookup finds no colours and throws.
  const beads = TONES[WALL_TONES[quality - 1]].slice(0, 2).map((color) => `bead:${color.slice(1)}`);
  return fx(0.5, [
    ['wave', [0, 0, 0, 'ring:FFFFFF:7', 170, { o: 0 }], (bone) => M.ring(bone, 0, 0.3, 0.5, 1.1)],
    spray('shard', 0, 0, 0, beads, 12, { R: 120, w: 26, up: 20, fall: 70 }),
    ['flare', [0, 0, 0, 'star', 130, { o: 0 }], (bone) => M.flash(bone, 0, 0.2)],
  ]);
}

/** The pooled effects, by the names of their prefabs. */
export const effects = skeletons<Record<string, () => Figure>>('sub0', {
  // The computed names are death_ plus a skin, and boom1 upwards by quality. Adding a skin adds
  // its effect here as well.
  spark: () => hitSpark(80),
  ...Object.fromEntries([
    ...SKINS.map((skin) => [`death_${skin}`, () => splat(skin, MONSTER_SIZE)]),
    ...Array.from({ length: LAST_BREAKING_QUALITY }, (_, i) => [`boom${i + 1}`, () => boom(i + 1)]),
  ]),
});

/**
 * Three rounds of ten kinds give monster1 to monster30. Index 10 opens the second round, so
 * monster11 is a puff with a plaster.
 */
export const monsters = skeletons(
  'sub0',
  Object.fromEntries(
    MONSTER_LOOKS.map((look, i) => [`monster${i + 1}`, () => germFigure(look, { size: MONSTER_SIZE })]),
  ),
);

/**
 * The shorthand entries make each skill function's name the name of its skeleton.
 */
export const figures = skeletons('sub0', {
  player,
  upgrade: () => levelUp(170),
  blade,
  cut,
  bolt,
  laser,
  swab,
  hair,
});

/**
 * In this merge a later group would silently replace an earlier entry of the same name.
 */
export default under('ani/', { ...figures, ...effects, ...monsters });
