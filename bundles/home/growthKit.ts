/* Prefab parts shared by the role tab, the weapons tab, the collection and their popups. */
import {
  Animation,
  has,
  Layout,
  Mask,
  node,
  part,
  ScrollView,
  Skeleton,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type Place,
  type SkeletonData,
} from '@/engine';
import { clips } from '../kit/clips';
import { capsule, picture, shape, text } from '../kit/ui';

/** The colour of a sunken field on a paper panel. */
export const FIELD = '#F0E0CA';
export const DEEP = '#0B5565';

/** For a row that `popInRows` brings in. */
export const popsIn = (): ComponentSpec => has(Animation, { clips: [clips.common_in] });

/** A skeleton that stays hidden until `playOnce` shows it. */
export const effect = (name: string, data: SkeletonData, place: Place = {}): NodeSpec =>
  node(name, { ...place, active: false }, has(Skeleton, { data }));

export const powerCapsule = (label: string, place: Place): NodeSpec =>
  capsule(
    'power',
    DEEP,
    { w: 0, h: 44, ...place },
    has(Layout, { grow: true, paddingLeft: 20, paddingRight: 20, spacingX: 10 }),
    text('caption', '战斗力:', 23, { color: '#CFFBEF' }),
    text(label, '', 29, { color: '#FFFFFF', bold: true }),
  );

/** A column that is as high as its content. */
export const column = (name: string, w: number, spacingY: number, ...inside: NodeSpec[]): NodeSpec =>
  node(name, { w, h: 0 }, has(Layout, { kind: 'column', grow: true, spacingY }), ...inside);

/** Four cards of 160 in a row. The grid's origin is its top edge. */
export const cardGrid = (name: string, spacingY: number, place: Place = {}): NodeSpec =>
  node(
    name,
    { w: 694, h: 0, anchorY: 1, ...place },
    has(Layout, { kind: 'grid', columns: 4, grow: true, spacingX: 18, spacingY }),
  );

/** A full-width scroll view whose content is a column. `pinned` places it in its parent. */
export const scrollingColumn = (
  name: string,
  content: string,
  pinned: ComponentSpec,
  ...inside: NodeSpec[]
): NodeSpec =>
  node(
    name,
    { w: 750, h: 600 },
    pinned,
    has(ScrollView, { content: part(content) }),
    has(Mask),
    node(
      content,
      { w: 750, h: 0, anchorY: 1 },
      has(Layout, { kind: 'column', grow: true, spacingY: 14, paddingTop: 8, paddingBottom: 56 }),
      ...inside,
    ),
  );

/** The arrow between a value and its successor. */
export const leadsTo = (place: Place): NodeSpec =>
  shape('arrow', 'arrow', { w: 28, h: 38, angle: 180, ...place });

/** An item's frame and picture, enlarged for a details popup. */
export const portrait = (frame: string, place: Place, ...inside: NodeSpec[]): NodeSpec =>
  node(
    'portrait',
    place,
    picture(frame, 'common/res/prop/propQuality_1', { y: -3, w: 168, h: 175 }),
    node('iconSprite', { y: 6, w: 132, h: 132 }, has(Sprite)),
    ...inside,
  );

/** The field, picture and name that an attribute's line starts with. It is 590 wide and 60 high. */
export const attributeLine = (): NodeSpec[] => [
  capsule('field', FIELD, { w: 590, h: 60 }),
  node('iconSprite', { x: -256, w: 52, h: 52 }, has(Sprite)),
  text('nameLabel', '', 27, { x: -120, w: 200, h: 40, align: 'left' }),
];

export const GAIN = '#1E8A3C';
