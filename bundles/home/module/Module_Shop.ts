/*
 * Lays out the shop tab as one scrolling column of four sections: daily deals, diamonds, boxes and
 * gold. The goods sections share a builder and start with empty grids, while the box cards are
 * built here from `BOX_LOOKS`. The box section carries its own component and bindings, apart from
 * those of the page.
 */
import { has, Layout, node, part, Widget, type NodeSpec } from '@/engine';
import { BoxCounter, BoxCounter_UIBindings } from '@/shop/tab/BoxCounter';
import { Module_Shop, Module_Shop_UIBindings } from '@/shop/tab/Module_Shop';
import { button, capsule, picture, plaster, progress, text, type PlasterTone } from '../../kit/ui';
import { countdown } from '../fightingKit';
import { column, DEEP, scrollingColumn } from '../growthKit';
import { pageArea, tabPage } from '../hallKit';
import slot from '../item/item_shopItem';
import { BOX_LOOKS, boxHeading, priceButton, type BoxLook } from '../shopKit';

/** A section's ribbon, which starts at the left edge of the cards. */
function heading(title: string, tone: PlasterTone, ...beside: NodeSpec[]): NodeSpec {
  // The plaster is placed at x -355, and its children are then re-anchored to their left edge. The
  // 380 pixel ribbon thus runs from -355 to 25, starting flush with the 710 pixel grid below it.
  const centred = plaster('title', title, { x: -355, y: -4, tone, w: 380 });
  const children = centred.children.map((ribbon) => ({ ...ribbon, place: { ...ribbon.place, anchorX: 0 } }));
  return node('heading', { w: 750, h: 108 }, { ...centred, children }, ...beside);
}

/**
 * The grid has no height of its own and grows with its cards. Three columns with two gaps of 22
 * leave 666 of the 710 pixels, or 222 for a card.
 */
const goodsSection = (name: string, grid: string, head: NodeSpec): NodeSpec =>
  column(
    name,
    750,
    6,
    head,
    node(
      grid,
      { w: 710, h: 0 },
      has(Layout, { kind: 'grid', columns: 3, grow: true, spacingX: 22, spacingY: 12 }),
    ),
  );

const deals = goodsSection(
  'dealSection',
  'poolShopFather',
  heading(
    '每日特惠',
    'pink',
    button('btn_ResetTodayBtn', 'sky', '刷新', {
      size: 's',
      x: 270,
      y: 20,
      w: 170,
      video: '商城视频刷新每日商店',
      countsToday: 'left',
    }),
    countdown('poolResetLabel', 22, { x: 185, y: -32, w: 340, h: 32, align: 'right', on: 'mint' }),
  ),
);

function buyLine(caption: string, y: number, name: string): NodeSpec[] {
  return [
    text('caption', caption, 30, { x: -112, y: y + 4, w: 72, h: 42, bold: true }),
    priceButton(name, { size: 'm', x: 42, y, w: 216 }),
  ];
}

/**
 * Index 0 goes left and any other index goes right, so a third look would cover the second card.
 * At 344 wide, the cards span -355 to -11 and 11 to 355, which repeats the goods grid's gap of 22.
 */
function boxCard(look: BoxLook, index: number): NodeSpec {
  const { prefix, card, video } = look;
  return picture(
    `${prefix}Box`,
    card,
    { x: index === 0 ? -183 : 183, w: 344, h: 570 },
    ...boxHeading(look, 285),
    ...buyLine('x1', -20, `${prefix}BuyBtn`),
    ...buyLine('x10', -110, `${prefix}TenBuyBtn`),
    priceButton(`${prefix}VideoBtn`, { size: 'm', y: -206, w: 300, video }),
  );
}

const boxLevel = capsule(
  'boxLevel',
  DEEP,
  { w: 710, h: 76 },
  text('boxLevelLabel', '', 36, { x: -280, y: 2, w: 120, h: 50, color: '#FFE36B', bold: true }),
  progress('boxProgress', { x: -16, y: -2, w: 390, tone: 'sun', label: 'boxExpLabel' }),
  button('boxHelpBtn', 'sky', '详情', { size: 's', x: 272, y: -2, w: 146 }),
);

/**
 * The component and its bindings sit on the same node, and `auto_ui` finds them by the node's
 * name. Renaming `boxCounter` means changing that `part` too.
 */
const boxes = node(
  'boxCounter',
  { w: 750, h: 0 },
  has(Layout, { kind: 'column', grow: true, spacingY: 12 }),
  has(BoxCounter_UIBindings),
  has(BoxCounter, { auto_ui: part('boxCounter', BoxCounter_UIBindings) }),
  heading('宝箱', 'mint'),
  boxLevel,
  node('boxes', { w: 750, h: 570 }, ...BOX_LOOKS.map(boxCard)),
);

export default tabPage(
  'Module_Shop',
  { view: Module_Shop, ui: Module_Shop_UIBindings, prefabs: { slot } },
  pageArea(
    'page',
    scrollingColumn(
      'scrollView_Main',
      'sections',
      has(Widget, { top: 0, bottom: 0 }),
      deals,
      goodsSection('diamondSection', 'diamondShopFather', heading('钻石', 'blue')),
      boxes,
      goodsSection('goldSection', 'goldShopFather', heading('金币', 'gold')),
    ),
  ),
);
