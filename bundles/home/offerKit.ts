/* Prefab parts shared by the paid offers. */
import {
  has,
  Mask,
  node,
  part,
  Widget,
  type ComponentClass,
  type NodeSpec,
  type Place,
  type Prefab,
} from '@/engine';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { ScrollList } from '@/ui/ScrollList';
import type { Tone } from '@/ui/tones';
import { UIViewShowType, type UIView } from '@/ui/UIView';
import { button, capsule, picture, plaster, screen, shape, text, whole } from '../kit/ui';
import { DEEP } from './growthKit';
import { currencyBar, TOP_BAR_HEIGHT, turningRays } from './hallKit';
import row, { COLUMN_X } from './item/iapGame/item_trackItem';
import { priceButton } from './shopKit';

/**
 * Both the toolbar's height and the page's bottom inset, so the content ends where the toolbar
 * starts. The bar image reaches 14 pixels above the toolbar and 120 below it, which makes it 124 +
 * 14 + 120 = 258 high.
 */
const FOOT_HEIGHT = 124;
/**
 * Height of the header and top inset of the list, which must agree or rows would slide under the
 * column titles. Measured from the header's centre, its edges are at 198 and -198. The banner
 * takes 164 to -136 and the titles -142 to -194, so 4 pixels remain above the first row.
 */
const HEADER_HEIGHT = 396;

/**
 * The type parameter ties the view to its bindings, so a view paired with another screen's
 * bindings class doesn't compile. There is no `showType` here because `offerScreen` sets it after
 * spreading the options. Its cast loosens the check on the merged object, which leaves this
 * interface as the place where callers are checked.
 */
interface OfferOptions<U extends BaseUIBindings> {
  view: ComponentClass<UIView<U>>;
  ui: ComponentClass<U>;
  /**
   * Needed just for prefabs that the view itself uses. The rows of a reward track don't belong
   * here, since `trackPage` gives them straight to its `ScrollList`.
   */
  prefabs?: Readonly<Record<string, Prefab>>;
}

/** A screen that fades in over the hall. `inside` lies between its currency bar and its back button. */
export const offerScreen = <U extends BaseUIBindings>(
  name: string,
  options: OfferOptions<U>,
  ...inside: NodeSpec[]
): Prefab =>
  screen<U>(
    name,
    { ...options, showType: UIViewShowType.Opacity } as Parameters<typeof screen<U>>[1],
    node(
      'root',
      {},
      whole(),
      picture('wallpaper', 'home/res/hall/wallpaper', { w: 750, h: 1334 }, whole()),
      node('page', { w: 750, h: 1100 }, has(Widget, { top: TOP_BAR_HEIGHT, bottom: FOOT_HEIGHT }), ...inside),
      currencyBar(),
      node(
        'Toolbar_1',
        { w: 750, h: FOOT_HEIGHT },
        has(Widget, { left: 0, right: 0, bottom: 0 }),
        shape(
          'bar',
          'tabbar',
          { w: 750, h: FOOT_HEIGHT },
          has(Widget, { left: 0, right: 0, top: -14, bottom: -120, bleeds: true }),
        ),
        button('closeBtn', 'sky', '返回', { size: 'm', y: -4, w: 260 }),
      ),
    ),
  );

/** Takes the place of a buy button after the purchase. */
export const boughtMark = (caption: string, place: Place): NodeSpec =>
  capsule(
    'boughtNode',
    '#1E8A3C',
    { w: 230, h: 62, ...place },
    shape('check', 'check', { x: -82, w: 44, h: 44 }),
    text('caption', caption, 28, { x: 20, y: 1, w: 150, h: 40, color: '#FFFFFF' }),
  );

/**
 * The x comes from the row prefab's `COLUMN_X`. It can be used unchanged because the title capsule
 * and the list are both centred on the page, so a title stands over its column.
 */
const columnTitle = (title: string, x: number, color: string): NodeSpec =>
  text('title', title, 27, { x, y: 1, w: 220, h: 38, color });

/** The header and list of a reward track. `details` fill the left 440 pixels of the banner, below its title. */
export const trackPage = (
  { title, art, on, hint }: { title: string; art: 'fund' | 'pass'; on: Tone; hint: string },
  ...details: NodeSpec[]
): NodeSpec[] => [
  node(
    'scrollViewNode',
    { w: 750, h: 700 },
    has(Widget, { top: HEADER_HEIGHT, bottom: 0 }),
    has(ScrollList, { content: part('itemFather'), itemPrefab: row }),
    has(Mask),
    node('itemFather', { w: 750, h: 0, anchorY: 1 }),
  ),
  node(
    'header',
    { w: 750, h: HEADER_HEIGHT },
    has(Widget, { top: 0 }),
    picture(
      'banner',
      `home/res/iapGame/${art}/banner`,
      { y: 14, w: 718, h: 300 },
      turningRays('rays', 280, { x: 222, y: 60 }),
      picture('emblem', `home/res/iapGame/${art}/emblem`, { x: 222, y: 70, scale: 0.92 }),
      plaster('title', title, { x: -116, y: 134, tone: 'gold', fontSize: 48, title: true, w: 450 }),
      text('hint', hint, 24, { x: -116, y: 52, w: 430, h: 66, wrap: true, on }),
      ...details,
      priceButton('buyBtn', { size: 'm', label: 'statusLabel', x: 222, y: -78, w: 230 }),
      boughtMark('已激活', { x: 222, y: -76 }),
    ),
    capsule(
      'columnTitles',
      DEEP,
      { y: -168, w: 718, h: 52 },
      columnTitle('免费', COLUMN_X.free, '#CDEFFF'),
      columnTitle('等级', COLUMN_X.level, '#FFFFFF'),
      columnTitle('高级奖励', COLUMN_X.paid, '#FFE36B'),
    ),
  ),
];
