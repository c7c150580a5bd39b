/*
 * The baseline of the game's start: a plain page with a fixed amount of computing and rendering, so that a slow or busy
 * machine affects both alike. Any change to it changes the budget.
 */
import { Reference } from '../reference';
import { openProgram } from '../program';

const FRAMES = 30;
const PASSES = 15;
/** Each covers the page. */
const LAYERS = 8;
const TEXTURE_SIZE = 1024;
const CORNERS = [-1, -1, 3, -1, -1, 3];

function openLayers(): () => void {
  const canvas = document.createElement('canvas');
  canvas.width = innerWidth;
  canvas.height = innerHeight;
  document.body.append(canvas);
  const gl = canvas.getContext('webgl2')!;
  openProgram(gl, {
    VERTEX_SHADER: `
      attribute vec2 corner;
      varying vec2 at;
      void main() { at = corner; gl_Position = vec4(corner, 0, 1); }`,
    FRAGMENT_SHADER: `
      precision mediump float;
      varying vec2 at;
      uniform sampler2D image;
      void main() { gl_FragColor = texture2D(image, at) * 0.5; }`,
  });
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array(CORNERS), gl.STATIC_DRAW);
  gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR);
  const pixels = new Uint8Array(4 * TEXTURE_SIZE ** 2).fill(99);
  gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, TEXTURE_SIZE, TEXTURE_SIZE, 0, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  gl.enable(gl.BLEND);
  gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
  return () => {
    for (let i = 0; i < LAYERS; i++) gl.drawArrays(gl.TRIANGLES, 0, CORNERS.length / 2);
  };
}

const draw = openLayers();
const reference = new Reference();
for (let i = 0; i < FRAMES; i++) {
  reference.run(PASSES);
  draw();
  await new Promise(requestAnimationFrame);
}

declare global {
  interface Window {
    /** Milliseconds from navigation until the last frame. */
    plainStart?: number;
  }
}
window.plainStart = performance.now();
