import { addFileType, Asset } from '@/engine';
import { SingletonMgr } from './SingletonMgr';

/** Where the file tells its size, in two numbers of 16 bits. */
const WIDTH_AT = 6;
const HEIGHT_AT = 8;

/** Pixels in the form in which a phone's graphics chip keeps them. */
export class CompressedTexture extends Asset {
  readonly format = 'astc-8x8-unorm';
  readonly width: number;
  readonly height: number;

  /** `data` is the whole file, its head included. */
  constructor(readonly data: Uint8Array<ArrayBuffer>) {
    super();
    const head = new DataView(data.buffer, data.byteOffset, data.byteLength);
    this.width = head.getUint16(WIDTH_AT, true);
    this.height = head.getUint16(HEIGHT_AT, true);
  }
}

async function inflate(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  const stream = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'));
  return new Uint8Array(await new Response(stream).arrayBuffer());
}

/** Teaches the engine the game's own kinds of files. */
class EngineSetUp extends SingletonMgr {
  constructor() {
    super();
    addFileType('.astc.gz', {
      type: CompressedTexture,
      read: async (bytes) => new CompressedTexture(await inflate(bytes)),
    });
  }
}

export const EngineMgr = EngineSetUp.getInstance();
