/*
 * Builds the level-up tab: the hero with attribute values on top, a tray with the level progress
 * bar below, and a row for the upgrade buttons at the bottom. The vertical constants chain these
 * three areas together from the bottom edge up, and the summary takes whatever height is left. The
 * bar has its own component, `LevelBar`, whose marker positions and slide distance are imported
 * here so that the drawing agrees with the logic. The button, star and power banner prefabs go to
 * the view, and `upFather`, `startFather` and `bannerFather` start out empty.
 */
import {
  BlockInput,
  has,
  Layout,
  Mask,
  node,
  part,
  prefab,
  ProgressBar,
  Skeleton,
  Sprite,
  Widget,
  type NodeSpec,
} from '@/engine';
import { MoveToTargetTween } from '@/hall/MoveToTargetTween';
import { BAND_SLIDE, LevelBar, LevelBar_UIBindings, MARKER_X } from '@/hall/role/LevelBar';
import { Module_UpLevel, Module_UpLevel_UIBindings } from '@/hall/role/Module_UpLevel';
import { ZhanLiUpNode } from '@/hall/role/ZhanLiUpNode';
import { FitWidth } from '@/ui/FitWidth';
import { TallScreen } from '@/ui/TallScreen';
import { button, capsule, picture, plaster, pressable, shape, text, whole } from '../../kit/ui';
import { figures } from '../ani/figures';
import { DEEP, effect, powerCapsule } from '../growthKit';
import { pageArea, tabPage } from '../hallKit';
import attributeButton from '../item/item_upLevelItem';

/** With these two, the first reward's progress (0.4) ends at its marker and the last level stops short of the second. */
const BAR_LENGTH = 700;
/**
 * Middle of the fill and origin of the `rail` node. The fill runs from -12 - 350 = -362 to 338, so
 * a progress of 0.4 ends at -362 + 280 = -82, which is -70 when measured on the rail.
 */
const BAR_X = -12;
const BUTTONS_HEIGHT = 332;
const BUTTONS_BOTTOM = 42;
const TRAY_HEIGHT = 240;
/**
 * Comes to 42 + 332 + 14 = 388, which leaves a gap of 14 above the buttons. The summary in turn
 * ends at 388 + 240 = 628 from the bottom, so a change to any of these heights moves everything
 * above it.
 */
const TRAY_BOTTOM = BUTTONS_BOTTOM + BUTTONS_HEIGHT + 14;

const startItem = prefab(
  'startItem',
  { w: 66, h: 66 },
  has(Sprite, { path: 'home/res/upLevel/star' }),
  has(MoveToTargetTween),
);

/**
 * The animation comes first and the text line after it, so the words stay in front. The line
 * starts at width 0 and grows with its labels, two of which are blank until code fills them, and
 * `FitWidth` gets 380 as the width to fit.
 */
const LevelUpNode = prefab(
  'LevelUpNode',
  {},
  has(ZhanLiUpNode),
  node('zhanliUpSpine', {}, has(Skeleton, { data: figures.zhanliUpSpine })),
  node(
    'otherNode',
    {},
    node(
      'line',
      { x: 20, y: 6, w: 0, h: 70 },
      has(Layout, { grow: true, spacingX: 16 }),
      has(FitWidth, { width: 380 }),
      text('caption', '战斗力:', 30, { on: 'gold' }),
      text('zhanLiLabel', '', 46, { on: 'gold' }),
      text('addZhanLiLabel', '', 38, { color: '#B6F27A', outline: '#0E5730' }),
    ),
  ),
);

/**
 * The attribute id picks the icon, so it has to belong to the label it is passed with. The calls
 * below go by 1, 3, 2 from top to bottom, 64 pixels apart, which leaves 16 between capsules 48
 * high.
 */
const value = (label: string, attributeId: number, y: number): NodeSpec =>
  capsule(
    'value',
    DEEP,
    { x: 262, y, w: 184, h: 48 },
    picture('icon', `common/res/attributeType/shuxing_${attributeId}_xiao`, { x: -76, y: 2 }),
    text(label, '', 28, { x: 16, w: 122, h: 40, color: '#FFFFFF', bold: true }),
  );

/** Fills the space that the tray and the buttons leave. */
const summary = node(
  'playerNode',
  { w: 750, h: 460 },
  has(Widget, { top: 0, bottom: TRAY_BOTTOM + TRAY_HEIGHT }),
  node(
    'figure',
    {},
    has(TallScreen, { growth: 1.36 }),
    shape('light', 'glow', { y: 0, w: 560, h: 520, opacity: 170 }),
    node(
      'shadow',
      { y: -148, w: 260, h: 50, opacity: 130 },
      has(Sprite, { path: 'common/ui/glow', color: DEEP }),
    ),
    node('hero', { y: -150, scale: 1.95 }, has(Skeleton, { data: figures.hero, autoplay: 'daiji' })),
  ),
  node(
    'nameplate',
    { y: 186 },
    has(TallScreen, { rise: 0.28, growth: 1.15 }),
    plaster('name', '小心心', { tone: 'pink', fontSize: 38, label: 'nameLabel' }),
  ),
  node(
    'jieDuan',
    { x: -258, y: 20, w: 196, h: 200 },
    has(Layout, { kind: 'column', align: 'center', spacingY: -14 }),
    picture('huiZhangSprite', 'home/res/upLevel/medal', { w: 120, h: 120 }),
    capsule(
      'rank',
      DEEP,
      { w: 0, h: 52 },
      has(Layout, { grow: true, paddingLeft: 28, paddingRight: 28 }),
      has(FitWidth, { width: 200 }),
      text('dengjieLabel', '', 29, { y: 1, color: '#FFFFFF', bold: true }),
    ),
  ),
  value('atkValueLabel', 1, 84),
  value('critValueLabel', 3, 20),
  value('cdValueLabel', 2, -44),
  node(
    'belowFigure',
    { y: -190 },
    has(TallScreen, { rise: -0.24, growth: 1.15 }),
    powerCapsule('playerZhanLiLabel', { scale: 1.2 }),
  ),
  node('burst', {}, has(TallScreen, { growth: 1.36 }), effect('spine_upLevel', figures.spine_upLevel)),
  // Below the attribute values, so that their change stays visible.
  node('bannerFather', { y: -172 }, has(TallScreen, { rise: -0.2 })),
);

