/* The pooled prefabs. */
import { BoxCollider, has, node, prefab, Sprite, type Prefab, type SkeletonData } from '@/engine';
import { MiNiGame45Player } from '@/side/MiNiGame45/MiNiGame45Player';
import { STICK_LENGTH } from '@/side/MiNiGame45/rings';
import { MAX_STARS } from '@/side/MiNiGame45/rules';
import { AimedShot } from '@/side/MiNiGameCommon/AimedShot';
import {
  crowdFigure,
  effectNode,
  effectPrefab,
  hitNumber,
  loopingEffect,
  numberLabel,
  pooled,
  unitBar,
} from '../kit/side';
import { picture } from '../kit/ui';
import { figures, units } from './ani/figures';
import { DEFENDER_SIZES, DEFENDERS, MONSTERS } from './cast';

/**
 * Builds defenders and monsters alike. `scale` applies to the figure alone, because the node and
 * the bar already follow `size`: at 62, the bar is 34.1 wide and sits at y = 37.2.
 */
function unit(name: string, data: SkeletonData, size: number, side: 'friend' | 'enemy', scale = 1): Prefab {
  return prefab(
    name,
    { w: size * 0.7, h: size },
    has(MiNiGame45Player),
    node(
      'body',
      {},
      crowdFigure('MosterSp', data, { scale }),
      unitBar('ProgressBarNode', side, { w: size * 0.55, y: size * 0.6 }),
    ),
  );
}

/**
 * One prefab per star level, `jiangshi_1` to `jiangshi_4` for example. All four share a skeleton
 * drawn for the largest size, 84, so the first level shrinks it by 62 / 84, to about 0.74.
 */
const defenders = Object.keys(DEFENDERS).flatMap((name) =>
  DEFENDER_SIZES.map((size, i) =>
    unit(`${name}_${i + 1}`, units[name], size, 'friend', size / DEFENDER_SIZES.at(-1)!),
  ),
);

/**
 * Monsters have a single size, and their skeletons are already drawn for it, so no scale is
 * passed. The `_splat` suffix must match the key in `figures.ts`.
 */
const monsters = Object.entries(MONSTERS).flatMap(([name, { size }]) => [
  unit(name, units[name], size, 'enemy'),
  effectPrefab(`${name}_splat`, units[`${name}_splat`]),
]);

/**
 * The seed's picture is anchored at its foot, so it keeps its place in the soil when its size or
 * image changes. The growth ring comes first and lies behind it, while the burst of earth comes
 * last and covers both.
 */
const plant = prefab(
  'plant',
  { w: 70, h: 84 },
  node('mask', { y: -18 }, has(Sprite, { path: 'MiNiGame45/res/icon/yingzi_1', fillFrom: 'clockwise' })),
  picture('img', 'MiNiGame45/res/icon/zhong_1', { y: -30, anchorY: 0 }),
  node(
    'Layout',
    { y: -30 },
    ...Array.from({ length: MAX_STARS }, () => picture('star', 'MiNiGame45/res/star')),
  ),
  effectNode('tu', figures.earthBurst),
);

/** The node is much wider than the pipe, as a target for a finger. Only the outer end sweeps, within one ring. */
const stick = prefab(
  'stick',
  { w: STICK_LENGTH + 20, h: 80, anchorX: 0, opacity: 255 },
  has(BoxCollider, { group: 'gardenStick', width: 50, height: 16, offsetX: 118 }),
  node(
    'ganzi_wuqi',
    { active: false },
    picture('mist', 'MiNiGame45/res/icon/mist_1', { anchorX: 0, anchorY: 0 }),
    loopingEffect('drops', figures.droplets),
  ),
  picture('pipe', 'MiNiGame45/res/stick', { x: STICK_LENGTH / 2 }),
);

/**
 * The coin spans x from -46 to -6 and its label starts at -2, so longer amounts grow to the right
 * without touching it.
 */
export default pooled([
  ...defenders,
  ...monsters,
  plant,
  stick,
  prefab('Bullet', { w: 16, h: 16 }, has(AimedShot), picture('shot', 'MiNiGame45/res/icon/kulou_zd')),
  prefab(
    'coins',
    {},
    picture('coin', 'MiNiGame45/res/coin', { x: -26, w: 40, h: 40 }),
    numberLabel('Label', 32, 80, { anchorX: 0, x: -2 }, { color: '#FFE36B', outline: '#9A4300' }),
  ),
  hitNumber(24),
  effectPrefab('renwu_shouji', figures.hit),
  effectPrefab('levelUp', figures.levelUp),
]);
