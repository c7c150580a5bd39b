import { Component, DESIGN, Graphics, Sprite, view, type Point, type Shape } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Logic_Math } from '../Logic_Math';
import type { Burrow } from './entrances';
import { DANGER_COLOR, type GoalZone } from './GoalZone';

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
    const bands = (color: string, width: number, alpha: number): Shape[] =>
      ways.map((points) => ({ kind: 'path', points, closed: false, paint: { line: color, width, alpha } }));
    this.lanes.shapes = [
      ...bands(this.edge, 96, 0.24),
      ...bands(this.lane, 84, 0.36),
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
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const [cos, sin] = [(to.x - from.x) / length, (to.y - from.y) / length];
  const corners = ARROW.map(({ x, y }) => ({ x: at.x + x * cos - y * sin, y: at.y + x * sin + y * cos }));
  const points = corners.flatMap((corner, i) => {
    const start = between(corner, corners.at(i - 1)!, ROUNDING);
    const end = between(corner, corners[(i + 1) % corners.length], ROUNDING);
    return [0, 0.25, 0.5, 0.75, 1].map((share) =>
      between(between(start, corner, share), between(corner, end, share), share),
    );
  });
  return { kind: 'path', points, closed: true, paint: { fill: DANGER_COLOR, alpha: 0.55 } };
}

const between = (a: Point, b: Point, share: number): Point => ({
  x: a.x + (b.x - a.x) * share,
  y: a.y + (b.y - a.y) * share,
});

/** Smooths a path by two rounds of corner cutting. */
function rounded(path: readonly Point[]): Point[] {
  const cut = (line: readonly Point[]) => [
    line[0],
    ...line.slice(1).flatMap((to, i) => [between(line[i], to, 0.25), between(line[i], to, 0.75)]),
    line.at(-1)!,
  ];
  return cut(cut(path));
}
