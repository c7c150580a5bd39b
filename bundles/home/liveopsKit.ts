/* Prefab parts shared by the sign-in, the tasks and the gift popups. */
import {
  Animation,
  has,
  Layout,
  Mask,
  node,
  part,
  prefab,
  ScrollView,
  type ComponentSpec,
  type NodeSpec,
  type Place,
  type Prefab,
} from '@/engine';
import { RewardSlot } from '@/liveops/RewardSlot';
import { FitWidth } from '@/ui/FitWidth';
import { clips } from '../kit/clips';
import { itemIcon } from '../kit/itemIcon';
import { picture, pressable, shape, text } from '../kit/ui';
import { countdown } from './fightingKit';
import { turningRays } from './hallKit';

/** A `RewardSlot`. `inside` must hold "slotCaption", "slotIcons", "readyMark" and "claimedMark". */
export const rewardSlot = (name: string, place: Place, ...inside: NodeSpec[]): Prefab =>
  prefab(name, place, has(RewardSlot, { icon: itemIcon }), ...pressable(), ...inside);

/** A centred row for item icons, which shrinks to `width`. */
export const iconRow = (name: string, width: number, { scale = 1, ...place }: Place = {}): NodeSpec =>
  node(
    name,
    { ...place, scale, w: 0, h: 112 },
    has(Layout, { grow: true, spacingX: 14 }),
    has(FitWidth, { width, scale }),
  );

/** One day of a seven-day reward, 204 high. */
export function dayCard(image: string, w: number, ...decoration: NodeSpec[]): Prefab {
  const size = { w, h: 204 };
  return rewardSlot(
    'dayCard',
    size,
    picture('card', `home/res/liveops/${image}`, size),
    node(
      'readyMark',
      {},
      picture('card', 'home/res/liveops/card_ready', size),
      turningRays('rays', 164, { y: -14 }),
    ),
    ...decoration,
    text('slotCaption', '', 28, { y: 70, w: w - 36, h: 38 }),
    iconRow('slotIcons', w - 40, { y: -14 }),
    shape('claimedMark', 'check', { y: -14, scale: 1.5 }),
  );
}

/** A grid of day cards that grows downwards from its position. */
export const dayGrid = (
  name: string,
  columns: number,
  place: Place,
  ...components: ComponentSpec[]
): NodeSpec =>
  node(
    name,
    { ...place, w: columns * 204, h: 0, anchorY: 1 },
    has(Layout, { kind: 'grid', columns, align: 'center', grow: true, spacingX: 14, spacingY: 12 }),
    ...components,
  );

/** An item that wiggles for attention, like a ready chest. */
export const wiggling = (name: string, path: string, place: Place): NodeSpec =>
  node(name, place, picture('image', path, {}, has(Animation, { clips: [clips.box_idle], autoplay: true })));

/** A caption followed by the countdown "timeLabel". */
export const timeLeft = (name: string, caption: string, fontSize: number, place: Place): NodeSpec =>
  node(
    name,
    { ...place, w: 0, h: fontSize * 1.5 },
    has(Layout, { grow: true, spacingX: 10 }),
    text('caption', caption, fontSize, { on: 'soft' }),
    countdown('timeLabel', fontSize, { w: fontSize * 4.6, h: fontSize * 1.5, align: 'left' }),
  );

/** A vertical scroll view "list" around the column `name`. */
export const scrollColumn = (name: string, place: Place & { w: number }, spacingY: number): NodeSpec =>
  node(
    'list',
    place,
    has(ScrollView, { content: part(name) }),
    has(Mask),
    node(name, { w: place.w, h: 0, anchorY: 1 }, has(Layout, { kind: 'column', grow: true, spacingY })),
  );
