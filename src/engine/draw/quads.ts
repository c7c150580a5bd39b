import { multiplyColors, Texture, type BLEND_MODES, type Matrix, type Renderer } from 'pixi.js';

const WHITE = 0xffffff;

/** Numbers per vertex in `points`: x, y, and u, v within the texture's frame. */
export const POINT = 4;

/** Swaps red and blue, as the GPU expects. */
const toBgr = (color: number) => ((color & 255) << 16) | (color & 0xff00) | (color >> 16);

/** Any number of arbitrary quads that share one texture. */
export class Strip {
  texture: Texture = Texture.WHITE;
  /** The colour that black maps to; see `darkOf`. */
  dark = 0;
  corners = 0;
  points = new Float32Array(4 * POINT);
  /** Multiplied with the display's colour and opacity. */
  private color = WHITE;
  private opacity = 1;

  /** Sets the strip's own colour (0xRRGGBB) and opacity, as each part of a skeleton needs. */
  shade(color: number, opacity: number): void {
    this.color = toBgr(color);
    this.opacity = Math.max(0, Math.min(1, opacity));
  }

  /** Combines the strip's colour and opacity with the display's into a packed vertex colour. */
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

  /** Adds a vertex. Four consecutive vertices form a quad, in winding order. */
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

  /** Adds an axis-aligned quad, by default showing the whole texture. */
  rect(left: number, top: number, right: number, bottom: number, u0 = 0, v0 = 0, u1 = 1, v1 = 1): this {
    return this.corner(left, top, u0, v0)
      .corner(right, top, u1, v0)
      .corner(right, bottom, u1, v1)
      .corner(left, bottom, u0, v1);
  }
}

/**
 * The quads of one display, in its node's space. Don't subclass it: the painter reads thousands per frame,
 * and property access is several times slower on objects of many classes.
 */
export class Quads {
  strips: Strip[] = [new Strip()];
  blend: BLEND_MODES = 'normal';
  /** Stored with red and blue swapped. */
  color = WHITE;
  /** The default for strips without a `dark` colour. */
  dark = 0;
  /**
   * The bounding radius around (middleX, middleY), which is the node's origin unless the quads are in world
   * space. All three are whole numbers, because JavaScript engines store fractions outside the object,
   * where reading them is slower.
   */
  reach = 0;
  middleX = 0;
  middleY = 0;
  /** Overrides the node's transform, for example to snap text to pixels. */
  ownPlace: Matrix | null = null;

  get strip(): Strip {
    return this.strips[0];
  }

  /** 0xRRGGBB */
  set tint(color: number) {
    this.color = toBgr(color);
  }

  /** Sets the bounds for offscreen culling. */
  setBounds(left: number, top: number, right: number, bottom: number): void {
    this.reach = Math.ceil(Math.sqrt(Math.max(-left, right) ** 2 + Math.max(-top, bottom) ** 2));
  }

  /** Sets the bounds to a circle. */
  setReach(x: number, y: number, radius: number): void {
    this.middleX = x | 0;
    this.middleY = y | 0;
    this.reach = Math.ceil(radius) + 1;
  }
}

/**
 * A display made of quads, used for sprites, texts, digits and skeletons. Battles show thousands, so it is
 * much lighter than the PixiJS equivalents.
 */
export class QuadDisplay {
  readonly quads = new Quads();

  /**
   * Called before each frame in which the display is on screen, so that expensive work can wait until then.
   */
  prepare(_renderer: Renderer, _place: Matrix, _alpha: number): void {}

  /** Called when the node is destroyed. */
  destroy(): void {}
}
