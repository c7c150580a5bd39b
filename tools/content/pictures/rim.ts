/* The white edge of a part of a moving figure, as a picture of its own. */
import type { Rim } from '../../art/recipe';
import { grown, type Raster } from './raster';

/** `scale`: page pixels for a pixel of the rim's measures. */
export function whiteRim(raster: Raster, { radius, margin, hollow }: Rim, scale: number): Raster {
  const { data, width, height } = raster;
  const room = Math.ceil(margin * scale);
  const [w, h] = [width + 2 * room, height + 2 * room];
  const edge = grown(raster, radius * scale, room);
  if (hollow) {
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const own = data[4 * (y * width + x) + 3];
        edge[(y + room) * w + x + room] *= 1 - Math.min(1, own / 90);
      }
    }
  }
  const white = Buffer.alloc(4 * w * h, 255);
  for (let i = 0; i < edge.length; i++) white[4 * i + 3] = edge[i];
  return { data: white, width: w, height: h };
}
