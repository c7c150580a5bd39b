/* Floors and walls of the battle. A floor is scaled to cover the screen. */
import { drawn, each, type Pictures, type Sheets, soft } from '../../tools/art/recipe';
import { floor, wall } from '../../tools/art/floors';
import { pipe } from '../../tools/art/side/turnDesk';
import { FLOORS, type Floor } from '../kit/floors';

const names = Object.keys(FLOORS) as Floor[];

/** One atlas page per floor, since a battle uses only one. */
export const sheets: Sheets = (path) => path.replace(/_.*$/, '').at(-1)!;

export default {
  ...each(names, (name, i) => [`res/bg/bg${i + 1}`, soft(drawn(floor(name)))]),
  ...each(names, (name, i) => [
    `res/bg/wall${i + 1}`,
    soft({ ...drawn(wall(name)), insets: [10, 60, 10, 60] }),
  ]),
  ...each(names, (name, i) => [`res/bg/wall${i + 1}_arch`, soft(drawn(wall(name, 'arch')))]),
  ...each(names, (name, i) => [`res/bg/wall${i + 1}_burrow`, soft(drawn(wall(name, 'burrow')))]),
  'res/bg/pipe': { ...drawn(pipe()), insets: [60, 0, 20, 0] },
} satisfies Pictures;
