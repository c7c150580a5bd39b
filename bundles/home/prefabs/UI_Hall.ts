/*
 * Builds the main hall: wallpaper, a container for the current module, the player's head strip,
 * the currency bar, a stamina notice and the tab bar. The order of the children is the drawing
 * order, so modules appear above the wallpaper but below the bars. The tab button prefab goes to
 * the view, and the tab row starts empty.
 */
import { BlockInput, has, Layout, node, Sprite, Widget } from '@/engine';
import { UI_Hall, UI_Hall_UIBindings } from '@/hall/UI_Hall';
import { capsule, HIGHLIGHT, picture, pressable, screen, shape, shapePath, text, whole } from '../../kit/ui';
import { currencyBar, TAB_BAR_HEIGHT, TOP_BAR_HEIGHT } from '../hallKit';
import tabButton from '../item/item_hallBtnItem';

/** The tab bar's background runs on below its buttons, under the home bar of a phone. */
const OVERHANG = 120;

/**
 * The power strip is anchored on its left, so a longer number extends it to the right, away from
 * the avatar. Its left padding of 36 keeps the caption out from under the avatar, which is drawn
 * over the strip's start.
 */
const head = node(
  'headNode',
  { w: 750, h: 70 },
  has(Widget, { top: 91 }),
  node(
    'headBtn',
    { x: -254, w: 212, h: 70 },
    ...pressable(),
    node(
      'power',
      { x: -63, w: 0, h: 44, anchorX: 0 },
      has(Layout, { grow: true, paddingLeft: 36, paddingRight: 18, spacingX: 8 }),
      has(Sprite, { path: shapePath('capsule'), color: '#115E6E' }),
      text('caption', '战斗力:', 22, { color: '#CFFBEF' }),
      text('levelLabel', '', 28, { color: '#FFFFFF', bold: true }),
    ),
    picture('avatar', 'home/res/hall/avatar', { x: -70 }),
  ),
);

const staminaNotice = capsule(
  'feedNode',
  '#115E6E',
  { x: 130, w: 470, h: 76, active: false },
  has(Widget, { top: TOP_BAR_HEIGHT }),
  text('label', '体力已全部恢复，快来赚钱吧！', 25, { w: 420, h: 64, wrap: true, color: HIGHLIGHT }),
);

/**
 * The background blocks input, so taps between the buttons don't reach the module behind it.
 */
const tabBar = node(
  'BottomNode',
  { w: 750, h: TAB_BAR_HEIGHT },
  has(Widget, { left: 0, right: 0, bottom: 0 }),
  shape(
    'bar',
    'tabbar',
    { w: 750, h: TAB_BAR_HEIGHT },
    has(Widget, { left: 0, right: 0, top: -14, bottom: -OVERHANG, bleeds: true }),
    has(BlockInput),
  ),
  node('bottomBtnFather', { y: -7, w: 750, h: 136 }, has(Layout, { align: 'center', spacingX: 8 })),
);

/**
 * The shield must stay last: when active, it covers the other nodes and swallows their input.
 */
export default screen(
  'UI_Hall',
  { view: UI_Hall, ui: UI_Hall_UIBindings, prefabs: { tabButton } },
  picture('wallpaper', 'home/res/hall/wallpaper', { w: 750, h: 1334 }, whole()),
  node('moduleFather', { w: 750, h: 1334 }, whole()),
  head,
  currencyBar(),
  staminaNotice,
  tabBar,
  node('welcomeShield', { w: 750, h: 1334, active: false }, whole(), has(BlockInput)),
);
