/*
 * Builds a speech bubble with two alternative panels, one for plain text and one for an item with
 * icon, title and owned count. Both stand on the same origin, where the white tip is drawn, so the
 * bubble is placed by its tip. The close button comes first and therefore lies behind the panels.
 */
import { Animation, Button, Graphics, has, Layout, node, part, prefab, type NodeSpec } from '@/engine';
import { Item_LittleRule, item_littleRule_UIBindings } from '@/ui/Item_LittleRule';
import { clips } from '../../kit/clips';
import { shape, text } from '../../kit/ui';

/**
 * The corners run along the top edge and down to the point. triangle(26, 18) gives (-26, 18), (26,
 * 18) and (0, -8): the upper 18 overlap the panel and hide the seam, and the point sticks out 8
 * below it.
 */
const triangle = (half: number, top: number) => [
  { x: -half, y: top },
  { x: half, y: top },
  { x: 0, y: top - half },
];

/** The panel grows upwards from the bubble's tip. */
const panel = (name: string, w: number, ...rows: NodeSpec[]) =>
  shape(
    name,
    'panel',
    { w, h: 200, anchorY: 0 },
    has(Layout, {
      kind: 'column',
      grow: true,
      spacingY: 10,
      paddingTop: 30,
      paddingBottom: 46,
    }),
    ...rows,
  );

/**
 * Panel heights follow from their rows. The item panel needs 30 + 122 + 10 + 46 = 208 plus the
 * height of its description.
 */
export default prefab(
  'item_littleRule',
  {},
  has(item_littleRule_UIBindings),
  has(Item_LittleRule, { auto_ui: part('', item_littleRule_UIBindings) }),
  has(Animation, { clips: [clips.common_in], autoplay: true }),
  // A tap anywhere closes the bubble.
  node('closeBtn', { w: 4000, h: 4000 }, has(Button)),
  panel(
    'strNode',
    440,
    text('strNodeTitleLabel', '', 31, { w: 370, h: 40 }),
    text('strNodeLabel', '', 25, { w: 370, lineHeight: 35, on: 'soft' }),
  ),
  panel(
    'iconNode',
    470,
    node(
      'head',
      { w: 400, h: 122 },
      node('iconFather', { x: -144, w: 112, h: 112 }),
      text('iconNodeTitleLabel', '', 31, {
        x: -70,
        y: 24,
        w: 270,
        h: 64,
        anchorX: 0,
        align: 'left',
        wrap: true,
        lineHeight: 32,
      }),
      text('haveCountLabel', '', 23, {
        x: -70,
        y: -22,
        w: 270,
        h: 34,
        anchorX: 0,
        align: 'left',
        on: 'soft',
      }),
    ),
    text('iconNodeLabel', '', 25, { w: 400, lineHeight: 35, align: 'left', on: 'soft' }),
  ),
  node(
    'tip',
    {},
    has(Graphics, {
      shapes: [{ kind: 'path', points: triangle(26, 18), closed: true, paint: { fill: '#FFFFFF' } }],
    }),
  ),
);
