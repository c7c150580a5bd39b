/* The cards and perk icons of both card modes. */
import { CARD_TONES, type CardTone } from '@/side/lunPanGame/cards/cardLooks';
import { weapon } from '../../tools/art/art';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  sticker,
  type Part,
  type Pictures,
  type Sheets,
} from '../../tools/art/recipe';
import { blister, cardFace, cardShape, foil, pokeBurst, seal } from '../../tools/art/side/cards';
import { BLISTER_TONES, SEAL_TONES } from './layout';

/** By the column `IconImg` of the perk tables. */
const PERK_ICONS = {
  gongji: 'damage',
  beilv: 'sparks',
  lianfa: 'speed',
  jitui: 'boxingGlove',
  yuandian: 'raceFlag',
  bingdong: 'iceCube',
  yisu: 'slow',
  xueliang: 'heart',
  kuangbao: 'fury',
  jineng: 'shiningStar',
} as const;

/**
 * The parts are joined on a 96 x 96 canvas before `sticker` runs, so overlapping parts are treated
 * as one shape and not one by one.
 */
const perkIcon = (...parts: Part[]) => sticker(layers(96, 96, ...parts), 2);

/** Each mode downloads only its own covers. */
export const sheets: Sheets = (path) => {
  // A name must directly follow a slash and end at a word boundary. So `texture/cards/seal/pink`
  // and `texture/cards/foil` go to `scratch`, `texture/cards/blister/pink` goes to `poke`, and
  // faces, perk icons and the shape fall through to the sheet that both modes load.
  if (/\/(seal|foil)\b/.test(path)) return 'scratch';
  return /\/(blister|burst)\b/.test(path) ? 'poke' : '';
};

/**
 * `SEAL_TONES` lists blue twice because it follows the deck, so the `Set` turns nine cards into
 * eight pictures and avoids a duplicate path. The blisters' six tones are all different and need
 * no such step. The icon `dandao` fans out three capsules: -1 lands at x 22, y 52, turned by -22,
 * and 1 mirrors it at x 74. The index 0 comes last so that the upright one at 48, 44 lies on top.
 */
export default {
  ...each(Object.keys(CARD_TONES) as CardTone[], (tone) => [
    `texture/cards/face/${tone}`,
    drawn(cardFace(tone)),
  ]),
  ...each(Object.entries(PERK_ICONS), ([name, picture]) => [
    `texture/cards/perk/${name}`,
    perkIcon(at(48, 48, icon(picture, 88))),
  ]),
  'texture/cards/perk/dandao': perkIcon(
    ...[-1, 1, 0].map((i) =>
      at(48 + 26 * i, 44 + 8 * Math.abs(i), drawn(weapon.capsule(), 35), { angle: 22 * i }),
    ),
  ),
  ...each([...new Set(SEAL_TONES)], (tone) => [`texture/cards/seal/${tone}`, drawn(seal(tone))]),
  ...each(BLISTER_TONES, (tone) => [`texture/cards/blister/${tone}`, drawn(blister(tone))]),
  'texture/cards/shape': { ...drawn(cardShape()), scale: 1 },
  'texture/cards/foil': drawn(foil()),
  'texture/cards/burst': drawn(pokeBurst()),
} satisfies Pictures;
