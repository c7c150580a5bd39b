/* The icons of the dungeons and of the side games. */
import { head, type Skin, weapon } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { ground } from '../../tools/art/hall';
import { marble } from '../../tools/art/marbles';
import { at, drawn, each, layers, type Pictures, type Recipe, shape, sticker } from '../../tools/art/recipe';
import { bowl } from '../../tools/art/side/bowls';
import { blister, cardFace } from '../../tools/art/side/cards';
import { ally } from '../../tools/art/side/folk';
import { germ } from '../../tools/art/side/germs';
import { nurse } from '../../tools/art/side/nurses';
import { meal } from '../../tools/art/side/props/canteen';
import { ice } from '../../tools/art/side/props/common';
import { seed } from '../../tools/art/side/props/garden';
import { kettle, mortar } from '../../tools/art/side/props/pots';
import { ball, drill, peg } from '../../tools/art/side/props/shooters';
import { pillBox, sixSlotWheel } from '../../tools/art/side/wheels';
import { ui } from '../../tools/art/ui';
import { EIGHT_SLOT_RADIUS, SIX_SLOT_RADIUS } from '../lunPanGame/layout';

/**
 * The side of a tile in drawing units. The motifs' positions in `tile` are fixed numbers for a
 * side of 180 and do not follow a change here.
 */
const SIZE = 180;
/**
 * Each pair is the light colour and then the dark one, the order in which `tile` unpacks it. The
 * keys also form the type of its first parameter, so an unknown ground does not compile.
 */
const GROUNDS = {
  mint: ['#C9FFF0', '#2CBBAA'],
  sand: ['#FFF3B8', '#E9A23B'],
  rose: ['#FFE0EA', '#EF6A93'],
  dusk: ['#D9D4FF', '#6A62C9'],
  leaf: ['#EBFFB8', '#5DB845'],
  sky: ['#DDF5FF', '#4A9DEB'],
} as const;

/** A tile with a large motif and a small one that identifies the game. */
const tile = (on: keyof typeof GROUNDS, large: Recipe, small: Recipe): Recipe => {
  const [light, dark] = GROUNDS[on];
  const back = at(SIZE / 2, SIZE / 2, drawn(ground(SIZE, light, dark)));
  // Around the centre at 90, the large motif sits 12 to the left and the small one 38 to the
  // right, so that they overlap only in part. A large motif of 124 spans 16 to 140 across, and a
  // small one of 76 spans 90 to 166, both inside the tile. The scale follows the spread so that it
  // wins over one from `layers`.
  return { ...layers(SIZE, SIZE, back, at(78, 82, large), at(128, 124, small)), scale: 1.5 };
};
const big = (svg: string, width = 112): Recipe => sticker(drawn(svg, width));
/**
 * Inside `tile` this name means the parameter, not this function.
 */
const small = (svg: string, width = 58): Recipe => sticker(drawn(svg, width), 2);
/** Enemies keep their dark edge instead of a white one. */
const worm = (skin: Skin, worn: string[], width = 122): Recipe => drawn(head(skin, worn), width);
/**
 * It skips `small` to keep its dark edge, and is wider than the default 58 of the small stickers.
 * Several tiles share this recipe.
 */
const smallWorm = worm('snot', ['snot'], 76);

/** A scratched card, or a block of ice, and what it held. */
const holding = (of: string, width: number, prize: Recipe): Recipe => {
  // A card of 124 gets a height of 99.2. The prize is centred at 0.46 of that, about 45.6, which
  // is 4 above the middle of the holder.
  const height = width * 0.8;
  const holder = drawn(of, width);
  // The sticker goes around the finished stack, so holder and prize share one outline. Pass the
  // prize as a plain drawing, or it gets an outline of its own as well.
  return sticker(
    layers(width, height, at(width / 2, height / 2, holder), at(width / 2, height * 0.46, prize)),
    2,
  );
};

/**
 * The radius comes from the wheel game's own layout, so the icon follows the game when its slots
 * move. The same holds for the pill boxes below.
 */
