/*
 * Shoots the 'bounce' side game at 57, without opening the popup.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('bounce', 57);
