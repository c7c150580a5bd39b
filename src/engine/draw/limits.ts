import { extensions, GlLimitsSystem } from 'pixi.js';

/** Textures in one call to the graphics card. Every card has so many places for them. */
const TEXTURES = 8;

/**
 * PixiJS would take as many textures into a call as the card can hold, up to 32. Its shaders pick among them by
 * asking for one after the other, at every pixel: that makes them slow to compile and slow to run, and saves few calls.
 */
class Limits extends GlLimitsSystem {
  override contextChange(): void {
    super.contextChange();
    this.maxBatchableTextures = Math.min(this.maxBatchableTextures, TEXTURES);
  }
}

extensions.remove(GlLimitsSystem);
extensions.add(Limits);
