/* The images used by this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import type { Sheets } from '../../tools/art/recipe';
import { effects } from './ani/effects';
import figures from './ani/figures';
import { skills } from './ani/skills';

/** Effects pass too quickly to need the full resolution, and every mode downloads them before it starts. */
const EFFECT_SCALE = 1;
/** The cast shows these too, but far smaller than the effects for which they are drawn. */
const OVERSIZED = /\/part\/(star|ring:FFFFFF:7)$/;

const effectPaths = Object.keys({ ...effects, ...skills }).map((name) => `ani/${name}`);
const cast = partPictures(
  Object.fromEntries(Object.entries(figures).filter(([path]) => !effectPaths.includes(path))),
);

export default Object.fromEntries(
  Object.entries(partPictures(figures)).map(([path, recipe]) => [
    path,
    path in cast && !OVERSIZED.test(path) ? recipe : { ...recipe, scale: recipe.scale ?? EFFECT_SCALE },
  ]),
);

/** Only the card modes' grub has a tail, so the wheels' worms don't download it with their skins. */
const TAIL = /\/part\/(tail:.*)/;
const bySkin = partSheets(figures);

export const sheets: Sheets = (path) => TAIL.exec(path)?.[1] ?? bySkin(path);
