/* Icons of level rewards, unlocks and shop goods. */
import { chest, hero } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { marks } from '../../tools/art/drawings/marks';
import { offers } from '../../tools/art/drawings/offers';
import {
  at,
  drawn,
  each,
  layers,
  type Part,
  type Pictures,
  type Recipe,
  shape,
  sticker,
  tinted,
} from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * Draws a picture 124 wide with the default sticker outline, so that unlock icons of different
 * subjects come out at one size.
 */
const news = (svg: string): Recipe => sticker(drawn(svg, 124));

/** Goods of one kind in a heap, those behind first. */
const heap = (name: 'coin' | 'gem', width: number, ...places: [x: number, y: number][]): Part[] =>
  places.map(([x, y]) => at(x, y, sticker(drawn(goods[name](), width), 1.5)));
/**
 * Three pieces 58 wide on a 128 square: the one at the top is drawn first, and the lower two
 * overlap it.
 */
const few = (name: 'coin' | 'gem') => layers(128, 128, ...heap(name, 58, [64, 42], [36, 84], [92, 84]));
/**
 * Six smaller pieces stacked in rows of one, two and three. The middle piece of the bottom row
 * comes last, so it lies over both of its neighbours.
 */
const many = (name: 'coin' | 'gem') =>
  layers(128, 128, ...heap(name, 46, [64, 28], [42, 60], [86, 60], [24, 94], [104, 94], [64, 94]));
/** An open chest that runs over. */
const full = (name: 'coin' | 'gem', colour: Parameters<typeof chest>[0]) =>
  layers(
    128,
    128,
    at(64, 60, sticker(drawn(chest(colour, 'star', true), 104), 1.5)),
    ...heap(name, 34, [42, 36], [86, 36], [64, 32], [20, 104], [108, 104], [42, 110], [88, 110]),
  );

/**
 * Maps each image path to the recipe that draws it; `satisfies` checks the entries without
 * widening their types. The tones are `as const` so that `ui.row` receives literal names, and
 * their index counts from 0 while the paths count from 1: 'q1' gives `xiaodi_1`. Shop pictures
 * grow with their number, from a small heap to a large one to full chests that differ just in
 * colour.
 */
export default {
  'res/upLevel/icon/icon_1': news(goods.coin()),
  'res/upLevel/icon/icon_2': news(marks.luck()),
  'res/upLevel/icon/unlock_role': sticker(drawn(hero(), 100)),
  'res/upLevel/icon/unlock_hard': tinted(news(goods.skull()), '#E9B0FF'),
  'res/upLevel/icon/unlock_hell': tinted(news(goods.skull()), '#FF8E98'),
  'res/upLevel/icon/unlock_task': news(goods.clipboard()),
  'res/upLevel/icon/unlock_pass': news(offers.pass()),
  'res/upLevel/icon/unlock_gift': news(goods.gift()),
  'res/upLevel/icon/unlock_fund': news(offers.moneyBag()),
  'res/upLevel/icon/unlock_card': news(offers.monthCards()),
  'res/unLockView/unLock_0': sticker(drawn(chest('red', 'heart'), 124)),
  ...each(['q1', 'q2', 'q3', 'q4', 'q5'] as const, (tone, i) => [
    `res/rewardPreview/xiaodi_${i + 1}`,
    shape(ui.row(tone)),
  ]),

  'res/shop/zuan_1': few('gem'),
  'res/shop/zuan_2': many('gem'),
  'res/shop/zuan_3': full('gem', 'green'),
  'res/shop/zuan_4': full('gem', 'blue'),
  'res/shop/zuan_5': full('gem', 'purple'),
  'res/shop/zuan_6': full('gem', 'gold'),
  'res/shop/jinbi_1': few('coin'),
  'res/shop/jinbi_2': many('coin'),
  'res/shop/jinbi_3': full('coin', 'blue'),
} satisfies Pictures;
