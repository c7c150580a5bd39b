/*
 * Shoots the 'bridge' side game at 44, with no steps of its own.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('bridge', 44);
