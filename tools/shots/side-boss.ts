/*
 * Shoots the 'boss' side game at 92.5, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('boss', 92.5);
