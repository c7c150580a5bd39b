/*
 * Shoots the 'ice-wall' side game at 30, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('ice-wall', 30);
