import {
  multiplyColors,
  ViewContainer,
  type Container,
  type InstructionSet,
  type Matrix,
  type Renderer,
} from 'pixi.js';

const WHITE = 0xffffff;
const SHOWN = 7;
const HIDDEN = 0;

/**
 * Puts PixiJS displays at given places into the list of what is drawn. The scene is walked anew for each
 * picture, so PixiJS keeps no tree of its own: nothing has to be kept in step with the nodes, and what is
 * hidden or off screen is never spoken of.
 */
export class Painter {
  private list!: InstructionSet;
  private width = 0;
  private height = 0;

  constructor(private readonly renderer: Renderer) {}

  /** Starts a picture of that size, in the units of the places. */
  begin(list: InstructionSet, width: number, height: number): void {
    this.list = list;
    this.width = width;
    this.height = height;
  }

  /** Draws a display with its children; `under` is the space it lies in. */
  show(display: Container, under: Matrix, alpha: number): void {
    this.place(display, under, alpha, WHITE);
    display.collectRenderables(this.list, this.renderer, null!);
  }

  /** Does what PixiJS would do in a tree: passes place, colour and opacity down. */
  private place(display: Container, under: Matrix, alpha: number, color: number): void {
    const solid = Math.min(1, display.localAlpha * alpha);
    display.globalDisplayStatus = solid > 0 ? display.localDisplayStatus : HIDDEN;
    if (display.globalDisplayStatus !== SHOWN) return;
    display.updateLocalTransform();
    display.groupTransform.appendFrom(display.localTransform, under);
    display.groupAlpha = solid;
    display.groupColor = multiplyColors(display.localColor, color);
    display.groupColorAlpha = display.groupColor + ((solid * 255) << 24);
    display.groupBlendMode = display.localBlendMode === 'inherit' ? 'normal' : display.localBlendMode;
    if (display instanceof ViewContainer) {
      if (display.measurable && !this.onScreen(display)) display.globalDisplayStatus = HIDDEN;
      else display._gcLastUsed = this.renderer.gc.now;
    }
    for (const child of display.children)
      this.place(child, display.groupTransform, solid, display.groupColor);
  }

  private onScreen(view: ViewContainer): boolean {
    const { a, b, c, d, tx, ty } = view.groupTransform;
    const { minX, minY, maxX, maxY } = view.bounds;
    const middleX = (minX + maxX) / 2;
    const middleY = (minY + maxY) / 2;
    const halfWidth = (maxX - minX) / 2;
    const halfHeight = (maxY - minY) / 2;
    const reachX = Math.abs(a) * halfWidth + Math.abs(c) * halfHeight;
    const x = a * middleX + c * middleY + tx;
    if (x + reachX < 0 || x - reachX > this.width) return false;
    const reachY = Math.abs(b) * halfWidth + Math.abs(d) * halfHeight;
    const y = b * middleX + d * middleY + ty;
    return y + reachY >= 0 && y - reachY <= this.height;
  }
}
