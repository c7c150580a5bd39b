import type { Picture } from './picture';

/** Finds a picture by "bundle/path"; null when there is none. The bundles put themselves in place. */
export const pictures: { find(path: string): Promise<Picture | null> } = {
  find: () => Promise.resolve(null),
};
