/* A sky bridge to the emergency ward at dusk, in layers: the opening shows them apart. */
import {
  circle,
  glow,
  group,
  heart,
  line,
  linear,
  opacity,
  outline,
  path,
  rect,
  seeded,
  svg,
  svgAt,
  times,
} from '../shapes';
import { band, BOTTOM, cloud, LEFT, puffs, RIGHT, scene, TOP } from './decor';

/** Each tower's left edge, top and width. */
const TOWERS = [
  [-120, 440, 96],
  [-10, 560, 90],
  [70, 470, 80],
  [140, 600, 90],
  [250, 700, 90],
  [370, 640, 80],
  [480, 720, 90],
  [610, 520, 80],
  [680, 420, 90],
  [785, 540, 90],
];

function tower([x, y, width]: number[]): string {
  const window = (i: number) =>
    rect(
      x + 14 + (i % 2) * 34,
      y + 22 + (i >> 1) * 44,
      18,
      22,
      5,
      '#FFE9A8',
      opacity((i * 7) % 5 > 1 ? 0.6 : 0.15),
    );
  return rect(x, y, width, BOTTOM, 12, '#9B62B8', opacity(0.6)) + times(14, window);
}

export const duskSky = () =>
  scene(
    band(0, 1334, 'url(#sky)') +
      circle(70, 250, 170, 'url(#sun)') +
      circle(70, 250, 54, '#FFF3C4') +
      cloud(690, 250, 1.2, '#FFC9AE', 0.6) +
      cloud(100, 330, 1.1, '#FFC9AE', 0.7) +
      cloud(780, 10, 1, '#FFB3A8', 0.5) +
      TOWERS.map(tower).join('') +
      cloud(30, 830, 1.7, '#F7AECB') +
      cloud(740, 720, 1.3, '#F7AECB') +
      cloud(-10, 1050, 1.5, '#E79AC6'),
    linear('sky', ['#FF8E8A', '#FFC48F', '#F08FB4', '#8E62C4']) + glow('sun', '#FFF3C4'),
    '#6B2F86',
  );

/** The balls of a row of a cloud bank. */
const BANK = [
  [96, 70, 36],
  [184, 58, 46],
  [290, 62, 40],
  [392, 54, 50],
  [500, 64, 44],
  [578, 78, 28],
  [40, 90, 24],
  [102, 90, 32],
  [236, 88, 36],
  [338, 92, 30],
  [446, 88, 36],
  [548, 92, 30],
  [606, 96, 18],
] as const;

export const cloudBank = () => svg(640, 130, puffs(BANK, '#F7AECB'));

const WALL = '#B074C4';
const DOORWAY = 'M246 121 V86 Q246 24 396 24 Q546 24 546 86 V121 Z';

const windows = (top: number, rows: number) =>
  times(2 * rows, (i) =>
    rect([168, 594][i % 2], top + (i >> 1) * 52, 30, 34, 7, '#FFE9A8', opacity(i % 3 ? 0.8 : 0.3)),
  );

function plankLine(i: number): string {
  const nearness = (i / 16) ** 1.45;
  const y = 124 + nearness * 1180;
  const spread = 265 * ((y - 120) / 990);
  return line(`M${246 - spread} ${y} H${546 + spread}`, '#C98F8F', 2 + nearness * 3, opacity(0.3));
}

/** A handrail that starts at `x` and ends `spread` further out. */
function handrail(x: number, spread: number): string {
  const post = (i: number) => {
    const k = (i / 10) ** 1.3;
    return rect(x + spread * k - 3 - k * 5, 90 + 940 * k, 6 + k * 10, 32 + k * 50, 5, '#fff');
  };
  return (
    times(11, post) + path(`M${x} 86 L${x + spread} 1018 v22 L${x} 95 Z`, '#F7475F', outline('#F7475F', 5))
  );
}

/** The deck, from the ward's doorway to the terrace where the squad stands. As large as a backdrop. */
export const bridgeDeck = () =>
  svgAt(
    LEFT,
    TOP,
    RIGHT - LEFT,
    BOTTOM - TOP,
    rect(150, 100, 492, 500, 24, WALL) +
      windows(128, 5) +
      path(DOORWAY, 'url(#tunnel)') +
      path('M226 120 H566 L850 1110 H-60 Z', '#B0679C') +
      path(`M246 120 H546 L810 1110 H${RIGHT} V${BOTTOM} H${LEFT} V1110 H-20 Z`, 'url(#deck)') +
      times(19, plankLine) +
      path('M470 120 H546 L810 1110 H552 Z', '#A9DDF5') +
      line('M470 120 L552 1110', '#fff', 6) +
      line('M300 120 L110 1110', '#fff', 6, 'stroke-dasharray="26 30" opacity=".7"') +
      group('', heart(150, 900, 100, '#F7475F'), opacity(0.13)) +
      handrail(236, -276) +
      handrail(556, 276) +
      band(1110, 224, '#C9628F', opacity(0.3)),
    linear('tunnel', ['#1F1058', '#6A3BD0']) + linear('deck', ['#E9B9B4', [0.7, '#FFEBD0']]),
  );

/** The wall around the doorway, 492 x 333, level with the backdrop's top. Everything comes out from behind it. */
export const wardFront = () =>
  svgAt(
    150,
    TOP,
    492,
    120 - TOP,
    path(`M150 ${TOP} H642 V121 H150 Z ${DOORWAY}`, WALL, 'fill-rule="evenodd"') +
      windows(-184, 6) +
      path(`M232 121 V84 Q232 10 396 10 Q560 10 560 84 V121 Z ${DOORWAY}`, '#FFF3E4', 'fill-rule="evenodd"') +
      circle(396, -84, 62, '#FFF3E4') +
      heart(396, -82, 76, '#F7475F'),
  );

/** The opening's slide with its two lanes, 1000 x 1400. It fades out towards the horizon. */
export const slide = () =>
  svg(
    1000,
    1400,
    path('M390 0 H610 L1130 1400 H-130 Z', 'url(#rim)') +
      path('M400 0 H600 L1080 1400 H-80 Z', 'url(#lane)') +
      line('M500 150 V1400', '#fff', 10, 'stroke-dasharray="44 52" opacity=".8"'),
    linear('rim', [
      [0, '#fff', 0],
      [0.14, '#fff'],
    ]) + linear('lane', [[0, '#B9FFE9', 0], [0.14, '#8FEBD6'], '#1FA79B']),
  );

/** Speed lines that radiate from the horizon, 250 x 440, to be scaled up. */
export function speedLines(seed: number): string {
  const next = seeded(seed * 7919);
  const streak = () => {
    const from = 90 + next() * 110;
    return group(
      `translate(125 110) rotate(${next() * 360})`,
      path(`M${from} 0 l130 -1.8 v3.6 Z`, '#fff', opacity(0.6)),
    );
  };
  return svg(250, 440, times(34, streak));
}
