/*
 * Lists the pictures of the mortar game by path: figure parts, the shared pot set with a pharmacy
 * as scenery, role icons, bullets, cards and counter props. Rows of RANKS and BULLETS are expanded
 * into paths, so a new row brings its images along. Champion and challenger are drawn at the same
 * size of 164 because the opening clash shows them face to face.
 */
import { partPictures } from '../../tools/art/figures';
import { drawn, each, icon, shape, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { ally } from '../../tools/art/side/folk';
import { germ, glob } from '../../tools/art/side/germs';
import { potPictures } from '../../tools/art/side/potPictures';
import { bubble, pill, plate, star } from '../../tools/art/side/props/common';
import { mat, mortar, whiteFlag } from '../../tools/art/side/props/pots';
import { pharmacy } from '../../tools/art/side/scenery/pharmacy';
import { cross, svg } from '../../tools/art/side/shapes';
import { ui } from '../../tools/art/ui';
import { RANKS } from '../kit/pot/cast';
import figures from './ani/figures';

/** Each ranged role's bullet, and the colour of what its germ spits instead. */
const BULLETS = [
  ['zidan_1', icon('drop', 28), 'snot'],
  ['zidan_2', icon('cloud', 36), 'honey'],
  ['zidan_3', drawn(pill('mint'), 22), 'berry'],
] as const;

/**
 * BULLETS is walked twice. The first pass takes the name and the picture, giving zidan_1; the
 * second skips the picture and uses the skin, giving zidan_1_germ, so either side of a fight has
 * its own shot. The constant list keeps 1 to 5 as literal types, from which the card names q1 to
 * q5 are formed. The role icons are drawn from the same folk looks as the cast.
 */
export default {
  ...partPictures(figures),
  ...potPictures(pharmacy(), 'vapour', 150),
  ...each(RANKS, ({ image, folk }) => [`res/icon/${image}`, sticker(drawn(ally(folk), 78))]),
  ...each(BULLETS, ([name, bullet]) => [`res/icon/${name}`, sticker(bullet, 1.5)]),
  ...each(BULLETS, ([name, , skin]) => [`res/icon/${name}_germ`, drawn(glob(skin), 30)]),
  ...each([1, 2, 3, 4, 5] as const, (quality) => [`res/card_${quality}`, shape(ui.item(`q${quality}`))]),
  'res/ownMat': soft(drawn(mat('#fff', '#9FDBFF', '#6FB9F5'))),
  'res/enemyMat': soft(drawn(mat('#6A3BD0', '#E3D2FF', '#C9A9F7'))),
  'res/mortar': sticker(drawn(mortar(), 230)),
  'res/slot': drawn(bubble('mint'), 90),
  'res/plus': drawn(svg(36, 36, `<circle cx="18" cy="18" r="18" fill="#0E938C"/>${cross(18, 18, 10)}`)),
  'res/star': sticker(drawn(star(), 62), 1.5),
  'res/plate': drawn(plate(200, 68)),
  'res/purse': drawn(plate(130, 50)),
  'res/coin': sticker(icon('coin', 54), 1.5),
  'res/parcel': sticker(icon('gift', 60), 1.5),
  'res/swords': sticker(icon('swords', 110)),
  'res/flag': drawn(whiteFlag()),
  'res/champion': sticker(drawn(ally('tablet', { hold: 'swab', hat: 'helmet' }), 164)),
  'res/challenger': drawn(germ('burr', 'vapour'), 164),
} satisfies Pictures;
