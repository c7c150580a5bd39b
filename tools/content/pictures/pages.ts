/* Packs a family of images into atlas pages. */
import { createHash } from 'node:crypto';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { MaxRectsPacker, Rectangle } from 'maxrects-packer';
import sharp from 'sharp';
import type { PictureEntry, PictureManifest } from '@/engine/picture';
import type { Pictures, Recipe, Sheets } from '../../art/recipe';
import { draw, sizeOf } from './draw';
import { type Raster, shownPart } from './raster';

const MOST = 2048;
/** Keeps neighbours from bleeding in when an image is drawn at down to an eighth of its size. */
const PADDING = 8;
/** Atlas pixels per design pixel. The densest phone screens show 1320 pixels across the 750 of the design. */
const DEFAULT_SCALE = 1.75;

interface Piece {
  /** Identical images are stored once. */
  paths: string[];
  recipe: Recipe;
  size: readonly [width: number, height: number];
  scale: number;
  raster: Raster;
  shown: [x: number, y: number, width: number, height: number];
}

/** Renders a family and writes its atlas pages into a folder. Errors name the failing image. */
export async function packPages(
  family: string,
  pictures: Pictures,
  sheets: Sheets,
  folder: string,
): Promise<PictureManifest> {
  const alike = grouped(Object.keys(pictures), (path) => sheets(path) + JSON.stringify(pictures[path]));
  const pieces = await Promise.all(alike.map((paths) => piece(paths, pictures[paths[0]])));
  const manifest: PictureManifest = { pages: [], pictures: {} };
  for (const group of grouped(pieces, ({ paths, scale }) => `${sheets(paths[0])} ${scale}`)) {
    const packer = new MaxRectsPacker(MOST, MOST, PADDING, { smart: true, pot: false, square: false });
    packer.addArray(
      group.map((one) => {
        // Leaves space for the extruded border pixels.
        const place = new Rectangle(one.shown[2] + 2, one.shown[3] + 2);
        place.data = one;
        return place;
      }),
    );
    for (const bin of packer.bins) {
      const page: Raster = {
        data: Buffer.alloc(4 * bin.width * bin.height),
        width: bin.width,
        height: bin.height,
      };
      for (const { x, y, data, oversized } of bin.rects as (Rectangle & { data: Piece })[]) {
        if (oversized) throw new Error(`"${data.paths[0]}" is larger than ${MOST} pixels`);
        copy(data, page, x, y);
        const made = entry(data, manifest.pages.length, x + 1, y + 1);
        for (const path of data.paths) manifest.pictures[path] = made;
      }
      const webp = await sharp(page.data, { raw: { width: page.width, height: page.height, channels: 4 } })
        .webp({ quality: 84, alphaQuality: 90, smartSubsample: true, effort: 4 })
        .toBuffer();
      const file = `${family}-${createHash('sha256').update(webp).digest('hex').slice(0, 8)}.webp`;
      await writeFile(join(folder, file), webp);
      manifest.pages.push({ file, scale: group[0].scale });
    }
  }
  return manifest;
}

function grouped<T>(list: T[], keyOf: (one: T) => string): T[][] {
  const groups = new Map<string, T[]>();
  for (const one of list) groups.set(keyOf(one), [...(groups.get(keyOf(one)) ?? []), one]);
  return [...groups.values()];
}

async function piece(paths: string[], recipe: Recipe): Promise<Piece> {
  try {
    const scale = recipe.scale ?? DEFAULT_SCALE;
    const raster = await draw(recipe, scale);
    return { paths, recipe, size: await sizeOf(recipe), scale, raster, shown: shownPart(raster) };
  } catch (error) {
    throw new Error(`"${paths[0]}": ${(error as Error).message}`, { cause: error });
  }
}

function entry(
  { recipe, size, scale, shown: [left, top, width, height] }: Piece,
  page: number,
  x: number,
  y: number,
) {
  const made: PictureEntry = {
    size: [size[0], size[1]],
    page,
    frame: [x, y, width, height],
    trim: [left / scale, top / scale],
  };
  if (recipe.insets) made.insets = recipe.insets;
  return made;
}

/**
 * Copies the trimmed image and extrudes its border pixels, so that filtering doesn't blend in its neighbours.
 */
function copy(
  { raster, shown: [left, top, width, height] }: Piece,
  page: Raster,
  x: number,
  y: number,
): void {
  for (let row = -1; row <= height; row++) {
    const from = 4 * ((top + Math.min(height - 1, Math.max(0, row))) * raster.width + left);
    const to = 4 * ((y + 1 + row) * page.width + x + 1);
    raster.data.copy(page.data, to, from, from + 4 * width);
    raster.data.copy(page.data, to - 4, from, from + 4);
    raster.data.copy(page.data, to + 4 * width, from + 4 * (width - 1), from + 4 * width);
  }
}
