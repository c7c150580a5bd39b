/*
 * Packs PixiJS elements and plain quads into one vertex and one index buffer per instruction set,
 * cut into batches that share a blend mode, a topology and a limited set of textures. The pipe
 * opens a list's batcher in `buildStart`, what is added goes to `current`, and `buildEnd` closes
 * it; after that `upload` sends the vertices and `execute` draws single batches. Grey and flash
 * travel in the vertex word that also holds the texture number, so a change of shade doesn't start
 * a new batch.
 */
import {
  Batch,
  BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  GlBatchAdaptor,
  roundPixelsBitGl,
  Shader,
  type BatchableElement,
  type BatchableMeshElement,
  type DefaultBatchableQuadElement,
  type BLEND_MODES,
  type BoundsData,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type Texture,
  type TextureSource,
  type Topology,
} from 'pixi.js';

/** Numbers a corner takes: place, place on the texture, colour, texture and shade. */
const CORNER = 6;

/** Grey and white flash of a display, packed for the shader: 0 to 255 each. */
export const shadeOf = (grey: number, flash: number): number => (flash << 8) | (grey & 254);

/**
 * Undoes the packing of `shadeOf`: 33022 is 128 * 256 + 254, so flash is 128 / 255 and grey 254 /
 * 255. Grey is applied first, so that the flash covers it. Colours are premultiplied here, so
 * white at the pixel's opacity is `finalColor.aaa`; plain white would light up transparent pixels.
 */
const shadeBit = {
  name: 'shade',
  vertex: {
    header: 'out vec2 vShade;',
    main: 'vShade = vec2(mod(aTextureIdAndRound.x, 256.), floor(aTextureIdAndRound.x / 256.)) / 255.;',
  },
  fragment: {
    header: 'in vec2 vShade;',
    end: `
      finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(.3, .59, .11))), vShade.x);
      finalColor.rgb = mix(finalColor.rgb, finalColor.aaa, vShade.y);
    `,
  },
};

/**
 * Shaders by texture limit. Batchers with the same limit share one, so a new instruction set
 * compiles nothing.
 */
const shaders = new Map<number, Shader>();

