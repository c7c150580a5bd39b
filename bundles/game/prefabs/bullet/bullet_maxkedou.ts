/*
 * Defines bullet_maxkedou through the shared ultimate helper, passing appear as the second
 * argument.
 */
import { ultimate } from '../../ultimate';

export default ultimate('bullet_maxkedou', 'appear');
