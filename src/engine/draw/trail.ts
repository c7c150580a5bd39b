import { BufferImageSource, Texture } from 'pixi.js';
import { changes } from '../changes';
import { Trail } from '../trail';
import { draws } from './drawers';
import { QuadDisplay, Strip } from './quads';

const LENGTH = 32;

/** A gradient from transparent at the trail's end to opaque at the node. */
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

/** The two ends of the current segment: position, remaining fraction of the width, and normal. */
const last = { x: 0, y: 0, share: 0, across: 0, up: 0 };
const next = { ...last };

function bendAsNext(): void {
  last.across = next.across;
  last.up = next.up;
}

function piece(strip: Strip, width: number): void {
  const from = (width * last.share) / 2;
  const to = (width * next.share) / 2;
  strip
    .corner(last.x + last.across * from, -(last.y + last.up * from), last.share, 0)
    .corner(next.x + next.across * to, -(next.y + next.up * to), next.share, 0)
    .corner(next.x - next.across * to, -(next.y - next.up * to), next.share, 1)
    .corner(last.x - last.across * from, -(last.y - last.up * from), last.share, 1);
}

/** A ribbon through the trail's points, with a white core. */
class Ribbon extends QuadDisplay {
  private readonly core = new Strip();
  private length = 0;

  constructor(private readonly trail: Trail) {
    super();
    this.quads.strips.push(this.core);
  }

  follow(): void {
    const { trail, core } = this;
    const { strip } = this.quads;
    trail.follow();
    texture ??= fading();
    strip.clear(texture);
    core.clear(texture);
    last.share = -1;
    last.across = last.up = 0;
    this.length = 0;
    trail.each(this.lengthen);
    // The whole trail is within its own length of its head.
    this.quads.setReach(last.x, -last.y, this.length + trail.width);
  }

  private readonly lengthen = (x: number, y: number, share: number): void => {
    const { trail } = this;
    const length = Math.sqrt((x - last.x) ** 2 + (y - last.y) ** 2);
    if (last.share >= 0) this.length += length;
    next.x = x;
    next.y = y;
    next.share = share;
    if (last.share >= 0 && length > 0.5) {
      next.across = (last.y - y) / length;
      next.up = (x - last.x) / length;
      // The first segment has no previous direction.
      if (last.across === 0 && last.up === 0) bendAsNext();
      piece(this.quads.strip, trail.width);
      if (trail.core > 0) piece(this.core, trail.width * trail.core);
      bendAsNext();
      changes.any = true;
    }
    last.x = x;
    last.y = y;
    last.share = share;
  };
}

draws(Trail, {
  space: 'world',
  create: (trail) => new Ribbon(trail),
  update: (trail, display: Ribbon) => display.quads.strip.shade(trail.color.hex, 1),
  refresh: (_, display: Ribbon) => display.follow(),
});
