import { DESIGN } from '../view';

/** Wider than this no screen is designed. */
const WIDEST = 3 / 4;
/** With so much free room at the sides, and such a height, the game stands in the window like a sticker. */
const ROOMY = 160;
const TALL = 600;
const MARGIN = 20;

interface Area {
  width: number;
  height: number;
  framed: boolean;
}

/** How much of a window the game takes: all of a phone or tablet, the shape of a phone on a wide screen. */
export function areaIn(width: number, height: number): Area {
  if (width <= height * WIDEST) return { width, height, framed: false };
  const shape = width < height ? WIDEST : DESIGN.width / DESIGN.height;
  const framed = height > TALL && width - height * shape > ROOMY;
  const inner = framed ? height - 2 * MARGIN : height;
  return { width: inner * shape, height: inner, framed };
}
