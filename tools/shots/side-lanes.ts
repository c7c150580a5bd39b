/*
 * Shoots the 'lanes' side game at 64, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('lanes', 64);
