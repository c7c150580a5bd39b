import { Color, Graphics, has, node, part, prefab, Sprite, type Prefab } from '@/engine';
import { BattleFloor } from '@/battle/ui/BattleFloor';
import { BattleWall } from '@/battle/ui/BattleWall';
import { GoalZone } from '@/battle/ui/GoalZone';
import { FLOORS, type Floor } from '../../kit/floors';

/** By difficulty: hard and hell are darker, and hell's lanes have a red centre line. */
const DIFFICULTIES = [
  { shade: '#FFFFFF', line: null },
  { shade: '#E0E0E0', line: null },
  { shade: '#E0E0E0', line: '#FF5468' },
];
/** Multiplies two colours, as tinting a sprite does. */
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
  has(GoalZone),
  node(
    'sign',
    { scaleY: 0.42 },
    node('ripple', { opacity: 0 }, has(Graphics)),
    node('zone', { opacity: 0 }, has(Graphics)),
  ),
);

const floors = Object.keys(FLOORS) as Floor[];

/** Floor and wall prefabs, numbered as in the level column `Levelbg`: every floor for every difficulty. */
const prefabs: Record<string, Prefab> = {};
DIFFICULTIES.forEach(({ shade, line }, difficulty) =>
  floors.forEach((name, i) => {
    const number = difficulty * floors.length + i + 1;
    const colors = FLOORS[name];
    prefabs[`prefabs/bg/bg_${number}`] = prefab(
      `bg_${number}`,
      {},
      has(BattleFloor, {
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

/** Its origin lies on the edge of the screen, and its mouth points right. It reaches past the edge of any screen. */
prefabs['prefabs/bg/pipe'] = prefab(
  'pipe',
  {},
  node(
    'body',
    { x: 52, y: -3, w: 400, h: 140, anchorX: 0, scaleX: -1 },
    has(Sprite, { path: 'game/res/bg/pipe' }),
  ),
);
export default prefabs;
