/*
 * Defines bullet_maxmoguyun through the shared ultimate helper, with no second argument.
 */
import { ultimate } from '../../ultimate';

export default ultimate('bullet_maxmoguyun');
