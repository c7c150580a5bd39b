/*
 * Lists one bundle's pictures as a table from image path to drawing recipe. Drawings composed here
 * are combined with shared props, the parts of the figures and two numbered series: walls by their
 * place in WALL_TONES, counted from 1, and skill icons by the keys of SKILL_ICONS. The spreads
 * come first, so a path written out below them wins over a generated one of the same name.
 */
import { partPictures } from '../../tools/art/figures';
import { drawPart } from '../../tools/art/parts';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  soft,
  sticker,
  type Pictures,
  type Recipe,
} from '../../tools/art/recipe';
import { bubble, flyingPill, pill, plate } from '../../tools/art/side/props/common';
import { ball, peg } from '../../tools/art/side/props/shooters';
import { playroom } from '../../tools/art/side/scenery/playroom';
import { circle, inset, line, linear, opacity, outline, path, rect, svg } from '../../tools/art/side/shapes';
import figures from './ani/figures';
import { WALL_TONES } from './ani/looks';

const arrow = svg(
  84,
  176,
  path('M35 171 L28 70 H6 L42 6 L78 70 H56 L49 171 Z', '#FFC31F', outline('#fff', 6)),
);

/**
 * The arc is the upper half of a circle of radius 90 around (95, 95), from (5, 95) to (185, 95).
 * Dashes of 2 with gaps of 16 break it into ticks.
 */
const dial = svg(
  190,
  190,
  circle(95, 95, 58, '#14206B', opacity(0.45)) +
    line('M5 95 A90 90 0 0 1 185 95', '#fff', 5, 'stroke-dasharray="2 16" opacity=".7"'),
);

/** The bubble is in the middle of the image, below the streak of its fall. */
const ammoBall = svg(
  38,
  100,
  rect(12, 0, 14, 46, 7, 'url(#streak)') + inset(bubble('gold'), 19, 50, 38),
  linear('streak', [
    [0, '#FFE36B', 0],
    [1, '#FFE36B', 0.7],
  ]),
);

const ammoBumper = layers(
  52,
  52,
  at(26, 26, drawn(peg('gold'), 50)),
  at(26, 25, drawn(pill(), 18), { angle: 45 }),
);

const ICON = 120;

/** A skeleton's part, lying diagonally on a bubble. */
function partIcon(name: string, width: number): Recipe {
  const part = drawPart(name);
  // The check narrows the type, so that part.svg can be read below. SKILL_ICONS is built while the
  // module loads, so a wrong part fails there.
  if (part.kind !== 'svg') throw new Error(`The part "${name}" is no drawing.`);
  return layers(ICON, ICON, at(ICON / 2, ICON / 2, drawn(part.svg, width), { angle: 40 }));
}

const SKILL_ICONS = {
  27: partIcon('scalpel', 26),
  28: icon('bolt', ICON - 10),
  29: partIcon('laser', 96),
  30: partIcon('swab', 32),
  31: partIcon('hair3', 70),
};

export default {
  ...partPictures(figures),
  ...each(WALL_TONES, (tone, i) => [`res/icon/wall_${i + 1}`, drawn(peg(tone), 100)]),
  ...each(Object.entries(SKILL_ICONS), ([id, recipe]) => [`res/icon/skill_${id}`, sticker(recipe)]),
  'res/playroom': soft(drawn(playroom())),
  'res/spring': drawn(peg('pink'), 50),
  'res/ammoBumper': ammoBumper,
  'res/ammoBall': drawn(ammoBall),
  'res/ball': drawn(ball(), 54),
  'res/arrow': drawn(arrow),
  'res/dial': drawn(dial),
  'res/bullet': drawn(flyingPill(), 20),
  'res/pill': sticker(icon('pill', 56)),
  'res/gift': sticker(icon('gift', 48), 1.5),
  'res/plate': drawn(plate(170, 54)),
} satisfies Pictures;
