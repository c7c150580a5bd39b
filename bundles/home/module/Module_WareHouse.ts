/*
 * Builds the weapon tab: a fixed tray with the equipped weapons, and below it a scrolling list
 * with a shelf for owned and one for missing weapons. Tray, shelves and drag view use the same
 * card prefab. The drag view starts inactive and comes last, so that it covers both when it is
 * shown, and its `CardDrag` reaches back to the tray's grid for the slots.
 */
import { has, Layout, node, part, prefab, Sprite, Widget, type NodeSpec } from '@/engine';
import { CardDrag } from '@/hall/weapons/CardDrag';
import { Logic_ChildMoveEvent } from '@/hall/weapons/Logic_ChildMoveEvent';
import { Module_WareHouse, Module_WareHouse_UIBindings } from '@/hall/weapons/Module_WareHouse';
import { WeaponShelf } from '@/hall/weapons/WeaponShelf';
import { button, shape, text, whole } from '../../kit/ui';
import { cardGrid, powerCapsule, scrollingColumn } from '../growthKit';
import { pageArea, tabPage } from '../hallKit';
import card from '../item/item_cardItem';

/**
 * Also the top inset of the scrolling list and of the drag view's panel. Both therefore begin at
 * the tray's lower edge, and the equipped cards stay uncovered by the panel during a replacement.
 */
const TRAY_HEIGHT = 516;

const gangTiaoNode = prefab(
  'gangTiaoNode',
  { w: 716, h: 14 },
  has(Sprite, { path: 'home/res/wareHouse/shelf' }),
);

/**
 * The x of -343 lies 20 pixels inside the 726 pixel tray. The shelves use it too, which keeps all
 * the titles on one line.
 */
const heading = (title: string, y = 0): NodeSpec =>
  text('title', title, 34, { x: -343, y, align: 'left', on: 'mint' });

const tray = shape(
  'tray',
  'tray',
  { w: 726, h: TRAY_HEIGHT },
  has(Widget, { top: 0 }),
  heading('上阵武器', 218),
  powerCapsule('powerLabel', { x: 343, y: 220, anchorX: 1 }),
  cardGrid('dressupFather', 16, { y: 186 }),
);

/**
 * The grid is handed over as its `Layout`, the bars as a plain node. The bars node comes before
 * the grid so that the cards stand in front of the bars, and its zero size adds no height to the
 * column. Grid and bar names must differ between shelves, since they are looked up by name.
 */
const shelf = (name: string, title: string, grid: string, bars: string, ...extras: NodeSpec[]): NodeSpec =>
  node(
    name,
    { w: 750, h: 0 },
    has(Layout, { kind: 'column', grow: true }),
    has(WeaponShelf, { card, gangTiaoNode, grid: part(grid, Layout), bars: part(bars) }),
    node('heading', { w: 750, h: 68 }, heading(title, 4), ...extras),
    node(bars, { w: 0, h: 0 }),
    cardGrid(grid, 38),
  );

const lists = scrollingColumn(
  'scrollView',
  'shelves',
  has(Widget, { top: TRAY_HEIGHT, bottom: 0 }),
  shelf(
    'ownedSection',
    '已拥有',
    'unLockFather',
    'yiJieSuoGangFather',
    button('xiDianBtn', 'sky', '视频洗点', { size: 's', x: 240, y: 6, w: 214, video: '视频洗点' }),
  ),
  shelf('missingSection', '未拥有', 'lockFather', 'weiJieSuoGangFather'),
);

/**
 * `clickCarcNode` fills the view but comes before the panel, which leaves the cancel button on top
 * and pressable. `dargFather` rests at y 30, the centre of the glow.
 */
const dragView = node(
  'dragView',
  { w: 750, h: 1088, active: false },
  whole(),
  has(CardDrag, {
    card,
    slots: part('dressupFather'),
  }),
  node('clickCarcNode', { w: 750, h: 1088 }, whole(), has(Logic_ChildMoveEvent)),
  node(
    'panel',
    { w: 750, h: 540 },
    has(Widget, { top: TRAY_HEIGHT }),
    text('hint', '拖动或点击，选择要替换的武器', 31, { y: 206, w: 680, h: 48, on: 'mint' }),
    shape('light', 'glow', { y: 30, w: 420, h: 420 }),
    button('cancelBtn', 'coral', '取消', { size: 'm', y: -170, w: 220 }),
    node('rest', { y: 30 }, node('dargFather', { w: 160, h: 200, scale: 1.1 }, has(Logic_ChildMoveEvent))),
  ),
);

export default tabPage(
  'Module_WareHouse',
  { view: Module_WareHouse, ui: Module_WareHouse_UIBindings, prefabs: { equipItem: card } },
  pageArea('page', lists, tray, dragView),
);
