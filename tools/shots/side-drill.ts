/*
 * Shoots the 'drill' side game at 70, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('drill', 70);
