/* The pooled prefabs. */
import { BoxCollider, CircleCollider, has, prefab, Skeleton, type Prefab, type SkeletonData } from '@/engine';
import { Game33Skull, Game33Stick } from '@/side/MiNiGame33/bossShots';
import { Game33Boss } from '@/side/MiNiGame33/Game33Boss';
import { Game33Ice } from '@/side/MiNiGame33/Game33Ice';
import { Game33Monster } from '@/side/MiNiGame33/Game33Monster';
import { Game33Blast } from '@/side/MiNiGame33/skills';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import {
  crowdFigure,
  effectNode,
  effectPrefab,
  hitNumber,
  lifeBar,
  loopingEffect,
  numberLabel,
  pooled,
  unitBar,
} from '../kit/side';
import { picture, text } from '../kit/ui';
import { figures, SIZES } from './ani/figures';

/**
 * Builds one monster, with kind choosing the walking and death figures and size setting the
 * measures. The splat is a child of the monster, so the monster has to stay in the scene until the
 * splat has played.
 */
function monster(kind: 1 | 2 | 3 | 4, size: number): Prefab {
  // The size decides this, not the kind. Another entry in SIZES with the value 340 would turn its
  // monster into a boss too.
  const isBoss = size === SIZES.boss;
  // Both bars have the same node name, so a lookup works for either sort of monster. The bloodLab
  // number exists on bosses alone.
  const bar = isBoss
    ? lifeBar(
        'ProgressBarNode',
        'enemy',
        { w: 300, y: size * 0.56 },
        numberLabel('bloodLab', 34, 290, { y: 2 }),
      )
    : unitBar('ProgressBarNode', 'enemy', { w: 64, y: size * 0.5 });
  // The box is 0.8 of the figure, so a walker of 116 collides as a square of 92.8 and its drawn
  // edges may overlap something before a hit counts.
  return prefab(
    `monster${kind}`,
    { w: size, h: size, opacity: 0 },
    has(BoxCollider, { group: 'iceWallMonster', width: size * 0.8, height: size * 0.8 }),
    isBoss ? has(Game33Boss) : has(Game33Monster),
    crowdFigure('MosterSp', figures[`monster${kind}`], { opacity: 255 }),
    effectNode('hitSp', figures.hit, { y: -size * 0.3 }),
    effectNode('dieSp', figures[`death${kind}`]),
    bar,
  );
}

/**
 * Figure and circle share one node, and offsetY moves just the circle. The lightning's node stands
 * 50 above its target, so its offset of -50 brings the circle back down onto the target.
 */
const blast = (name: string, data: SkeletonData, radius: number, offsetY = 0): Prefab =>
  prefab(
    name,
    {},
    has(Skeleton, { data }),
    has(CircleCollider, { group: 'iceWallSkill', radius, offsetY }),
    has(Game33Blast),
  );

/**
 * The stick is anchored at its left end, so its collider needs an offset of 88, half of 176, to
 * cover the same stretch. If the length changes, the picture, the collider's width and this offset
 * have to follow.
 */
export default pooled([
  monster(1, SIZES.walker),
  monster(2, SIZES.brute),
  monster(3, SIZES.boss),
  monster(4, SIZES.boss),
  prefab(
    'Bullet',
    { w: 24, h: 36 },
    has(BoxCollider, { group: 'iceWallBullet', width: 24, height: 36 }),
    has(StraightBullet),
    picture('pill', 'MiNiGame33/res/bullet', { y: -24 }),
  ),
  // The height also sets the spacing of the blocks, and so the rate of upgrades.
  prefab(
    'Ice',
    { w: 200, h: 150 },
    has(BoxCollider, { group: 'iceWallBlock', width: 200, height: 150 }),
    has(Game33Ice),
    picture('block', 'MiNiGame33/res/ice'),
    picture('iceSprite', 'MiNiGame33/res/icon/jia_1', { y: 20 }),
    text('vL', '', 42, { y: 92, w: 270, h: 54, color: '#FFE36B', outline: '#0D3B86' }),
    numberLabel('hpL', 46, 196, { y: -42 }),
    effectNode('collSp', figures.hit, { y: -72 }),
  ),
  prefab(
    'stick',
    { w: 176, h: 16, anchorX: 0, opacity: 255 },
    has(BoxCollider, { group: 'iceWallBossShot', width: 176, height: 12, offsetX: 88 }),
    has(Game33Stick),
    picture('thermometer', 'MiNiGame33/res/stick', { w: 176, h: 16, anchorX: 0 }),
  ),
  prefab(
    'skull',
    {},
    has(Skeleton, { data: figures.skull, autoplay: 'animation' }),
    has(BoxCollider, { group: 'iceWallBossShot', width: 36, height: 36 }),
    has(Game33Skull),
  ),
  prefab('fire', {}, loopingEffect('flame', figures.fireball)),
  blast('huoqiubaozha', figures.explosion, 120),
  blast('luolei', figures.lightning, 110, -50),
  effectPrefab('bingkuaiposui', figures.shatter),
  hitNumber(12),
]);
