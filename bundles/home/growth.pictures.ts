/* The role tab, the weapon details and the collection. */
import { drawn, each, icon, type Pictures, shape, sticker } from '../../tools/art/recipe';
import { svg } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { marks } from '../../tools/art/drawings/marks';
import { ui } from '../../tools/art/ui';

/**
 * The dark bar lies 4 lower than the white one and shows beneath it as a shadow; 4 and a height of
 * 10 fill the canvas of 14.
 */
const shelf = svg(
  60,
  14,
  '<rect y="4" width="60" height="10" rx="5" fill="#0A5F6E" opacity=".25"/><rect width="60" height="10" rx="5" fill="#fff" opacity=".7"/>',
);

/**
 * The shelf's insets keep its ends unstretched: 8 on the left and right covers the corner radius
 * of 5 and leaves 44 of the 60 to stretch. The banners are numbered from 1, so q1 is banner_1.
 */
export default {
  ...each(['q1', 'q2', 'q3', 'q4', 'q5'] as const, (tone, i) => [
    `res/title/banner_${i + 1}`,
    shape(ui.plaster(tone)),
  ]),
  'res/equipInfo/tiaokuang_1': shape(ui.row('paper')),
  'res/equipInfo/tiaokuang_2': shape(ui.row('lock')),
  'res/equipInfo/range': sticker(drawn(marks.size(), 52), 1.5),
  'res/wareHouse/shelf': { ...drawn(shelf), insets: [8, 6, 8, 6] },
  'res/wareHouse/starter': sticker(icon('pin', 36), 1.5),

  'res/upLevel/card_full': shape(ui.goods('lilac')),
  'res/upLevel/star': sticker(drawn(marks.star(), 60), 1.5),
  'res/upLevel/medal': sticker(drawn(goods.medal(), 96)),
  'res/upLevel/trophy': sticker(drawn(goods.trophy(), 220)),
  'res/upLevel/preview': sticker(drawn(goods.gift(), 52), 1.5),
} satisfies Pictures;
