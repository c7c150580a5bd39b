/* Building blocks for the prefabs of side games. */
import {
  Animation,
  Button,
  ClipData,
  Digits,
  handler,
  has,
  Layout,
  node,
  prefab,
  Skeleton,
  Sprite,
  Widget,
  type ComponentSpec,
  type Handler,
  type NodeSpec,
  type Place,
  type Prefab,
  type Props,
  type SkeletonData,
} from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { PressedByBack } from '@/ui/PressedByBack';
import { DragArrow } from '@/side/MiNiGameCommon/DragArrow';
import { GateBoard } from '@/side/MiNiGameCommon/GateBoard';
import { BAR_FILLS, HpBar } from '@/side/MiNiGameCommon/HpBar';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { button, capsule, picture, pressable, shape, shapePath, text, whole } from '../ui';
import { BACKDROP } from './looks';

type Inside = (ComponentSpec | NodeSpec)[];

/** A game's root prefab: it fills the screen and takes the touches. `root` is `has(MiNiGameNN)`. */
export const sideGame = (name: string, root: ComponentSpec, ...inside: Inside): Prefab =>
  prefab(name, { w: 750, h: 1334 }, whole(), root, ...inside);

/** A bundle module's default export for the prefabs that the root pools. */
export const pooled = (prefabs: readonly Prefab[], folder = 'prefab/item'): Record<string, Prefab> =>
  Object.fromEntries(prefabs.map((one) => [`${folder}/${one.root.name}`, one]));

/** A background drawn with `scene`. `color` fills what a still more extreme window leaves uncovered. */
export const backdrop = (path: string, color: string): NodeSpec =>
  node('backdrop', { w: 750, h: 1334 }, whole(), has(Sprite, { color }), picture('scene', path, BACKDROP));

/** The arrows beside a character that the player drags. `path` is the bundle's copy of the drawing `chevrons`. */
export const dragArrows = (path: string, distance: number, y: number): NodeSpec[] =>
  [-1, 1].map((side) =>
    picture(
      side < 0 ? 'toLeft' : 'toRight',
      path,
      { x: side * distance, y, scaleX: side, opacity: 0 },
      has(DragArrow),
    ),
  );

/** The pause button. Without a place, it keeps to the top right corner of its parent. */
export const pauseButton = (place?: Place): NodeSpec =>
  shape(
    'pauseBtn',
    'pause',
    { w: 84, h: 90, ...place },
    ...(place ? [] : [has(Widget, { top: 18, right: 12 })]),
    ...pressable({ clicks: [handler('', MiNiGameRoot, 'gamePause')] }),
    has(PressedByBack),
  );

const TEST_HEIGHT = 56;

/** A column that only the developer profile shows: a pause without a popup, and tests by their captions. */
export const developerButtons = (
  edges: Props<Widget>,
  tests: Readonly<Record<string, Handler<Button>>> = {},
): NodeSpec =>
  node(
    'developerButtons',
    { w: 150, h: 90, active: false },
    has(Widget, edges),
    shape('pause', 'pause', {}, ...pressable({ clicks: [handler('', MiNiGameRoot, 'onPauseBtnClick')] })),
    ...Object.entries(tests).map(([caption, click], i) =>
      button(`test${i}`, 'off', caption, {
        size: 's',
        w: 150,
        y: -75 - TEST_HEIGHT * i,
        button: { clicks: [click] },
      }),
    ),
  );

const passing = new ClipData('passing', { len: 3.5, keys: { '': { o: [0, 0.82, 3, 0.82, 3.5, 0] } } });

/** Names the chapter that unlocks the game, for its first seconds. The root hides it if the hub has no such entry. */
export const unlockTag = (edges: Props<Widget>): NodeSpec =>
  capsule(
    'unlockTag',
    '#0B3A58',
    { w: 220, h: 32 },
    has(Animation, { clips: [passing], autoplay: true }),
    has(Layout, { grow: true, paddingLeft: 14, paddingRight: 14 }),
    has(Widget, edges),
    text('unlockLabel', '', 19, { color: '#FFFFFF' }),
  );

