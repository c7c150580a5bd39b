import { BattleFloor } from '@/battle/ui/BattleFloor';
import { BattleWall } from '@/battle/ui/BattleWall';
import { GoalZone } from '@/battle/ui/GoalZone';
import { Color, Graphics, has, node, part, prefab, Sprite, type Prefab } from '@/engine';
import { FLOORS, type Floor } from '../../kit/floors';

/** Normal, hard and hell: both are darker, and hell's lanes have a red line. */
const GRADES = [
  { shade: '#FFFFFF', line: null },
  { shade: '#E0E0E0', line: null },
  { shade: '#E0E0E0', line: '#FF5468' },
];
/** A colour as a picture of that colour looks under a shade. */
const shaded = (color: string, shade: string): string => {
  const mixed = new Color(color);
  const by = new Color(shade);
  mixed.r *= by.r / 255;
  mixed.g *= by.g / 255;
  mixed.b *= by.b / 255;
  return `#${mixed.hex.toString(16).padStart(6, '0')}`;
};

const goal = node(
  'goal',
  {},
  has(GoalZone, { zone: part('zone', Graphics), ripple: part('ripple', Graphics) }),
  node('ripple', { opacity: 0 }, has(Graphics)),
  node('zone', {}, has(Graphics)),
);

const floors = Object.keys(FLOORS) as Floor[];

/** The floors and walls of the levels, by the numbers of the column `Levelbg`: each floor once for every grade. */
const prefabs: Record<string, Prefab> = {};
GRADES.forEach(({ shade, line }, grade) =>
  floors.forEach((name, i) => {
    const number = grade * floors.length + i + 1;
    const colors = FLOORS[name];
    prefabs[`prefabs/bg/bg_${number}`] = prefab(
      `bg_${number}`,
      {},
      has(BattleFloor, {
        tiles: part('tiles', Sprite),
        lanes: part('lanes', Graphics),
        goal: part('goal', GoalZone),
        edge: colors.tile,
        lane: colors.lane,
        line: line ?? colors.line,
      }),
      node('tiles', {}, has(Sprite, { path: `game/res/bg/bg${i + 1}`, color: shade })),
      node('lanes', {}, has(Graphics)),
      goal,
    );
    prefabs[`prefabs/bg/wall${number}`] = prefab(
      `wall${number}`,
      {},
      has(BattleWall, {
        wall: `game/res/bg/wall${i + 1}`,
        arch: `game/res/bg/wall${i + 1}_arch`,
        burrow: `game/res/bg/wall${i + 1}_burrow`,
        color: shaded(colors.wall[0], shade),
        shade,
      }),
    );
  }),
);
export default prefabs;
