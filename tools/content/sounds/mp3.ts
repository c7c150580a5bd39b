import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Sound } from '../../sound/synth';

const BITRATE = 64;
/** Browsers reject an MP3 with fewer than seven frames. */
const MIN_SAMPLES = 7 * 1152;

const encoder = createMp3Encoder();

export async function mp3(samples: Sound): Promise<Buffer> {
  const filled = new Float32Array(Math.max(samples.length, MIN_SAMPLES));
  filled.set(samples);
  const lame = await encoder;
  lame.configure({ sampleRate: RATE, channels: 1, bitrate: BITRATE });
  const most = Buffer.from(lame.encode([filled])); // copied, because the next call overwrites the buffer
  const sound = Buffer.concat([most, lame.finalize()]);
  return Buffer.concat([infoFrame(countFrames(sound), sound.length, samples.length), sound]);
}

const frameLength = (padded: number): number => Math.floor((144000 * BITRATE) / RATE) + padded;

function countFrames(sound: Buffer): number {
  let frames = 0;
  for (let at = 0; at < sound.length; at += frameLength((sound[at + 2] >> 1) & 1)) frames++;
  return frames;
}

/** The encoder adds silence at both ends. This header frame tells decoders how much to skip. */
function infoFrame(frames: number, bytes: number, length: number): Buffer {
  const frame = Buffer.alloc(frameLength(0));
  frame.set([0xff, 0xfb, 0x50, 0xc4]); // MPEG 1 layer 3, 64 kbit/s, 44.1 kHz, mono
  const delay = 576;
  const padding = Math.min(4095, frames * 1152 - delay - length);
  frame.write('Info', 21);
  frame.writeUInt32BE(3, 25); // flags: frame count and byte count follow
  frame.writeUInt32BE(frames, 29);
  frame.writeUInt32BE(bytes + frame.length, 33);
  frame.write('LAME3.100', 37);
  frame.writeUIntBE((delay << 12) | padding, 37 + 21, 3);
  return frame;
}
