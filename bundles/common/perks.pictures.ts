/* The pictures that the perks name: `<weapon>_<mark>`, and `all_<mark>` for what helps every weapon. */
import { each, type Pictures, type Sheets } from '../../tools/art/recipe';
import { perkPicture } from '../../tools/art/weapons';
import { wordIcons } from '../../tools/tables/rules/words';

/** Each weapon has pages of its own: a battle loads those of the weapons it meets. */
export const sheets: Sheets = (path) => path.split('_')[0];

export default each(wordIcons(), ({ name, weapon, mark }) => [
  `res/gameWord/${name}`,
  perkPicture(weapon, mark),
]) satisfies Pictures;
