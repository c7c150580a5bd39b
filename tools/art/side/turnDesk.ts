/* The desk of the turn-based modes, and what lies on it in all of them. */
import { ICON_TONES, type IconTone } from '@/side/lunPanGame/icons/iconTones';
import {
  circle,
  cross,
  group,
  line,
  linear,
  opacity,
  outline,
  path,
  radial,
  rect,
  starPath,
  svg,
  times,
} from './shapes';

export const SHADE = 'rgba(10,40,70,.3)';
export const CENTRED = 'cx=".5" cy=".5" r=".5"';

/** An outline that lies behind the fill. */
export const rim = (color: string, width: number) => `${outline(color, width)} paint-order="stroke"`;

/** An icon's frame: square for the tray, round for a slot. */
export function iconFrame(tone: IconTone, isRound: boolean): string {
  const [light, base, lip] = ICON_TONES[tone];
  const r = isRound ? 56 : 28;
  const glint = `${opacity(0.75)} transform="rotate(${isRound ? -38 : -14} 35 24)"`;
  return svg(
    112,
    118,
    rect(0, 6, 112, 112, r, SHADE) +
      rect(0, 0, 112, 112, r, '#fff') +
      rect(5, 5, 102, 102, r - 5, lip) +
      rect(5, 5, 102, 95, r - 5, 'url(#f)') +
      (tone === 'night' ? path(starPath(56, 50, 44, 10, 0.6), '#C9BBFF', opacity(0.4)) : '') +
      rect(isRound ? 20 : 15, isRound ? 19 : 14, 30, 12, 6, '#fff', glint),
    radial(
      'f',
      [
        [0, light],
        [0.8, base],
      ],
      'cx=".5" cy=".4" r=".62"',
    ),
  );
}

/** The glow behind whatever can be dragged or picked. */
export const halo = () =>
  svg(
    170,
    170,
    circle(85, 85, 85, 'url(#g)'),
    radial(
      'g',
      [
        [0.5, '#FFF3A0', 0.9],
        [1, '#FFE36B', 0],
      ],
      CENTRED,
    ),
  );

/** The laser skill: a beam that bursts out of a glowing spark. */
export const laserBeam = () =>
  svg(
    96,
    96,
    line('M26 70 L76 20', '#7A3BE0', 30) +
      line('M26 70 L76 20', '#C79BFF', 18) +
      path(starPath(28, 68, 27, 8, 0.55), '#FF5FC4') +
      line('M28 68 L76 20', '#fff', 8) +
      circle(28, 68, 11, '#fff'),
  );

export const bin = () =>
  svg(
    96,
    112,
    path('M16 40 H80 L74 96 Q73 105 63 105 H33 Q23 105 22 96 Z', 'url(#b)', rim('#fff', 10)) +
      group(
        'rotate(-9 12 36)',
        path(
          'M36 22 V17 Q36 12 42 12 H54 Q60 12 60 17 V22 H80 Q88 22 88 29 Q88 36 80 36 H16 Q8 36 8 29 Q8 22 16 22 Z',
          'url(#l)',
          rim('#fff', 10),
        ),
      ) +
      line('M35 54 L37 91 M48 54 V91 M61 54 L59 91', '#fff', 6, opacity(0.85)) +
      rect(17, 41, 62, 7, 0, '#4B6074', opacity(0.35)),
    linear('b', ['#B9CBDB', '#8FA6BD', '#5F7792'], true) + linear('l', ['#FF9A94', '#E8355A']),
  );

/** The pipe out of which the chain crawls. It is long enough to reach the edge of the widest window. */
export const pipe = () =>
  svg(
    190,
    140,
    rect(6, 16, 220, 122, 22, SHADE) +
      rect(30, 12, 160, 110, 0, 'url(#p)') +
      rect(2, 4, 42, 126, 20, '#fff') +
      `<g clip-path="url(#c)">${rect(0, 0, 64, 140, 0, '#F1F7FF')}${times(3, (i) => path(`M0 ${24 + i * 40} L50 ${8 + i * 40} v20 L0 ${44 + i * 40} Z`, '#F7475F'))}${rect(28, 0, 12, 140, 0, '#6E0F37', opacity(0.16))}</g>`,
    linear('p', [
      [0, '#E9F4FF'],
      [0.3, '#fff'],
      [1, '#8FA6C6'],
    ]) + `<clipPath id="c">${rect(7, 9, 32, 116, 15)}</clipPath>`,
  );

export function desk(height: number): string {
  const top = (fill: string) => rect(3, 17, 744, height + 80, 48, fill);
  const motif = group(
    '',
    cross(28, 30, 12) + rect(66, 78, 34, 15, 7.5, '#fff', 'transform="rotate(-35 83 85)"'),
    opacity(0.06),
  );
  return svg(
    750,
    height,
    rect(-4, 0, 758, height + 80, 58, '#0A3550', opacity(0.2)) +
      rect(-4, 10, 758, height + 80, 54, '#fff') +
      top('url(#d)') +
      top('url(#p)'),
    linear('d', [
      [0, '#25B0AE'],
      [0.42, '#12848F'],
      [0.85, '#0A5468'],
    ]) + `<pattern id="p" width="110" height="110" patternUnits="userSpaceOnUse">${motif}</pattern>`,
  );
}

/** The hollow in which the dealt icons lie. */
export const trough = () =>
  svg(
    720,
    136,
    rect(0, 4, 720, 132, 40, '#fff', opacity(0.2)) +
      rect(0, 0, 720, 132, 40, '#063C50') +
      rect(0, 9, 720, 123, 40, '#0A5266'),
  );

/** Two arrows in a circle: spin, deal or shuffle again. */
export const againArrows = (edge: string) =>
  svg(
    80,
    80,
    times(2, (i) =>
      group(
        `rotate(${i * 180} 40 40)`,
        path(
          'M9 37 A31 31 0 0 1 60 16 L67 9 L71 36 L44 32 L51 25 A19 19 0 0 0 21 37 Z',
          '#fff',
          rim(edge, 7),
        ),
      ),
    ),
  );

/** The white streak behind a shot, tinted at run time. */
export const streak = () =>
  svg(
    70,
    14,
    rect(0, 0, 70, 14, 7, 'url(#s)'),
    linear(
      's',
      [
        [0, '#fff', 0],
        [1, '#fff'],
      ],
      true,
    ),
  );
