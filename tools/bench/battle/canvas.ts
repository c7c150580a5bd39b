import { DESIGN, view } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { fonts } from '@/fonts';

interface Dimensions {
  readonly width: number;
  readonly height: number;
}

/** The contexts that `gpuIdle` waits for. */
const contexts: WebGL2RenderingContext[] = [];

/**
 * Keeps every draw call but skips rasterisation. The bench measures the main thread, which software rendering
 * would stall. From now on, `gpuIdle` also waits for this canvas.
 */
export function discardPixels(canvas: HTMLCanvasElement): WebGL2RenderingContext {
  const gl = canvas.getContext('webgl2')!;
  gl.enable(gl.RASTERIZER_DISCARD);
  contexts.push(gl);
  return gl;
}

/** Returns a function that renders one frame. The size is in device pixels. */
export async function openCanvas({ width, height } = DESIGN as Dimensions): Promise<() => void> {
  const canvas = document.createElement('canvas');
  useFonts(fonts);
  view.setPage(width, height);
  const draw = await openStage(canvas);
  discardPixels(canvas);
  return draw;
}

/**
 * Waits until the GPU process has executed every call so far, as it has between two frames of a player. Otherwise the
 * next frame could block on it. Call it after `pagesArrived`, which uploads textures.
 */
export async function gpuIdle(): Promise<void> {
  const fences = contexts.map((gl) => ({ gl, fence: gl.fenceSync(gl.SYNC_GPU_COMMANDS_COMPLETE, 0)! }));
  for (const { gl } of fences) gl.flush();
  // The browser updates a fence's status between tasks. That of a lost context is null, and must not be waited for.
  do await new Promise((later) => setTimeout(later, 4));
  while (fences.some(({ gl, fence }) => gl.getSyncParameter(fence, gl.SYNC_STATUS) === gl.UNSIGNALED));
  for (const { gl, fence } of fences) gl.deleteSync(fence);
}

/** Counts the quads and draw calls of one frame, to show that compared scenes draw equally much. */
export function countDraws(draw: () => void): { quads: number; calls: number } {
  const gl = WebGL2RenderingContext.prototype;
  const { drawElements } = gl;
  const sent = { quads: 0, calls: 0 };
  gl.drawElements = function (mode, count, type, offset) {
    sent.quads += count / 6;
    sent.calls++;
    drawElements.call(this, mode, count, type, offset);
  };
  draw();
  gl.drawElements = drawElements;
  return sent;
}

export function timed(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** The interquartile mean. A browser's clock has a resolution of 0.1 ms, too coarse for a median. */
export function trimmedMean(times: readonly number[]): number {
  const half = times.toSorted((a, b) => a - b).slice(times.length / 4, -times.length / 4);
  return half.reduce((sum, time) => sum + time) / half.length;
}
