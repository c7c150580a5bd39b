/*
 * Builds the battle's items from this bundle's look and skeletons.
 */
import { marbleItems } from '../kit/marbles/items';
import { figures } from './ani/figures';
import { look } from './look';

export default marbleItems(look, figures);
