import {
  Component,
  DESIGN,
  view,
  type Graphics,
  type Paint,
  type Point,
  type Shape,
  type Sprite,
} from '@/engine';
import { Logic_Math } from '../Logic_Math';

/** From dot to dot of the line in the middle of a lane. */
const DOTS = 28;
/** The floor reaches a little farther than can be seen: the camera may shake. */
const SPARE = 1.02;
/** The ring that the chains must not reach. */
const GOAL = 56;

/** The floor of a battle. It reaches as far as can be seen, and shows the ways of the chains. */
export class BattleFloor extends Component {
  /** Filled by the prefab. */
  tiles!: Sprite;
  lanes!: Graphics;
  /** The colours of a lane: its edge, itself, its line. */
  edge = '';
  lane = '';
  line = '';

  private zoom = 1;

  override onEnable(): void {
    view.on('resize', this.cover, this);
  }

  override onDisable(): void {
    view.off('resize', this.cover, this);
  }

  /** Where the paths go on to the player, only their dotted lines do: lanes would lie over one another there. */
  lay(paths: readonly (readonly Point[])[], zoom: number, player: Point | null): void {
    this.zoom = zoom;
    this.cover();
    const ways = paths.map(rounded);
    const bands = (color: string, width: number, alpha: number): Shape[] =>
      ways.map((points) => ({ kind: 'path', points, closed: false, paint: { line: color, width, alpha } }));
    const dots = ways.flatMap((way) => Logic_Math.MathPath(player ? [...way, player] : way, DOTS).points);
    const goal = player ?? paths[0].at(-1)!;
    this.lanes.shapes = [
      ...bands(this.edge, 96, 0.24),
      ...bands(this.lane, 84, 0.36),
      ...dots.map((dot) => circle(dot, 3, { fill: this.line, alpha: 0.5 })),
      circle(goal, GOAL, { line: this.edge, width: 8, alpha: 0.35 }),
      cross(goal, { fill: this.edge, alpha: 0.35 }),
    ];
  }

  private cover(): void {
    const share = Math.max(view.width / DESIGN.width, view.height / DESIGN.height);
    this.tiles.node.scale = (SPARE * share) / this.zoom;
  }
}

const circle = ({ x, y }: Point, radius: number, paint: Paint): Shape => ({
  kind: 'ellipse',
  x,
  y,
  radiusX: radius,
  radiusY: radius,
  paint,
});

/** The sign of the ward, drawn one arm after the other. */
function cross({ x, y }: Point, paint: Paint): Shape {
  const [long, short] = [GOAL * 0.6, GOAL * 0.2];
  const points = [
    [1, 0],
    [0, 1],
    [-1, 0],
    [0, -1],
  ].flatMap(([cos, sin]) =>
    [
      [long, -short],
      [long, short],
      [short, short],
    ].map(([a, b]) => ({ x: x + a * cos - b * sin, y: y + a * sin + b * cos })),
  );
  return { kind: 'path', points, closed: true, paint };
}

/** Cuts the corners of a path, twice. */
function rounded(path: readonly Point[]): Point[] {
  const between = (a: Point, b: Point, share: number) => ({
    x: a.x + (b.x - a.x) * share,
    y: a.y + (b.y - a.y) * share,
  });
  const cut = (line: readonly Point[]) => [
    line[0],
    ...line.slice(1).flatMap((to, i) => [between(line[i], to, 0.25), between(line[i], to, 0.75)]),
    line.at(-1)!,
  ];
  return cut(cut(path));
}
