/*
 * Makes the battle's pictures from the same `look` that its prefab uses.
 */
import { marblePictures } from '../../tools/art/marbles';
import { look } from './look';

export default marblePictures(look);
