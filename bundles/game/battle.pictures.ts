/* Battle images other than skeleton parts: pad, chests, cards and HUD. */
import { chest } from '../../tools/art/art';
import { aimArrow, aimDot, fastForward, pad, title } from '../../tools/art/battle';
import { burst, cards, drop, flame, padlock } from '../../tools/art/drawings/marks';
import { crosshair } from '../../tools/art/pieces';
import { drawn, each, type Pictures, type Recipe, shape, type Sheets, sticker } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

const QUALITIES = [1, 2, 3, 4] as const;
const box = (...look: Parameters<typeof chest>): Recipe => sticker(drawn(chest(...look), 74));
const hurt = (svg: string): Recipe => sticker(drawn(svg, 40), 1.5);

/** The perk cards are downloaded while the battle runs. */
export const sheets: Sheets = (path) => (path.startsWith('res/word') ? 'cards' : '');

export default {
  'res/player/pad': drawn(pad()),
  'res/player/dot': drawn(aimDot()),
  'res/player/arrow': drawn(aimArrow()),
  'res/player/crosshair': drawn(crosshair()),

  'res/box/box_1': box('blue', 'up'),
  'res/box/box_2': box('red', 'heart'),
  'res/box/box_3': box('gold', 'star'),

  /** Icons in front of a damage number: critical, burn, and percentage of HP. */
  'res/hurt/b': hurt(burst()),
  'res/hurt/z': hurt(flame()),
  'res/hurt/h': hurt(drop()),

  'res/hud/perks': sticker(drawn(cards(), 56), 1.5),
  'res/hud/title': { ...drawn(title()), insets: [50, 45, 50, 50] },
  'res/hud/speed': drawn(fastForward()),
  'res/hud/lock': sticker(drawn(padlock(), 34), 1.5),

  ...each(QUALITIES, (quality) => [`res/word/di_${quality}`, shape(ui.perk(`q${quality}`))]),
  ...each(QUALITIES, (quality) => [`res/wordperview/tudi_${quality}`, shape(ui.item(`q${quality}`))]),
} satisfies Pictures;
