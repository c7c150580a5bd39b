/*
 * Builds the node tree of the aiming board, with its origin at the marble's rest position. Tile
 * centres, tile size and the top wall come from the `Flight` module, so the picture uses the same
 * numbers as that module. Each centre gets a fixed slot image and, in a separate `wordNodes`
 * layer, a tile that starts inactive. The tile's component reaches its images and label by node
 * path, so names and nesting must stay in step with those paths.
 */
import {
  Digits,
  has,
  Label,
  node,
  Opacity,
  part,
  RichText,
  Sprite,
  type NodeSpec,
  type Point,
} from '@/engine';
import { TILE_CENTRES, TILE_SIZE, WALLS } from '@/side/rerizerurid/board/Flight';
import { FuBenGuiValue } from '@/side/rerizerurid/board/FuBenGuiValue';
import { FuBenGuiWord } from '@/side/rerizerurid/board/FuBenGuiWord';
import { picture, text } from '../ui';

/** The marble's rest position, from the centre of the screen. */
export const BOARD_Y = -601;
/** The board's image starts this far above the top wall's inner face, and is stretched for the tallest screen. */
const RAIL = 40;
/**
 * Measured downwards, as the image is anchored at its top edge: it runs from `WALLS.top` + 40 to
 * `WALLS.top` - 700.
 */
const HEIGHT = 740;

/**
 * The first strip and icon images and the empty label are only initial content. The flash is a
 * slot image stretched to the tile's size and kept at opacity 0.
 */
function tile(images: string, centre: Point, index: number): NodeSpec {
  const name = `tile${index}`;
  // Repeats the nesting built in `board`, so renaming `board`, `wordNodes` or a tile means
  // changing this too.
  const path = `board/wordNodes/${name}`;
  return node(
    name,
    { ...centre, active: false, opacity: 255 },
    has(FuBenGuiWord, {
      images,
      sprite: part(`${path}/face`, Sprite),
      icon: part(`${path}/icon`, Sprite),
      label: part(`${path}/label`, Label),
      opacity: part(path, Opacity),
      flash: part(`${path}/flash`, Opacity),
    }),
    picture('face', `${images}/tiao_1`, { y: -2 }),
    picture('icon', `${images}/buff_1`, { x: -68, y: 3 }),
    text('label', '', 29, { x: 23, y: 4, w: 132, h: 46, on: 'q1' }),
    picture('flash', `${images}/slot`, { ...TILE_SIZE, opacity: 0 }),
  );
}

/** The aiming board. A touch anywhere on the screen aims, so the finger need not cover the tiles. */
export function board(bundle: string): NodeSpec {
  const images = `${bundle}/res/items`;
  // The touch area's y cancels the board's own offset (-601 + 601 = 0), which centres it on the
  // screen. The aiming dots are anchored at their left edge, so they extend from the marble's rest
  // position instead of being centred on it.
  return node(
    'board',
    { y: BOARD_Y },
    has(FuBenGuiValue),
    node('touchArea', { y: -BOARD_Y, w: 1000, h: 2000 }),
    picture('felt', `${images}/board`, { y: WALLS.top + RAIL, anchorY: 1, w: 750, h: HEIGHT }),
    ...TILE_CENTRES.map((centre) =>
      node('slot', { ...centre, opacity: 66 }, has(Sprite, { path: `${images}/slot`, color: '#043042' })),
    ),
    picture('launcher', `${images}/launcher`, { y: 30 }),
    node(
      'hint',
      { x: -209, w: 240, h: 92 },
      has(RichText, {
        string: '拖动<color=#FFE36B>瞄准</color><br/>松手<color=#FFE36B>发射</color>',
        fontSize: 28,
        lineHeight: 38,
        color: '#DDFBF1',
        bold: true,
      }),
    ),
    node(
      'dushu',
      { x: 117, y: -10, active: false },
      has(Digits, { fontSize: 44, color: '#FFE36B', outline: '#0A4658' }),
    ),
    node('wordNodes', {}, ...TILE_CENTRES.map((centre, i) => tile(images, centre, i))),
    node('miaozhun', { active: false }, picture('dots', `${images}/aim`, { anchorX: 0, w: 350, h: 52.5 })),
    picture('ball', `${images}/ball`, { opacity: 255 }),
  );
}
