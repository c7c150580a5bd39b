import { DESIGN } from '../view';

/** The widest aspect ratio that screens are designed for. */
const WIDEST = 3 / 4;
/** The game gets a frame if the window has this much free width and is at least this tall. */
const ROOMY = 160;
const TALL = 600;
const MARGIN = 20;

interface Area {
  width: number;
  height: number;
  framed: boolean;
}

/**
 * The part of the window that the game uses: all of a phone or tablet, a phone-shaped area on a wide screen.
 */
export function areaIn(width: number, height: number): Area {
  if (width <= height * WIDEST) return { width, height, framed: false };
  const shape = width < height ? WIDEST : DESIGN.width / DESIGN.height;
  const framed = height > TALL && width - height * shape > ROOMY;
  const inner = framed ? height - 2 * MARGIN : height;
  return { width: inner * shape, height: inner, framed };
}
