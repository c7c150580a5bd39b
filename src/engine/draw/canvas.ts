import { TextureSource, type Renderer } from 'pixi.js';

/** The shared canvas on which text is rasterised before it is uploaded to a texture. */
export const canvas = document.createElement('canvas');
/** A software canvas: an accelerated one would allocate a new GPU surface whenever it is resized for a text. */
export const pen = canvas.getContext('2d', { willReadFrequently: true })!;

/**
 * A texture for the shared canvas. Its pixels exist only on the GPU, and are lost after a minute without use
 * or on context loss, so check `isHeld` before drawing it.
 */
export const canvasTexture = () => new TextureSource({ autoGarbageCollect: true });

/** The textures whose texts are painted in the right fonts. */
let painted = new WeakSet<TextureSource>();

/** Lets every text be painted anew, because a font has arrived late. */
export const repaintTexts = (): void => void (painted = new WeakSet());

/** Uploads the canvas to the texture. */
export function takeCanvas(source: TextureSource, renderer: Renderer): void {
  source.unload();
  source.resource = canvas;
  source.uploadMethodId = 'image';
  source.update();
  renderer.texture.initSource(source);
  source.uploadMethodId = 'unknown';
  source.resource = null;
  painted.add(source);
}

export const isHeld = (source: TextureSource, renderer: Renderer): boolean =>
  painted.has(source) && Boolean(source._gpuData[renderer.uid]);
