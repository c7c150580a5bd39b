/* The boss portraits of the chapter picker. */
import { head } from '../../tools/art/art';
import { drawn, type Pictures } from '../../tools/art/recipe';
import { numbered, skinOf } from '../kit/skins';

export default numbered('res/changeLevel/dragonIcon/boss_', (number) => {
  // The hall's boss skeletons take their looks from skinOf too, so a boss's portrait and skeleton
  // match by number.
  const { skin, worn } = skinOf(number);
  return { ...drawn(head(skin, [...worn]), 120), scale: 1.5 };
}) satisfies Pictures;
