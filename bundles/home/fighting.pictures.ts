/* The fighting tab and its two pickers. */
import { chest, head } from '../../tools/art/art';
import { padlock } from '../../tools/art/drawings/marks';
import { slime, tunnel } from '../../tools/art/hall';
import { at, drawn, each, layers, type Pictures, shape, type Sheets, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/** By difficulty. */
const LAIRS = [
  { ring: tunnel(), drips: slime() },
  { ring: tunnel('#B44BF0'), drips: slime('#FFE0F4', '#FF8FD0', '#E04AA6', '#79145F') },
  { ring: tunnel('#FF5468', '#3A1030'), drips: slime('#FFF29A', '#FFB02E', '#F2602A', '#7A1330') },
];
/**
 * The position gives the file number: q1, q3 and q5 become 1, 2 and 3 in the buttons, the cards
 * and the rows alike. Reordering the tones recolours all three sets.
 */
const TONES = ['q1', 'q3', 'q5'] as const;

/**
 * The closed and the open pictures both read this list, so box_2 and box_2_open show the same blue
 * chest with a heart.
 */
const CHAPTER_BOXES = [
  ['green', 'heart'],
  ['blue', 'heart'],
  ['purple', 'star'],
] as const;

/**
 * The pickers' pictures get a sheet group of their own. The test looks at the path, so a new
 * picture joins the group by its folder.
 */
export const sheets: Sheets = (path) => (/difficultyChange|changeLevel/.test(path) ? 'pickers' : '');

/**
 * The numbers in the paths start at 1, so the first lair is dong_1_1. The ring is centred on its
 * 416 by 428 canvas, at 208 and 214, while the drips have their own anchor at 209 and 122.
 */
export default {
  ...each(LAIRS, ({ ring, drips }, i) => [
    `res/bg/chaoxue/dong_1_${i + 1}`,
    layers(416, 428, at(208, 214, drawn(ring)), at(209, 122, drawn(drips))),
  ]),
  ...each(CHAPTER_BOXES, ([colour, sign], i) => [
    `res/fighting/box_${i + 1}`,
    sticker(drawn(chest(colour, sign), 88)),
  ]),
  ...each(CHAPTER_BOXES, ([colour, sign], i) => [
    `res/fighting/box_${i + 1}_open`,
    sticker(drawn(chest(colour, sign, true), 82)),
  ]),
  'res/fighting/lock': sticker(drawn(padlock(), 120), 4),
  'res/fighting/strongPatient': drawn(head('berry', ['icebag', 'thermo']), 190),
  'res/fighting/idleBox': sticker(drawn(chest('gold', 'star'), 94)),
  ...each(TONES, (tone, i) => [`res/fighting/nanDuBtn_${i + 1}`, shape(ui.buttonS(tone))]),

  ...each(TONES, (tone, i) => [`res/difficultyChange/card_${i + 1}`, shape(ui.goods(tone))]),
  ...each(TONES, (tone, i) => [`res/difficultyChange/di_${i + 1}`, shape(ui.row(tone))]),
  'res/changeLevel/row': shape(ui.row('lilac')),
  'res/changeLevel/entry': shape(ui.row('paper')),
} satisfies Pictures;
