import { extensions, GlLimitsSystem } from 'pixi.js';

/** Textures per draw call. Every GPU has at least this many texture units. */
const TEXTURES = 8;

/**
 * PixiJS would batch up to 32 textures. Its shaders test them one by one for every pixel, which makes them
 * slow to compile and to run, and saves few draw calls.
 */
class Limits extends GlLimitsSystem {
  override contextChange(): void {
    super.contextChange();
    this.maxBatchableTextures = Math.min(this.maxBatchableTextures, TEXTURES);
  }
}

extensions.remove(GlLimitsSystem);
extensions.add(Limits);
