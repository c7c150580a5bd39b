import { BufferImageSource, Texture } from 'pixi.js';
import { changes } from '../changes';
import { Trail } from '../trail';
import { draws } from './drawers';
import { Quads, Strip } from './quads';

const LENGTH = 32;
const FAR = 1e4;

/** Clear at the trail's end, solid at the node. */
function fading(): Texture {
  const pixels = new Uint8Array(LENGTH * 4);
  for (let i = 0; i < LENGTH; i++) pixels.fill(Math.round((i / (LENGTH - 1)) * 255), i * 4, i * 4 + 4);
  return new Texture({
    source: new BufferImageSource({
      resource: pixels,
      width: LENGTH,
      height: 1,
      alphaMode: 'premultiplied-alpha',
    }),
  });
}

let texture: Texture | null = null;

/** A ribbon through the points of a trail, and a white one on it. */
class Ribbon extends Quads {
  private readonly core = new Strip();

  constructor(private readonly trail: Trail) {
    super();
    this.strips.push(this.core);
    // In the world's space: whatever of it is off the screen is a few quads.
    this.setBounds(-FAR, -FAR, FAR, FAR);
  }

  follow(): void {
    const { trail, strip, core } = this;
    trail.follow();
    texture ??= fading();
    strip.clear(texture);
    core.clear(texture);
    let [x, y, share, across, up] = [0, 0, -1, 0, 0];
    trail.each((nextX, nextY, nextShare) => {
      const [dx, dy] = [nextX - x, nextY - y];
      const length = Math.hypot(dx, dy);
      if (share >= 0 && length > 0.5) {
        const [nextAcross, nextUp] = [-dy / length, dx / length];
        // The first piece has no bend before it.
        if (across === 0 && up === 0) [across, up] = [nextAcross, nextUp];
        const piece = (to: Strip, width: number) => {
          const [from, end] = [(width * share) / 2, (width * nextShare) / 2];
          to.corner(x + across * from, -(y + up * from), share, 0)
            .corner(nextX + nextAcross * end, -(nextY + nextUp * end), nextShare, 0)
            .corner(nextX - nextAcross * end, -(nextY - nextUp * end), nextShare, 1)
            .corner(x - across * from, -(y - up * from), share, 1);
        };
        piece(strip, trail.width);
        if (trail.core > 0) piece(core, trail.width * trail.core);
        [across, up] = [nextAcross, nextUp];
        changes.any = true;
      }
      [x, y, share] = [nextX, nextY, nextShare];
    });
  }
}

draws(Trail, {
  space: 'world',
  create: (trail) => new Ribbon(trail),
  update: (trail, display: Ribbon) => display.strip.shade(trail.color.hex, 1),
  refresh: (_, display: Ribbon) => display.follow(),
});
