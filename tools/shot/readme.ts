/* The screenshots at the top of the README. */
import { mkdirSync } from 'node:fs';
import sharp from 'sharp';

const FOLDER = 'docs/screenshots';
const WIDTH = 375;

export const README_TAKES = [
  { name: 'battle', lang: 'en', player: 'new' },
  { name: 'hall-fight', lang: 'en', player: 'veteran' },
  { name: 'hall-weapons', lang: 'en', player: 'veteran' },
  { name: 'side-garden', lang: 'en', player: 'new' },
  { name: 'side-bridge', lang: 'en', player: 'new' },
] as const;

/** Saves small copies of the files of `README_TAKES`, and resolves to their folder. */
export async function saveForReadme(files: readonly string[]): Promise<string> {
  mkdirSync(FOLDER, { recursive: true });
  for (const [i, { name }] of README_TAKES.entries())
    await sharp(files[i]).resize(WIDTH).webp({ quality: 85 }).toFile(`${FOLDER}/${name}.webp`);
  return FOLDER;
}
