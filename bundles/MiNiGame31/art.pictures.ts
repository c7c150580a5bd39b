import { partPictures } from '../../tools/art/figures';
import { drawn, each, icon, shape, sticker, type Pictures } from '../../tools/art/recipe';
import { potPictures } from '../../tools/art/side/potPictures';
import { plate } from '../../tools/art/side/props/common';
import { kettle, spoon } from '../../tools/art/side/props/pots';
import { moonRoof } from '../../tools/art/side/scenery/moonRoof';
import { ui } from '../../tools/art/ui';
import figures from './ani/figures';

/** Each prop resembles the role that it brews. */
const PROPS = {
  wuping_2: '1f48a',
  wuping_3: '1fa79',
  wuping_4: '1f4a7',
  wuping_5: '1f36f',
  wuping_6: '2601-fe0f',
  wuping_8: '1f9fb',
  wuping_9: '1f9fc',
  wuping_10: '1f489',
};

export default {
  ...partPictures(figures),
  ...potPictures(moonRoof(), 'snot', 176),
  ...each(Object.entries(PROPS), ([name, emoji]) => [`res/icon/${name}`, sticker(icon(emoji, 72))]),
  'res/card': shape(ui.item('q2')),
  'res/kettle': sticker(drawn(kettle(), 310)),
  'res/spoon': drawn(spoon()),
  'res/plate': drawn(plate(140, 64)),
} satisfies Pictures;
