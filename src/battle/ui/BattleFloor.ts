import { Component, DESIGN, Graphics, Sprite, view, type Point, type Shape } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Logic_Math } from '../Logic_Math';
import type { Burrow } from './entrances';
import { DANGER_COLOR, type GoalZone } from './GoalZone';
import { LaneSurface } from './LaneSurface';

/** Half the width of a lane, with and without its border. */
const EDGE_REACH = 48;
const LANE_REACH = 42;
/** Distance between the dots of a lane's centre line. */
const DOT_SPACING = 28;
/** The last dots before the goal are replaced by arrows, one for every two dots. */
const WARNING_DOTS = 14;
/** The floor extends past the screen edge because the camera may shake. */
const SHAKE_MARGIN = 1.02;
/** Matches the upper half in the wall's burrow sprite. */
const BURROW = { radiusX: 62, radiusY: 52, rim: 13, fill: '#0C2E48' };

/** The floor of a battle: tiles that cover the screen, and the chains' lanes up to the goal. */
export class BattleFloor extends withParts(Component, { tiles: Sprite, lanes: Graphics }) {
  /** Set by the prefab. */
  goal!: GoalZone;
  /** Lane colours: border, surface and centre line. */
  edge = '';
  lane = '';
  line = '';

  private zoom = 1;

  override onResize(): void {
    this.cover();
  }

  /** Each of the `routes` is a chain's whole path, including the last stretch to the goal. */
  lay(routes: readonly (readonly Point[])[], burrows: readonly Burrow[], zoom: number): void {
    this.zoom = zoom;
    this.cover();
    const ways = routes.map(rounded);
    const surface = new LaneSurface(ways, EDGE_REACH);
    this.lanes.shapes = [
      ...surface.shapes(EDGE_REACH, this.edge, 0.24),
      ...surface.shapes(LANE_REACH, this.lane, 0.36),
      ...ways.flatMap((way) => this.centreLine(way)),
      ...burrows.map(({ x, y, share }): Shape => ({
        kind: 'ellipse',
        x,
        y,
        radiusX: (BURROW.radiusX * share) / zoom,
        radiusY: BURROW.radiusY / zoom,
        paint: { fill: BURROW.fill, line: '#FFFFFF', width: BURROW.rim / zoom },
      })),
    ];
  }

  private centreLine(way: readonly Point[]): Shape[] {
    const dots = Logic_Math.MathPath(way, DOT_SPACING).points;
    const paint = { fill: this.line, alpha: 0.5 };
    return dots.flatMap((dot, i): Shape | Shape[] => {
      const left = dots.length - 1 - i;
      if (left > WARNING_DOTS) return { kind: 'ellipse', ...dot, radiusX: 3, radiusY: 3, paint };
      return left % 2 === 1 ? arrow(dot, dots[i - 1] ?? dot, dots[i + 1]) : [];
    });
  }

  private cover(): void {
    const share = Math.max(view.width / DESIGN.width, view.height / DESIGN.height);
    this.tiles.node.scale = (SHAKE_MARGIN * share) / this.zoom;
  }
}

/** The outline of an arrow that points right: its tip, its two wings and the notch between them. */
const ARROW: readonly Point[] = [
  { x: 25, y: 0 },
  { x: -17, y: 22 },
  { x: -7, y: 0 },
  { x: -17, y: -22 },
];
/** How far its corners are rounded, as a share of the sides. */
const ROUNDING = 0.3;

/** An arrow that points along the lane. */
function arrow(at: Point, from: Point, to: Point): Shape {
  const length = distance(from, to);
  const [cos, sin] = [(to.x - from.x) / length, (to.y - from.y) / length];
  const corners = ARROW.map(({ x, y }) => ({ x: at.x + x * cos - y * sin, y: at.y + x * sin + y * cos }));
  const points = corners.flatMap((corner, i) => {
    const start = between(corner, corners.at(i - 1)!, ROUNDING);
    return bend(start, corner, between(corner, corners[(i + 1) % corners.length], ROUNDING));
  });
  return { kind: 'path', points, closed: true, paint: { fill: DANGER_COLOR, alpha: 0.55 } };
}

const distance = (a: Point, b: Point): number => Math.hypot(b.x - a.x, b.y - a.y);

const between = (a: Point, b: Point, share: number): Point => ({
  x: a.x + (b.x - a.x) * share,
  y: a.y + (b.y - a.y) * share,
});

/** A curve that starts and ends in the directions of a corner's sides. */
const bend = (start: Point, corner: Point, end: Point): Point[] =>
  [0, 0.25, 0.5, 0.75, 1].map((share) =>
    between(between(start, corner, share), between(corner, end, share), share),
  );

/** Rounds each corner of a path between the middles of its sides, or closer to it if one side is far longer. */
const rounded = (path: readonly Point[]): Point[] => [
  path[0],
  ...path.slice(1, -1).flatMap((corner, i) => {
    const [before, after] = [path[i], path[i + 2]];
    const longer = distance(corner, after) / distance(corner, before);
    return bend(
      between(corner, before, Math.min(0.5, longer)),
      corner,
      between(corner, after, Math.min(0.5, 1 / longer)),
    );
  }),
  path.at(-1)!,
];
