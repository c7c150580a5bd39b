/* The idle-box screen. */
import { chest } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { drawn, each, type Pictures, shape, sticker, tinted } from '../../tools/art/recipe';
import { COLORS, ui } from '../../tools/art/ui';

/** The same looks as the items have. */
const BOXES = [
  ['green', 'heart', 'q1'],
  ['blue', 'heart', 'q2'],
  ['purple', 'star', 'q3'],
  ['orange', 'star', 'q4'],
  ['red', 'star', 'q5'],
] as const;

const DIR = 'res/boxInfo/showPic';

/**
 * A box's position in BOXES is its number in all four sets: the purple one, third in the list,
 * gives da_3, kai_3, xiao_3 and the frame qizhi_3. Reordering the list therefore changes all of
 * them. The closed and open large chests are both drawn 230 wide, so the box keeps its width when
 * one replaces the other.
 */
export default {
  ...each(BOXES, ([colour, sign], i) => [`${DIR}/da_${i + 1}`, sticker(drawn(chest(colour, sign), 230), 5)]),
  ...each(BOXES, ([colour, sign], i) => [
    `${DIR}/kai_${i + 1}`,
    sticker(drawn(chest(colour, sign, true), 230), 5),
  ]),
  ...each(BOXES, ([colour, sign], i) => [`${DIR}/xiao_${i + 1}`, sticker(drawn(chest(colour, sign), 84))]),
  ...each(BOXES, ([, , tone], i) => [`${DIR}/qizhi_${i + 1}`, shape(ui.item(tone))]),
  'res/boxInfo/badge': sticker(drawn(goods.medal(), 60), 1.5),
  'res/boxInfo/goal': shape(ui.row('lilac')),
  'res/boxInfo/empty': shape(ui.item('off')),
  'res/boxInfo/chosen': tinted(shape(ui.item('paper')), COLORS.sun[1]),
} satisfies Pictures;
