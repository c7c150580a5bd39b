import {
  Batch,
  Batcher,
  BatcherPipe,
  Buffer,
  BufferUsage,
  colorBitGl,
  compileHighShaderGlProgram,
  extensions,
  generateTextureBatchBitGl,
  Geometry,
  getBatchSamplersUniformGroup,
  GlBatchAdaptor,
  roundPixelsBitGl,
  Shader,
  type BatchableElement,
  type BatchableMeshElement,
  type BatchableQuadElement,
  type BLEND_MODES,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type TextureSource,
  type Topology,
} from 'pixi.js';
import { POINT, type Strip } from './quads';

/**
 * PixiJS tints a texture with one colour. Here each vertex has a second one, `dark`: white maps to the first
 * and black to the second. White flashes, greyscale and two-colour text therefore all fit into the same draw
 * call.
 */
interface TwoTone {
  readonly transform: Matrix;
  readonly color: number;
  readonly roundPixels: 0 | 1;
  /** Packed by `darkOf`. PixiJS's own elements have none. */
  readonly dark?: number;
}

/** Packs the colour that black maps to, and the amount of desaturation (0 to 1). */
export function darkOf(hex: number, grey = 0): number {
  const bytes = ((hex & 255) << 16) | (hex & 0xff00) | (hex >> 16);
  return bytes | (Math.round(grey * 255) << 24);
}

const darkBit = {
  name: 'dark-bit',
  vertex: {
    header: 'in vec4 aDark; out vec4 vDark;',
    main: 'vDark = aDark;',
  },
  fragment: {
    header: 'in vec4 vDark;',
    main: 'outColor.rgb = mix(outColor.rgb, vec3(dot(outColor.rgb, vec3(0.299, 0.587, 0.114))), vDark.a);',
    end: 'finalColor.rgb += (outColor.a - outColor.rgb) * vDark.rgb * vColor.a;',
  },
};

/** 32-bit words per vertex: position (2), UV (2), colour, dark colour, texture slot with rounding flag. */
const VERTEX = 7;

function batchGeometry(): Geometry {
  const buffer = new Buffer({
    data: new Float32Array(1),
    usage: BufferUsage.VERTEX | BufferUsage.COPY_DST,
    shrinkToFit: false,
  });
  const at = (offset: number) => ({ buffer, stride: VERTEX * 4, offset: offset * 4 });
  return new Geometry({
    attributes: {
      aPosition: { ...at(0), format: 'float32x2' },
      aUV: { ...at(2), format: 'float32x2' },
      aColor: { ...at(4), format: 'unorm8x4' },
      aDark: { ...at(5), format: 'unorm8x4' },
      aTextureIdAndRound: { ...at(6), format: 'uint16x2' },
    },
    indexBuffer: new Buffer({
      data: new Uint32Array(1),
      usage: BufferUsage.INDEX | BufferUsage.COPY_DST,
      shrinkToFit: false,
    }),
  });
}

let shader: Shader | null = null;

function batchShader(maxTextures: number): Shader {
  return (shader ??= new Shader({
    glProgram: compileHighShaderGlProgram({
      name: 'two-tone',
      bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, darkBit],
    }),
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
  }));
}

/**
 * Packs each element as soon as it is added. PixiJS's own batcher collects first and packs later, which only
 * pays off for static scenes.
 */
export class SceneBatcher extends Batcher {
  override name = 'default';
  protected override vertexSize = VERTEX;
  override geometry = batchGeometry();
  override shader: Shader;
  private list!: InstructionSet;
  /** The batch being filled, and the last texture used in it. */
  private batch: Batch | null = null;
  private source: TextureSource | null = null;
  private slot = 0;

  constructor(maxTextures: number) {
    super({ maxTextures });
    this.shader = batchShader(maxTextures);
  }

  open(list: InstructionSet): void {
    this.list = list;
    this.indexSize = 0;
    this.attributeSize = 0;
    this.batchIndex = 0;
    this.batch = null;
    this.dirty = true;
  }

  /** The fast path for our own quads. */
  strip(strip: Strip, m: Matrix, color: number, dark: number, blend: BLEND_MODES): void {
    const { corners, points } = strip;
    const slot = this.slotFor(strip.texture.source, blend, 'triangle-list');
    let index = this.reserve(corners, corners * 1.5);
    const floats = this.attributeBuffer.float32View;
    const words = this.attributeBuffer.uint32View;
    const { x0, y0, x1, y3 } = strip.texture.uvs;
    const width = x1 - x0;
    const height = y3 - y0;
    const { a, b, c, d, tx, ty } = m;
    const texture = slot << 16;
    for (let i = 0; i < corners * POINT; i += POINT) {
      const x = points[i];
      const y = points[i + 1];
      floats[index] = a * x + c * y + tx;
      floats[index + 1] = b * x + d * y + ty;
      floats[index + 2] = x0 + points[i + 2] * width;
      floats[index + 3] = y0 + points[i + 3] * height;
      words[index + 4] = color;
      words[index + 5] = dark;
      words[index + 6] = texture;
      index += VERTEX;
    }
    const first = index / VERTEX - corners;
    for (let i = 0; i < corners; i += 4) {
      this.packQuadIndex(this.indexBuffer, this.indexSize - (corners - i) * 1.5, first + i);
    }
  }

