/*
 * Draws Graphics components with PixiJS. An update clears the drawing and replays the whole shape
 * list, so later shapes cover earlier ones. Each shape goes through a fixed order: trace the path,
 * fill it, cut its holes, stroke its line. Two-colour fills come from a map that all drawings
 * share and that is never emptied.
 */
import {
  BatchableGraphics,
  BigPool,
  FillGradient,
  Graphics as PixiGraphics,
  GraphicsContextRenderData,
} from 'pixi.js';
import { Color } from '../color';
import { Graphics, type Paint, type Shape } from '../graphics';
import type { Point } from '../math';
import { draws } from './drawers';

class Drawing extends PixiGraphics {
  /**
   * PixiJS pools a drawing's geometry and buffers, and never shrinks them. In time every pooled buffer would be as large
   * as a battle's floor, so the idle ones are discarded.
   */
  override destroy(): void {
    // Goes first, so that whatever this drawing returns to the pools is discarded too.
    super.destroy();
    BigPool.getPool(GraphicsContextRenderData).clear();
    BigPool.getPool(BatchableGraphics).clear();
  }
}

const flipped = (points: readonly Point[]): Point[] => points.map(({ x, y }) => ({ x, y: -y }));

/** Traces a shape, flipping y for PixiJS. */
function outline(drawing: Drawing, shape: Shape): void {
  if (shape.kind === 'ellipse') drawing.ellipse(shape.x, -shape.y, shape.radiusX, shape.radiusY);
  else if (shape.kind === 'path') drawing.poly(flipped(shape.points), shape.closed);
  else if (shape.kind === 'area') drawing.poly(flipped(shape.points));
  else {
    // The shape's y is its bottom edge, while PixiJS wants the top: with y 10 and height 30 it
    // spans 10 to 40, so the flipped top is -40.
    const { x, y, width, height, radius } = shape;
    if (radius > 0) drawing.roundRect(x, -y - height, width, height, radius);
    else drawing.rect(x, -y - height, width, height);
  }
}

const isPair = (fill: Paint['fill']): fill is Exclude<Paint['fill'], Color | string | number | undefined> =>
  Array.isArray(fill);

/** Gradients are shared by their colours, because PixiJS never frees a gradient's texture. */
const gradients = new Map<string, FillGradient>();

function fillOf(fill: NonNullable<Paint['fill']>): number | FillGradient {
  if (!isPair(fill)) return new Color(fill).hex;
  const colors = fill.map((color) => new Color(color).hex);
  // Order counts: red then blue gives "16711680,255", and blue then red gets a gradient of its
  // own.
  const key = colors.join();
  let gradient = gradients.get(key);
  if (!gradient) {
    // The index serves as the offset, so the two colours land at 0 and 1, the shape's top and
    // bottom.
    const colorStops = colors.map((color, offset) => ({ offset, color }));
    gradients.set(key, (gradient = new FillGradient({ end: { x: 0, y: 1 }, colorStops })));
  }
  return gradient;
}

draws(Graphics, {
  create: () => new Drawing(),
  update({ shapes }, drawing: Drawing) {
    drawing.clear();
    for (const shape of shapes) {
      const { fill, line, width = 1, alpha = 1 } = shape.paint;
      outline(drawing, shape);
      if (fill !== undefined) {
        const paint = fillOf(fill);
        drawing.fill(typeof paint === 'number' ? { color: paint, alpha } : { fill: paint, alpha });
      }
      // A cut applies to the preceding instruction, so it must follow the fill and come before the
      // stroke.
      if (shape.kind === 'area' && shape.holes.length > 0) {
        for (const hole of shape.holes) drawing.poly(flipped(hole));
        drawing.cut();
      }
      if (line !== undefined) {
        drawing.stroke({ color: new Color(line).hex, width, alpha, cap: 'round', join: 'round' });
      }
    }
  },
});
