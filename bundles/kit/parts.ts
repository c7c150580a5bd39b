import type { PartShelf } from '@/engine';

/* Size and pivot of every skeleton part. The artwork is in tools/art/parts. */

/** A part's size, its pivot, and its offset in the drawing it was cut from. */
export interface Window {
  readonly w: number;
  readonly h: number;
  readonly px: number;
  readonly py: number;
  readonly x: number;
  readonly y: number;
}

const pinned = (w: number, h: number, px: number, py: number): Window => ({ w, h, px, py, x: 0, y: 0 });
const centred = (w: number, h = w): Window => pinned(w, h, w / 2, h / 2);
/** A rectangle of a larger drawing, with the pivot given in that drawing's coordinates. */
const cut = (x: number, y: number, w: number, h: number, pinX: number, pinY: number): Window => ({
  w,
  h,
  px: pinX - x,
  py: pinY - y,
  x,
  y,
});

const WINDOWS: Readonly<Record<string, Window | ((...words: string[]) => Window)>> = {
  // The nurse; the full drawing is 214 x 274.
  foot: cut(50, 238, 52, 36, 76, 250),
  armLift: cut(134, 4, 76, 198, 152, 184),
  armUp: cut(132, 92, 76, 106, 152, 180),
  armDown: cut(8, 162, 60, 80, 52, 178),
  trunk: cut(38, 44, 128, 212, 102, 246),
  eyes: cut(64, 88, 78, 40, 102, 110),
  eyesDizzy: cut(60, 86, 86, 44, 102, 108),
  eyesScared: cut(52, 70, 102, 62, 102, 110),
  wail: cut(78, 122, 50, 32, 104, 131),
  brows: cut(54, 76, 98, 22, 102, 88),
  grin: cut(84, 118, 40, 24, 104, 131),
  laugh: cut(80, 120, 44, 30, 102, 126),
  oh: cut(88, 118, 30, 30, 103, 133),
  cap: cut(26, 4, 146, 84, 101, 70),
  gun: pinned(120, 220, 60, 184),

  // The chain; the full head is 240 x 240 and faces down.
  horns: cut(10, 20, 220, 80, 120, 90),
  crest: cut(84, 4, 72, 68, 120, 64),
  skull: cut(20, 44, 200, 188, 120, 150),
  eye: cut(33, 47, 86, 86, 76, 90),
  pupil: cut(64, 86, 36, 36, 82, 104),
  lid: cut(44, 58, 64, 68, 76, 62),
  mouth: cut(62, 170, 116, 42, 120, 184),
  roar: cut(62, 160, 116, 68, 120, 176),
  smile: cut(62, 166, 116, 52, 120, 182),
  snot: cut(76, 150, 44, 44, 101, 156),
  thermo: cut(138, 168, 84, 74, 152, 186),
  patch: cut(146, 36, 80, 62, 186, 66),
  icebag: cut(62, -4, 116, 68, 120, 54),
  body: centred(72),
  tail: pinned(120, 72, 104, 36),

  // Effects.
  ring: centred(128),
  zone: centred(256),
  glow: centred(128),
  rays: centred(500),
  spark: centred(64),
  flash: centred(90),
  star: centred(140),
  blob: centred(32),
  bead: centred(32),
  bit: centred(16, 34),
  plus: centred(40),
  drop: pinned(40, 52, 20, 32),
  puff: pinned(120, 104, 60, 56),
  dust: pinned(64, 56, 32, 40),
  arc: pinned(240, 130, 120, 120),
  moon: pinned(90, 220, 60, 110),
  crystal: pinned(50, 150, 25, 146),
  lane: centred(260, 640),
  slash: centred(320, 44),
  trail: pinned(120, 32, 116, 16),
  beam: (_a, _b, width = '26') => pinned(100, +width, 0, +width / 2),
  zap: (_a, _seed, length = '1300', height = '90') => pinned(+length, +height, 0, +height / 2),
  flame: pinned(64, 88, 32, 78),
  swirl: centred(200),
  shout: centred(256),

  // Weapons and props.
  capsule: centred(64, 96),
  tablet: cut(16, 36, 96, 92, 64, 82),
  spike: pinned(64, 153, 32, 144),
  flake: centred(128),
  splinter: centred(84, 30),
  icicle: centred(84, 34),
  hole: centred(120, 44),
  bubble: centred(128),
  gas: centred(128),
  crack: centred(40, 48),
  puddle: centred(200, 110),
  scalpel: pinned(56, 300, 28, 292),
  laser: centred(128),
  laserBlade: pinned(74, 420, 37, 410),
  tape: centred(200, 72),
  dragon: centred(240),
  cotton: centred(100),
  swab: centred(44, 180),
  tadpole: pinned(92, 92, 50, 46),
  tadtail: pinned(70, 40, 64, 20),
  hair1: pinned(64, 130, 32, 112),
  hair2: pinned(40, 130, 20, 112),
  hair3: pinned(84, 112, 20, 96),
  hairlet: pinned(40, 70, 20, 55),
  follicle: pinned(64, 40, 32, 20),
  swatter: pinned(150, 330, 75, 320),
  roller: centred(200, 76),
  bin: pinned(120, 130, 60, 126),
  needle: pinned(110, 24, 30, 12),
  band: (i) =>
    [
      cut(4, 2, 120, 42, 64, 22),
      cut(4, 30, 120, 36, 64, 46),
      cut(4, 54, 120, 30, 66, 70),
      cut(4, 76, 120, 28, 67, 90),
      cut(4, 96, 120, 32, 68, 108),
    ][+i],
  tank: pinned(120, 150, 60, 146),
  nozzle: pinned(72, 74, 36, 70),
  base: pinned(128, 44, 64, 40),
  tower: pinned(90, 130, 45, 118),
  mine: pinned(110, 72, 55, 48),
  seal: centred(400),
  pulse: pinned(400, 120, 200, 70),
  heartbeat: pinned(304, 120, 152, 70),
  book: centred(128),
  aim: centred(160),
  wheel: centred(260),
  slice: centred(260),
  pointer: pinned(80, 150, 40, 130),
  toyBody: pinned(96, 87, 48, 80),
  toyArm: pinned(34, 61, 17, 48),
  toyHead: pinned(120, 116, 60, 106),
  toyEyes: centred(64, 30),
  tear: pinned(16, 22, 8, 4),

  // The cast of the side games.
  groundShadow: centred(100, 28),
  germ: pinned(128, 140, 64, 136),
  germFoot: centred(32, 20),
  glob: centred(64),
  folk: pinned(128, 140, 64, 136),
  folkFoot: centred(28, 18),
  folkTool: pinned(28, 100, 14, 76),
  coils: pinned(340, 220, 160, 209),
  bossHead: pinned(240, 240, 120, 214),
  paw: centred(48),
  thermometer: centred(50, 222),

  // UI parts.
  bareSkull: centred(128),
  hand: pinned(130, 150, 22, 14),
  arrow: centred(90, 104),
  chest: pinned(160, 160, 80, 146),
  // The transparent border keeps the tilted edges smooth.
  ribbon: (_colour, w = '560', h = '138') => cut(-2, -2, +w + 4, +h + 12, +w / 2, +h / 2),
  frame: centred(244, 468),
  sheen: centred(120, 520),
  bar: centred(1080, 224),
  stripes: centred(1200, 40),
};

