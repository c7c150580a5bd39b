/* Every shot and skill. A mode pools them all by their root names. */
import {
  BoxCollider,
  CircleCollider,
  has,
  node,
  part,
  prefab,
  Skeleton,
  Sprite,
  type Place,
  type SkeletonData,
} from '@/engine';
import { itemPath } from '@/side/lunPanGame/icons/iconTones';
import { Bullet_1 } from '@/side/lunPanGame/shots/Bullet_1';
import { JiNengBase } from '@/side/lunPanGame/shots/JiNengBase';
import { MiNi_JiGuang, MiNi_JiGuang2 } from '@/side/lunPanGame/shots/MiNi_JiGuang';
import { StormSkill } from '@/side/lunPanGame/shots/StormSkill';
import { pooled } from '../kit/side/prefabs';
import { picture } from '../kit/ui';
import { figures } from './ani/figures';

/** `angle` makes the image point right; without one, the image spins. */
const shot = (name: string, image: string, trail: string, scale: number, angle?: number) =>
  prefab(
    name,
    {},
    has(Bullet_1, { spinner: angle === undefined ? part('image') : null }),
    has(CircleCollider, { radius: 16, group: 'bullet' }),
    node('streak', { x: -36 }, has(Sprite, { path: 'lunPanGame/texture/desk/streak', color: trail })),
    picture('image', itemPath(image), { scale, angle }),
  );

/**
 * The skeleton sits on a child that is turned by -90 and set back by 40, which leaves the root's
 * own position and angle free for aiming. Both laser classes fit the one parameter type because
 * `MiNi_JiGuang2` has to be assignable to `typeof MiNi_JiGuang`.
 */
const laser = (name: string, type: typeof MiNi_JiGuang, data: SkeletonData) =>
  prefab(name, {}, has(type), node('jiguang', { x: -40, angle: -90 }, has(Skeleton, { data })));

/**
 * `part` finds the skeleton by the child's name, so the two `storm` strings must stay equal.
 * `animation` must be a name that the skeleton really has: the tadpoles use `appear`, the other
 * storms the default. `place` turns and scales only the child and not the root.
 */
const storm = (name: string, data: SkeletonData, place: Place, animation = 'animation') =>
  prefab(
    name,
    {},
    has(StormSkill, { skeleton: part('storm', Skeleton), animation }),
    node('storm', place, has(Skeleton, { data })),
  );

/**
 * Collider and skeleton share `moveNode`, so the hit area travels with the picture while the root
 * holds the script. The hit area is a square with sides of `size`, whatever the figure's drawn
 * extent. The skeleton starts by itself, so it needs an animation called `animation`.
 */
const sweep = (name: string, data: SkeletonData, size: number, isBoomerang = false) =>
  prefab(
    name,
    {},
    has(JiNengBase, { isBoomerang }),
    node(
      'moveNode',
      {},
      has(BoxCollider, { width: size, height: size, group: 'bullet' }),
      has(Skeleton, { data, autoplay: 'animation' }),
    ),
  );

/**
 * These colours go to the streak behind a shot. The shot's image keeps the colours it was drawn
 * with.
 */
const BLUE = '#2EAEFF';
const GOLD = '#FFC31F';
const FIRE = '#FF6A2E';

/**
 * The first argument of each entry is the root name by which a mode finds it in the pool, so
 * renaming one breaks the look-up. Whether an angle is given decides the behaviour: `bullet_1` and
 * `bullet_2` share an image, but the first points ahead and the second spins. The angles belong to
 * the drawings. The capsule `zidan_1` is already turned by 42 in desk.pictures.ts and gets -48
 * here, and 42 + 48 = 90 lays it along the flight, so both numbers must change together.
 */
export default pooled(
  [
    shot('bullet_1', 'zidan_1', BLUE, 0.62, -48),
    shot('bullet_1_10', 'zidan_4', GOLD, 0.8),
    shot('bullet_2', 'zidan_1', BLUE, 0.62),
    shot('bullet_3', 'zidan_1', '#F755C0', 0.62, -48),
    shot('bullet_4', 'zidan_2', BLUE, 0.7, 90),
    shot('bullet_3_2', 'dao_1', BLUE, 0.62),
    shot('bullet_3_2_6', 'dao_2', BLUE, 0.9, 135),
    shot('bullet_3_2_12', 'dao_3', GOLD, 1, 135),
    shot('bullet_3_2_jingxi', 'surprise', GOLD, 0.62),
    shot('bullet_3_3', 'huo_1', FIRE, 0.7, 90),
    shot('bullet_3_3_6', 'huo_2', FIRE, 0.9, 135),
    shot('bullet_3_3_12', 'huo_3', GOLD, 0.9),
    shot('bullet_ScratchCardGame', 'zidan_1', BLUE, 0.62),
    shot('bullet_ScratchCardGame2', 'zidan_4', GOLD, 0.55),
    laser('bullet_jiguang', MiNi_JiGuang, figures.laser),
    laser('bullet_jiguang2', MiNi_JiGuang2, figures.strongLaser),
    storm('bullet_maxkedou', figures.tadpoleStorm, { angle: -90, scale: 0.55 }, 'appear'),
    storm('bullet_maxliangmao', figures.hairStorm, { scale: 0.62 }),
    storm('bullet_maxyaopian', figures.tabletStorm, { scale: 0.62 }),
    storm('bullet_maxmoguyun', figures.cloud, { scale: 0.7 }),
    sweep('bullet_kedou2', figures.tadpole, 50),
    sweep('bullet_maxyaopian2', figures.tablet, 70, true),
    sweep('bullet_shoushudao', figures.scalpel, 70),
  ],
  'bullet',
);
