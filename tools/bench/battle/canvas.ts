import { DESIGN, view } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { fonts } from '@/fonts';

interface Dimensions {
  readonly width: number;
  readonly height: number;
}

/**
 * Keeps every draw call but skips rasterisation. The bench measures the main thread, which software rendering
 * would stall.
 */
export function discardPixels(canvas: HTMLCanvasElement): void {
  const gl = canvas.getContext('webgl2')!;
  gl.enable(gl.RASTERIZER_DISCARD);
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

/** Lets the GPU process drain its queue, so that later draw calls do not block on it. */
export const yieldToGpu = () => new Promise((resolve) => setTimeout(resolve, 4));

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
