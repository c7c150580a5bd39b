import {
  Animation,
  BlockInput,
  Button,
  has,
  Layout,
  node,
  part,
  Prefab,
  Sprite,
  Widget,
  type ComponentClass,
  type ComponentSpec,
  type NodeSpec,
  type Place,
} from '@/engine';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { FitWidth } from '@/ui/FitWidth';
import { UIViewShowType, type UIView } from '@/ui/UIView';
import { clips } from '../clips';
import { closeButton } from './buttons';
import { shape, shapePath, type PlasterTone } from './shapes';
import { text } from './text';

type Inside = (ComponentSpec | NodeSpec)[];

const CROSS_WIDTH = 84;

/** Stretches a node over its parent. */
export const whole = () => has(Widget, { left: 0, right: 0, top: 0, bottom: 0 });

export interface PlasterOptions extends Omit<Place, 'h'> {
  tone?: PlasterTone;
  fontSize?: number;
  label?: string;
  /** Maximum width. */
  w?: number;
  /** Uses the font of popup titles. */
  title?: boolean;
}

/** A title ribbon that grows with its text: `plaster('title', '每日特惠', { tone: 'pink' })`. */
export function plaster(name: string, string: string, options: PlasterOptions = {}): NodeSpec {
  const { tone = 'mint', fontSize = 42, label = 'label', w = 700, title = false, ...place } = options;
  // The ribbon is scaled as a whole, because stretching it vertically would distort its holes.
  const scale = fontSize / 50;
  return node(
    name,
    { angle: 1.5, ...place },
    node(
      'ribbon',
      { w: 0, h: 98, scale },
      has(Sprite, { path: shapePath(`plaster_${tone}`) }),
      has(Layout, { grow: true, paddingLeft: 90, paddingRight: 90 }),
      has(FitWidth, { width: w, scale }),
      text(label, string, 50, { y: 7, on: tone, title, shadow: title ? 3 : 0 }),
    ),
  );
}

interface ScreenOptions<U extends BaseUIBindings | null> {
  /** The screen's class. */
  view: ComponentClass<UIView<U>>;
  /** The screen's bindings class. */
  ui?: ComponentClass<NonNullable<U>>;
  showType?: UIViewShowType;
  isFull?: boolean;
  /** Prefabs that the screen instantiates, keyed by its field names. */
  prefabs?: Readonly<Record<string, Prefab>>;
  /** The node name of the close button in a popup's corner. */
  close?: string;
}

/** The components on a screen's root. */
function screenParts<U extends BaseUIBindings | null>(options: ScreenOptions<U>): ComponentSpec[] {
  const { view, ui, showType = UIViewShowType.Normal, isFull = false, close } = options;
  const props = {
    ...options.prefabs,
    showType,
    isFull,
    ...(ui && { auto_ui: part('', ui) }),
    ...(close && { cross: part(close, Button) }),
  };
  return [whole(), ...(ui ? [has(ui)] : []), has(view as ComponentClass<UIView>, props)];
}

/**
 * A screen that fills the visible area: `export default screen('UI_Hall', { view: UI_Hall, ui:
 * UI_Hall_UIBindings }, ...)`.
 */
export const screen = <U extends BaseUIBindings | null>(
  name: string,
  options: ScreenOptions<U>,
  ...inside: Inside
): Prefab => new Prefab(node(name, { w: 750, h: 1334 }, ...screenParts(options), ...inside));

export interface PopupOptions<U extends BaseUIBindings | null> extends ScreenOptions<U> {
  title: string;
  /** Node name of the title label. */
  titleLabel?: string;
  tone?: PlasterTone;
  w?: number;
  /** If omitted, the content is laid out in a column and the panel grows to fit it. */
  h?: number;
  y?: number;
  /** Spacing between the items of that column. */
  gap?: number;
  /** Nodes drawn after the panel, on top of it or around it. */
  around?: NodeSpec[];
  /** Lies behind the panel and doesn't pop in with it. */
  behind?: NodeSpec[];
}

/**
 * A paper panel with a title ribbon, and with a close button if `close` names one. Children are positioned from the
 * panel's centre: `export default popup('UI_Signin', { view: UI_Signin, ui: UI_Signin_UIBindings, title: '七日签到',
 * h: 800, close: 'closeBtn' }, ...)`. With `showType` Normal the prefab plays its own opening animation; use `Animation`
 * if the screen must know when it ends.
 */
export function popup<U extends BaseUIBindings | null>(
  name: string,
  options: PopupOptions<U>,
  ...inside: Inside
): Prefab {
  const { title, titleLabel, tone, w = 670, h, y = 0, gap = 26, close, around = [], behind = [] } = options;
  const { showType = UIViewShowType.Normal } = options;
  const top = 80;
  const crossX = w / 2 - 22;
  // The ribbon keeps its distance from the close button.
  const titleWidth = close ? 2 * (crossX - CROSS_WIDTH / 2 - 16) : w - 100;
  const head = node(
    'head',
    { y: (h ?? 0) / 2, w: 0, h: 0 },
    node(
      'hang',
      { y: h === undefined ? top : 0 },
      node(
        'title',
        {},
        has(Animation, { clips: [clips.title_in], autoplay: true }),
        plaster('plaster', title, { tone, fontSize: 60, title: true, w: titleWidth, label: titleLabel }),
      ),
      ...(close ? [closeButton(close, { x: crossX, y: -16 })] : []),
    ),
  );
  const column = has(Layout, {
    kind: 'column',
    grow: true,
    spacingY: gap,
    paddingTop: top,
    paddingBottom: 58,
  });
  return screen(
    name,
    options,
    ...behind,
    node(
      'root',
      { y },
      ...(showType === UIViewShowType.Normal
        ? [has(Animation, { clips: [clips.window_in], autoplay: true })]
        : []),
      shape(
        'panel',
        'panel',
        { w, h: h ?? 200 },
        // Only a tap beside the panel closes the popup.
        ...(close ? [has(BlockInput)] : []),
        ...(h === undefined ? [column, head, ...inside] : [...inside, head]),
      ),
      ...around,
    ),
  );
}