/** An inactive effect skeleton, for `playOnce`. */
export const effectNode = (name: string, data: SkeletonData, place: Place = {}): NodeSpec =>
  node(name, { active: false, ...place }, has(Skeleton, { data }));

/** An effect skeleton that plays "animation" whenever its node is active. */
export const loopingEffect = (name: string, data: SkeletonData, place: Place = {}): NodeSpec =>
  node(name, place, has(Skeleton, { data, autoplay: 'animation' }));

/** A pooled effect, for `EffectLayer.play`. */
export const effectPrefab = (name: string, data: SkeletonData): Prefab =>
  prefab(name, {}, has(Skeleton, { data }));

/** A figure whose loops play from shared baked frames, which a crowd needs. */
export const crowdFigure = (name: string, data: SkeletonData, place: Place = {}): NodeSpec =>
  node(name, place, has(Skeleton, { data, behind: 0 }));

/** A number that changes often, and shrinks if it gets wider than `maxWidth`. */
export const numberLabel = (
  name: string,
  fontSize: number,
  maxWidth: number,
  place: Place = {},
  props: Props<Digits> = {},
): NodeSpec =>
  node(
    name,
    place,
    has(Digits, { fontSize, outlineWidth: fontSize * 0.24, ...props }),
    has(FitWidth, { width: maxWidth }),
  );

/** The prefab "hitLab", for `EffectLayer.showNumber`. A child named "baoji" marks critical hits. */
export const hitNumber = (fontSize: number, ...behind: NodeSpec[]): Prefab =>
  prefab('hitLab', {}, ...behind, node('Label', {}, has(Digits, { style: 'damage', fontSize, detail: 2 })));

/** A unit's small `HpBar`. It starts hidden. `w` is the length of the fill. */
export function unitBar(
  name: string,
  side: keyof typeof BAR_FILLS,
  { w = 48, ...place }: Place = {},
  ...inside: Inside
): NodeSpec {
  const strip = { x: -w / 2, w, h: 9, anchorX: 0 };
  const fill = (color: string) => has(Sprite, { path: shapePath('unit_fill'), color });
  return node(
    name,
    { active: false, ...place, w: w + 5, h: 14 },
    has(Sprite, { path: shapePath('unit_track') }),
    has(HpBar, { length: w }),
    node('blood_bai', strip, fill('#FFFFFF')),
    node('Bar', strip, fill(BAR_FILLS[side])),
    ...inside,
  );
}

/** The large `HpBar` of the player or a boss. `w` is the length of the fill. */
export function lifeBar(
  name: string,
  side: keyof typeof BAR_FILLS,
  { w, ...place }: Place & { w: number },
  ...inside: Inside
): NodeSpec {
  const strip = { x: -w / 2, y: 2, w, h: 26, anchorX: 0 };
  return node(
    name,
    { ...place, w: w + 8, h: 38 },
    has(Sprite, { path: shapePath('track') }),
    has(HpBar, { length: w }),
    capsule('blood_bai', '#FFFFFF', strip),
    side === 'friend' ? shape('Bar', 'fill_leaf', strip) : capsule('Bar', BAR_FILLS.enemy, strip),
    ...inside,
  );
}

/** A shooter's life bar along the bottom edge. `heart` is its icon, as "bundle/path". */
export const playerBar = (heart: string): NodeSpec =>
  lifeBar(
    'ProgressBarNode',
    'friend',
    { x: 15, w: 632 },
    has(Widget, { bottom: 20 }),
    picture('heart', heart, { x: -334, y: 3 }),
  );

/**
 * The components and labels of a `GateBoard`, for a node 150 high. The images are "bundle/path". `indent` leaves room
 * for an icon on the left.
 */
export const gateBoard = (width: number, good: string, bad = good, indent = 0): Inside => [
  has(Sprite, { path: good }),
  has(GateBoard, { good, bad }),
  text('nameLabel', '', 32, {
    x: indent / 2,
    y: 29,
    w: width - 64 - indent,
    h: 40,
    color: '#FFFFFF',
    outline: '#0D3B86',
  }),
  node(
    'value',
    { x: indent / 2, y: -22 },
    numberLabel('buffName', 62, width - 64 - indent, {}, { color: '#FFE36B' }),
  ),
];
