import {
  multiplyColors,
  Texture,
  ViewContainer,
  type Batch,
  type Batcher,
  type InstructionSet,
  type Renderer,
} from 'pixi.js';

const WHITE = 0xffffff;

/** Every four corners are two triangles; all strips share the list. */
let indices = new Uint16Array(0);

function indicesFor(quads: number): Uint16Array {
  if (indices.length < quads * 6) {
    const order = [0, 1, 2, 0, 2, 3];
    indices = Uint16Array.from({ length: quads * 12 }, (_, i) => Math.floor(i / 6) * 4 + order[i % 6]);
  }
  return indices;
}

/** Any number of quads out of one texture, one element of the batch. Their corners may lie anywhere. */
export class Strip {
  texture: Texture = Texture.WHITE;
  /** What black turns into: see `darkOf`. */
  dark = 0;
  roundPixels: 0 | 1 = 0;
  positions = new Float32Array(8);
  /** Where in the texture's frame each corner lies, 0 to 1. */
  private places = new Float32Array(8);
  private inSource = new Float32Array(8);
  private corners = 0;
  /** The texture's lower right corner for which `inSource` holds. */
  private right = NaN;
  private bottom = NaN;

  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: Batcher;
  _batch!: Batch;

  /** On top of the display's colour and opacity; red and blue change places, as the batch wants them. */
  private ownColor = WHITE;
  private ownOpacity = 1;

  constructor(private readonly view: ViewContainer) {}

  /** A colour (0xRRGGBB) and an opacity of its own: the parts of a figure have one each. */
  shade(color: number, opacity: number): void {
    this.ownColor = ((color & 255) << 16) | (color & 0xff00) | (color >> 16);
    this.ownOpacity = Math.max(0, Math.min(1, opacity));
  }

  /** What its corners carry in a display of that colour and opacity. */
  shadeIn(colorAlpha: number): number {
    const { ownColor, ownOpacity } = this;
    if (ownColor === WHITE && ownOpacity === 1) return colorAlpha;
    const color = multiplyColors(colorAlpha & WHITE, ownColor);
    return color | (((colorAlpha >>> 24) * ownOpacity) << 24);
  }

  clear(texture = this.texture): this {
    this.texture = texture;
    this.corners = 0;
    this.right = NaN;
    return this;
  }

  /** Four of them make a quad, in their order around it. */
  corner(x: number, y: number, u: number, v: number): this {
    const i = this.corners++ * 2;
    if (i === this.positions.length) {
      this.positions = longer(this.positions);
      this.places = longer(this.places);
      this.inSource = longer(this.inSource);
    }
    this.positions[i] = x;
    this.positions[i + 1] = y;
    this.places[i] = u;
    this.places[i + 1] = v;
    return this;
  }

  /** An upright quad; without places it shows the whole texture. */
  rect(left: number, top: number, right: number, bottom: number, u0 = 0, v0 = 0, u1 = 1, v1 = 1): this {
    return this.corner(left, top, u0, v0)
      .corner(right, top, u1, v0)
      .corner(right, bottom, u1, v1)
      .corner(left, bottom, u0, v1);
  }

  get attributeSize(): number {
    return this.corners;
  }

  get indexSize(): number {
    return this.corners * 1.5;
  }

  get indices(): Uint16Array {
    return indicesFor(this.corners / 4);
  }

  /** The texture's frame moves when its page arrives. */
  get uvs(): Float32Array {
    const { x0, y0, x1, y3 } = this.texture.uvs;
    if (x1 !== this.right || y3 !== this.bottom) {
      this.right = x1;
      this.bottom = y3;
      for (let i = 0; i < this.corners * 2; i += 2) {
        this.inSource[i] = x0 + this.places[i] * (x1 - x0);
        this.inSource[i + 1] = y0 + this.places[i + 1] * (y3 - y0);
      }
    }
    return this.inSource;
  }

  get transform() {
    return this.view.groupTransform;
  }

  get color(): number {
    return this.shadeIn(this.view.groupColorAlpha);
  }

  get blendMode() {
    return this.view.groupBlendMode;
  }
}

function longer(list: Float32Array<ArrayBuffer>): Float32Array<ArrayBuffer> {
  const copy = new Float32Array(list.length * 2);
  copy.set(list);
  return copy;
}

/** A display made of quads: pictures, texts and digits are all drawn by it. */
export class Quads extends ViewContainer {
  override readonly renderPipeId = 'batch';
  override batched = true;
  readonly strips: Strip[] = [new Strip(this)];

  constructor() {
    super({});
  }

  get strip(): Strip {
    return this.strips[0];
  }

  /** What the quads cover at most: off screen they aren't drawn. */
  setBounds(left: number, top: number, right: number, bottom: number): void {
    this._bounds.set(left, top, right, bottom);
    this._boundsDirty = false;
  }

  protected override updateBounds(): void {}

  /** Before each drawing in which it is on screen: texts are painted no earlier. */
  prepare(_renderer: Renderer): void {}

  override collectRenderablesSimple(list: InstructionSet, renderer: Renderer): void {
    this.prepare(renderer);
    for (const strip of this.strips) {
      if (strip.attributeSize > 0) renderer.renderPipes.batch.addToBatch(strip, list);
    }
  }
}
