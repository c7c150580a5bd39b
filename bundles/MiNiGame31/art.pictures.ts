/*
 * Lists the pictures of the kettle game by path: figure parts, the shared pot set with this game's
 * roof scenery, and the props. The icons come from the PROPS table, whose names jump from 6 to 8,
 * so they can't be counted through as a plain range.
 */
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
  wuping_2: 'pill',
  wuping_3: 'plaster',
  wuping_4: 'drop',
  wuping_5: 'honey',
  wuping_6: 'cloud',
  wuping_8: 'gauze',
  wuping_9: 'soap',
  wuping_10: 'syringe',
} as const;

export default {
  ...partPictures(figures),
  ...potPictures(moonRoof(), 'snot', 176),
  ...each(Object.entries(PROPS), ([name, prop]) => [`res/icon/${name}`, sticker(icon(prop, 72))]),
  'res/card': shape(ui.item('q2')),
  'res/kettle': sticker(drawn(kettle(), 310)),
  'res/spoon': drawn(spoon()),
  'res/plate': drawn(plate(140, 64)),
} satisfies Pictures;
