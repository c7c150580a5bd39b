/* The pooled prefabs. */
import { BoxCollider, has, node, prefab, Sprite, type ContactGroup, type Prefab } from '@/engine';
import { MiNiGame46Entry } from '@/side/MiNiGame46/MiNiGame46Entry';
import { MiNiGame46Player } from '@/side/MiNiGame46/MiNiGame46Player';
import { crowdFigure, effectPrefab, loopingEffect, pooled } from '../kit/side';
import { text } from '../kit/ui';
import { figures } from './ani/figures';
import { prefabNames, UNITS } from './cast';

/** The collider is smaller than the figure's square, so that opponents visibly lean on each other. */
const unit = (name: string, group: ContactGroup, size: number): Prefab =>
  prefab(
    name,
    { w: size, h: size, opacity: 255 },
    has(BoxCollider, { group, width: 60, height: size * 0.86 }),
    has(MiNiGame46Player),
    node(
      'body',
      {},
      loopingEffect('douqi', figures.aura, { active: false }),
      crowdFigure('spine', figures[name]),
    ),
  );

/**
 * Each row yields two prefabs of equal size that differ in name, figure and contact group. The
 * colliders are all 60 wide, but their height follows the size: 65.36 for the first row's 76 and
 * 106.64 for the last row's 124. The names run from gw_1 to gw_18 in table order, so inserting a
 * row in the middle renumbers the units after it. The entry starts with one icon and an empty
 * label.
 */
export default pooled([
  ...UNITS.flatMap(({ size }, i) => [
    unit(prefabNames(i).own, 'lanesOwn', size),
    unit(prefabNames(i).foe, 'lanesFoe', size),
  ]),
  prefab(
    'entry',
    { w: 96, h: 96 },
    has(Sprite, { path: 'MiNiGame46/res/icon/citiao_1' }),
    has(MiNiGame46Entry),
    text('label', '', 26, { y: -42, w: 140, h: 38, color: '#FFFFFF', outline: '#9A4300' }),
  ),
  prefab('tips', {}, text('Label', '', 36, { w: 168, h: 52, color: '#FFE36B', outline: '#9A4300' })),
  effectPrefab('dust', figures.dust),
  effectPrefab('impact', figures.impact),
  effectPrefab('pickup', figures.pickup),
]);
