/* The reference work of a page: a frame without any of the game's code or PixiJS, which would warm that code up. */
import { discardPixels, timed, trimmedMean, gpuIdle } from './battle/canvas';
import { openProgram } from './program';
import { Reference } from './reference';

const WARM_UP = 60;
const FRAMES = 120;
const SHADERS = {
  VERTEX_SHADER: 'attribute vec2 corner; void main() { gl_Position = vec4(corner, 0, 1); }',
  FRAGMENT_SHADER: 'void main() { gl_FragColor = vec4(1); }',
} as const;
/** The corners of a quad's two triangles. */
const CORNERS = [-1, -1, 1, -1, 1, 1, -1, -1, 1, 1, -1, 1];

/** Returns a function that does the reference work and draws everything that it moves. Its pixels are discarded. */
function openScene(): () => void {
  const gl = discardPixels(document.createElement('canvas'));
  openProgram(gl, SHADERS);
  const reference = new Reference();
  const { things } = reference;
  const vertices = new Float32Array(things.length * CORNERS.length);

  return () => {
    // With the drawing, a frame takes as long as the reference work in Node.
    reference.run(2);
    let at = 0;
    for (const { world } of things) {
      const along = Math.cos(world.angle) * 0.02;
      const across = Math.sin(world.angle) * 0.02;
      for (let i = 0; i < CORNERS.length; i += 2) {
        vertices[at++] = world.x / 1000 + CORNERS[i] * along - CORNERS[i + 1] * across;
        vertices[at++] = world.y / 1000 + CORNERS[i] * across + CORNERS[i + 1] * along;
      }
    }
    gl.bufferData(gl.ARRAY_BUFFER, vertices, gl.STREAM_DRAW);
    gl.drawArrays(gl.TRIANGLES, 0, vertices.length / 2);
  };
}

/** The milliseconds that the reference work takes at present. */
async function referenceTime(): Promise<number> {
  const draw = openScene();
  const times: number[] = [];
  for (let i = -WARM_UP; i < FRAMES; i++) {
    const time = timed(draw);
    if (i >= 0) times.push(time);
    await gpuIdle();
  }
  return trimmedMean(times);
}

declare global {
  interface Window {
    referenceTime: typeof referenceTime;
  }
}
window.referenceTime = referenceTime;
