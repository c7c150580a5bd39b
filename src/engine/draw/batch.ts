import {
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
  roundPixelsBitGl,
  Shader,
  type BatchableMeshElement,
  type BatchableQuadElement,
  type BatcherOptions,
  type InstructionSet,
  type Matrix,
} from 'pixi.js';

/**
 * PixiJS multiplies a picture with one colour. Here each corner carries a second one, `dark`: white turns into
 * the first, black into the second. So a picture can flash white, fade to grey, or lend its shape to a text in
 * any two colours, and all of them still go to the graphics card in one call with everything else.
 */
interface TwoTone {
  readonly transform: Matrix;
  readonly color: number;
  readonly roundPixels: 0 | 1;
  /** From `darkOf`; what PixiJS itself draws has none. */
  readonly dark?: number;
}

/** What black turns into, and how far the picture loses its colours first (0 to 1). */
export function darkOf(hex: number, grey = 0): number {
  const bytes = ((hex & 255) << 16) | (hex & 0xff00) | (hex >> 16);
  return (bytes | (Math.round(grey * 255) << 24)) >>> 0;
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

/** Numbers of 32 bits a corner takes: place, place in the texture, colour, dark, texture and rounding. */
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

class TwoToneBatcher extends Batcher {
  override name = 'default';
  protected override vertexSize = VERTEX;
  override geometry = batchGeometry();
  override shader: Shader;

  constructor(options: BatcherOptions) {
    super(options);
    this.shader = batchShader(options.maxTextures);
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
}

/** Puts this batch in the place of the one PixiJS would make for each list. */
class TwoTonePipe extends BatcherPipe {
  override buildStart(list: InstructionSet): void {
    this['_batchersByInstructionSet'][list.uid] ??= {
      default: new TwoToneBatcher({ maxTextures: this.renderer.limits.maxBatchableTextures }),
    };
    super.buildStart(list);
  }
}

extensions.remove(BatcherPipe);
extensions.add(TwoTonePipe);
