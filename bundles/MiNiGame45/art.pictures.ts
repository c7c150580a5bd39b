/*
 * Maps the path of each picture to the recipe that draws it. The parts of the animated figures
 * come first, then icons derived from the cast and the rings, then single props and plates. The
 * derived icons are numbered from 1 by position, so the order in `cast.ts` and in `RINGS` decides
 * which picture a number means.
 */
import { RINGS } from '@/side/MiNiGame45/rings';
import { partPictures } from '../../tools/art/figures';
import { at, drawn, each, icon, layers, shape, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { ally } from '../../tools/art/side/folk';
import { glob } from '../../tools/art/side/germs';
import { flyingPill, hand, plate, star } from '../../tools/art/side/props/common';
import { bed, clod, growthRing, mist, seed, sockets, stick } from '../../tools/art/side/props/garden';
import { peg } from '../../tools/art/side/props/shooters';
import { herbGarden } from '../../tools/art/side/scenery/herbGarden';
import { circle, opacity, outline, rect, svg } from '../../tools/art/side/shapes';
import { bin } from '../../tools/art/side/turnDesk';
import { ui } from '../../tools/art/ui';
import { FOLK_TONES } from '../kit/side';
import figures from './ani/figures';
import { DEFENDERS } from './cast';

/**
 * The entries keep the order in which `DEFENDERS` declares them: `jiangshi` becomes `daoju_1` and
 * `jianmo` becomes `daoju_6`. Reordering the cast would silently swap the icons.
 */
const LOOKS = Object.values(DEFENDERS);
/**
 * A look's own tone wins over the one for its kind. Only `jianmo` has one, so its seed and growth
 * ring are drawn in `leaf`.
 */
const TONES = LOOKS.map(({ kind, tone }) => tone ?? FOLK_TONES[kind]);

/**
 * The stroke is 3 wide and centred on the edge, so the inset of 1.5 keeps it whole: 1.5 + 93 + 1.5
 * fills the width of 96.
 */
const badge = (color: string) => drawn(svg(96, 34, rect(1.5, 1.5, 93, 31, 15.5, color, outline('#fff', 3))));

/**
 * Two sticks cross at right angles, with the peg over the crossing and the bolt on top of
 * everything.
 */
const speedUp = layers(
  130,
  130,
  ...[35, 125].map((angle) => at(65, 65, drawn(stick(), 130), { angle })),
  at(65, 65, drawn(peg('blue'), 56)),
  at(102, 98, icon('bolt', 58)),
);

/**
 * The six defenders take `daoju_1` to `daoju_6`, which leaves 8 and 9 free for the stick and the
 * speed-up.
 */
export default {
  ...partPictures(figures),
  ...each(LOOKS, (look, i) => [`res/icon/daoju_${i + 1}`, sticker(drawn(ally(look.kind, look), 124))]),
  ...each(TONES, (tone, i) => [`res/icon/zhong_${i + 1}`, sticker(drawn(seed(tone), 66), 1.5)]),
  ...each(TONES, (tone, i) => [`res/icon/yingzi_${i + 1}`, drawn(growthRing(tone))]),
  ...each(RINGS, (ring, i) => [`res/icon/tudi_${i + 1}`, drawn(bed(ring, i))]),
  ...each(RINGS, (ring, i) => [`res/icon/mist_${i + 1}`, soft(drawn(mist(ring, i)))]),
  ...each(['q1', 'q2', 'q4'] as const, (tone, i) => [`res/icon/store_${i + 1}`, shape(ui.item(tone))]),
  ...each(['kulou', 'xiaochou', 'xixuegui'] as const, (name) => [
    `res/icon/${name}_zd`,
    drawn(flyingPill(FOLK_TONES[DEFENDERS[name].kind]), 15),
  ]),
  'res/icon/lufu_zd': drawn(glob('berry'), 28),
  'res/icon/daoju_8': sticker(layers(140, 120, at(70, 60, drawn(stick(), 150), { angle: -35 }))),
  'res/icon/daoju_9': sticker(speedUp),
  'res/icon/tip_1': badge('#1765C4'),
  'res/icon/tip_2': badge('#B81D48'),
  'res/lawn': soft(drawn(herbGarden(), 960)),
  'res/stick': sticker(drawn(stick()), 1.5),
  'res/sockets': drawn(sockets()),
  'res/hub': drawn(peg('blue'), 116),
  'res/star': drawn(star(), 26),
  'res/clod': drawn(clod()),
  'res/coin': sticker(icon('coin', 56), 1.5),
  'res/bin': layers(120, 126, at(60, 63, shape(ui.item('q5')), { width: 120 }), at(60, 44, drawn(bin(), 62))),
  'res/hand': sticker(drawn(hand(), 96)),
  'res/rage': drawn(peg('red'), 124),
  'res/flame': sticker(icon('fire', 62), 1.5),
  'res/rageMask': soft(drawn(svg(112, 112, circle(56, 56, 54, '#10203A', opacity(0.55))))),
  'res/wavePlate': drawn(plate(440, 84)),
  'res/pursePlate': drawn(plate(140, 52)),
  'res/pricePlate': drawn(plate(140, 48)),
} satisfies Pictures;
