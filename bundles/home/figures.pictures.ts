/* What the figures of this bundle are made of. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** What the hall shows at once, its boss aside; then what comes up now and then. */
export const sheets = partSheets(figures, {
  hall: /ani\/(hero|shengbo)|hallBossAni|hallSpineIcon|nanDuSpine/,
  rises: /upLevel|spine_|saoguang|zhanli/,
  boxes: /openBoxAnimation/,
});
