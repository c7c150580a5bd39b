/* The images of this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** Atlas groups: the skeletons of the hall's first view apart from those of its popups. */
export const sheets = partSheets(figures, {
  hall: /ani\/(hero|shengbo)|hallBossAni|hallSpineIcon|nanDuSpine/,
  rises: /upLevel|spine_|saoguang|zhanli/,
  boxes: /openBoxAnimation/,
});
