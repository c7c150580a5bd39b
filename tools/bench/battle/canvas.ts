import { DESIGN, view } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { fonts } from '@/fonts';

/**
 * Everything is still sent to the graphics card, but no pixel is filled: the bench measures the page's own thread,
 * and a processor that stands in for the card would hold that up.
 */
export function fillNothing(canvas: HTMLCanvasElement): void {
  const gl = canvas.getContext('webgl2')!;
  gl.enable(gl.RASTERIZER_DISCARD);
}

/** Answers what draws the game once, as large as on a phone. */
export async function openCanvas(): Promise<() => void> {
  const canvas = document.createElement('canvas');
  useFonts(fonts);
  view.setPage(DESIGN.width, DESIGN.height);
  const draw = await openStage(canvas);
  fillNothing(canvas);
  return draw;
}

/** Lets the other process draw, or its queue would fill and we would wait for it. */
export const breathe = () => new Promise((resolve) => setTimeout(resolve, 4));

/** The quads that a picture sends to the graphics card, and in how many calls: who draws less has not been quicker. */
export function sentBy(draw: () => void): { quads: number; calls: number } {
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

/** The mean of the middle half. A page's clock ticks in tenths: a median would be that coarse. */
export function middle(times: readonly number[]): number {
  const half = times.toSorted((a, b) => a - b).slice(times.length / 4, -times.length / 4);
  return half.reduce((sum, time) => sum + time) / half.length;
}
