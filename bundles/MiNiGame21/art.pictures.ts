/*
 * Lists the pictures to draw for the drill game, keyed by the path at which the prefabs ask for
 * them. Parts of the animated figures come from partPictures, the item images from the ITEMS
 * table, and scenery and props are written out one by one. A few images are composed here from SVG
 * shapes because their sizes must agree with the nodes that stretch or fill them.
 */
import { gun } from '../../tools/art/art';
import { partPictures } from '../../tools/art/figures';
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
import { bubble, chevrons, flyingPill, pill, plate } from '../../tools/art/side/props/common';
import { drill, rock, winch } from '../../tools/art/side/props/shooters';
import { mineEarth, mineGallery, mineStratum, mineSurface } from '../../tools/art/side/scenery/sugarMine';
import { linear, opacity, rect, svg, times, type Tone } from '../../tools/art/side/shapes';
import figures from './ani/figures';

/**
 * The 48 red bars, 10 high at a pitch of 20, cover the full 960, and margins of 3.5 on both sides
 * centre them in the width of 14.
 */
const cable = svg(
  14,
  960,
  rect(0, 0, 14, 960, 0, '#fff') + times(48, (i) => rect(3.5, i * 20, 7, 10, 0, '#F7475F')),
);

/** Hides the rocks behind the pause button. Its upper part reaches beyond the screen. */
const dusk = svg(
  8,
  400,
  rect(0, 0, 8, 400, 0, 'url(#dusk)'),
  linear('dusk', [
    [0, '#2E1410', 1],
    [0.88, '#2E1410', 1],
    [1, '#2E1410', 0],
  ]),
);

/**
 * The rectangle starts 48 above the image, so its upper rounding falls outside and the top edge is
 * straight. At the bottom the radius of 48, half the width, leaves a semicircle.
 */
const shaft = svg(96, 960, rect(0, -48, 96, 1008, 48, '#2E1410', opacity(0.38)));

/** The bubble sits high in its image, above the caption. */
const pickup = (tone: Tone, ...contents: (readonly [x: number, of: Recipe, angle?: number])[]): Recipe =>
  layers(
    96,
    108,
    at(48, 48, drawn(bubble(tone), 92)),
    ...contents.map(([x, of, angle = 0]) => at(48 + x, 46, of, { angle })),
  );

/**
 * The rock numbers don't follow the item names: di_1 uses rock 2. For xiaodi_4 the list -1, 1, 0
 * puts pills at x 28, 68 and 48, tilted by -16, 16 and 0 degrees; the upright middle one comes
 * last so that it lies on top.
 */
const ITEMS = {
  di_1: drawn(rock(2)),
  di_2: drawn(rock(0)),
  di_3: drawn(rock(1)),
  xiaodi_1: pickup('pink', [0, sticker(icon('damage', 56))]),
  xiaodi_2: pickup('plum', [0, sticker(icon('bolt', 56))]),
  xiaodi_3: pickup('blue', [0, sticker(icon('speed', 52))]),
  xiaodi_4: pickup('mint', ...[-1, 1, 0].map((i) => [i * 20, drawn(pill(), 26), i * 16] as const)),
  qiang_0: pickup('gold', [0, sticker(drawn(gun(), 38)), 60]),
};

export default {
  ...partPictures(figures),
  ...each(Object.entries(ITEMS), ([name, recipe]) => [`res/ObstacleItem/${name}`, recipe]),
  'res/earth': soft(drawn(mineEarth())),
  'res/stratum': soft(drawn(mineStratum())),
  'res/surface': soft(drawn(mineSurface())),
  'res/gallery': soft(drawn(mineGallery())),
  'res/shaft': soft(drawn(shaft)),
  'res/dusk': soft(drawn(dusk)),
  'res/cable': soft(drawn(cable)),
  'res/bit': drawn(drill()),
  'res/winch': sticker(drawn(winch())),
  'res/chevrons': drawn(chevrons()),
  'res/plate': drawn(plate(190, 62)),
  'res/pistolPill': drawn(flyingPill('blue'), 15),
  'res/riflePill': drawn(flyingPill(), 18),
} satisfies Pictures;
