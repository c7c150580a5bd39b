/*
 * Shows the figures tab searched for 'game/ani/hero', with the first match enlarged.
 */
import { showcaseShot } from '../showcase/shot';

export default showcaseShot({ tab: 'figures', find: 'game/ani/hero', open: true });
