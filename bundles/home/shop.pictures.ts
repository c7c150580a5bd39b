/* The shop tab and its popups. */
import { chest } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { drawn, icon, type Pictures, shape, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * `BOX_LOOKS` in shopKit.ts refers to `box_1`, `box_2` and `card_fine` by path as plain strings,
 * so renaming a key here needs the same change there. The compiler won't notice a mismatch.
 */
export default {
  'res/shop/card_soldOut': shape(ui.goods('off')),
  'res/shop/card_gold': shape(ui.goods('cream')),
  'res/shop/card_fine': shape(ui.goods('lilac')),
  'res/shop/zuan_0': sticker(drawn(goods.gem(), 104), 1.5),
  'res/shop/dyZuanShi': sticker(icon('token', 50), 1.5),
  'res/shop/box_1': sticker(drawn(chest('blue', 'heart'), 200), 4),
  'res/shop/box_2': sticker(drawn(chest('gold', 'star'), 200), 4),
} satisfies Pictures;
