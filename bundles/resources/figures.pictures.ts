/* What the figures of this bundle are made of. */
import { partPictures } from '../../tools/art/figures';
import figures from './ani/figures';

export default partPictures(figures);
