/* Props that several side games use. */
import { assemble, SKINS, type Skin } from '../../art';
import { screens } from '../../parts/interface';
import {
  circle,
  ellipse,
  group,
  heart,
  line,
  inset,
  linear,
  opacity,
  outline,
  path,
  radial,
  rect,
  starPath,
  svg,
  times,
  TONES,
  type Tone,
} from '../shapes';

/** A pill bullet, 32 x 48. */
export const pill = (tone: Tone = 'red') =>
  svg(
    32,
    48,
    rect(0, 0, 32, 48, 16, '#fff') +
      path('M4 24 V16 A12 12 0 0 1 28 16 V24 Z', TONES[tone][1]) +
      path('M4 24 V32 A12 12 0 0 0 28 32 V24 Z', '#FFD23C') +
      line('M10 15 V32', '#fff', 3.5, opacity(0.8)),
  );

/** A rank star, 40 x 40. */
export const star = () =>
  svg(
    40,
    40,
    path(starPath(20, 21, 17), 'url(#g)', outline('#B85A00', 3)),
    linear('g', ['#FFF3A0', '#FFB21E']),
  );

/** The tutorial's hand, 130 x 150. Its fingertip is at (22, 14). */
export const hand = () => assemble(130, 150, [screens.hand()]);

/** A block of ice that holds a prize. */
export const ice = (w = 200, h = 180) =>
  svg(
    w,
    h,
    rect(0, 0, w, h, 26, '#fff') +
      rect(6, 6, w - 12, h - 12, 21, '#3C9BE6') +
      rect(6, 6, w - 12, h - 24, 21, 'url(#i)') +
      path(
        `M30 6 h34 L14 ${h * 0.62} L6 ${h * 0.5} V40 Z M76 6 h12 L30 ${h * 0.7} l-6 -8 Z`,
        '#fff',
        opacity(0.4),
      ) +
      line(`M${w - 8} ${h * 0.36} l-20 8 l4 14 l-14 10`, '#fff', 3.5, opacity(0.85)) +
      path(
        `M6 30 Q6 6 28 6 H${w - 28} Q${w - 6} 6 ${w - 6} 30 q-10 10 -20 -4 q-8 20 -18 -2 q-18 6 -36 -4 H60 q-8 18 -18 2 q-18 18 -36 8 Z`,
        '#fff',
      ),
    linear('i', ['#DFF9FF', '#8FDDFF', '#62BDF7']),
  );

/** A gate between two posts, 150 high: blue while it helps, red while it harms. */
export const gate = (isGood: boolean, w = 240) => {
  const [light, middle, dark, rim] = isGood
      ? ['#8BDCFF', '#2F9BF7', '#1765C4', '#fff']
      : ['#FF9AA8', '#F2415B', '#B51A4A', '#520A36'],
    post = (x: number) =>
      rect(x - 9, 14, 18, 132, 9, dark, outline(rim, 5)) +
      circle(x, 16, 13, middle, outline(rim, 5)) +
      circle(x - 4, 12, 4, '#fff', opacity(0.8));
  return svg(
    w,
    150,
    rect(16, 22, w - 32, 112, 12, 'url(#g)', outline(rim, 5)) +
      path(`M40 25 h36 l-44 106 h-13 V76 Z`, '#fff', opacity(0.2)) +
      post(16) +
      post(w - 16),
    linear('g', [
      [0, light, 0.95],
      [1, middle, 0.88],
    ]),
  );
};

/** A barrier of plasters, 64 high. */
export const fence = (w = 750) =>
  svg(
    w,
    64,
    rect(-10, 16, w + 20, 34, 0, '#fff') +
      times(Math.ceil(w / 125), (i) =>
        group(
          `translate(${i * 125 + 62} 32) rotate(${i % 2 ? 3 : -3})`,
          rect(-68, -24, 136, 48, 24, 'url(#s)', outline('#fff', 5)) +
            rect(-22, -21, 44, 42, 4, '#FFF3E4') +
            heart(0, 0, 28, '#F7475F') +
            times(
              4,
              (j) =>
                circle(-50 + (j % 2) * 13, -7 + (j >> 1) * 14, 2.5, '#C9774A') +
                circle(37 + (j % 2) * 13, -7 + (j >> 1) * 14, 2.5, '#C9774A'),
            ),
        ),
      ),
    linear('s', TONES.skin),
  );

/** The germs' wall of slime, 76 high. */
export const slime = (skin: Skin, w = 750) => {
  const s = SKINS[skin];
  return svg(
    w,
    76,
    path(
      `M-10 6 ${times(10, (i) => `q${(w + 20) / 20} ${i % 2 ? 10 : -6} ${(w + 20) / 10} 0 `)} V48 ${times(10, (i) => `q-12 0 -16 ${i % 3 ? 8 : 16} q-8 ${i % 3 ? 10 : 14} -18 0 q-4 ${i % 3 ? -8 : -16} -${(w + 20) / 10 - 34} ${i % 3 ? -8 : -16} `)} Z`,
      'url(#s)',
      outline(s.rim, 6),
    ) +
      times(Math.round(w / 63), (i) =>
        ellipse(30 + i * 63, 20 + (i % 3) * 7, 10 - (i % 3) * 2, 4.5, s.hi, opacity(0.85)),
      ),
    linear('s', [s.base, s.lo]),
  );
};

/** A bubble around a prize, 100 x 100. */
export const bubble = (tone: Tone = 'blue') =>
  svg(
    100,
    100,
    circle(50, 50, 46, 'url(#b)', outline('#fff', 5)) +
      ellipse(31, 26, 13, 7, '#fff', 'opacity=".9" transform="rotate(-38 31 26)"'),
    radial(
      'b',
      [
        [0, '#fff'],
        [0.55, TONES[tone][0]],
        [1, TONES[tone][1]],
      ],
      'cx=".5" cy=".42" r=".6"',
    ),
  );

/** A pill with the streak that it leaves in flight, 32 x 112. */
export const flyingPill = (tone: Tone = 'red') =>
  svg(
    32,
    112,
    rect(7, 30, 18, 82, 9, 'url(#streak)') + inset(pill(tone), 16, 24, 32),
    linear('streak', ['#2EAEFF', [1, '#2EAEFF', 0]]),
  );

/** A dark plate behind a part of the HUD. */
export const plate = (w: number, h: number) =>
  svg(
    w,
    h + 5,
    rect(0, 5, w, h, h / 2, '#0A3246', opacity(0.3)) +
      rect(2.5, 2.5, w - 5, h - 5, h / 2 - 2.5, 'url(#plate)', outline('#fff', 5)),
    linear('plate', ['#0B4C60', '#14707F']),
  );

/** Two chevrons that point to the right, 76 x 64, as a hint that the squad can be dragged. */
export const chevrons = () => svg(76, 64, line('M8 8 l24 24 l-24 24 M42 8 l24 24 l-24 24', '#fff', 12));
