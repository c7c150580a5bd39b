/* The prefabs that the marble battle creates while it runs. */
import { DragonBody } from '@/battle/chains/DragonBody';
import '@/battle/groups';
import {
  BlockInput,
  BoxCollider,
  Digits,
  has,
  node,
  part,
  prefab,
  Skeleton,
  type ComponentSpec,
  type Prefab,
  type SkeletonData,
} from '@/engine';
import { Item_BodyDie } from '@/battle/items/Item_BodyDie';
import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Rider } from '@/battle/items/Rider';
import { BulletFuBenGui_AiXin } from '@/side/rerizerurid/bullets/BulletFuBenGui_AiXin';
import { LiveUltimate } from '@/side/rerizerurid/bullets/LiveUltimate';
import { FuBenGuiChiTiao } from '@/side/rerizerurid/FuBenGuiChiTiao';
import { RAY } from '../../game/ani/beams';
import { cardsWithTitle, shade } from '../../game/choice';
import { pooled } from '../side/prefabs';
import { picture, whole } from '../ui';
import type { MarbleFigures } from './figures';
import type { MarbleLook } from './look';

/** Chain pieces are drawn at this share of their size in the main battle. */
export const PIECE_SCALE = 0.75;
/** Pieces are 40 apart and only every second one can be hit, so a smaller collider would let shots through. */
const BODY_SIDE = 80;
/**
 * Shared by the damage number and the icon label, so they shrink together: the label's font size
 * of 70 comes out at 25.2.
 */
const NUMBER_SCALE = 0.36;

/**
 * Serves for both bodies and the tail. It starts transparent, with its collider off and no
 * skeleton data. The look's scale cancels the chain's: at a `chainScale` of 0.5 it is 1.5, which
 * shows as 0.75. The collider sits on the root, outside that scaling, so its side of 80 is in the
 * chain's own units.
 */
export const bodyPiece = (name: string, { chainScale }: MarbleLook): Prefab =>
  prefab(
    name,
    { opacity: 0 },
    has(DragonBody, { skeleton: part('look', Skeleton), collider: part('', BoxCollider) }),
    has(BoxCollider, { width: BODY_SIDE, height: BODY_SIDE, group: 'body', enabled: false }),
    node('look', { scale: PIECE_SCALE / chainScale }, has(Skeleton, { autoplay: 'daiji' })),
  );

/**
 * Items fall into two groups. The body, the hit point label and the chest compensate for
 * `chainScale`, so they belong under the scaled chain node. The burst, the damage number and the
 * shot do not, and keep their intended size only under an unscaled parent. Pool names start with
 * the bundle, so two bundles do not use the same name.
 */
function pooledItems(look: MarbleLook, figures: MarbleFigures): Prefab[] {
  const { bundle, chainScale } = look;
  // Cancels the chain's scale for whatever rides on it: at 0.8 the root gets 1.25, and 1.25 × 0.8
  // is 1.
  const rider = { opacity: 0, scale: 1 / chainScale };
  // The shot's quarter turn and scale apply to its `look` child only, so the 24 × 32 collider on
  // the root is unaffected by them.
  return [
    bodyPiece('body', look),
    prefab(
      'item_Hp',
      rider,
      has(Rider),
      node('hpLabel', {}, has(Digits, { style: 'hp', fontSize: 27, outlineWidth: 7 })),
    ),
    prefab('item_box', rider, has(Rider), picture('chest', `${bundle}/res/items/box`, { y: 36 })),
    prefab(
      'item_bodydie',
      { scale: PIECE_SCALE },
      has(Item_BodyDie, { pool: `${bundle}_item_bodydie` }),
      node('playerAni', {}, has(Skeleton)),
    ),
    prefab(
      'item_hurt',
      { opacity: 255 },
      has(Item_Hurt, { pool: `${bundle}_item_hurt` }),
      node('txt_hurt', { scale: NUMBER_SCALE }, has(Digits, { style: 'damage' })),
      node(
        'iconLb',
        { scale: NUMBER_SCALE },
        has(Digits, { fontSize: 70, signs: { b: `${bundle}/res/items/buff_4` } }),
      ),
    ),
    prefab(
      'bullet_aixin',
      {},
      has(BulletFuBenGui_AiXin),
      has(BoxCollider, { width: 24, height: 32, group: 'bullet' }),
      node(
        'look',
        { angle: 90, scale: 0.85 * figures.shot.rig.nodeScale },
        has(Skeleton, { data: figures.shot, autoplay: 'animation', behind: 0 }),
      ),
    ),
  ];
}

/** `skeletons` are named as in the ultimate's entry of `SHOWS`. */
const ultimate = (name: string, skeletons: Record<string, SkeletonData>, ...more: ComponentSpec[]): Prefab =>
  prefab(
    name,
    {},
    has(LiveUltimate),
    ...more,
    ...Object.entries(skeletons).map(([child, data]) =>
      node(child, { active: false }, has(Skeleton, { data })),
    ),
  );

/**
 * Each key becomes the name of a child node that starts inactive, so a renamed key also renames
 * the node. Only the beam gets a collider here. Its box is moved up by half its length, so that it
 * begins at the node's origin and reaches the full length from there, instead of extending equally
 * both ways.
 */
const ultimates = (figures: MarbleFigures): Prefab[] => [
  ultimate('bullet_maxyiliao', {
    ani1: figures.maxSealOpen,
    ani2: figures.maxSealHold,
    ani3: figures.maxSealClose,
  }),
  ultimate('bullet_maxyaopian', { ani: figures.maxTablets }),
  ultimate('bullet_maxmoguyun', { ani: figures.maxThunder }),
  ultimate('bullet_maxlonglong', { spine: figures.maxPack, ani2: figures.maxDragon }),
  ultimate('bullet_maxliangmao', { ani: figures.maxHairs }),
  ultimate('bullet_maxkedou', { ani: figures.maxTadpoles }),
  ultimate('bullet_maxbandage', { ani: figures.maxCotton, baozha: figures.maxCottonBurst }),
  ultimate('bullet_maxguci', { ani: figures.maxSpurs }),
  ultimate(
    'bullet_jiguang',
    { jiguang: figures.maxBeam },
    has(BoxCollider, { width: RAY.jiguang, height: RAY.length, offsetY: RAY.length / 2, group: 'bullet' }),
  ),
];

/**
 * The dialog for choosing an ultimate. `BlockInput` keeps touches from reaching the battle
 * underneath while it is open. Unlike the shots and chain pieces, it is exported directly under
 * its own key and does not go through `pooled`.
 */
const weaponChoice = (bundle: string): Prefab =>
  prefab(
    'gameword',
    { w: 750, h: 1334 },
    whole(),
    has(BlockInput),
    has(FuBenGuiChiTiao, { icons: `${bundle}/res/wuqi1` }),
    shade(),
    node('content', { y: -90 }, ...cardsWithTitle('选一个大招')),
  );

/** A bundle module's default export. */
export const marbleItems = (look: MarbleLook, figures: MarbleFigures): Record<string, Prefab> => ({
  ...pooled(pooledItems(look, figures)),
  ...pooled(ultimates(figures), 'prefab/bullet'),
  'prefab/gameword': weaponChoice(look.bundle),
});
