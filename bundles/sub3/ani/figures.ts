/*
 * Builds the look's marble figures, for the prefab and under 'ani/'.
 */
import { under } from '../../kit/figures';
import { marbleFigures } from '../../kit/marbles/figures';
import { look } from '../look';

export const figures = marbleFigures(look);

export default under('ani/', figures);
