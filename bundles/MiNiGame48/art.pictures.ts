/*
 * Maps picture paths to the recipes that draw them. The default export first takes the pictures
 * that the skeletons' bones need, then adds numbered families and single pictures. Prefabs and
 * scenes refer to these paths as plain strings, so a renamed key must be changed there as well.
 */
import { weapon } from '../../tools/art/art';
import { partPictures } from '../../tools/art/figures';
import { at, drawn, each, icon, layers, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { glob } from '../../tools/art/side/germs';
import { nurse } from '../../tools/art/side/nurses';
import { chevrons, fence, flyingPill, gate, hand, ice } from '../../tools/art/side/props/common';
import {
  bridgeDeck,
  cloudBank,
  duskSky,
  slide,
  speedLines,
  wardFront,
} from '../../tools/art/side/scenery/skyBridge';
import { circle, outline, path, starPath, svg, times } from '../../tools/art/side/shapes';
import figures from './ani/figures';

const ICON = 76;

/**
 * The keys become file names under res/icon, and each recipe gets a sticker edge in the export.
 * The 38 in daoju_8 is half of ICON and has to follow it.
 */
const PROPS = {
  daoju_1: icon('orange', ICON),
  daoju_2: icon('honey', ICON),
  daoju_3: icon('crown', ICON),
  daoju_4: icon('syringe', ICON),
  daoju_5: icon('bell', ICON),
  daoju_6: icon('pill', ICON),
  daoju_7: icon('juice', ICON),
  daoju_8: layers(ICON, ICON, at(38, 38, drawn(nurse('blue', 'cheer'), 59))),
  daoju_9: drawn(weapon.pet(), ICON),
};

/**
 * Each stroke is 60 to the right of the last: the tips start at x 150, 210 and 270, and the first
 * runs down to (20, 280).
 */
const claw = svg(
  300,
  300,
  times(3, (i) =>
    path(`M${150 + i * 60} 20 q-30 150 -130 260 q50 -140 130 -260 Z`, '#FF3D5A', outline('#fff', 10)),
  ),
);
/**
 * Bullets are numbered by position, so red is bullet0 and leaf is bullet2.
 */
export default {
  ...partPictures(figures),
  ...each(Object.entries(PROPS), ([name, recipe]) => [`res/icon/${name}`, sticker(recipe)]),
  ...each(['red', 'plum', 'leaf'] as const, (tone, i) => [`res/bullet${i}`, drawn(flyingPill(tone), 18)]),
  ...each([1, 2], (frame) => [`res/icon/xian_${frame}`, drawn(speedLines(frame))]),
  'res/icon/citiao_1': drawn(gate(false)),
  'res/icon/citiao_2': drawn(gate(true)),
  'res/sky': soft(drawn(duskSky(), 750)),
  'res/deck': soft(drawn(bridgeDeck())),
  'res/ward': soft(drawn(wardFront())),
  'res/slide': soft(drawn(slide(), 600)),
  'res/clouds': drawn(cloudBank()),
  'res/fence': drawn(fence(1000)),
  'res/ice': drawn(ice(170, 110)),
  'res/iconBase': drawn(svg(60, 60, circle(30, 30, 29, '#fff', 'opacity=".55"'))),
  'res/pellet': drawn(glob('snot'), 48),
  'res/claw': soft(drawn(claw)),
  'res/crit': drawn(svg(40, 40, path(starPath(20, 20, 18, 8, 0.6), '#FFE36B', outline('#D92B55', 2)))),
  'res/chevrons': drawn(chevrons()),
  'res/hand': sticker(drawn(hand(), 96)),
} satisfies Pictures;
