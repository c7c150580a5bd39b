/* The sign-in, the tasks and the small gift popups. */
import { goods } from '../../tools/art/drawings/goods';
import { marks } from '../../tools/art/drawings/marks';
import { drawn, icon, type Pictures, shape, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * The prefabs ask for these pictures by key with "home/" in front, as in 'home/res/liveops/card',
 * so a renamed key must be renamed there too. `satisfies` checks the table but keeps its exact
 * keys.
 */
export default {
  'res/liveops/card': shape(ui.row('ice')),
  'res/liveops/card_lilac': shape(ui.row('lilac')),
  'res/liveops/card_paper': shape(ui.row('paper')),
  'res/liveops/card_ready': shape(ui.row('tabOn')),
  'res/liveops/point': sticker(drawn(marks.star(), 76)),
  'res/liveops/gift': sticker(drawn(goods.gift(), 150), 3),
  'res/liveops/bell': sticker(icon('bell', 150), 3),
  'res/liveops/phone': sticker(icon('homeScreen', 150), 3),
} satisfies Pictures;
