/*
 * Builds the tutorial screen: a dark layer with a hole, a frame for the hole, a speaker with a
 * speech bubble, a tip and a pointing hand. The inverted mask hides the dark layer inside its own
 * area and shows it outside. That area starts at zero size, so there is no hole until the mask is
 * given one.
 */
import { BlockInput, Button, has, Label, Mask, node, prefab, RichText, Sprite, Widget } from '@/engine';
import { GuideMask } from '@/ui/guide/GuideMask';
import { picture, shape, text, whole } from '../../kit/ui';
import { finger } from './GuideShou';

/** The dark overlay moves with the hole, so it must be large enough to cover the screen from any position. */
const FULL_COVER = { w: 3000, h: 5000 };
/**
 * Shared by the plain and the rich label, so that the text stands in the same place whichever of
 * them carries it.
 */
const TEXT_BOX = { y: 15, w: 440, h: 124 };
const font = { fontSize: 31, lineHeight: 42, wrap: true };

/**
 * The full-cover nodes lie at both ends of the list, `plugNode` first and `blockNode` last. Keep
 * that order.
 */
export default prefab(
  'GuideMask',
  { w: 750, h: 1334 },
  whole(),
  has(GuideMask),
  node('plugNode', FULL_COVER, has(BlockInput)),
  node(
    'MaskNode',
    { w: 0, h: 0 },
    has(Mask, { inverted: true }),
    node('mengBanBtn', { ...FULL_COVER, opacity: 185 }, has(Sprite, { color: '#140E38' }), has(Button)),
  ),
  picture('maskKuangNode', 'common/guide/frame', { w: 100, h: 100 }),
  node(
    'sayNode',
    {},
    picture('sayHeads', 'common/guide/speaker', { x: -262, y: -34 }),
    shape(
      'bubble',
      'speech',
      { x: 90, y: 52, w: 500, h: 180 },
      node('sayLabel', TEXT_BOX, has(Label, { ...font, color: '#2B1A52', bold: true })),
      node('sayRichLabel', TEXT_BOX, has(RichText, { ...font, color: '#2B1A52', bold: true })),
    ),
  ),
  node(
    'tipNode',
    { w: 640, h: 44 },
    has(Widget, { bottom: 190 }),
    text('tip', '点 击 任 意 位 置 继 续', 30, { w: 640, h: 44, on: 'dim' }),
  ),
  finger('shouZhiNode', false),
  node('btnNode', { w: 0, h: 0 }),
  node('blockNode', FULL_COVER, has(BlockInput)),
);
