/* Icons of level rewards, unlocks and shop goods. */
import { chest } from '../../tools/art/art';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  type Part,
  type Pictures,
  type Recipe,
  shape,
  sticker,
  tinted,
} from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

const news = (name: string): Recipe => sticker(icon(name, 124));

/**
 * A heap of pieces in a container. The pieces are drawn first, so that the container covers their lower part.
 */
const heap = (vessel: string, x: number, y: number, width: number, ...pieces: Part[]): Recipe =>
  sticker(layers(128, 128, ...pieces, at(x, y, icon(vessel, width))), 1.5);
const pieces = (name: string, ...places: [x: number, y: number, width: number, angle?: number][]): Part[] =>
  places.map(([x, y, width, angle]) => at(x, y, icon(name, width), { angle }));

const gems = (...places: Parameters<typeof pieces>[1][]) => pieces('1f48e', ...places);
const coins = (...places: Parameters<typeof pieces>[1][]) => pieces('1fa99', ...places);

export default {
  'res/upLevel/icon/icon_1': news('1f4b0'),
  'res/upLevel/icon/icon_2': news('1f340'),
  'res/upLevel/icon/unlock_role': news('1f4aa'),
  'res/upLevel/icon/unlock_hard': tinted(news('1f480'), '#E9B0FF'),
  'res/upLevel/icon/unlock_hell': tinted(news('1f480'), '#FF8E98'),
  'res/upLevel/icon/unlock_task': news('1f4cb'),
  'res/upLevel/icon/unlock_pass': news('1f3ab'),
  'res/upLevel/icon/unlock_gift': news('1f381'),
  'res/upLevel/icon/unlock_fund': news('1f4b0'),
  'res/upLevel/icon/unlock_card': news('1f4b3'),
  'res/unLockView/unLock_0': sticker(drawn(chest('red', 'heart'), 124)),
  ...each(['q1', 'q2', 'q3', 'q4', 'q5'] as const, (tone, i) => [
    `res/rewardPreview/xiaodi_${i + 1}`,
    shape(ui.row(tone)),
  ]),

  'res/shop/zuan_1': heap('1f932', 64, 94, 100, ...gems([64, 40, 70])),
  'res/shop/zuan_2': heap('1f45b', 65, 79, 98, ...gems([44, 36, 56, -14], [86, 34, 56, 12], [64, 26, 60])),
  'res/shop/zuan_3': heap(
    '1faa3',
    64,
    76,
    100,
    ...gems([36, 34, 52, -12], [92, 34, 52, 12], [64, 22, 44], [50, 42, 50], [80, 42, 50]),
  ),
  'res/shop/zuan_4': heap('1f6c1', 64, 74, 108, ...gems([40, 44, 48], [66, 34, 56], [92, 44, 48])),
  'res/shop/zuan_5': heap('1f69a', 64, 76, 104, ...gems([42, 40, 48, -10], [68, 34, 52])),
  'res/shop/zuan_6': heap('1f3f0', 64, 66, 112, ...gems([28, 100, 46, -10], [100, 102, 46, 10])),
  'res/shop/jinbi_1': heap('1f932', 64, 94, 100, ...coins([64, 42, 62])),
  'res/shop/jinbi_2': heap('1f45b', 65, 79, 98, ...coins([44, 38, 50, -14], [86, 36, 50, 12], [64, 28, 52])),
  'res/shop/jinbi_3': heap(
    '1faa3',
    64,
    76,
    100,
    ...coins([38, 36, 46, -12], [90, 36, 46, 12], [64, 24, 42], [50, 42, 44], [78, 42, 44]),
  ),
} satisfies Pictures;
