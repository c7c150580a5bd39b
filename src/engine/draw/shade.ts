import { Matrix } from 'pixi.js';
import type { Node } from '../node';
import { Shade } from '../shade';
import { draws } from './drawers';
import { Quads } from './quads';
import { Twin } from './twin';

const COLOR = 0x231854;
const OPACITY = 0.28;
const FAR = 1e4;

const HERE = new Matrix();
const at = new Matrix();

class Band extends Quads {
  constructor(private readonly shade: Shade) {
    super();
    this.strip.shade(COLOR, OPACITY);
    this.setBounds(-FAR, -FAR, FAR, FAR);
  }

  override prepare(): void {
    const { strip } = this;
    const { node, width, drop, gap } = this.shade;
    strip.clear();
    let [x, y] = [Infinity, 0];
    /** Half the band, across the way to the place before. */
    let [across, up] = [0, 0];
    for (const child of node.children) {
      if (!locate(child)) continue;
      const dx = at.tx - x;
      const dy = at.ty - y;
      const length = Math.hypot(dx, dy);
      const linked = length > 0 && length < gap;
      const nextAcross = linked ? (-dy / length) * (width / 2) : 0;
      const nextUp = linked ? (dx / length) * (width / 2) : 0;
      if (linked) {
        // The first piece has no bend before it.
        if (across === 0 && up === 0) [across, up] = [nextAcross, nextUp];
        strip
          .corner(x + across, y + up + drop, 0, 0)
          .corner(at.tx + nextAcross, at.ty + nextUp + drop, 1, 0)
          .corner(at.tx - nextAcross, at.ty - nextUp + drop, 1, 1)
          .corner(x - across, y - up + drop, 0, 1);
      }
      [x, y, across, up] = [at.tx, at.ty, nextAcross, nextUp];
    }
  }
}

/** Where a child is drawn in this picture; false if it isn't. */
function locate(child: Node): boolean {
  if (!child.active) return false;
  const twin = (child.drawn ??= new Twin(child)) as Twin;
  if (child.changed !== 0) twin.read();
  twin.locate(HERE, at);
  return twin.alpha > 0;
}

draws(Shade, { create: (shade) => new Band(shade), update: () => {} });