/**
 * Markers start inactive and without an x, so all three lie at the strip's centre until they are
 * placed. They are pressable, unlike the milestones on the track below them.
 */
const marker = (name: string, ...inside: NodeSpec[]): NodeSpec =>
  node(name, { y: 82, w: 110, h: 116, active: false }, ...pressable(), ...inside);

/**
 * Takes its x from `MARKER_X`, which belongs to the bar's logic, so the knobs can't drift away
 * from the positions that the logic works with.
 */
const milestone = (label: string, x: number): NodeSpec =>
  node(
    'milestone',
    { x },
    shape('knob', 'knob', { w: 42, h: 45 }),
    text(label, '', 25, { y: -44, color: '#CFFBEF', bold: true }),
  );

/** The track runs on beyond the tray's edge, so that it doesn't end while it slides. */
const bar = node(
  'levelProgressBar',
  {},
  has(ProgressBar, { bar: part('fill', Sprite), length: BAR_LENGTH }),
  shape('track', 'track', {
    x: BAR_X - BAR_LENGTH / 2 - 4,
    y: -2,
    w: BAR_LENGTH + BAND_SLIDE + 120,
    h: 38,
    anchorX: 0,
  }),
  shape('fill', 'fill_sun', { x: BAR_X - BAR_LENGTH / 2, w: BAR_LENGTH, h: 26, anchorX: 0 }),
  milestone('rwLabel1', MARKER_X.middle),
  milestone('rwLabel2', MARKER_X.last),
  marker(
    'rewardTu',
    node('rewardIconSprite', { y: 6, w: 92, h: 92 }, has(Sprite)),
    text('rewardIconLabel', '', 28, { y: -36, on: 'tray' }),
  ),
  marker(
    'weaponRewadItem',
    shape('light', 'glow', { y: 10, w: 170, h: 170, opacity: 190 }),
    node('wRIconSprite', { y: 12, w: 104, h: 104 }, has(Sprite)),
    text('wRNameLabel', '', 25, { y: -38, w: 210, h: 36, on: 'tray' }),
  ),
  marker(
    'tubiao',
    picture('medal', 'home/res/upLevel/medal', { y: 12 }),
    text('jingYingLevel', '', 26, { y: -38, on: 'tray' }),
  ),
  node(
    'rail',
    { x: BAR_X },
    node(
      'levelNode',
      { w: 20, h: 20 },
      picture('star', 'home/res/upLevel/star', { y: 2, w: 80, h: 80 }),
      text('playerLevelLabel', '', 28, { y: 0, w: 70, h: 40, on: 'sun' }),
    ),
  ),
);

/**
 * The mask cuts off whatever part of the strip slides out of the 712 pixel window. The preview
 * button is a sibling of that window, so it neither slides nor gets clipped. With the strip's
 * offset of 16 and scale of 0.92, the track's left end at -366 shows at about -321, inside the
 * window's edge at -356.
 */
const tray = shape(
  'levelBar',
  'tray',
  { w: 726, h: TRAY_HEIGHT },
  has(Widget, { bottom: TRAY_BOTTOM }),
  has(LevelBar_UIBindings),
  has(LevelBar, { auto_ui: part('levelBar', LevelBar_UIBindings) }),
  node('window', { w: 712, h: TRAY_HEIGHT }, has(Mask), node('strip', { x: 16, y: -36, scale: 0.92 }, bar)),
  button('yulanBtn', 'sky', '预览', { size: 's', x: -254, y: 68, w: 170, icon: 'home/res/upLevel/preview' }),
);

/**
 * `startFather` and `lockView` stand outside the page area and after it. That puts the stars in
 * front of the page and lets `lockView`, once active, block touches on the whole screen, including
 * the tray and the buttons.
 */
export default tabPage(
  'Module_UpLevel',
  {
    view: Module_UpLevel,
    ui: Module_UpLevel_UIBindings,
    prefabs: { attributeButton, startItem, LevelUpNode },
  },
  pageArea(
    'page',
    summary,
    tray,
    node(
      'upFather',
      { w: 726, h: BUTTONS_HEIGHT },
      has(Widget, { bottom: BUTTONS_BOTTOM }),
      has(Layout, { align: 'center', spacingX: 18 }),
    ),
  ),
  node('startFather', {}),
  node('lockView', { w: 750, h: 1334, active: false }, whole(), has(BlockInput)),
);
