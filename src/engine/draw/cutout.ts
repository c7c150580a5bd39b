import { Bounds, Container, Rectangle, Sprite, type RenderGroup } from 'pixi.js';
import { view } from '../view';

/** A soft mask renders its content offscreen first, so limit that area to the mask's bounds. */
function around(mask: Sprite): Rectangle {
  const { minX, minY, maxX, maxY } = mask.visualBounds;
  const bounds = new Bounds();
  bounds.addFrame(minX, minY, maxX, maxY, mask.groupTransform);
  return bounds.rectangle.clone();
}

/** A masked subtree. PixiJS applies the mask, and the scene traversal continues inside it. */
export class Cutout extends Container {
  private inside: () => void = () => {};

  /** `hidden` is the side of the mask that isn't drawn; `inside` draws the masked content. */
  cut(mask: Container, hidden: 'inside' | 'outside', group: RenderGroup, inside: () => void): void {
    this.inside = inside;
    // Soft masks need the mask's transform and maximum bounds.
    mask.parentRenderGroup = group;
    this.parentRenderGroup = group;
    this.boundsArea = mask instanceof Sprite ? around(mask) : new Rectangle(0, 0, view.width, view.height);
    this.setMask({ mask, inverse: hidden === 'inside', channel: 'alpha' });
  }

  override collectRenderablesSimple(): void {
    this.inside();
  }
}
