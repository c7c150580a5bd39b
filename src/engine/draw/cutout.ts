import { Bounds, Container, Rectangle, Sprite, type RenderGroup } from 'pixi.js';
import { view } from '../view';

/** What lies below a soft mask is drawn aside first: no more than the mask covers. */
function around(mask: Sprite): Rectangle {
  const { minX, minY, maxX, maxY } = mask.visualBounds;
  const bounds = new Bounds();
  bounds.addFrame(minX, minY, maxX, maxY, mask.groupTransform);
  return bounds.rectangle.clone();
}

/** A part of the scene that a mask cuts: PixiJS does the cutting, and the walk goes on inside. */
export class Cutout extends Container {
  private inside: () => void = () => {};

  /** `hidden` is the side of the mask that isn't drawn, `inside` draws all there is. */
  cut(mask: Container, hidden: 'inside' | 'outside', group: RenderGroup, inside: () => void): void {
    this.inside = inside;
    // Soft masks ask for the place of the mask and for what it may cover at most.
    mask.parentRenderGroup = group;
    this.parentRenderGroup = group;
    this.boundsArea = mask instanceof Sprite ? around(mask) : new Rectangle(0, 0, view.width, view.height);
    this.setMask({ mask, inverse: hidden === 'inside', channel: 'alpha' });
  }

  override collectRenderablesSimple(): void {
    this.inside();
  }
}
