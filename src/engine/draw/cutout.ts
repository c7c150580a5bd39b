import { Container, Rectangle, type RenderGroup } from 'pixi.js';
import { view } from '../view';

/** A part of the scene that a mask cuts: PixiJS does the cutting, and the walk goes on inside. */
export class Cutout extends Container {
  private inside: () => void = () => {};

  /** `hidden` is the side of the mask that isn't drawn, `inside` draws all there is. */
  cut(mask: Container, hidden: 'inside' | 'outside', group: RenderGroup, inside: () => void): void {
    this.inside = inside;
    // Soft masks ask for the place of the mask and for what it may cover at most.
    mask.parentRenderGroup = group;
    this.parentRenderGroup = group;
    this.boundsArea = new Rectangle(0, 0, view.width, view.height);
    this.setMask({ mask, inverse: hidden === 'inside', channel: 'alpha' });
  }

  override collectRenderablesSimple(): void {
    this.inside();
  }
}
