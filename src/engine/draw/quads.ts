import { multiplyColors, Texture, type BLEND_MODES, type Matrix, type Renderer } from 'pixi.js';

const WHITE = 0xffffff;

/** Numbers of a corner in `points`: where it lies, and where in the texture's frame (0 to 1). */
export const POINT = 4;

/** Red and blue change places, as the graphics card wants them. */
const turned = (color: number) => ((color & 255) << 16) | (color & 0xff00) | (color >> 16);

/** Any number of quads out of one texture. Their corners may lie anywhere. */
export class Strip {
  texture: Texture = Texture.WHITE;
  /** What black turns into: see `darkOf`. */
  dark = 0;
  corners = 0;
  points = new Float32Array(4 * POINT);
  /** On top of the display's colour and opacity. */
  private color = WHITE;
  private opacity = 1;

  /** A colour (0xRRGGBB) and an opacity of its own: the parts of a figure have one each. */
  shade(color: number, opacity: number): void {
    this.color = turned(color);
    this.opacity = Math.max(0, Math.min(1, opacity));
  }

  /** What its corners carry in a display of that colour and opacity. */
  shadeIn(colorAlpha: number): number {
    const { color, opacity } = this;
    if (color === WHITE && opacity === 1) return colorAlpha;
    return multiplyColors(colorAlpha & WHITE, color) | (((colorAlpha >>> 24) * opacity) << 24);
  }

  clear(texture = this.texture): this {
    this.texture = texture;
    this.corners = 0;
    return this;
  }

  /** Four of them make a quad, in their order around it. */
  corner(x: number, y: number, u: number, v: number): this {
    const i = this.corners++ * POINT;
    if (i === this.points.length) {
      const longer = new Float32Array(i * 2);
      longer.set(this.points);
      this.points = longer;
    }
    this.points[i] = x;
    this.points[i + 1] = y;
    this.points[i + 2] = u;
    this.points[i + 3] = v;
    return this;
  }

  /** An upright quad; without places it shows the whole texture. */
  rect(left: number, top: number, right: number, bottom: number, u0 = 0, v0 = 0, u1 = 1, v1 = 1): this {
    return this.corner(left, top, u0, v0)
      .corner(right, top, u1, v0)
      .corner(right, bottom, u1, v1)
      .corner(left, bottom, u0, v1);
  }
}

/**
 * A display made of quads, in the space of its node: pictures, texts, digits and figures are all drawn by it.
 * Battles show thousands, so it is much lighter than what PixiJS has for the same.
 */
export class Quads {
  strips: Strip[] = [new Strip()];
  blend: BLEND_MODES = 'normal';
  /** With red and blue in each other's place. */
  color = WHITE;
  /** What black turns into where a strip says nothing else. */
  dark = 0;
  /** How far from its middle something may be drawn. That is the node, unless the quads lie in the world's space. */
  reach = 0;
  middleX = 0;
  middleY = 0;
  /** Where the quads lie in the picture, if that isn't quite where the node does. */
  ownPlace: Matrix | null = null;

  get strip(): Strip {
    return this.strips[0];
  }

  /** 0xRRGGBB */
  set tint(color: number) {
    this.color = turned(color);
  }

  /** What the quads cover at most: off screen they aren't drawn. */
  setBounds(left: number, top: number, right: number, bottom: number): void {
    this.reach = Math.sqrt(Math.max(-left, right) ** 2 + Math.max(-top, bottom) ** 2);
  }

  /** Before each drawing in which it is on screen, with the node's place: texts are painted no earlier. */
  prepare(_renderer: Renderer, _place: Matrix): void {}

  /** The node is gone for good. */
  destroy(): void {}
}