const OWN_IMAGE = '@';

/** A part that shows an image of the skeleton's own bundle at this size. The pivot counts from the top left. */
export const imagePart = (path: string, w: number, h: number, pivotX = w / 2, pivotY = h / 2): string =>
  [OWN_IMAGE + path, w, h, pivotX, pivotY].join(':');

const ICON = centred(128);
/** Banner titles have the same size in every language. */
const WORDS = centred(440, 116);

/**
 * Looks up a part by name: `ring:FFE36B:9` is a drawn part with arguments, `i/1f9bf` an icon and `t/win_en` a
 * title.
 */
export function windowOf(name: string): Window {
  if (name.startsWith(OWN_IMAGE)) {
    const [w, h, px, py] = name.split(':').slice(1).map(Number);
    return pinned(w, h, px, py);
  }
  if (name.startsWith('i/')) return ICON;
  if (name.startsWith('t/')) return WORDS;
  const [kind, ...words] = name.split(':');
  const found = WINDOWS[kind];
  if (!found) throw new Error(`There is no part "${name}"`);
  return typeof found === 'function' ? found(...words) : found;
}

const WHITE = 'FFFFFF';
/** Single-colour effects are rendered once in white and tinted at run time. */
const TINTED = new Set(['glow', 'zone', 'rays', 'spark', 'plus']);

/** Allowed outline widths, in the part's own pixels. Few steps let skeletons share outline images. */
const EDGES = [1.5, 2, 3, 4, 6, 8, 11, 16, 23, 30];
const EDGE_WIDE = 2.5;
const EDGE_NARROW = 1.6;
/** Extra margin around an outline for its anti-aliased edge. */
export const EDGE_ROOM = 1;

/** Resolves part names to the images under "ani/part" in the given bundle. */
export const partsIn =
  (bundle: string): PartShelf =>
  (name, width, scale) => {
    const outlined = name.endsWith('+');
    const bare = outlined ? name.slice(0, -1) : name;
    const { w, h, px, py } = windowOf(bare);
    const k = width > 0 ? width / w : 1;
    const [kind, colour = WHITE, ...rest] = bare.split(':');
    const soft = TINTED.has(kind);
    const path = `${bundle}/ani/part/`;
    const radius = outlined ? edgeOf(w, scale * k) : 0;
    return {
      picture: kind.startsWith(OWN_IMAGE)
        ? `${bundle}/${kind.slice(1)}`
        : path + (soft ? [kind, WHITE, ...rest].join(':') : bare),
      width: w * k,
      height: h * k,
      pinX: px * k,
      pinY: py * k,
      shown: w * k * scale,
      tint: soft ? parseInt(colour, 16) : 0xffffff,
      edge: outlined ? { picture: `${path}${bare}+${radius}`, margin: (radius + EDGE_ROOM) * k } : null,
    };
  };

/** The width of a part's white outline, in the part's own pixels. */
function edgeOf(width: number, shown: number): number {
  const wanted = (width * shown > 60 ? EDGE_WIDE : EDGE_NARROW) / (shown || 1);
  return EDGES.find((one) => one * 1.2 >= wanted) ?? EDGES.at(-1)!;
}
