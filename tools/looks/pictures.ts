/*
 * Turns SVG text and packaged emoji into engine pictures. Each source is decoded, drawn on a
 * canvas at `SCALE` and saved as a blob, whose URL becomes the picture's only page.
 */
import { Picture, type Insets } from '@/engine';
import type { Shape } from '../art/ui';

/**
 * Canvas pixels per unit of size: a 90 by 90 picture gets a canvas of 270 by 270.
 */
const SCALE = 3;

/** A drawn or packaged picture as an atlas page of its own. */
async function pictureOf(url: string, width: number, height: number, insets?: Insets): Promise<Picture> {
  const image = new Image(width * SCALE, height * SCALE);
  image.src = url;
  // An image that isn't decoded yet would leave the canvas empty.
  await image.decode();
  const canvas = document.createElement('canvas');
  canvas.width = width * SCALE;
  canvas.height = height * SCALE;
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  return new Picture(
    { url: URL.createObjectURL(blob!), scale: SCALE },
    { size: [width, height], page: 0, frame: [0, 0, canvas.width, canvas.height], trim: [0, 0], insets },
  );
}

/**
 * Unencoded, the `#` of a colour would end the address and cut off the drawing.
 */
const address = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;

export const drawn = (svg: string, width: number, height: number) => pictureOf(address(svg), width, height);

/** A stretchable shape; its picture is higher than itself by the shadow. */
export const shape = ({ svg, w, h, foot, slice }: Shape) => pictureOf(address(svg), w, h + foot, slice);

const icons = import.meta.glob<string>(
  '/node_modules/@lobehub/fluent-emoji-3d/assets/(1f321-fe0f|1f381|1f489|1f48a|1f48e|1f4a5|1f4e6|1f525|1f9ca|1fa79|1fa7a|1fa99|1faa5|26a1).webp',
  {
    query: '?url',
    import: 'default',
  },
);
/**
 * Only names in the pattern above have a loader; for others the promise rejects.
 */
export const icon = async (name: string, size: number) =>
  pictureOf(await icons[`/node_modules/@lobehub/fluent-emoji-3d/assets/${name}.webp`](), size, size);
