/* The sign-in, the tasks and the small gift popups. */
import { icon, type Pictures, shape, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

export default {
  'res/liveops/card': shape(ui.row('ice')),
  'res/liveops/card_lilac': shape(ui.row('lilac')),
  'res/liveops/card_paper': shape(ui.row('paper')),
  'res/liveops/card_ready': shape(ui.row('tabOn')),
  'res/liveops/point': sticker(icon('2b50', 76)),
  'res/liveops/gift': sticker(icon('1f381', 150), 3),
  'res/liveops/bell': sticker(icon('1f514', 150), 3),
  'res/liveops/phone': sticker(icon('1f4f2', 150), 3),
} satisfies Pictures;
