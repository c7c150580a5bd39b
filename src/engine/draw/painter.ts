import {
  multiplyColors,
  ViewContainer,
  type BoundsData,
  type Container,
  type InstructionSet,
  type Matrix,
  type RenderPipe,
  type WebGLRenderer,
} from 'pixi.js';
import type { ScenePipe } from './batch';
import type { QuadDisplay, Quads } from './quads';

const WHITE = 0xffffff;
const SHOWN = 7;

/**
 * Adds displays to the frame's instruction set. The scene is traversed for every frame, so PixiJS keeps no
 * tree of its own that would need synchronising, and hidden or offscreen nodes never reach it.
 */
export class Painter {
  private readonly pipes: Record<string, RenderPipe<ViewContainer>>;
  private readonly batches: ScenePipe;
  private list!: InstructionSet;
  private width = 0;
  private height = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    this.pipes = renderer.renderPipes as unknown as Record<string, RenderPipe<ViewContainer>>;
    this.batches = renderer.renderPipes.batch as ScenePipe;
  }

  /** Starts a frame of this size, in design pixels. */
  begin(list: InstructionSet, width: number, height: number): void {
    this.list = list;
    this.width = width;
    this.height = height;
  }

  /** Draws a display's quads with the transform `place`, unless they are offscreen. */
  quads(display: QuadDisplay, quads: Quads, place: Matrix, alpha: number): void {
    const { reach, middleX, middleY } = quads;
    const { a, b, c, d } = place;
    const tx = a * middleX + c * middleY + place.tx;
    const ty = b * middleX + d * middleY + place.ty;
    const across = (Math.abs(a) + Math.abs(c)) * reach;
    if (tx + across < 0 || tx - across > this.width) return;
    const down = (Math.abs(b) + Math.abs(d)) * reach;
    if (ty + down < 0 || ty - down > this.height) return;
    display.prepare(this.renderer, place, alpha);
    const { strips, ownPlace, blend, dark } = quads;
    const color = quads.color | ((Math.min(1, alpha) * 255) << 24);
    const { batcher } = this.batches;
    for (let i = 0; i < strips.length; i++) {
      const strip = strips[i];
      if (strip.corners > 0)
        batcher.strip(strip, ownPlace ?? place, strip.shadeIn(color), strip.dark || dark, blend);
    }
  }

  /** Draws a PixiJS container and its children; `under` is the parent transform. */
  show(display: Container, under: Matrix, alpha: number, color = WHITE): void {
    const solid = Math.min(1, display.localAlpha * alpha);
    if (solid <= 0 || display.localDisplayStatus !== SHOWN) return;
    display.updateLocalTransform();
    const placed = display.groupTransform.appendFrom(display.localTransform, under);
    const tint = color === WHITE ? display.localColor : multiplyColors(display.localColor, color);
    const colorAlpha = tint | ((solid * 255) << 24);
    const blend = display.localBlendMode === 'inherit' ? 'normal' : display.localBlendMode;
    if (display instanceof ViewContainer && (!display.measurable || this.sees(display.bounds, placed))) {
      display.groupAlpha = solid;
      display.groupColor = tint;
      display.groupColorAlpha = colorAlpha;
      display.groupBlendMode = blend;
      display._gcLastUsed = this.renderer.gc.now;
      this.pipes[display.renderPipeId].addRenderable(display, this.list);
      display.didViewUpdate = false;
    }
    for (const child of display.children) this.show(child, placed, solid, tint);
  }

  /** Sets a display's transform without drawing it. Masks are drawn by the subtree that they clip. */
  place(display: Container, under: Matrix): void {
    display.updateLocalTransform();
    display.groupTransform.appendFrom(display.localTransform, under);
    for (const child of display.children) this.place(child, display.groupTransform);
  }

  /** Call `place` first. */
  isOnScreen(display: Container): boolean {
    return !(display instanceof ViewContainer) || this.sees(display.bounds, display.groupTransform);
  }

  /** Whether the transformed bounds overlap the screen. */
  private sees({ minX, minY, maxX, maxY }: BoundsData, { a, b, c, d, tx, ty }: Matrix): boolean {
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
