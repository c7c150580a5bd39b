/*
 * Exports the word pictures that the shared lettering tool makes for 'hk'.
 */
import { wordPictures } from '../../tools/art/lettering';

export default wordPictures('hk');
