/* Perk icons, named `<weapon>_<mark>`, or `all_<mark>` for perks that apply to every weapon. */
import { each, type Pictures, type Sheets } from '../../tools/art/recipe';
import { perkPicture } from '../../tools/art/weapons';
import { wordIcons } from '../../tools/tables/rules/words';

/** One atlas page per weapon, so a battle loads only the icons of the weapons in play. */
export const sheets: Sheets = (path) => path.split('_')[0];

export default each(wordIcons(), ({ name, weapon, mark }) => [
  `res/gameWord/${name}`,
  perkPicture(weapon, mark),
]) satisfies Pictures;
