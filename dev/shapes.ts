import { Picture } from '@/engine';
import type { Shape } from '../tools/art/ui';

const SCALE = 2;

/** A drawn shape as a picture, made on the spot: pages like this one need no built content. */
export async function pictureOf({ svg, w, h, foot, slice }: Shape): Promise<Picture> {
  const image = new Image(w * SCALE, (h + foot) * SCALE);
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  canvas.width = image.width;
  canvas.height = image.height;
  canvas.getContext('2d')!.drawImage(image, 0, 0, image.width, image.height);
  return new Picture(
    { url: canvas.toDataURL(), scale: SCALE },
    {
      size: [w, h + foot],
      page: 0,
      frame: [0, 0, image.width, image.height],
      trim: [0, 0],
      insets: slice,
    },
  );
}
