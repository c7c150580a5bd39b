/*
 * Builds the start screen: backdrop, scene and logo, with the loading text, bar and tip in a foot
 * pinned to the bottom edge. The foot's origin is its lower edge, so the heights inside it are
 * measured upwards from the bottom of the screen, however tall that is.
 */
import { has, Layout, node, part, ProgressBar, Sprite, Widget } from '@/engine';
import { UI_Entry } from '@/start/UI_Entry';
import { FitWidth } from '@/ui/FitWidth';
import { HIGHLIGHT, picture, screen, text, whole } from '../../kit/ui';

/**
 * Width of the bar as seen on the screen, after zooming.
 */
const WIDTH = 580;
/** The progress bar is this much larger than on other screens. */
const ZOOM = 1.4;
/**
 * Width before zooming: 580 / 1.4 is about 414.3.
 */
const tube = WIDTH / ZOOM;
const letters = { color: '#FFFFFF', outline: '#0A5F6E', bold: true };

/**
 * The fill is 8 shorter than the track and anchored at its left end, which starts 4 inside: from
 * about -203.1 it runs 406.3 to 203.1, leaving 4 at both ends. `length` has to equal the fill's
 * full width.
 */
const bar = picture(
  'progress_loading',
  'resources/loading/track',
  { y: 101, w: tube, h: 38, scale: ZOOM },
  has(ProgressBar, { bar: part('fill', Sprite), length: tube - 8 }),
  picture('fill', 'resources/loading/fill', { x: 4 - tube / 2, y: 2, w: tube - 8, h: 26, anchorX: 0 }),
);

/**
 * The percentage has a fixed width, so the centred row does not shift as digits are added. Its
 * colour comes after the spread of `letters` and so overrides the white.
 */
export default screen(
  'UI_Entry',
  { view: UI_Entry },
  picture('backdrop', 'resources/loading/backdrop', { w: 750, h: 1334 }, whole()),
  picture('scene', 'resources/loading/scene', { y: -98 }),
  picture('logo', 'resources/loading/logo', { y: 352 }),
  node(
    'foot',
    { w: 750, h: 200, anchorY: 0 },
    has(Widget, { bottom: 0 }),
    node(
      'news',
      { y: 157, w: 0, h: 44 },
      has(Layout, { grow: true, spacingX: 6 }),
      has(FitWidth, { width: 700 }),
      text('doing', '正在给针头消毒…', 31, letters),
      text('lab_progress', '0%', 31, { ...letters, color: HIGHLIGHT, w: 88, h: 44, align: 'left' }),
    ),
    bar,
    text('tip', '小贴士：打爆身上的宝箱，可以三选一获得强化', 24, { y: 46, w: 700, h: 36, ...letters }),
  ),
);
