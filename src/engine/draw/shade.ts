/*
 * Draws a translucent band that links a node's visible children in order, rebuilt in every frame
 * that prepares it. `locate` writes each child's transform into the shared `at`, which the loop
 * and `isNearScreen` read before the next child overwrites it.
 */
import { Matrix, type Renderer } from 'pixi.js';
import type { Node } from '../node';
import { Shade } from '../shade';
import { view } from '../view';
import { draws } from './drawers';
import { QuadDisplay } from './quads';
import { Twin } from './twin';

const COLOR = 0x231854;
const OPACITY = 0.28;
/**
 * Large bounds leave the culling to the test of each segment.
 */
const FAR = 1e4;

const HERE = new Matrix();
const at = new Matrix();

class Band extends QuadDisplay {
  constructor(private readonly shade: Shade) {
    super();
    this.quads.strip.shade(COLOR, OPACITY);
    this.quads.setBounds(-FAR, -FAR, FAR, FAR);
  }

  override prepare(_renderer: Renderer, place: Matrix): void {
    const { strip } = this.quads;
    const { node, width, drop, gap } = this.shade;
    const { children } = node;
    // Only a segment's later end is tested, so the margin includes `gap`, the limit of its length.
    // The sum is scaled to screen size: (40 + 20 + 5) at scale 2 gives 130.
    const margin = (gap + width + drop) * (Math.abs(place.a) + Math.abs(place.c));
    strip.clear();
    // Makes the first distance infinite, so the first child never links backwards.
    let x = Infinity;
    let y = 0;
    // Half the band's width, perpendicular to the previous segment.
    let across = 0;
    let up = 0;
    for (let i = 0; i < children.length; i++) {
      // Skipped children leave x and y alone, so the next visible child can still link to the last
      // visible one.
      if (!locate(children[i])) continue;
      const dx = at.tx - x;
      const dy = at.ty - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      // Children at the same point have no direction, and a distance of `gap` or more breaks the
      // band.
      const linked = length > 0 && length < gap;
      // For dx 30, dy 40 and width 20, the length is 50 and the offset is (-8, 6).
      const nextAcross = linked ? (-dy / length) * (width / 2) : 0;
      const nextUp = linked ? (dx / length) * (width / 2) : 0;
      if (linked && isNearScreen(place, margin)) {
        // The first segment has no previous direction.
        if (across === 0 && up === 0) {
          across = nextAcross;
          up = nextUp;
        }
        // The start reuses the previous segment's offset, so neighbouring quads share two corners
        // and bends stay closed.
        strip
          .corner(x + across, y + up + drop, 0, 0)
          .corner(at.tx + nextAcross, at.ty + nextUp + drop, 1, 0)
          .corner(at.tx - nextAcross, at.ty - nextUp + drop, 1, 1)
          .corner(x - across, y - up + drop, 0, 1);
      }
      x = at.tx;
      y = at.ty;
      across = nextAcross;
      up = nextUp;
    }
  }
}

/** Tests the child that was located last. */
function isNearScreen({ a, b, c, d, tx, ty }: Matrix, margin: number): boolean {
  const x = a * at.tx + c * at.ty + tx;
  const y = b * at.tx + d * at.ty + ty;
  return x > -margin && x < view.width + margin && y > -margin && y < view.height + margin;
}

/** Stores a child's transform for this frame in `at`. Returns false if the child is invisible. */
function locate(child: Node): boolean {
  if (!child.active) return false;
  const twin = (child.drawn ??= new Twin(child)) as Twin;
  if (child.changed !== 0) twin.read();
  twin.locate(HERE, at);
  return twin.alpha > 0;
}

draws(Shade, { create: (shade) => new Band(shade), update: () => {} });
