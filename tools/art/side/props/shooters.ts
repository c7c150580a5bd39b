/* Props of the drill, boss and bounce-ball games. */
import {
  circle,
  cross,
  ellipse,
  heart,
  line,
  linear,
  opacity,
  outline,
  path,
  radial,
  rect,
  svg,
  times,
  TONES,
  type Tone,
} from '../shapes';

/** A rock of the sugar mine, 224 x 100: biscuit, toffee or rock candy. */
export const rock = (kind: 0 | 1 | 2) => {
  // The kind is an index into this table, so a new rock needs both a row here and a branch in the
  // drawing below. The first two colours run down the front face, and the third fills the slab
  // behind it. That slab reaches y = 98 while the face stops at 86, which leaves a strip of 12 as
  // the rock's thickness.
  const [a, b, c] = [
    ['#FFE3AE', '#EDB469', '#B97A3C'],
    ['#E79A58', '#B9642F', '#7E3C1E'],
    ['#F6D9FF', '#C78DF2', '#8650C4'],
  ][kind];
  // The surface marks depend on the kind: 2 gets facets, 1 gets slanted stripes and 0 falls
  // through to the dots. Dots take their column from i % 4 and their row from i >> 2, so i = 5
  // lands at (50, 60). The brackets round the whole choice matter, because + binds tighter than
  // the conditional operator.
  return svg(
    224,
    100,
    rect(2, 4, 220, 94, 22, c) +
      rect(2, 2, 220, 84, 22, 'url(#r)') +
      (kind === 2
        ? path(
            'M24 2 L62 44 L20 86 H60 L96 2 Z M150 2 L176 46 L148 86 H186 L216 30 L196 2 Z',
            '#fff',
            opacity(0.25),
          )
        : kind
          ? times(3, (i) => line(`M${22 + i * 72} 70 l34 -52`, a, 10, opacity(0.45)))
          : times(8, (i) => circle([24, 50, 174, 200][i % 4], 28 + (i >> 2) * 32, 4.5, c, opacity(0.55)))) +
      line('M24 12 H90', '#fff', 5, opacity(0.55)),
    linear('r', [a, b]),
  );
};

/** A dentist's drill pointing down, 90 x 140. */
export const drill = () =>
  svg(
    90,
    140,
    path('M16 62 H74 L49 134 Q45 142 41 134 Z', 'url(#s)') +
      line('M22 78 L70 66 M29 98 L63 86 M36 116 L56 107', '#6F88B0', 5) +
      rect(36, 0, 18, 18, 6, '#9DB4D8') +
      rect(10, 12, 70, 48, 20, 'url(#m)') +
      rect(4, 52, 82, 16, 8, '#FFC31F') +
      cross(45, 33, 12),
    linear('s', ['#fff', '#D5E3F2', '#8FA6C6'], true) + linear('m', TONES.mint, true),
  );

/** The drill's winch, 170 x 76. */
export const winch = () =>
  svg(
    170,
    76,
    rect(6, 14, 158, 38, 16, 'url(#m)') +
      rect(22, 20, 60, 6, 3, '#fff', opacity(0.7)) +
      [36, 134].map((x) => circle(x, 56, 17, '#3B4E86') + circle(x, 56, 7, '#D5E3F2')).join('') +
      circle(85, 46, 27, '#FFC31F') +
      circle(85, 46, 18, '#FFF3E4') +
      circle(85, 46, 7, '#F58A0B'),
    linear('m', TONES.mint),
  );

/** A drone, 150 x 110. */
export const drone = () =>
  svg(
    150,
    110,
    ellipse(28, 16, 27, 6, '#DDF6FF') +
      ellipse(122, 16, 27, 6, '#DDF6FF') +
      line('M28 18 V38 H122 V18', '#6F88B0', 7) +
      rect(66, 4, 18, 30, 6, '#FF4E8A') +
      rect(34, 26, 82, 72, 30, 'url(#w)') +
      rect(45, 42, 60, 30, 15, '#24356B') +
      ellipse(63, 57, 5, 8, '#7CFFDC') +
      ellipse(87, 57, 5, 8, '#7CFFDC') +
      heart(75, 85, 18, '#F7475F'),
    radial('w', TONES.white),
  );

/** Marks where a thrown object will land, 260 x 110. */
export const warning = () =>
  svg(
    260,
    110,
    ellipse(
      130,
      55,
      124,
      50,
      '#FF3D5A',
      `fill-opacity=".35" ${outline('#FF5468', 7)} stroke-dasharray="26 12"`,
    ) +
      ellipse(130, 55, 78, 30, '#FF3D5A', opacity(0.45)) +
      rect(124, 34, 12, 26, 6, '#fff') +
      circle(130, 71, 6.5, '#fff'),
  );

/** A round wall of the ball board, 120 x 120. */
export const peg = (tone: Tone) => {
  // At least three colours are needed per tone, since the third one makes the darker edge.
  const t = TONES[tone];
  // The dark disc spans y = 8 to 112 and the lighter face 8 to 104. They meet at the top and leave
  // a crescent 8 deep below, which gives the peg its height. Moving the face's centre or radius
  // alone would break that contact.
  return svg(
    120,
    120,
    circle(60, 60, 58, '#fff') +
      circle(60, 60, 52, t[2]) +
      circle(60, 56, 48, 'url(#b)') +
      circle(60, 56, 38, 'none', `${outline('#fff', 2.5)} opacity=".45"`) +
      ellipse(38, 28, 15, 7, '#fff', 'opacity=".8" transform="rotate(-36 38 28)"'),
    radial('b', [t[0], t[1], t[1]]),
  );
};

/** A ball, 48 x 48. */
export const ball = (tone: Tone = 'red') =>
  svg(
    48,
    48,
    circle(24, 24, 23, '#fff') + circle(24, 24, 19, 'url(#b)') + heart(24, 25, 22, '#fff'),
    radial('b', TONES[tone]),
  );
