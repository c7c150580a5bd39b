/* What the battle shows besides its figures: pad, boxes, cards, and the line at the top. */
import { chest, head } from '../../tools/art/art';
import { aimArrow, aimDot, pad, title } from '../../tools/art/battle';
import { crosshair } from '../../tools/art/pieces';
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
  words,
} from '../../tools/art/recipe';
import { COLORS, ui } from '../../tools/art/ui';

const QUALITIES = [1, 2, 3, 4] as const;
const box = (...look: Parameters<typeof chest>): Recipe => sticker(drawn(chest(...look), 74));
const hurt = (name: string): Recipe => sticker(icon(name, 66), 1.5);

/** What the speed button shows: a worm, from the second step on in a fever and in flames. */
function dare(step: number): Recipe {
  const isCalm = step === 1;
  const outline = COLORS[isCalm ? 'sky' : 'coral'][3];
  return layers(
    110,
    120,
    ...(isCalm ? [] : [at(55, 42, icon('1f525', 58 + 8 * step))]),
    at(53, 52, drawn(head(isCalm ? 'snot' : 'berry', []), 70), { angle: isCalm ? 0 : -12 }),
    at(73, 88, words(`x${step}`, { face: 'number', size: 31, outline, width: 8 })),
  );
}

export default {
  'res/player/pad': drawn(pad()),
  'res/player/dot': drawn(aimDot()),
  'res/player/arrow': drawn(aimArrow()),
  'res/player/crosshair': drawn(crosshair()),

  'res/box/box_1': box('blue', 'up'),
  'res/box/box_2': box('red', 'heart'),
  'res/box/box_3': box('gold', 'star'),

  /** Before the number: critical, burning, a share of the HP. */
  'res/hurt/b': hurt('1f4a5'),
  'res/hurt/z': hurt('1f525'),
  'res/hurt/h': hurt('1fa78'),

  'res/hud/perks': sticker(icon('1f4cb', 52), 1.5),
  'res/hud/title': { ...drawn(title()), insets: [50, 45, 50, 50] },
  ...each([1, 2, 3, 4], (step) => [`res/hud/speed_${step}`, dare(step)]),
  'res/hud/lock': sticker(icon('1f512', 34), 1.5),

  ...each(QUALITIES, (quality) => [`res/word/di_${quality}`, shape(ui.perk(`q${quality}`))]),
  ...each(QUALITIES, (quality) => [`res/wordperview/tudi_${quality}`, shape(ui.item(`q${quality}`))]),
} satisfies Pictures;