const wheel = big(sixSlotWheel(SIX_SLOT_RADIUS), 124);
const pillBoxes = big(pillBox(['#F3EBFF', '#B991FF', '#7A3BD9', '#5F2BB8'], EIGHT_SLOT_RADIUS), 124);
const bowls = big(bowl(false), 116);
const smallMarble = small(marble());
const smallGem = small(goods.gem());
const smallPill = small(weapon.pill(), 62);
const smallNurse = small(nurse(), 62);

/**
 * The keys are full picture paths, and their numbers have gaps, so a tile's place in this list
 * means nothing. The same number in the two folders stands for different pictures: tu_2 has a pill
 * on sand in one and a gem on sky in the other. The frames at the end count from 0, unlike the
 * tiles, so kuang_0 is "off" and kuang_5 is "gold".
 */
export default {
  'res/otherView/moreGameIcon/tu_1': tile('mint', worm('vapour', ['icebag', 'snot']), smallMarble),
  'res/otherView/moreGameIcon/tu_2': tile('sand', wheel, smallPill),
  'res/otherView/moreGameIcon/tu_3': tile('leaf', wheel, smallWorm),
  'res/otherView/moreGameIcon/tu_4': tile('rose', bowls, smallPill),
  'res/otherView/moreGameIcon/tu_5': tile('dusk', pillBoxes, smallPill),
  'res/otherView/moreGameIcon/tu_6': tile('mint', pillBoxes, smallWorm),
  'res/otherView/moreGameIcon/tu_7': tile(
    'sand',
    holding(cardFace('green'), 124, drawn(goods.gem(), 62)),
    smallNurse,
  ),
  'res/otherView/moreGameIcon/tu_8': tile(
    'rose',
    holding(cardFace('orange'), 124, drawn(weapon.pill(), 62)),
    smallWorm,
  ),
  'res/otherView/moreGameIcon/tu_9': tile('sky', big(blister('pink')), smallPill),
  'res/otherView/moreGameIcon/tu_16': tile(
    'sky',
    big(nurse('blue'), 94),
    holding(ice(), 78, drawn(germ('knob', 'snot'), 44)),
  ),
  'res/otherView/moreGameIcon/tu_17': tile('rose', big(nurse('gold'), 94), small(meal(), 74)),
  'res/otherView/moreGameIcon/tu_18': tile('leaf', big(ally('drop', { hat: 'sprout' })), small(seed(), 52)),
  'res/otherView/moreGameIcon/tu_21': tile(
    'dusk',
    big(nurse(), 94),
    holding(ice(), 78, drawn(weapon.pill(), 44)),
  ),
  'res/otherView/moreGameIcon/dev_drill': tile('sand', big(nurse('gold'), 94), small(drill(), 50)),
  'res/otherView/moreGameIcon/dev_propPot': tile('mint', big(mortar()), small(ally('tablet'))),
  'res/otherView/moreGameIcon/dev_coinPot': tile('rose', big(kettle()), small(goods.coin())),
  'res/otherView/moreGameIcon/dev_lanes': tile(
    'leaf',
    big(ally('plaster', { hat: 'helmet', hold: 'swab' })),
    drawn(germ('knob', 'snot'), 70),
  ),
  'res/otherView/moreGameIcon/dev_boss': tile('dusk', drawn(germ('brute', 'berry', 'crown'), 112), smallPill),
  'res/otherView/moreGameIcon/dev_bounce': tile('sky', big(peg('gold')), small(ball())),

  'res/fubenUi/tu_1': tile('rose', worm('gummy', ['plaster']), smallMarble),
  'res/fubenUi/tu_2': tile('sky', wheel, smallGem),
  'res/fubenUi/tu_3': tile('leaf', bowls, smallGem),
  'res/fubenUi/tu_4': tile('dusk', pillBoxes, smallGem),
  'res/fubenUi/tu_5': tile('sand', worm('honey', ['plaster', 'snot']), small(goods.coin())),
  ...each(['off', 'pink', 'sky', 'leaf', 'q3', 'gold'] as const, (tone, kind) => [
    `res/fubenUi/kuang_${kind}`,
    shape(ui.row(tone)),
  ]),
} satisfies Pictures;
