/*
 * Paints a scratch mask's strokes onto a canvas of its own and shows that canvas as a sprite. Each
 * update adds just the strokes that aren't painted yet, while a change of size repaints them all.
 * Without strokes the mask cuts nothing.
 */
import { CanvasSource, Sprite, Texture } from 'pixi.js';
import { ScratchMask } from '../scratch';
import { Size } from '../size';
import { draws } from './drawers';

/** Canvas pixels per design pixel. A brush edge needn't be sharp. */
const SCALE = 1;

/** The strokes as a texture. Only new strokes are painted. */
class Scratches extends Sprite {
  private readonly pen: CanvasRenderingContext2D;
  private readonly canvas = document.createElement('canvas');
  /**
   * The number of strokes already painted. Earlier entries aren't read again until the size
   * changes, so new strokes must be appended.
   */
  private count = 0;

  constructor() {
    super();
    this.pen = this.canvas.getContext('2d')!;
    this.texture = new Texture({ source: new CanvasSource({ resource: this.canvas, resolution: SCALE }) });
  }

  read(mask: ScratchMask): void {
    const size = mask.getComponent(Size);
    if (!size) return;
    const left = size.anchorX * size.width;
    const top = (1 - size.anchorY) * size.height;
    const width = Math.ceil(size.width * SCALE);
    const height = Math.ceil(size.height * SCALE);
    // Assigning a canvas size erases its pixels and resets the pen, so the count restarts and the
    // pen is set up again below.
    if (this.canvas.width !== width || this.canvas.height !== height) {
      this.canvas.width = width;
      this.canvas.height = height;
      this.count = 0;
    }
    this.position.set(-left, -top);
    // Puts the origin at the node's anchor with y up. For a 200 by 100 mask anchored at its
    // centre, the point (0, 10) lands on canvas pixel (100, 40).
    this.pen.setTransform(SCALE, 0, 0, -SCALE, left * SCALE, top * SCALE);
    this.pen.lineCap = 'round';
    for (; this.count < mask.strokes.length; this.count++) {
      const { from, to, width } = mask.strokes[this.count];
      this.pen.lineWidth = width;
      this.pen.beginPath();
      this.pen.moveTo(from.x, from.y);
      // A zero-length line would draw no dot.
      this.pen.lineTo(to.x + 0.01, to.y);
      this.pen.stroke();
    }
    this.texture.source.update();
  }

  override destroy(): void {
    // The texture belongs to this display alone, and a sprite keeps its texture by default.
    super.destroy({ texture: true, textureSource: true });
  }
}

draws(ScratchMask, {
  create: () => new Scratches(),
  update: (mask, display: Scratches) => display.read(mask),
  cuts: (mask) => (mask.strokes.length > 0 ? 'inside' : null),
});
