/* Renders the white outline of a skeleton part as a separate image. */
import type { Rim } from '../../art/recipe';
import { grown, type Raster } from './raster';

/** `scale` is atlas pixels per unit of the rim's dimensions. */
export function whiteRim(raster: Raster, { radius, margin, hollow }: Rim, scale: number): Raster {
  const { data, width, height } = raster;
  const padding = Math.ceil(margin * scale);
  const [w, h] = [width + 2 * padding, height + 2 * padding];
  const edge = grown(raster, radius * scale, padding);
  if (hollow) {
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const own = data[4 * (y * width + x) + 3];
        edge[(y + padding) * w + x + padding] *= 1 - Math.min(1, own / 90);
      }
    }
  }
  const white = Buffer.alloc(4 * w * h, 255);
  for (let i = 0; i < edge.length; i++) white[4 * i + 3] = edge[i];
  return { data: white, width: w, height: h };
}
