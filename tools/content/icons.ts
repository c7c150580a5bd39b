/*
 * Draws the page's icons from their recipes and writes each as a PNG named after it. A unit's key
 * covers the rendering code, the name and the recipe, so a change to one of them gives a new key.
 * `make` resolves to null and there is no `join`, so icons have no manifest.
 */
import { join } from 'node:path';
import type { Recipe } from '../art/recipe';
import { pageIcons } from '../art/page';
import { hash } from './files';
import type { Kind } from './kind';
import { rendererHash } from './pictures';

interface Icon {
  readonly name: string;
  readonly recipe: Recipe;
}

/** The icons that `index.html` links. */
export const icons: Kind<Icon, null> = {
  name: 'icons',
  extension: '.png',

  async units() {
    const painted = rendererHash();
    return Object.entries(pageIcons).map(([name, recipe]) => ({
      bundle: 'page',
      source: 'tools/art/page.ts',
      key: hash(painted, name, JSON.stringify(recipe)),
      input: { name, recipe },
    }));
  },

  async make({ name, recipe }, folder) {
    // Imported on demand, so that listing the units doesn't load the renderer.
    const [{ default: sharp }, { draw }] = await Promise.all([import('sharp'), import('./pictures/draw')]);
    const { data, width, height } = await draw(recipe, 1);
    const image = sharp(data, { raw: { width, height, channels: 4 } });
    await image.png({ palette: true, effort: 10 }).toFile(join(folder, `${name}.png`));
    return null;
  },
};
