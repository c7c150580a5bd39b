/* What the figures of this bundle are made of. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export const sheets = partSheets(figures, [
  // What the hall shows at once; its boss brings the page of its skin.
  /ani\/(hero|shengbo)|hallBossAni|hallSpineIcon|nanDuSpine/,
  /upLevel|spine_|saoguang|zhanli/,
  /openBoxAnimation/,
]);

export default partPictures(figures);
