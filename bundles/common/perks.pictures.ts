/* The pictures of the perks: `<weapon>_<mark>`, and `all_<mark>` for what helps every weapon. */
import { each, type Pictures, type Sheets } from '../../tools/art/recipe';
import { type Mark, perkPicture, WEAPONS } from '../../tools/art/weapons';

/** Rows of the table that are no weapons. */
const UNARMED = [12, 20];

const MARKS: Mark[] = ['damage', 'speed', 'crit', 'count', 'fire'];
const MORE: Partial<Record<Mark, number[]>> = {
  time: [4, 6, 7, 9, 10, 15, 22],
  size: [7, 8, 10, 16, 19, 23, 24],
  slow: [1, 26],
};

const marksOf = (weapon: number): Mark[] => [
  ...MARKS,
  ...(Object.keys(MORE) as Mark[]).filter((mark) => MORE[mark]!.includes(weapon)),
];

/** Each weapon has pages of its own: a battle loads those of the weapons it meets. */
export const sheets: Sheets = (path) => path.split('_')[0];

export default {
  ...each(['damage', 'speed', 'slow', 'fire'] as const, (mark) => [
    `res/gameWord/all_${mark}`,
    perkPicture('all', mark),
  ]),
  ...each(
    WEAPONS.filter((weapon) => !UNARMED.includes(weapon)).flatMap((weapon) =>
      marksOf(weapon).map((mark) => ({ weapon, mark })),
    ),
    ({ weapon, mark }) => [`res/gameWord/${weapon}_${mark}`, perkPicture(weapon, mark)],
  ),
} satisfies Pictures;
