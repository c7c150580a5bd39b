/*
 * Builds one SVG string in which each level is a tile of nested SVG, then has sharp rasterise it
 * to a PNG at the given path. Tiles fill rows of ten in input order.
 */
import sharp from 'sharp';
import type { Track } from './course';
import { playerIn } from './field';

/**
 * Indexed by a chain's position in its level, so a sixth chain would need another entry.
 */
const COLOURS = ['#6A3BD0', '#E03A35', '#2B78DE', '#2BA24A', '#EE8C12'];

/** Writes a contact sheet with a thumbnail of each level's paths. */
export async function drawSheet(file: string, levels: { name: string; track: Track }[]) {
  const [width, height, across] = [240, 460, 10];
  const tiles = levels.map(({ name, track }, i) => {
    const lines = track.paths.map((path, chain) => {
      // Path y grows upwards but SVG y grows downwards, hence the minus.
      const points = path.map(({ x, y }) => `${x},${-y}`).join(' ');
      return `<polyline points="${points}" fill="none" stroke="#fff" stroke-width="86" opacity=".35"/>
        <polyline points="${points}" fill="none" stroke="${COLOURS[chain]}" stroke-width="66" stroke-linejoin="round"/>
        <circle cx="${path.at(-1)!.x}" cy="${-path.at(-1)!.y}" r="46" fill="#FFC31F"/>`;
    });
    const player = -playerIn(track).y;
    const left = (i % across) * width + width / 2;
    // Index 12 gives left 600 and top 700, so its thumbnail spans y 500 to 900 with the name just
    // above.
    const top = Math.floor(i / across) * height + 240;
    return `<svg x="${left - 113}" y="${top - 200}" width="226" height="400" viewBox="-375 -667 750 1334"
        preserveAspectRatio="none"><rect x="-375" y="-667" width="750" height="1334" fill="#93DED0"/>
        <g transform="scale(${track.scale})">${lines.join('')}<circle cy="${player}" r="60" fill="#F7475F"/></g>
        <rect x="-375" y="-667" width="750" height="146" fill="#0E938C" opacity=".5"/></svg>
      <text x="${left - 110}" y="${top - 208}" font-size="22" font-family="sans-serif">${name}</text>`;
  });
  // Rounding up keeps a partly filled last row.
  const rows = Math.ceil(levels.length / across);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * across}" height="${height * rows}">
    <rect width="100%" height="100%" fill="#fff"/>${tiles.join('')}</svg>`;
  await sharp(Buffer.from(svg)).png().toFile(file);
}
