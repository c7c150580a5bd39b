/*
 * Builds the loading overlay as an iris: an inverted elliptical mask shows the backdrop, spinner
 * and text only outside its ellipse, so a smaller ellipse covers more of the screen. `UILoading`
 * receives the mask's size along with the label, spinner and cover.
 */
import { BlockInput, has, Label, Mask, node, part, prefab, Size, Skeleton, Sprite } from '@/engine';
import { UILoading } from '@/ui/UILoading';
import { text, whole } from '../../kit/ui';
import { figures } from '../ani/figures';

/** Large enough to cover any supported window. */
const LARGEST = { w: 1100, h: 1900 };

/**
 * The starting ellipse contains the whole cover. For its corner, (550 / 1650)² + (950 / 1735)² is
 * about 0.41, which is below 1, so nothing of the cover is drawn until the mask shrinks. The rim
 * is a sibling of the mask and is not clipped by it; its scale draws it about 4% larger than the
 * size it is given.
 */
export default prefab(
  'UI_Loading',
  { w: 750, h: 1334, opacity: 255 },
  whole(),
  has(BlockInput),
  has(UILoading, {
    loadLb: part('Label', Label),
    maskTransform: part('Mask', Size),
    spineNode: part('spine'),
    cover: part('SpriteSplash'),
  }),
  node(
    'Mask',
    { w: 3300, h: 3470 },
    has(Mask, { shape: 'ellipse', inverted: true }),
    node(
      'SpriteSplash',
      LARGEST,
      has(Sprite, { path: 'resources/loading/backdrop' }),
      node('logo', { y: 190, w: 600, h: 176 }, has(Sprite, { path: 'resources/loading/logo' })),
    ),
    node('dim', { ...LARGEST, opacity: 200 }, has(Sprite, { color: '#140E38' })),
    node('spine', { y: 0, scale: 1.6 }, has(Skeleton, { data: figures.loading, autoplay: 'animation' })),
    text('Label', '加载中。。', 34, { y: -120, color: '#FFFFFF', outline: '#0A5F6E', bold: true }),
  ),
  node('rim', { w: 0, h: 0, scale: 1 / 0.96 }, has(Sprite, { path: 'resources/loading/irisRim' })),
);
