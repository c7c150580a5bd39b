/* The hall's backgrounds, tab icons and side-button icons. */
import { hero } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { avatar, room, wallpaper } from '../../tools/art/hall';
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

const tab = (name: string): Recipe => sticker(icon(name, 102), 2);
const side = (name: string): Recipe => sticker(icon(name, 74));

/** The nurse's head and chest. */
const bust = layers(96, 96, at(48, 57, drawn(hero()), { width: 90 }));

const SIDE_BUTTONS = {
  kefu: '1f3a7',
  task: '1f4cb',
  moreGame: '1f3ae',
  sign: '1f4c5',
  gift: '1f381',
  addzhuomian: '1f4f2',
  dingyue: '1f514',
  zhibogame: '1f4fa',
  youxiquan: '1f4ac',
  levelChange: '1f5fa-fe0f',
  gonggao: '1f4e2',
  setting: '2699-fe0f',
};

/** Only one background is visible at a time, so each has an atlas page of its own. */
export const sheets: Sheets = (path) => (/room|wallpaper/.test(path) ? path : '');

export default {
  'res/hall/room': soft(drawn(room())),
  'res/hall/wallpaper': soft(drawn(wallpaper())),
  'res/hall/avatar': drawn(avatar()),

  'res/ui_hall/icon_shop': tab('1f6cd-fe0f'),
  'res/ui_hall/icon_dazao': sticker(bust, 2),
  'res/ui_hall/icon_magic': tab('2694-fe0f'),
  'res/ui_hall/icon_shield': tab('1f489'),
  'res/ui_hall/icon_fuben': tab('1f3b0'),

  ...each(Object.entries(SIDE_BUTTONS), ([name, picture]) => [
    `res/fighting/hallIcon/${name}`,
    side(picture),
  ]),
  ...each(['#FFFFFF', '#E9B0FF', '#FF8E98'], (color, i) => [
    `res/fighting/kulou_${i + 1}`,
    tinted(drawn(goods.skull(), 40), color),
  ]),
} satisfies Pictures;
