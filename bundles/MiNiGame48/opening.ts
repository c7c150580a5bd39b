import { has, node, Skeleton } from '@/engine';
import { LANE_X, MiNiGame48KaiMu } from '@/side/MiNiGame48/MiNiGame48KaiMu';
import { BACKDROP, effectNode, gateBoard, loopingEffect } from '../kit/side';
import { picture, text } from '../kit/ui';
import { figures } from './ani/figures';
import { deck, ward } from './field';

const SLIDER_Y = -400;
const SIDES = [-1, 1];

/** The clouds hide the bridge's near end, which hangs in the air until the nurse arrives. */
const cloudRow = (_: unknown, row: number) =>
  picture('clouds', 'MiNiGame48/res/clouds', { x: row % 2 ? 90 : -60, y: -510 - row * 180, scale: 3.2 });

/** The rows wait where all of them can be read, later ones further up the slide. */
function gateRow(row: number) {
  const place = (side: number) => ({
    x: side * (142 - row * 14),
    y: row * 120 - 60,
    w: 240,
    h: 150,
    scale: 1.06 - row * 0.16,
  });
  const gate = (side: number) =>
    node(side < 0 ? 'left' : 'right', place(side), ...gateBoard(240, 'MiNiGame48/res/icon/citiao_2'));
  return node(String(row), {}, ...SIDES.map(gate));
}

const hint = node(
  'hintNode',
  { y: -560 },
  text('hint', '左右滑动选择', 34, { y: -56, w: 600, h: 48, color: '#FFFFFF', outline: '#07535C' }),
  picture('toLeft', 'MiNiGame48/res/chevrons', { x: -60, y: 20, scaleX: -1 }),
  picture('toRight', 'MiNiGame48/res/chevrons', { x: 60, y: 20 }),
  // The hand swipes from x 40 to 245. Shifted to the middle, it doesn't seem to favour the gates on the right.
  node('swipe', { x: -142 }, picture('handNode', 'MiNiGame48/res/hand', { x: 40, y: 10 })),
);

export const opening = node(
  'opening',
  {},
  has(MiNiGame48KaiMu),
  picture('bgNode', 'MiNiGame48/res/sky', { w: 1250, h: 2200, opacity: 255 }),
  // The bridge comes to rest 75 below the centre, exactly on top of the real one.
  node(
    'qiaoNode',
    { y: 800, scale: 0.5, opacity: 255 },
    node('bridge', { y: 75 }, deck, ward, ...Array.from({ length: 3 }, cloudRow)),
  ),
  node(
    'slideNode',
    {},
    picture('slide', 'MiNiGame48/res/slide', { y: 520, w: 1000, h: 1400, anchorY: 1 }),
    picture('ciNode', 'MiNiGame48/res/icon/xian_2', { ...BACKDROP, active: false }),
    node('gateRows', { active: false }, ...[3, 2, 1].map(gateRow)),
    node(
      'guanghuanNode',
      {},
      ...SIDES.map((side, i) =>
        effectNode(String(i), figures.glitter, { x: side * LANE_X, y: SLIDER_Y + 60 }),
      ),
    ),
    hint,
  ),
  node(
    'player',
    { x: -LANE_X, y: SLIDER_Y },
    loopingEffect('huaSp', figures.spray, { y: -60, active: false }),
    effectNode('zadanSp', figures.landing, { y: -66 }),
    node('playerSp', {}, has(Skeleton, { data: figures.slider, autoplay: 'hua' })),
    effectNode('upSp', figures.levelUp),
  ),
);