function shaderFor(maxTextures: number): Shader {
  let shader = shaders.get(maxTextures);
  if (!shader) {
    const bits = [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, shadeBit];
    shader = new Shader({
      glProgram: compileHighShaderGlProgram({ name: 'scene', bits }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    });
    shaders.set(maxTextures, shader);
  }
  return shader;
}

/**
 * Packs what is drawn at the moment it is named, in one pass. PixiJS's own batcher gathers elements first
 * and packs them afterwards, which pays for pictures that stay as they are; a battle never does.
 */
export class SceneBatcher extends DefaultBatcher {
  /** What `shadeOf` answered, for everything packed from now on. */
  shade = 0;
  private list!: InstructionSet;
  /**
   * Null until the first element after `open` or `break`; `use` then starts one.
   */
  private batch: Batch | null = null;
  /**
   * The texture looked up last. `slot` is its number, which holds only within the current batch.
   */
  private known: TextureSource | null = null;
  private slot = 0;

  constructor(maxTextures: number) {
    super({ maxTextures });
    this.shader = shaderFor(maxTextures);
  }

  /**
   * Must run before anything is added. Only the counters go back to zero: the buffers and `Batch`
   * objects stay and are overwritten.
   */
  open(list: InstructionSet): void {
    this.list = list;
    this.indexSize = 0;
    this.attributeSize = 0;
    this.batchIndex = 0;
    this.batch = null;
    this.dirty = true;
  }

  /** Whatever PixiJS itself wants drawn: texts, shapes, meshes. */
  override add(element: BatchableElement): void {
    const { indexSize, texture } = element;
    // This has to come before `reserve`: a batch starts and ends at the current `indexSize`, so
    // indices reserved earlier would be counted to the batch that is being closed.
    const slot = this.use(texture.source, element.blendMode, element.topology);
    const at = this.reserve(element.attributeSize, indexSize);
    element._batcher = this;
    element._batch = this.batch!;
    element._textureId = slot;
    element._attributeStart = at;
    // `reserve` has already moved `indexSize` past this element.
    element._indexStart = this.indexSize - indexSize;
    // PixiJS packs `roundPixels` into the low half of the last vertex word, which is where the
    // shader reads the shade. The element's own rounding setting is overwritten.
    (element as DefaultBatchableQuadElement).roundPixels = this.shade as 0 | 1;
    // Offsets count 32-bit words, but indices count corners: word 24 is corner 4.
    const first = at / CORNER;
    if (element.packAsQuad) this.packQuadIndex(this.indexBuffer, element._indexStart, first);
    else this.packIndex(element as BatchableMeshElement, this.indexBuffer, element._indexStart, first);
    // Packs the corners from the fields set above, so it has to come last.
    this.updateElement(element);
  }

  /** A rectangle of a texture, as it stands in its own space. */
  quad(
    texture: Texture,
    { minX, minY, maxX, maxY }: BoundsData,
    m: Matrix,
    color: number,
    blend: BLEND_MODES,
  ): void {
    const slot = this.use(texture.source, blend, 'triangle-list');
    const at = this.reserve(4, 6);
    // Fetch the views after `reserve`, which may replace the buffer when it grows.
    const floats = this.attributeBuffer.float32View;
    const ints = this.attributeBuffer.uint32View;
    const { a, b, c, d, tx, ty } = m;
    const { uvs } = texture;
    // The texture number fills the upper 16 bits, the shade the lower: slot 2 with shade 33022
    // gives 131072 + 33022 = 164094.
    const last = (slot << 16) | this.shade;
    // The corners go round the rectangle from (minX, minY) by way of (maxX, minY), the order that
    // `packQuadIndex` expects for its two triangles. Each takes its own UV pair, so a texture that
    // is stored rotated works too.
    floats[at] = a * minX + c * minY + tx;
    floats[at + 1] = b * minX + d * minY + ty;
    floats[at + 2] = uvs.x0;
    floats[at + 3] = uvs.y0;
    ints[at + 4] = color;
    ints[at + 5] = last;
    floats[at + 6] = a * maxX + c * minY + tx;
    floats[at + 7] = b * maxX + d * minY + ty;
    floats[at + 8] = uvs.x1;
    floats[at + 9] = uvs.y1;
    ints[at + 10] = color;
    ints[at + 11] = last;
    floats[at + 12] = a * maxX + c * maxY + tx;
    floats[at + 13] = b * maxX + d * maxY + ty;
    floats[at + 14] = uvs.x2;
    floats[at + 15] = uvs.y2;
    ints[at + 16] = color;
    ints[at + 17] = last;
    floats[at + 18] = a * minX + c * maxY + tx;
    floats[at + 19] = b * minX + d * maxY + ty;
    floats[at + 20] = uvs.x3;
    floats[at + 21] = uvs.y3;
    ints[at + 22] = color;
    ints[at + 23] = last;
    this.packQuadIndex(this.indexBuffer, this.indexSize - 6, at / CORNER);
  }

  /** Something else is drawn next: what was packed so far comes before it. */
  override break(): void {
    const { batch } = this;
    // Without an open batch there is nothing to close, so repeated breaks add no empty batches.
    if (!batch) return;
    // A batch that starts at index 18 and is closed at 30 draws 12 indices, or two quads.
    batch.size = this.indexSize - batch.start;
    this.list.add(batch);
    this.batch = null;
    this.known = null;
  }

  close(): void {
    // The last batch is still open and would be missing from the list.
    this.break();
    this.geometry.indexBuffer!.setDataWithSize(this.indexBuffer, this.indexSize, true);
    // The sizes are passed because the arrays can be longer than what this build has filled. The
    // indices are sent now, the vertices in `upload`.
    this.geometry.buffers[0].setDataWithSize(this.attributeBuffer.float32View, this.attributeSize, false);
  }

  upload(): void {
    // Further calls do nothing until something is packed again.
    if (!this.dirty) return;
    this.dirty = false;
    this.geometry.buffers[0].update(this.attributeSize * 4);
  }

  /** The texture's number in a batch that it may join. */
  private use(source: TextureSource, blend: BLEND_MODES, topology: Topology): number {
    const { batch } = this;
    // A batch is one draw call, so it can't mix blend modes or topologies.
    if (batch && batch.blendMode === blend && batch.topology === topology) {
      if (source === this.known) return this.slot;
      const slot = this.slotIn(batch, source);
      if (slot >= 0) return slot;
    }
    this.break();
    // Batches from earlier builds are reused in order, so their old textures have to be cleared.
    const next = (this.batches[this.batchIndex++] ??= new Batch());
    next.textures.clear();
    next.batcher = this;
    next.blendMode = blend;
    next.topology = topology;
    next.start = this.indexSize;
    this.batch = next;
    return this.slotIn(next, source);
  }

  private slotIn({ textures }: Batch, source: TextureSource): number {
    let slot = textures.textures.indexOf(source);
    if (slot < 0) {
      // The batch is full. `use` then starts an empty one, where the same lookup finds room.
      if (textures.count === this.maxTextures) return -1;
      slot = textures.count++;
      textures.textures[slot] = source;
      textures.ids[source.uid] = slot;
    }
    this.known = source;
    return (this.slot = slot);
  }

  /** Makes room and answers where the corners begin. */
  private reserve(corners: number, indices: number): number {
    const at = this.attributeSize;
    this.attributeSize += corners * CORNER;
    this.indexSize += indices;
    this.ensureAttributeBuffer(this.attributeSize);
    this.ensureIndexBuffer(this.indexSize);
    return at;
  }
}

/** Stands in for PixiJS's own pipe of batches. */
export class SceneBatches extends BatcherPipe {
  /**
   * Each list has its own buffers, so filling one leaves the batches of another intact.
   */
  private readonly batchers = new Map<InstructionSet, SceneBatcher>();
  private readonly adaptor: GlBatchAdaptor;
  /** The one that is being filled. */
  current!: SceneBatcher;

  constructor(renderer: Renderer) {
    // Created before `super`, when `this` can't be used yet; the base class and `execute` share
    // it.
    const adaptor = new GlBatchAdaptor();
    super(renderer, adaptor);
    this.adaptor = adaptor;
  }

  override buildStart(list: InstructionSet): void {
    let batcher = this.batchers.get(list);
    if (!batcher) {
      batcher = new SceneBatcher(this.renderer.limits.maxBatchableTextures);
      this.batchers.set(list, batcher);
    }
    this.current = batcher;
    batcher.open(list);
  }

  override addToBatch(element: BatchableElement): void {
    this.current.add(element);
  }

  override break(): void {
    this.current.break();
  }

  override buildEnd(): void {
    this.current.close();
  }

  override upload(list: InstructionSet): void {
    this.batchers.get(list)?.upload();
  }

  override execute(batch: Batch): void {
    // Takes the geometry from the batch, not from `current`, which is merely the batcher filled
    // last.
    this.adaptor.start(this, batch.batcher.geometry, batch.batcher.shader);
    this.adaptor.execute(this, batch);
  }

  override destroyInstructionSet(list: InstructionSet): void {
    this.batchers.get(list)?.destroy();
    // Otherwise `buildStart` would hand out the destroyed batcher if the list came back.
    this.batchers.delete(list);
  }
}
