declare global {
  interface Window {
    /** The megabytes of all WebGL textures: at present, and at most so far. */
    textures: { now: number; peak: number };
  }
}

/** Runs in a page before its scripts, and adds up the WebGL textures that they allocate. */
export function meterTextures(): void {
  const gl = WebGL2RenderingContext.prototype;
  const { texImage2D, generateMipmap, deleteTexture } = gl;
  const sizes = new Map<WebGLTexture, number>();
  const total = (window.textures = { now: 0, peak: 0 });

  function resize(context: WebGL2RenderingContext, change: (size: number) => number): void {
    const texture = context.getParameter(context.TEXTURE_BINDING_2D) as WebGLTexture;
    const size = sizes.get(texture) ?? 0;
    sizes.set(texture, change(size));
    total.now += change(size) - size;
    total.peak = Math.max(total.peak, total.now);
  }

  gl.texImage2D = function (this: WebGL2RenderingContext, ...args: unknown[]) {
    const [, level, , width, height] = args as number[];
    // PixiJS always passes the size, and four bytes are the usual size of a pixel.
    if (level === 0) resize(this, () => (4 * width * height) / 1e6);
    Reflect.apply(texImage2D, this, args);
  };
  gl.generateMipmap = function (target) {
    resize(this, (size) => (size * 4) / 3);
    generateMipmap.call(this, target);
  };
  gl.deleteTexture = function (texture) {
    total.now -= sizes.get(texture!) ?? 0;
    sizes.delete(texture!);
    deleteTexture.call(this, texture);
  };
}
