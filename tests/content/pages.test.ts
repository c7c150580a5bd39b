/*
 * Packs small drawings into atlas pages and checks both the manifest and the pixels of the written
 * files. The drawings are plain squares, so that sizes, trims and colours can be worked out by
 * hand. Each test packs into its own temporary folder, which is removed afterwards.
 */
import { mkdtemp, readdir, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { PictureManifest } from '@/engine';
import { at, drawn, layers, type Pictures, sticker, words } from '../../tools/art/recipe';
import { packPages } from '../../tools/content/pictures/pages';

/**
 * The inset leaves a clear border on all sides: size 20 with inset 5 gives a 10 pixel square in
 * the middle.
 */
const square = (size: number, color: string, inset = 0) =>
  drawn(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><rect x="${inset}" y="${inset}" width="${size - 2 * inset}" height="${size - 2 * inset}" fill="${color}"/></svg>`,
  );

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'pages-'));
});
afterEach(() => rm(folder, { recursive: true }));

const lay = (pictures: Pictures, sheets = () => ''): Promise<PictureManifest> =>
  packPages('test', pictures, sheets, folder);

/** The RGBA value of an atlas pixel. */
async function pixel({ pages }: PictureManifest, page: number, x: number, y: number): Promise<number[]> {
  const { data, info } = await sharp(join(folder, pages[page].file))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  // The raw data holds four bytes per pixel, row by row. In an image 100 wide, pixel (3, 2) starts
  // at byte 4 * (2 * 100 + 3) = 812.
  return [...data.subarray(4 * (y * info.width + x), 4 * (y * info.width + x) + 4)];
}

describe('the atlas pages of a family', () => {
  test('hold trimmed images with their original sizes', async () => {
    const manifest = await lay({ spot: { ...square(20, '#ff0000', 5), scale: 2 } });
    const { size, trim, frame, page } = manifest.pictures.spot;
    // The square begins at 5, but the two clear page pixels around it are one design pixel at
    // scale 2, so the trim is 4.
    expect({ size, trim, page }).toEqual({ size: [20, 20], trim: [4, 4], page: 0 });
    // 10 design pixels at two page pixels each, and two clear ones around.
    expect(frame.slice(2)).toEqual([24, 24]);
    const [x, y] = frame;
    // The frame's filled part runs from 2 to 21, so 11 is well inside it, while the corner at 0 is
    // clear.
    expect((await pixel(manifest, 0, x + 11, y + 11))[0]).toBeGreaterThan(240);
    expect((await pixel(manifest, 0, x, y))[3]).toBeLessThan(10);
  });

  test('extrude image borders, so that neighbours never bleed in', async () => {
    // At 1.75 page pixels per design pixel, the last pixel of 17.5 is filled too.
    const manifest = await lay({ full: square(10, '#00ff00') });
    const [x, y, w] = manifest.pictures.full.frame;
    expect(manifest.pictures.full.trim).toEqual([0, 0]);
    // This pixel and the next one checked lie just outside the frame, so they are opaque only if
    // the border was repeated.
    expect((await pixel(manifest, 0, x - 1, y + 5))[3]).toBe(255);
    expect((await pixel(manifest, 0, x + w, y + 5))[3]).toBe(255);
  });

  test('store identical images once, and are separated by sheet and scale', async () => {
    const red = square(10, '#ff0000');
    const manifest = await lay({ a: red, b: red, c: square(12, '#0000ff'), large: { ...red, scale: 1 } }, ((
      path: string,
    ) => (path === 'c' ? 'own' : '')) as () => string);
    expect(manifest.pictures.a).toEqual(manifest.pictures.b);
    // The three pages are one for a and b, one for c on its own sheet, and one for the image at
    // scale 1.
    expect(new Set(Object.values(manifest.pictures).map(({ page }) => page)).size).toBe(3);
    expect(manifest.pages[manifest.pictures.large.page].scale).toBe(1);
    // The folder was empty before, so a leftover or unlisted file would show up here.
    expect((await readdir(folder)).sort()).toEqual(manifest.pages.map(({ file }) => file).sort());
  });

  test('give stickers a white outline', async () => {
    const manifest = await lay({ ours: { ...sticker(square(80, '#ff0000', 20)), scale: 2 } });
    const { frame, trim, size } = manifest.pictures.ours;
    // The outline adds 8 pixels on each side: 80 + 2 * 8 = 96.
    expect(size).toEqual([96, 96]);
    // The red square's left edge is at 28 design pixels; the 2.5 pixels before it are white.
    const at = (design: number) => frame[0] + Math.round(2 * (design - trim[0]));
    const middle = frame[1] + Math.round(2 * (48 - trim[1]));
    // A precision of -1 allows a difference of less than 5.
    expect(await pixel(manifest, 0, at(40), middle)).toEqual([
      expect.closeTo(255, -1),
      expect.any(Number),
      expect.any(Number),
      255,
    ]);
    const [r, g, b, alpha] = await pixel(manifest, 0, at(26.5), middle);
    expect(Math.min(r, g, b)).toBeGreaterThan(200);
    expect(alpha).toBeGreaterThan(240);
  });

  test('draw text in every language without system fonts', async () => {
    const text = (face: 'chinese' | 'japanese' | 'korean' | 'number', letters: string) =>
      words(letters, { face, size: 40, outline: '#000000', width: 4 });
    const { pictures } = await lay({
      zh: text('chinese', '第8关'),
      ja: text('japanese', 'がんばれ'),
      ko: text('korean', '승리'),
      number: text('number', '+1'),
    });
    // Each character of a wide script fills about a square.
    expect(pictures.zh.size[0] / pictures.number.size[0]).toBeGreaterThan(2);
    // Four characters at size 40 would take about 160 pixels, and two Korean ones about 80; the
    // limits leave room for narrower glyphs.
    expect(pictures.ja.size[0]).toBeGreaterThan(120);
    expect(pictures.ko.size[0]).toBeGreaterThan(55);
  });

  test.each<[string, Pictures, RegExp]>([
    [
      'a character that the font lacks',
      { 'res/b': words('药', { face: 'number', size: 20 }) },
      /"res\/b": .*"药"/,
    ],
    [
      'an empty drawing',
      { 'res/c': layers(10, 10, at(5, 5, square(4, 'none'))) },
      /"res\/c": Nothing of it shows/,
    ],
  ])('name the failing image on %s', async (_, pictures, message) => {
    // Packing must reject, and the message must contain the image's path so that the culprit can
    // be found among many.
    await expect(lay(pictures)).rejects.toThrow(message);
  });
});
