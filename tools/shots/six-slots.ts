/*
 * Shoots 'six-slots-dungeon' at 60, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('six-slots-dungeon', 60);
