/* The pictures of the perks: `<weapon>_<mark>`, and `all_<mark>` for what helps every weapon. */
import { each, type Pictures } from '../../tools/art/recipe';
import { type Mark, MARKS, perkPicture, WEAPONS } from '../../tools/art/weapons';

const marks = [...(Object.keys(MARKS) as Mark[]), 'more', 'ultimate'] as const;

/** Each weapon has pages of its own: a battle loads those of the weapons it meets. */
export const sheets = (path: string): string => path.split('_')[0];

export default Object.assign(
  {},
  ...(['all', ...WEAPONS] as const).map((weapon) =>
    each(marks, (mark) => [`res/gameWord/${weapon}_${mark}`, perkPicture(weapon, mark)]),
  ),
) as Pictures;
