import { addFileType, Picture } from '@/engine';
import { SingletonMgr } from './SingletonMgr';

/** The header offsets of the image's size, as two 16-bit numbers. */
const WIDTH_AT = 6;
const HEIGHT_AT = 8;

const BLOCK = { side: 8, bytes: 16 };

/** The blocks are at the end of the file. The GPU needs them without the header. */
function pictureOf(file: Uint8Array<ArrayBuffer>): Picture {
  const head = new DataView(file.buffer);
  const width = head.getUint16(WIDTH_AT, true);
  const height = head.getUint16(HEIGHT_AT, true);
  const length = Math.ceil(width / BLOCK.side) * Math.ceil(height / BLOCK.side) * BLOCK.bytes;
  if (length === 0 || length > file.length) throw new Error(`No texture of ${width} by ${height} pixels`);
  return new Picture(
    { url: 'a compressed texture', scale: 1, astc: { width, height, blocks: file.subarray(-length) } },
    { size: [width, height], page: 0, frame: [0, 0, width, height], trim: [0, 0] },
  );
}

async function inflate(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array<ArrayBuffer>> {
  const stream = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'));
  return new Uint8Array(await new Response(stream).arrayBuffer());
}

/** Registers the game's own file types with the engine. */
class EngineSetUp extends SingletonMgr {
  constructor() {
    super();
    addFileType('.astc.gz', {
      type: Picture,
      read: async (bytes) => pictureOf(await inflate(bytes)),
    });
  }
}

export const EngineMgr = EngineSetUp.getInstance();
