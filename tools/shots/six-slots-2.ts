/*
 * Shoots 'six-slots-2' at 120, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('six-slots-2', 120);
