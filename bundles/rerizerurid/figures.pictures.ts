import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

/** The ultimates are downloaded while the battle runs. */
export const sheets = partSheets(figures, { start: /ani\/(?!max)/, ultimates: /ani\/max/ });
