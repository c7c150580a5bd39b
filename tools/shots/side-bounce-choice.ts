/*
 * Shoots the 'bounce' side game with its select popup showing 27, 30 and 31.
 */
import { Game0 } from '@/side/sub0/Game0';
import { sideShot } from '../shot/sideGame';

export default sideShot('bounce', 0.5, ({ root }) => root.getComponent(Game0)!.showSelectPopup([27, 30, 31]));
