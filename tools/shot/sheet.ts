import sharp from 'sharp';

const COLUMNS = 6;
const CELL = { width: 300, height: 534 };
const GAP = 12;

/** Puts pictures side by side, and answers the sheet's file. */
export async function sheetOf(pictures: readonly string[], file: string): Promise<string> {
  const columns = Math.min(COLUMNS, pictures.length);
  const rows = Math.ceil(pictures.length / columns);
  const cells = pictures.map(async (picture, i) => ({
    input: await sharp(picture)
      .resize({ ...CELL, fit: 'contain', background: '#0B4C60' })
      .toBuffer(),
    left: GAP + (i % columns) * (CELL.width + GAP),
    top: GAP + Math.floor(i / columns) * (CELL.height + GAP),
  }));
  const width = GAP + columns * (CELL.width + GAP);
  const height = GAP + rows * (CELL.height + GAP);
  await sharp({ create: { width, height, channels: 3, background: '#12657A' } })
    .composite(await Promise.all(cells))
    .png()
    .toFile(file);
  return file;
}
