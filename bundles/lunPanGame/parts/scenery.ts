import { Graphics, has, node, Widget, type NodeSpec, type Paint, type Point, type Shape } from '@/engine';
import { Logic_Math } from '@/battle/Logic_Math';
import { LaneSurface } from '@/battle/ui/LaneSurface';
import { FLOORS, type Floor } from '../../kit/floors';
import { picture, whole } from '../../kit/ui';
import { at, type Field } from '../layout';

/** Covers every window from 3 : 4 to the tallest phone. */
const COVER = { w: 1010, h: 1800 };
const WALL_HEIGHT = 138;
/** The width of the lane's border. */
const RIM = 5;
/** The lane's bends are so tight that its outline needs a fine grid. */
const CELL = 3;
const DOT_SPACING = 26;

const band = (y: number, height: number, paint: Paint): Shape => ({
  kind: 'rect',
  x: -COVER.w / 2,
  y,
  width: COVER.w,
  height,
  radius: 0,
  paint,
});
const oval = ({ x, y }: Point, radiusX: number, radiusY: number, paint: Paint): Shape => ({
  kind: 'ellipse',
  x,
  y,
  radiusX,
  radiusY,
  paint,
});

function laneShapes(
  floor: Floor,
  { path, lane: points = path, laneWidth, isUpright }: Field,
  surface: LaneSurface,
): Shape[] {
  const { tile, lane: color, line } = FLOORS[floor];
  const [{ x, y }] = points;
  const reach = laneWidth / 2;
  const edge = y + reach;
  /** The way from the door to the lane. */
  const wedge = [path[0], { x: x + 24, y: edge }, { x: x + 172, y: edge }];
  return [
    ...(isUpright
      ? [{ kind: 'path', points: wedge, closed: true, paint: { fill: color, alpha: 0.38 } } as const]
      : []),
    ...surface.shapes(reach + RIM, tile, 0.24),
    ...surface.shapes(reach, color, 0.38),
    ...Logic_Math.MathPath(points, DOT_SPACING).points.map((dot) =>
      oval(dot, 3, 3, { fill: line, alpha: 0.6 }),
    ),
  ];
}

/** The wall keeps to the top of the screen, unless the chain's door ties it to the path. */
function wall(floor: Floor, { path, isUpright }: Field): NodeSpec {
  const [dark, light] = FLOORS[floor].wall;
  const shapes = [
    band(-24, 24, { fill: '#1D2F66', alpha: 0.2 }),
    band(WALL_HEIGHT, 400, { fill: dark }),
    band(0, WALL_HEIGHT + 1, { fill: [dark, light] }),
    band(-6, 12, { fill: '#FFFFFF' }),
    ...(isUpright
      ? [oval({ x: path[0].x, y: 6 }, 24, 22, { fill: '#0C2E48', line: '#FFFFFF', width: 8 })]
      : []),
  ];
  const pinned = isUpright ? [] : [has(Widget, { top: WALL_HEIGHT })];
  return node('wall', { ...at(375, 160), w: 0, h: 0 }, ...pinned, has(Graphics, { shapes }));
}

/** One child per look: floor, lane and wall. */
export function scenery(floors: readonly Floor[], field: Field): NodeSpec {
  const { path, lane = path, laneWidth } = field;
  const surface = new LaneSurface([lane], laneWidth / 2 + RIM, CELL);
  return node(
    'scenery',
    { w: 750, h: 1334 },
    whole(),
    ...floors.map((floor) =>
      node(
        floor,
        { w: 750, h: 1334 },
        whole(),
        picture('floor', `lunPanGame/texture/floor/${floor}`, COVER),
        node('lane', {}, has(Graphics, { shapes: laneShapes(floor, field, surface) })),
        wall(floor, field),
      ),
    ),
  );
}
