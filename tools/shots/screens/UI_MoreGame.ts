import { prepareSave } from '../../prepareSave';
import type { Sample } from '../../shot/screens';

/** A new player is put at the chapter where half of the games are open. */
export default (({ player }) => {
  if (player === 'new') prepareSave({ chapter: 6 });
  return [];
}) satisfies Sample<'UI_MoreGame'>;
