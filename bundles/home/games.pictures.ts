/* The icons of the dungeons and of the side games. */
import { head, type Skin, weapon } from '../../tools/art/art';
import { ground } from '../../tools/art/hall';
import { marble } from '../../tools/art/marbles';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  type Pictures,
  type Recipe,
  shape,
  sticker,
} from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

const SIZE = 180;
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
  return { ...layers(SIZE, SIZE, back, at(78, 82, large), at(128, 124, small)), scale: 1.5 };
};
const big = (name: string): Recipe => sticker(icon(name, 104));
const small = (name: string): Recipe => sticker(icon(name, 66), 2);
const wheel = sticker(drawn(weapon.roulette(), 108));
const smallMarble = sticker(drawn(marble(), 58), 2);
const worm = (skin: Skin, worn: string[]): Recipe => drawn(head(skin, worn), 122);

export default {
  'res/otherView/moreGameIcon/tu_1': tile('mint', worm('vapour', ['icebag', 'snot']), smallMarble),
  'res/otherView/moreGameIcon/tu_2': tile('sand', wheel, small('1f335')),
  'res/otherView/moreGameIcon/tu_3': tile('leaf', wheel, small('1f40d')),
  'res/otherView/moreGameIcon/tu_4': tile('rose', big('1f963'), small('1f9e8')),
  'res/otherView/moreGameIcon/tu_5': tile('dusk', big('262f-fe0f'), small('1f6d5')),
  'res/otherView/moreGameIcon/tu_6': tile('mint', big('262f-fe0f'), small('1f40d')),
  'res/otherView/moreGameIcon/tu_7': tile('sand', big('1f0cf'), small('1f412')),
  'res/otherView/moreGameIcon/tu_8': tile('rose', big('1f0cf'), small('1f40d')),
  'res/otherView/moreGameIcon/tu_9': tile('sky', big('1f573-fe0f'), small('1f446')),
  'res/otherView/moreGameIcon/tu_16': tile('sky', big('1f435'), small('1f9ca')),
  'res/otherView/moreGameIcon/tu_17': tile('rose', big('1f961'), small('1f52a')),
  'res/otherView/moreGameIcon/tu_18': tile('leaf', big('1f33b'), small('1faa6')),
  'res/otherView/moreGameIcon/tu_21': tile('dusk', big('1f309'), small('1f3af')),
  'res/otherView/moreGameIcon/dev_drill': tile('sand', big('26cf-fe0f'), small('1f3af')),
  'res/otherView/moreGameIcon/dev_propPot': tile('mint', big('1f372'), small('1f9f8')),
  'res/otherView/moreGameIcon/dev_coinPot': tile('rose', big('1f372'), small('1fa99')),
  'res/otherView/moreGameIcon/dev_lanes': tile('leaf', big('2694-fe0f'), small('1f6a9')),
  'res/otherView/moreGameIcon/dev_boss': tile('dusk', big('1f47e'), small('1f3af')),
  'res/otherView/moreGameIcon/dev_bounce': tile('sky', big('1f3d0'), small('1f9f1')),

  'res/fubenUi/tu_1': tile('rose', worm('gummy', ['plaster']), smallMarble),
  'res/fubenUi/tu_2': tile('sky', wheel, small('1f48e')),
  'res/fubenUi/tu_3': tile('leaf', big('1f963'), small('1f48e')),
  'res/fubenUi/tu_4': tile('dusk', big('262f-fe0f'), small('1f48e')),
  'res/fubenUi/tu_5': tile('sand', worm('honey', ['plaster', 'snot']), small('1fa99')),
  ...each(['off', 'pink', 'sky', 'leaf', 'q3', 'gold'] as const, (tone, kind) => [
    `res/fubenUi/kuang_${kind}`,
    shape(ui.row(tone)),
  ]),
} satisfies Pictures;
