/*
 * Gets the battle's sounds from the shared marble recipe.
 */
import { marbleSounds } from '../../tools/sound/marbles';

export default marbleSounds(0.5, 'ACBD');
