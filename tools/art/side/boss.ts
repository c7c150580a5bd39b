/* The coiled dragon-worm that serves as a boss. Its head is the battle's `head`. */
import { body, SKINS, tail, type Skin } from '../art';
import { circle, INK, inset, line, outline, rect, svg, svgAt, times } from './shapes';

/** Each segment's position and rotation, from the tail to the neck. */
const COIL = [
  [278, 226, 110],
  [252, 262, 150],
  [206, 274, 175],
  [158, 276, 182],
  [110, 268, 200],
  [78, 238, 250],
  [104, 206, -20],
];

/** The body and the tail, 340 x 220. */
export function coils(skin: Skin): string {
  const segments = COIL.map(([x, y, degrees], i) => inset(body(skin, i % 2, i === 3), x, y, 92, degrees));
  return svgAt(10, 105, 340, 220, inset(tail(skin), 296, 170, 124, 100) + segments.join(''));
}

export function paw(skin: Skin): string {
  const { base, rim } = SKINS[skin];
  return svg(48, 48, circle(24, 24, 20, base, outline(rim, 6)) + line('M18 28 v10 M30 28 v10', rim, 4));
}

/** A giant thermometer with its bulb at the bottom, 50 x 222. */
export const thermometer = () =>
  svgAt(
    -25,
    -108,
    50,
    222,
    rect(-15, -104, 30, 190, 15, '#fff', outline(INK, 6)) +
      rect(-4, -70, 8, 150, 4, '#FF3D5A') +
      times(5, (i) => line(`M6 ${-84 + i * 22} h7`, INK, 3)) +
      circle(0, 88, 21, '#FF3D5A', outline(INK, 6)),
  );
