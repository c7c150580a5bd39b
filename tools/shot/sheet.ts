import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import sharp from 'sharp';

/** The approximate row width, and the pixel area of each screenshot whatever its shape. */
const ROW = 2000;
const AREA = 375 * 667;
const GAP = 12;

/** Joins screenshots with the given aspect ratio into a contact sheet, and resolves to its file. */
export async function sheetOf(pictures: readonly string[], file: string, aspect: number): Promise<string> {
  const cell = { width: Math.round(Math.sqrt(AREA * aspect)), height: Math.round(Math.sqrt(AREA / aspect)) };
  const columns = Math.min(Math.round(ROW / cell.width), pictures.length);
  const rows = Math.ceil(pictures.length / columns);
  const cells = pictures.map(async (picture, i) => ({
    input: await sharp(picture)
      .resize({ ...cell, fit: 'contain', background: '#0B4C60' })
      .toBuffer(),
    left: GAP + (i % columns) * (cell.width + GAP),
    top: GAP + Math.floor(i / columns) * (cell.height + GAP),
  }));
  const width = GAP + columns * (cell.width + GAP);
  const height = GAP + rows * (cell.height + GAP);
  mkdirSync(dirname(file), { recursive: true });
  await sharp({ create: { width, height, channels: 3, background: '#12657A' } })
    .composite(await Promise.all(cells))
    .png()
    .toFile(file);
  return file;
}
