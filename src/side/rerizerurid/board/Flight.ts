/* The geometry of the aiming board. The origin is the marble's rest position. */
import { RADIANS, type Point } from '@/engine';

/** The inner faces of the three walls. The bottom is open. */
export const WALLS = { side: 341, top: 334 } as const;
/** A flight ends below this line, which is just off a screen of the design size. */
export const GUTTER = -116;
export const AIM_RANGE = { min: 20, max: 160 } as const;
export const TILE_SIZE = { w: 196, h: 64 } as const;
export const TILES_PER_ROW = 3;
/** The centres of the tiles, row by row from the top. */
export const TILE_CENTRES: readonly Point[] = [284, 200, 116].flatMap((y) =>
  [-223, 0, 223].map((x) => ({ x, y })),
);

const BALL_RADIUS = 22;
const STEP = 20;

/** One throw of the marble. */
export class Flight {
  x = 0;
  y = 0;
  private stepX: number;
  private stepY: number;

  constructor(degrees: number) {
    this.stepX = STEP * Math.cos(degrees * RADIANS);
    this.stepY = STEP * Math.sin(degrees * RADIANS);
  }

  get isOver(): boolean {
    return this.y < GUTTER;
  }

  /** Moves by one update. Returns true if the marble has bounced. */
  step(): boolean {
    this.x += this.stepX;
    this.y += this.stepY;
    const intoSide = Math.abs(this.x) + BALL_RADIUS - WALLS.side;
    const intoTop = this.y + BALL_RADIUS - WALLS.top;
    if (intoSide > 0) {
      this.x -= 2 * intoSide * Math.sign(this.x);
      this.stepX = -this.stepX;
    }
    if (intoTop > 0) {
      this.y -= 2 * intoTop;
      this.stepY = -this.stepY;
    }
    return intoSide > 0 || intoTop > 0;
  }

  touches(tile: Readonly<Point>): boolean {
    const gapX = Math.max(0, Math.abs(this.x - tile.x) - TILE_SIZE.w / 2);
    const gapY = Math.max(0, Math.abs(this.y - tile.y) - TILE_SIZE.h / 2);
    return gapX * gapX + gapY * gapY <= BALL_RADIUS * BALL_RADIUS;
  }
}
