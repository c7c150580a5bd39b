/*
 * Shows the effects tab with no search text and nothing enlarged.
 */
import { showcaseShot } from '../showcase/shot';

export default showcaseShot({ tab: 'effects' });
