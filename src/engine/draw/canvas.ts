import { TextureSource, type Renderer } from 'pixi.js';

/** The one canvas that letters are painted on, on their way into a texture. */
export const canvas = document.createElement('canvas');
export const pen = canvas.getContext('2d')!;

/**
 * A texture painted on the shared canvas. Its pixels lie in graphics memory alone, and go when they were not
 * drawn for a minute or when the browser takes that memory away: whoever draws it looks first whether they are
 * still there.
 */
export const canvasTexture = () => new TextureSource({ autoGarbageCollect: true });

/** Moves what is on the canvas into the texture. */
export function takeCanvas(source: TextureSource, renderer: Renderer): void {
  source.unload();
  source.resource = canvas;
  source.uploadMethodId = 'image';
  source.update();
  renderer.texture.initSource(source);
  source.uploadMethodId = 'unknown';
  source.resource = null;
}

export const isHeld = (source: TextureSource, renderer: Renderer): boolean =>
  Boolean(source._gpuData[renderer.uid]);
