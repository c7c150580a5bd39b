/*
 * Sets all three levels to 10 before the view opens, whoever the player is.
 */
import { prepareSave } from '../../prepareSave';
import type { Sample } from '../../shot/screens';

export default (() => {
  prepareSave({ levels: [10, 10, 10] });
  return [];
}) satisfies Sample<'UI_JinJieView'>;
