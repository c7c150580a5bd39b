/*
 * Makes the battle's sounds with the generator for marble battles, tuned by two arguments.
 */
import { marbleSounds } from '../../tools/sound/marbles';

export default marbleSounds(0.44, 'ABCD');
