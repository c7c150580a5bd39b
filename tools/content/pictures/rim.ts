/* The white edge of a part of a moving figure, as a picture of its own. */
import type { Rim } from '../../art/recipe';
import type { Raster } from './raster';

/** Steps of a filled circle: a thin part must not leave a gap inside its edge. */
function steps(radius: number, width: number): number[] {
  return [1, 0.5].flatMap((share) =>
    Array.from({ length: 16 }, (_, i) => {
      const turn = (i * Math.PI) / 8;
      const reach = radius * share;
      return Math.round(reach * Math.sin(turn)) * width + Math.round(reach * Math.cos(turn));
    }),
  );
}

/** `scale`: page pixels for a pixel of the rim's measures. */
export function whiteRim(
  { data, width, height }: Raster,
  { radius, margin, hollow }: Rim,
  scale: number,
): Raster {
  const room = Math.ceil(margin * scale);
  const [w, h] = [width + 2 * room, height + 2 * room];
  const grown = new Uint8Array(w * h);
  const around = steps(radius * scale, w);
  const own = (x: number, y: number) => data[4 * (y * width + x) + 3];
  const place = (x: number, y: number) => (y + room) * w + x + room;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const alpha = own(x, y);
      if (alpha === 0) continue;
      const at = place(x, y);
      if (alpha > grown[at]) grown[at] = alpha;
      for (const step of around) if (alpha > grown[at + step]) grown[at + step] = alpha;
    }
  }
  if (hollow) {
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) grown[place(x, y)] *= 1 - Math.min(1, own(x, y) / 90);
    }
  }
  const white = Buffer.alloc(4 * w * h, 255);
  for (let i = 0; i < grown.length; i++) white[4 * i + 3] = grown[i];
  return { data: white, width: w, height: h };
}
