/*
 * Hands the view the arguments of a halted battle.
 */
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

export default ((setting) => halted(setting, 2)) satisfies Sample<'UI_BossComming'>;
