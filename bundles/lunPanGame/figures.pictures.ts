/* The images used by this bundle's skeletons. */
import { partPictures, partSheets } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);

export const sheets = partSheets(figures);
