/*
 * Prepares a save with levels 7, 5 and 3, then passes no arguments.
 */
import { prepareSave } from '../../prepareSave';
import type { Sample } from '../../shot/screens';

export default (() => {
  prepareSave({ levels: [7, 5, 3] });
  return [];
}) satisfies Sample<'UI_RewardPreview'>;
