/* The hall's backgrounds, tab icons and side-button icons. */
import { head, hero } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { avatar, room, wallpaper } from '../../tools/art/hall';
import type { IconName } from '../../tools/art/icons';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  type Pictures,
  type Recipe,
  type Sheets,
  soft,
  sticker,
  tinted,
} from '../../tools/art/recipe';

const tab = (name: IconName): Recipe => sticker(icon(name, 102), 2);
const side = (name: IconName): Recipe => sticker(icon(name, 74));

/** The nurse's head and chest. */
const bust = layers(96, 96, at(48, 57, drawn(hero()), { width: 90 }));

/** The worm of the coin dungeon. */
const goldWorm = layers(
  112,
  112,
  at(54, 52, drawn(head('honey', ['plaster']), 108)),
  at(86, 86, sticker(drawn(goods.coin(), 44), 2)),
);

const SIDE_BUTTONS = {
  kefu: 'headphones',
  task: 'clipboard',
  moreGame: 'gamepad',
  sign: 'calendar',
  gift: 'gift',
  addzhuomian: 'homeScreen',
  dingyue: 'bell',
  zhibogame: 'gamepad',
  youxiquan: 'speech',
  levelChange: 'map',
  gonggao: 'megaphone',
  setting: 'gear',
} as const;

/** Only one background is visible at a time, so each has an atlas page of its own. */
export const sheets: Sheets = (path) => (/room|wallpaper/.test(path) ? path : '');

export default {
  'res/hall/room': soft(drawn(room())),
  'res/hall/wallpaper': soft(drawn(wallpaper())),
  'res/hall/avatar': drawn(avatar()),

  'res/ui_hall/icon_shop': tab('bag'),
  'res/ui_hall/icon_dazao': sticker(bust, 2),
  'res/ui_hall/icon_magic': tab('swords'),
  'res/ui_hall/icon_shield': tab('syringe'),
  'res/ui_hall/icon_fuben': goldWorm,

  ...each(Object.entries(SIDE_BUTTONS), ([name, picture]) => [
    `res/fighting/hallIcon/${name}`,
    side(picture),
  ]),
  ...each(['#FFFFFF', '#E9B0FF', '#FF8E98'], (color, i) => [
    `res/fighting/kulou_${i + 1}`,
    tinted(drawn(goods.skull(), 40), color),
  ]),
} satisfies Pictures;
