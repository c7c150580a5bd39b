/* The medicine folk, who fight on the player's side. `sticker`, or a part's "+", adds their white outline. */
import {
  FOLK_TONES,
  type FolkHat,
  type FolkKind,
  type FolkLook,
  type FolkTool,
} from '../../../bundles/kit/side/looks';
import { FOLK_SHAPES, WHITE } from './folkShapes';
import {
  circle,
  ellipse,
  group,
  heart,
  INK,
  inset,
  line,
  opacity,
  path,
  radial,
  rect,
  svg,
  svgAt,
  TONES,
  type Tone,
} from './shapes';

const WHITE_GRADIENT = radial('w', ['#fff', [0.6, '#F6F9FF'], '#BFCFEA']);

export const sprout = () =>
  svg(
    64,
    48,
    line('M32 46 V26', '#1E8A3C', 5) +
      path('M32 30 C14 34 2 22 4 8 C22 6 32 14 32 30 Z', '#6FDB4E') +
      path('M32 28 C32 10 44 2 60 4 C62 20 50 32 32 28 Z', '#9BEF62'),
  );

/** Drawn around the top of the head. */
const HATS: Readonly<Record<FolkHat, string>> = {
  cap: group(
    'rotate(-7)',
    path('M-24 10 L-29 -10 Q-30 -16 -22 -16 H22 Q30 -16 29 -10 L24 10 Q0 3 -24 10 Z', WHITE) +
      heart(0, -6, 17, '#FF4E63'),
  ),
  helmet:
    path('M-32 16 Q-32 -14 0 -14 Q32 -14 32 16 Z', '#FF5064') +
    rect(-38, 11, 76, 9, 4.5, '#B81A4E') +
    heart(0, -1, 18, '#fff'),
  sprout: inset(sprout(), 0, -8, 48),
};

/** Drawn around the hand that holds it. */
const TOOLS: Readonly<Record<FolkTool, string>> = {
  swab: rect(-3.5, -52, 7, 72, 3.5, '#2A97E8') + ellipse(0, -56, 11, 16, WHITE),
  dropper:
    path('M-6 -4 V-38 L0 -54 L6 -38 V-4 Z', '#BFEBFF') +
    rect(-3, -34, 6, 28, 3, '#2F9BF7') +
    rect(-9, -8, 18, 28, 9, '#F7475F'),
};

/** Drawn around the point between the eyes. */
const face = (isStern: boolean) =>
  [-1, 1]
    .map(
      (side) =>
        ellipse(side * 21, 10, 7, 4.5, '#FF6F8C', opacity(0.55)) +
        ellipse(side * 12, 0, 5.6, 7.8, INK) +
        circle(side * 12 - 1.7, -3.3, 2.6, '#fff'),
    )
    .join('') +
  line('M-6 11 Q0 17 7 10', INK, 3.4) +
  (isStern ? line('M-20 -13 l12 4 M20 -13 l-12 4', INK, 3.6) : '');

/** A helper without its feet and its tool, 128 x 140, with the ground at y = 136. */
export function folkBody({ kind, tone = FOLK_TONES[kind], hat, hold }: FolkLook): string {
  const { y, top = 20, art } = FOLK_SHAPES[kind];
  const [light, middle, dark] = TONES[tone];
  const drawing = [
    art(dark),
    group(`translate(64 ${y})`, face(hold !== undefined)),
    hat && group(`translate(${hat === 'sprout' && kind === 'syringe' ? 42 : 64} ${top})`, HATS[hat]),
    circle(24, y + 20, 8.5, WHITE),
    hold ? '' : circle(105, y + 20, 8.5, WHITE),
  ];
  const tint = radial('b', [light, [0.55, middle], dark], 'cx=".4" cy=".3" r=".95"');
  return svgAt(0, -12, 128, 140, drawing.join(''), tint + WHITE_GRADIENT);
}

export const folkFoot = (tone: Tone) => svg(28, 18, ellipse(14, 9, 12, 7, TONES[tone][2]));

/** A tool with the hand that holds it, 28 x 100. The hand is at (14, 76). */
export const folkTool = (tool: FolkTool) =>
  svgAt(-14, -76, 28, 100, TOOLS[tool] + circle(0, 0, 8.5, WHITE), WHITE_GRADIENT);

/** A standing helper in one image, 136 x 140, for cards and icons. */
export function ally(kind: FolkKind, look: Omit<FolkLook, 'kind'> = {}): string {
  const foot = folkFoot(look.tone ?? FOLK_TONES[kind]);
  const tool = look.hold ? inset(folkTool(look.hold), 116, 72, 28, 10) : '';
  return svg(
    136,
    140,
    inset(foot, 53, 129, 28) +
      inset(foot, 83, 129, 28) +
      inset(folkBody({ kind, ...look }), 68, 70, 128) +
      tool,
  );
}
