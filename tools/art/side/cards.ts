/* The cards of the scratch-card and hole-poking modes. */
import { CARD_TONES, type CardTone } from '@/side/lunPanGame/cards/cardLooks';
import { ICON_TONES, type IconTone } from '@/side/lunPanGame/icons/iconTones';
import {
  circle,
  group,
  line,
  linear,
  opacity,
  outline,
  path,
  polar,
  radial,
  rect,
  starPath,
  svg,
  times,
} from './shapes';
import { rim, SHADE } from './turnDesk';

/**
 * The size of a card. `DRIP` and the streaks in `foil` have 216 and 168 written into their paths,
 * so they must be redrawn if these change.
 */
const [W, H] = [216, 168];
/**
 * Leaves an edge of 6 on every side. The radius is the card's 28 less that 6, which keeps the edge
 * equally wide round the corners. A drawing that uses `inner` must also put `INNER` in its
 * definitions, since `inner` refers to the clip only by its id.
 */
const INNER = `<clipPath id="c">${rect(6, 6, W - 12, H - 12, 22)}</clipPath>`;
const inner = (body: string) => `<g clip-path="url(#c)">${body}</g>`;

const DRIP =
  'M0 0 H216 V22 Q204 20 202 36 Q200 50 190 50 Q181 50 180 36 Q178 22 160 22 Q146 22 144 28 Q138 38 130 28 Q126 20 104 20 H62 Q48 20 46 34 Q44 42 37 42 Q30 42 28 32 Q26 22 0 24 Z';
/**
 * Being listed here is what makes a card bad: `cardFace` picks both the dark edge and the drip by
 * whether the tone has a colour.
 */
const DRIP_COLORS: Partial<Record<CardTone, string>> = { bad: '#8FE040', worse: '#E4E23A', worst: '#FF9A2E' };

/** A good card has a white edge and rays, a bad one a dark edge and a drip. The shadow adds 6 to the height. */
export function cardFace(tone: CardTone): string {
  const [light, base, lip, ink] = CARD_TONES[tone];
  const drip = DRIP_COLORS[tone];
  // A ray covers 16 of every 36 degrees, so ten of them go round once; ray 1 runs from 36 to 52.
  // Its length W = 216 exceeds the distance of about 153 from (108, 60) to the farthest corner, so
  // the outer ends are always clipped away.
  const ray = (i: number) =>
    path(`M108 60 L${polar(108, 60, W, i * 36)} L${polar(108, 60, W, i * 36 + 16)} Z`, '#fff');
  // A blank card still contains the rays, at opacity 0.
  const pattern = drip ? path(DRIP, drip) : group('', times(10, ray), opacity(tone === 'blank' ? 0 : 0.22));
  // The lip is what the gradient leaves uncovered. The gradient ends at 6 + 168 - 20 = 154 and the
  // clip at 162, so 8 units of the lip colour show at the bottom.
  return svg(
    W,
    H + 6,
    rect(0, 6, W, H, 28, SHADE) +
      rect(0, 0, W, H, 28, drip ? ink : '#fff') +
      inner(rect(0, 0, W, H, 0, lip) + rect(6, 6, W - 12, H - 20, 22, 'url(#f)') + pattern),
    radial(
      'f',
      [
        [0, light],
        [0.85, base],
      ],
      'cx=".5" cy=".4" r=".62"',
    ) + INNER,
  );
}

/** A plain card shape, tinted at run time. */
export const cardShape = () => svg(W, H, rect(0, 0, W, H, 28, '#fff'));

const twinkle = (x: number, y: number, radius: number) => path(starPath(x, y, radius, 4, 0.28), '#fff');

/**
 * The dark strip starts at 154, where the lip of `cardFace` also starts, so foil and card line up.
 * The sparkles are drawn outside the clip and after everything else, which keeps them on top of
 * the pattern and the streaks.
 */
export const foil = () =>
  svg(
    W,
    H,
    rect(0, 0, W, H, 28, '#fff') +
      inner(
        rect(0, 0, W, H, 0, 'url(#s)') +
          rect(0, 0, W, H, 0, 'url(#p)') +
          path('M128 0 h34 L88 168 H54 Z M172 0 h10 L108 168 H98 Z', '#fff', opacity(0.45)) +
          rect(0, 154, W, 14, 0, '#6F87A6', opacity(0.5)),
      ) +
      twinkle(40, 40, 12) +
      twinkle(180, 84, 9) +
      twinkle(56, 72, 6),
    linear('s', ['#F1F6FC', '#BCCBDF', '#DCE6F3', '#9DB1CB'], true) +
      `<pattern id="p" width="36" height="36" patternUnits="userSpaceOnUse" patternTransform="rotate(-15)">${line('M13 18 H23 M18 13 V23', '#7F96B4', 5, opacity(0.25))}</pattern>` +
      INNER,
  );

/** The question mark in the middle of a foil. */
export function seal(tone: IconTone): string {
  const [, base, lip] = ICON_TONES[tone];
  return svg(
    88,
    88,
    path(starPath(44, 44, 38, 12, 0.84), lip, rim('#fff', 9)) +
      circle(44, 44, 28, base) +
      line('M33 36 C33 22 56 22 56 35 C56 43 44 42 44 50', '#fff', 8.5) +
      circle(44, 62, 5, '#fff'),
  );
}

/** One bubble of a blister pack. It is a little larger than the card that it hides. */
export function blister(tone: IconTone): string {
  // The radii 31 and 30.5 are half the heights 62 and 61, which rounds the ends of the bubble
  // fully. Its base ends at y = 77 and the bubble at 71, leaving 6 units of lip below.
  const [light, base, lip] = ICON_TONES[tone];
  return svg(
    110,
    90,
    rect(0, 4, 110, 86, 15, '#0B5668') +
      rect(0, 0, 110, 86, 15, '#fff') +
      rect(5, 5, 100, 76, 12, 'url(#s)') +
      rect(12, 15, 86, 62, 31, lip) +
      rect(12, 10, 86, 61, 30.5, 'url(#b)') +
      line('M23 33 Q27 20 41 18', '#fff', 7, opacity(0.9)),
    linear('s', ['#F1F6FC', '#B4C5DB']) +
      radial('b', [
        [0, light],
        [0.8, base],
      ]),
  );
}

/** The burst of a poked bubble. */
export function pokeBurst(): string {
  // SVG applies the rightmost transform first, so a shard is moved above the centre and then
  // turned about (75, 75). Odd shards sit 8 units farther out: their tips are 73 from the centre,
  // those of even ones 65.
  const shard = (i: number) =>
    group(
      `rotate(${i * 45 + 12} 75 75) translate(75 ${i % 2 ? 1 : 9})`,
      path('M-8 17 L0 1 L9 19 Z', i % 2 ? '#FFE36B' : '#E3ECF7', outline('#fff', 4)),
    );
  return svg(150, 150, times(8, shard) + path(starPath(75, 75, 36, 9, 0.53), '#FFF3A0', outline('#fff', 6)));
}
