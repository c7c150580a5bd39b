/* A sugar mine, in layers: the surface and the strata scroll over the earth and pass behind the gallery. */
import { BACKDROP } from '../../../../bundles/kit/side/looks';
import { circle, glow, group, line, linear, opacity, path, rect, seeded, svg, svgAt, times } from '../shapes';
import { band, BOTTOM, cloud, LEFT, tiles, TOP } from './decor';

const GROUND = 220;
const ROOF = 786;
/**
 * Four veins at a pitch of 110 fill this height exactly, so their spacing carries on when the
 * pattern repeats.
 */
const STRATUM = 440;
const SPRINKLES = ['#FF9DB3', '#FFE14D', '#8FEBD6', '#fff'];

/** A gradient to be stretched. */
export const mineEarth = () =>
  svg(16, 256, rect(0, 0, 16, 256, 0, 'url(#e)'), linear('e', ['#8A4F32', '#83492F', '#52281F']));

/** A transparent pattern that repeats vertically. */
export function mineStratum(): string {
  const next = seeded(7);
  // The lower edge is drawn backwards and bows against the upper one, so a vein swells to 72 and
  // narrows to 20. The last one reaches down to about 421, inside the 440, so no vein is cut at
  // the seam.
  const vein = (i: number) =>
    path(
      `M-65 ${32 + i * 110} q94 -26 188 0 ${'t188 0 '.repeat(5)} v46 q-94 -26 -188 0 ${'t-188 0 '.repeat(5)} Z`,
      '#2E1410',
      opacity(0.14),
    );
  // Centres stay 10 away from the top and bottom, more than the 8.5 a turned sprinkle can reach,
  // so none is cut where the pattern repeats. The draws run in the order x, y, angle.
  const sprinkle = (i: number) =>
    group(
      `translate(${next() * BACKDROP.w} ${10 + next() * (STRATUM - 20)}) rotate(${next() * 180})`,
      rect(-8, -3, 16, 6, 3, SPRINKLES[i % SPRINKLES.length]),
      opacity(0.3),
    );
  return svg(BACKDROP.w, STRATUM, times(4, vein) + times(70, sprinkle));
}

/** The sky, the winch's rail and the icing below it. */
export function mineSurface(): string {
  // One drip moves 18 + 26 + 31 = 75 to the left and returns to its starting height. Fourteen of
  // them lead the icing's lower edge from x = 900 back to -150. The longest reaches y = 303, just
  // inside the image's end at 310.
  const drip = (i: number) => {
    const length = 10 + (i % 3) * 8;
    return `q-14 0 -18 ${length} q-12 22 -26 0 q-4 ${-length} -31 ${-length} `;
  };
  return svgAt(
    LEFT,
    TOP,
    BACKDROP.w,
    310 - TOP,
    band(0, GROUND + 10, 'url(#s)') +
      cloud(130, 110, 0.9, '#fff', 0.7) +
      cloud(590, 130, 0.7, '#fff', 0.7) +
      cloud(400, -70, 1, '#fff', 0.6) +
      path(`M${LEFT} ${GROUND + 8} H900 V266 ${times(14, drip)} Z`, '#FFC9DF') +
      band(GROUND, 14, '#fff') +
      times(26, (i) => path(`M${i * 40 - 120} ${GROUND} h20 l-8 14 h-20 Z`, '#F7475F')),
    linear('s', ['#5FC4EE', '#7FD6F2', '#D9F7F2']),
  );
}

/**
 * The roof beam is painted after the wall, posts and lamp cords because it hides their upper ends,
 * and the floor overlaps the wall by 10 so that no gap shows.
 */
export const mineGallery = () =>
  svgAt(
    LEFT,
    ROOF,
    BACKDROP.w,
    BOTTOM - ROOF,
    band(800, 260, 'url(#t)') +
      times(
        5,
        (i) =>
          rect(i * 200 - 90, 810, 26, 260, 8, '#fff', opacity(0.16)) +
          circle(10 + i * 200, 900, 80, 'url(#g)') +
          line(`M${10 + i * 200} 810 v70`, '#3A1C4E', 3) +
          circle(10 + i * 200, 892, 12, '#FFF3A0'),
      ) +
      band(1050, 284, 'url(#f)') +
      band(1050, 10, '#fff', opacity(0.35)) +
      tiles(1064, 1334, '#fff', 0.14, 0.05) +
      band(808, 22, '#2B1A52', opacity(0.3)) +
      band(ROOF, 28, '#FFF3E4') +
      times(18, (i) => path(`M${i * 60 - 170} ${ROOF} h30 l-14 28 h-30 Z`, '#FFB21E')),
    linear('t', ['#5B3470', '#8E5590']) + linear('f', ['#F2BFC4', '#CC7FA2']) + glow('g', '#FFE9A8', 0.45),
  );
