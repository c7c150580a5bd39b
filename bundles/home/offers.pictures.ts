/* The growth fund, the battle pass, the cards and the first-purchase gift. */
import { weapon } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { memberCard } from '../../tools/art/drawings/cards';
import { at, drawn, each, icon, layers, type Pictures, shape, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * Keys are relative to the bundle: `res/iapGame/fund/banner` here is the image that `offerKit`
 * shows as `home/res/iapGame/fund/banner`.
 */
const DIR = 'res/iapGame';

/** By card id from 1: the colours of the row and of the card, and the card's emblem. */
const CARDS = [
  { row: 'ice', card: 'sky', emblem: 'moon' },
  { row: 'lilac', card: 'q3', emblem: 'shiningStar' },
  { row: 'cream', card: 'q4', emblem: 'crown' },
] as const;

/**
 * The position is on the canvas of the surrounding `layers` call. The gems come in pairs, left and
 * right, with tilts of opposite sign.
 */
const gem = (x: number, y: number, width: number, angle: number) =>
  at(x, y, drawn(goods.gem(), width), { angle });

/**
 * Array indexes start at 0 and card ids at 1, hence `i + 1`: the first entry gives `di_1` and
 * `ka_1`. Later layers cover earlier ones, so in the gift emblem the ticket and the book stand
 * behind the box and the gems in front. The fund and pass emblems share a 220 by 200 canvas
 * because `trackPage` places both with the same offset and scale.
 */
export default {
  ...each(CARDS, ({ row }, i) => [`${DIR}/yueKaView/di_${i + 1}`, shape(ui.goods(row))]),
  ...each(CARDS, ({ card, emblem }, i) => [
    `${DIR}/yueKaView/ka_${i + 1}`,
    sticker(
      layers(
        200,
        132,
        at(100, 66, drawn(memberCard(card, i + 1))),
        at(144, 62, sticker(icon(emblem, 84), 2)),
      ),
      4,
    ),
  ]),
  [`${DIR}/track/free`]: shape(ui.row('ice')),
  [`${DIR}/track/paid`]: shape(ui.row('cream')),
  [`${DIR}/track/reached`]: shape(ui.square('sun')),
  [`${DIR}/track/unreached`]: shape(ui.square('off')),
  [`${DIR}/fund/banner`]: shape(ui.goods('blue')),
  [`${DIR}/fund/emblem`]: sticker(
    layers(220, 200, at(110, 96, icon('moneyBag', 186)), gem(42, 158, 78, -14), gem(180, 162, 68, 12)),
    4,
  ),
  [`${DIR}/pass/banner`]: shape(ui.goods('q3')),
  [`${DIR}/pass/emblem`]: sticker(layers(220, 200, at(110, 100, drawn(goods.trophy(), 186))), 4),
  [`${DIR}/gift/emblem`]: sticker(
    layers(
      460,
      290,
      at(340, 120, drawn(goods.ticket(), 150), { angle: 18 }),
      at(112, 116, drawn(weapon.book(), 170), { angle: -8 }),
      at(230, 160, drawn(goods.gift(), 220)),
      gem(92, 236, 92, -12),
      gem(372, 238, 84, 14),
    ),
    4,
  ),
} satisfies Pictures;
