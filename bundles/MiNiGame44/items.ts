/* The pooled prefabs. */
import {
  BoxCollider,
  CircleCollider,
  Digits,
  has,
  node,
  prefab,
  Skeleton,
  Sprite,
  Trail,
  type Prefab,
} from '@/engine';
import { Game44Bomb } from '@/side/MiNiGame44/barrage';
import { Game44Defender } from '@/side/MiNiGame44/Game44Defender';
import { Game44Enemy } from '@/side/MiNiGame44/Game44Enemy';
import { knifeRotate } from '@/side/MiNiGame44/knifeRotate';
import { AimedShot } from '@/side/MiNiGameCommon/AimedShot';
import { crowdFigure, effectNode, effectPrefab, hitNumber, pooled, unitBar } from '../kit/side';
import { picture } from '../kit/ui';
import { figures } from './ani/figures';
import { SIZES } from './floorPlan';

/**
 * Ties the unit names to the keys of `figures`, so a name without a figure fails to compile.
 */
type Unit = keyof typeof figures;

/**
 * `as const` keeps the literal names; as plain strings they would not be accepted as `Unit`.
 */
const DEFENDERS = [
  'ymy_5',
  'ymy_6',
  'ymy_7',
  'ymy_8',
  'ymy_9',
  'ymy_10',
  'ymy_11',
  'ymy_12',
  'ymy_13',
] as const;

/**
 * Defenders and enemies share these node names, and only the skeleton differs.
 */
const body = (name: Unit) => node('player-001', {}, crowdFigure('MosterSp', figures[name]));

/**
 * The collider is narrower than the 78 wide node, so neighbours can stand close before their
 * bodies count as touching.
 */
const defender = (name: Unit): Prefab =>
  prefab(
    name,
    { w: SIZES.defender, h: SIZES.defender },
    has(Game44Defender),
    has(BoxCollider, { group: 'arenaDefender', width: 50, height: 70 }),
    body(name),
    unitBar('ProgressBarNode', 'friend', { w: 44, y: 52 }),
  );

/**
 * The offsets grow with the size. A germ of 80 gets a bar 48 wide at y = 44.8, and a boss of 180
 * gets one 108 wide at 100.8, so the bar clears the head of either.
 */
const enemy = (name: Unit, size: number): Prefab =>
  prefab(
    name,
    { w: size, h: size, opacity: 255 },
    has(Game44Enemy),
    body(name),
    effectNode('renwu_shouji', figures.hit, { y: -size * 0.2 }),
    unitBar('ProgressBarNode', 'enemy', { w: size * 0.6, y: size * 0.56 }),
  );

/**
 * The explosion carries its collider and `Game44Bomb` on one node, and its skeleton has no
 * autoplay, unlike the fireball's. The coin's label is anchored on its left, so longer numbers
 * grow away from the bowl. Note that `ymy4` has no underscore: a prefab's name must equal its
 * figure's key.
 */
export default pooled([
  ...DEFENDERS.map(defender),
  enemy('ymy_1', SIZES.germ),
  enemy('ymy_2', SIZES.germ),
  enemy('ymy_3', SIZES.brute),
  enemy('ymy4', SIZES.brute),
  enemy('cdfboss_1', SIZES.boss),
  enemy('cfwboss_2', SIZES.boss),
  enemy('mwrgboss_3', SIZES.boss),
  prefab(
    'knife',
    { opacity: 255 },
    has(knifeRotate, { faceToTarget: true }),
    has(BoxCollider, { group: 'arenaSpatula', width: 30, height: 70 }),
    node('streak', { y: 14, opacity: 190 }, has(Trail, { width: 34, fade: 0.1 })),
    picture('blade', 'MiNiGame44/res/icon/chanzi_1'),
  ),
  prefab('Bullet', {}, has(Sprite, { path: 'MiNiGame44/res/icon/zidan_6' }), has(AimedShot)),
  prefab('fire', {}, has(Skeleton, { data: figures.fireball, autoplay: 'animation' })),
  prefab(
    'huoqiubaozha',
    {},
    has(Skeleton, { data: figures.explosion }),
    has(CircleCollider, { group: 'arenaBlast', radius: 70 }),
    has(Game44Bomb),
  ),
  effectPrefab('zhuozisui', figures.tableSmash),
  effectPrefab('zhuozi_shouji', figures.hit),
  prefab(
    'coin',
    {},
    picture('bowl', 'MiNiGame44/res/food', { x: -30, scale: 0.9 }),
    node(
      'Label',
      { x: 0, anchorX: 0 },
      has(Digits, { fontSize: 44, color: '#FFE36B', outline: '#9A4300', outlineWidth: 10 }),
    ),
  ),
  hitNumber(22),
]);