  /** The path for PixiJS's own shapes, meshes and texts. */
  override add(element: BatchableElement): void {
    const { attributeSize, indexSize } = element;
    element._textureId = this.slotFor(element.texture.source, element.blendMode, element.topology);
    element._batcher = this;
    element._batch = this.batch!;
    element._attributeStart = this.reserve(attributeSize, indexSize);
    element._indexStart = this.indexSize - indexSize;
    const first = element._attributeStart / VERTEX;
    if (element.packAsQuad) this.packQuadIndex(this.indexBuffer, element._indexStart, first);
    else this.packIndex(element as BatchableMeshElement, this.indexBuffer, element._indexStart, first);
    this.updateElement(element);
  }

  /** Closes the current batch, so that it is drawn before whatever comes next. */
  override break(): void {
    const { batch } = this;
    if (!batch) return;
    batch.size = this.indexSize - batch.start;
    this.list.add(batch);
    this.batch = null;
  }

  close(): void {
    this.break();
    this.geometry.indexBuffer!.setDataWithSize(this.indexBuffer, this.indexSize, true);
    this.geometry.buffers[0].setDataWithSize(this.attributeBuffer.float32View, this.attributeSize, false);
  }

  upload(): void {
    if (!this.dirty) return;
    this.dirty = false;
    this.geometry.buffers[0].update(this.attributeSize * 4);
  }

  override packAttributes(
    element: BatchableMeshElement & TwoTone,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    texture: number,
  ): void {
    const { a, b, c, d, tx, ty } = element.transform;
    const { positions, uvs, color, attributeOffset, attributeSize, dark = 0 } = element;
    const textureAndRound = (texture << 16) | element.roundPixels;
    const end = (attributeOffset + attributeSize) * 2;
    for (let i = attributeOffset * 2; i < end; i += 2) {
      const x = positions[i];
      const y = positions[i + 1];
      floats[index] = a * x + c * y + tx;
      floats[index + 1] = b * x + d * y + ty;
      floats[index + 2] = uvs[i];
      floats[index + 3] = uvs[i + 1];
      words[index + 4] = color;
      words[index + 5] = dark;
      words[index + 6] = textureAndRound;
      index += VERTEX;
    }
  }

  override packQuadAttributes(
    element: BatchableQuadElement & TwoTone,
    floats: Float32Array,
    words: Uint32Array,
    index: number,
    texture: number,
  ): void {
    const { a, b, c, d, tx, ty } = element.transform;
    const { minX, minY, maxX, maxY } = element.bounds;
    const { x0, y0, x1, y1, x2, y2, x3, y3 } = element.texture.uvs;
    const { color, dark = 0 } = element;
    const textureAndRound = (texture << 16) | element.roundPixels;
    const corner = (x: number, y: number, u: number, v: number) => {
      floats[index] = a * x + c * y + tx;
      floats[index + 1] = b * x + d * y + ty;
      floats[index + 2] = u;
      floats[index + 3] = v;
      words[index + 4] = color;
      words[index + 5] = dark;
      words[index + 6] = textureAndRound;
      index += VERTEX;
    };
    corner(minX, minY, x0, y0);
    corner(maxX, minY, x1, y1);
    corner(maxX, maxY, x2, y2);
    corner(minX, maxY, x3, y3);
  }

  /** Returns the texture's slot, starting a new batch if the current one can't take it. */
  private slotFor(source: TextureSource, blend: BLEND_MODES, topology: Topology): number {
    const { batch } = this;
    if (batch && batch.blendMode === blend && batch.topology === topology) {
      if (source === this.source) return this.slot;
      const slot = this.slotIn(batch, source);
      if (slot >= 0) return slot;
    }
    this.break();
    const next = (this.batches[this.batchIndex++] ??= new Batch());
    // The list's own `clear` would keep a key for every texture ever drawn, and each new text is a new texture.
    next.textures.textures.fill(null!);
    next.textures.count = 0;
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
      if (textures.count === this.maxTextures) return -1;
      slot = textures.count++;
      textures.textures[slot] = source;
    }
    this.source = source;
    return (this.slot = slot);
  }

  /** Grows the buffers and returns the offset of the first new vertex. */
  private reserve(corners: number, indices: number): number {
    const start = this.attributeSize;
    this.attributeSize += corners * VERTEX;
    this.indexSize += indices;
    this.ensureAttributeBuffer(this.attributeSize);
    this.ensureIndexBuffer(this.indexSize);
    return start;
  }
}

/** Replaces PixiJS's batch pipe, with one batcher per instruction set. */
export class ScenePipe extends BatcherPipe {
  /** The batcher being filled. */
  batcher!: SceneBatcher;
  private readonly batchers = new Map<InstructionSet, SceneBatcher>();

  constructor(
    renderer: Renderer,
    private readonly adaptor: GlBatchAdaptor,
  ) {
    super(renderer, adaptor);
  }

  override buildStart(list: InstructionSet): void {
    let batcher = this.batchers.get(list);
    if (!batcher) {
      batcher = new SceneBatcher(this.renderer.limits.maxBatchableTextures);
      this.batchers.set(list, batcher);
    }
    this.batcher = batcher;
    batcher.open(list);
  }

  override addToBatch(element: BatchableElement): void {
    this.batcher.add(element);
  }

  override break(): void {
    this.batcher.break();
  }

  override buildEnd(): void {
    this.batcher.close();
  }

  override upload(list: InstructionSet): void {
    this.batchers.get(list)?.upload();
  }

  override execute(batch: Batch): void {
    this.adaptor.start(this, batch.batcher.geometry, batch.batcher.shader);
    this.adaptor.execute(this, batch);
  }

  override destroyInstructionSet(list: InstructionSet): void {
    this.batchers.get(list)?.destroy();
    this.batchers.delete(list);
  }
}

extensions.remove(BatcherPipe);
extensions.add(ScenePipe);
