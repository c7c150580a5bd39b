/* What the figures of this bundle are made of. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** The first battle's weapons, what all weapons cause, and the others. */
export const sheets = partSheets(figures, {
  first: /hero|aixin|kedou|zamao|bangzhi|longtou|effect_|item_|card|\/gui|GuideShou/,
  ultimates: /bullet_max/,
});
