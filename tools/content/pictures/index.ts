/*
 * Turns each bundle's picture recipes into atlas pages, one unit per recipe file. `units` hashes
 * the recipes with the rendering code, and `make` looks the file up again by its path and has it
 * packed. `join` then merges the manifests of a bundle's files into one list of pages and one
 * record of pictures.
 */
import type { PictureManifest } from '@/engine/picture';
import type { Pictures, Sheets } from '../../art/recipe';
import { bundleOf, filesOf, hash, hashFiles } from '../files';
import { joinRecords, type Kind } from '../kind';

interface Family {
  default: Pictures;
  sheets?: Sheets;
}

const families = import.meta.glob<Family>('/bundles/*/**/*.pictures.ts', { eager: true });

/**
 * Families whose images move, shrink or appear in several sizes, and therefore need mipmaps on every screen. The others
 * are shown at their own size.
 */
const IN_SEVERAL_SIZES = /^(art|cards|figures|growth|icons|liveops|perks|props)$/;

const familyOf = (file: string): string => file.split('/').at(-1)!.replace('.pictures.ts', '');

/** Hashes the rendering code. The recipes themselves are hashed as data. */
export const rendererHash = (): string =>
  hashFiles(
    ...filesOf('tools/content/pictures', /\.ts$/),
    'tools/content/fonts/outline.ts',
    'package-lock.json',
  );

export const pictures: Kind<string, PictureManifest> = {
  name: 'pictures',
  extension: '.webp',

  async units() {
    const painted = rendererHash();
    return Object.entries(families).map(([path, family]) => {
      // The glob's keys start with a slash, which is dropped to get a path relative to the project
      // root.
      const source = path.slice(1);
      const sheets = Object.keys(family.default).map(family.sheets ?? String);
      // JSON can't hold the `sheets` function, so the sheet names it returns are hashed instead.
      const key = hash(painted, source, JSON.stringify(family.default), family.sheets ? sheets.join() : '');
      return { bundle: bundleOf(source), source, key, input: path };
    });
  },

  // The input is just a path, because a function such as `sheets` can't be sent to a worker
  // thread.
  async make(path, folder) {
    const { packPages } = await import('./pages');
    const { default: recipes, sheets = () => '' } = families[path];
    return packPages(familyOf(path), recipes, sheets, folder);
  },

  join(parts) {
    const pages: PictureManifest['pages'] = [];
    const shifted = parts.map(({ source, list }) => {
      // Page numbers start at 0 in each manifest, so they are shifted by the pages already merged.
      // After a file with 3 pages, the next one's page 0 becomes 3. This must be read before the
      // push.
      const first = pages.length;
      const mipmaps = IN_SEVERAL_SIZES.test(familyOf(source));
      pages.push(...list.pages.map((page) => ({ ...page, mipmaps })));
      const moved = Object.entries(list.pictures).map(([path, entry]) => [
        path,
        { ...entry, page: entry.page + first },
      ]);
      return { source, list: Object.fromEntries(moved) as PictureManifest['pictures'] };
    });
    return { pages, pictures: joinRecords(shifted) } satisfies PictureManifest;
  },
};
