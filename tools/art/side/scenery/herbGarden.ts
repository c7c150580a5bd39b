/*
 * Paints the garden as a list of shapes that is joined in order, so later entries cover earlier
 * ones. The lawn and the path come first, then the round plot, and the hedges and flowers last.
 * Fixed tables and loops place the main features, while one number generator scatters the path's
 * pale patches and the grass.
 */
import { circle, ellipse, line, linear, opacity, outline, path, rect, seeded, svgAt, times } from '../shapes';
import { bush, flower, LEFT, RIGHT, TOP } from './decor';

const WIDTH = RIGHT - LEFT;
const HEIGHT = 2040;

const FLOWERS = [
  [96, 230],
  [660, 330],
  [120, 520],
  [640, 600],
  [60, 690],
  [700, 720],
  [40, 1290],
  [706, 1280],
  [150, -60],
  [610, 20],
  [-70, 860],
  [820, 940],
  [-60, 1180],
  [810, 1420],
  [-80, 1560],
  [600, 1470],
];

/** A herb garden of 1000 x 2040, in the screen's coordinates during a fight. The sprinkler is at (375, 990). */
export function herbGarden(): string {
  // The patches and the tufts draw from this one sequence in turn, so an extra call or a new order
  // moves everything scattered after it.
  const next = seeded(11);
  const tuft = () => {
    const x = LEFT + next() * WIDTH;
    const y = TOP + next() * HEIGHT;
    return line(`M${x - 7} ${y - 9} l5 9 l3 -13 l3 13 l6 -8`, '#2F9A4E', 3, opacity(0.35));
  };
  // Rows alternate sides: i = 3 puts bushes at (845, -46) and (745, 14), to the right.
  const hedge = (i: number) => {
    const y = -190 + i * 68;
    const outwards = i % 2 ? 1 : -1;
    return (
      bush(375 + outwards * 470, y - 60, 1.3, '#43B058', '#1E7A44') +
      bush(375 + outwards * 370, y, 1.15, '#4FC060', '#23874A')
    );
  };
  const drawing = [
    rect(LEFT, TOP, WIDTH, HEIGHT, 0, 'url(#f)'),
    times(12, (i) => rect(LEFT, (i - 1) * 160, WIDTH, 80, 0, '#fff', opacity(0.06))),
    path(`M180 ${TOP} H570 Q500 350 620 800 H130 Q250 350 180 ${TOP} Z`, '#F0E0A8', opacity(0.55)),
    times(25, (i) => ellipse(270 + next() * 210, i * 33 - 170, 20 + next() * 12, 10, '#fff', opacity(0.22))),
    times(100, tuft),
    circle(375, 996, 356, '#2F8A4A', opacity(0.35)),
    circle(375, 990, 352, '#E9DDB0'),
    circle(375, 990, 340, '#8FD05E'),
    ...[206, 294].map((radius) =>
      circle(375, 990, radius, 'none', `${outline('#fff', 3)} stroke-dasharray="10 14" opacity=".35"`),
    ),
    times(13, hedge),
    ...FLOWERS.map(([x, y], i) => flower(x, y, i % 2 ? '#fff' : '#FFB3D1') + flower(x + 22, y + 18, '#fff')),
  ];
  return svgAt(LEFT, TOP, WIDTH, HEIGHT, drawing.join(''), linear('f', ['#5FB85E', '#93DB6A', '#6FC65E']));
}
