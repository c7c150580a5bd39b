import { Component, DESIGN, view, type Graphics, type Point, type Shape, type Sprite } from '@/engine';
import { MultiCameraComponet } from '../MultiCameraComponet';

/** From dot to dot of the line in the middle of a lane. */
const DOTS = 28;

/** The floor of a battle. It reaches as far as can be seen, and shows the ways of the chains. */
export class BattleFloor extends Component {
  /** Filled by the prefab. */
  tiles!: Sprite;
  lanes!: Graphics;
  /** The colours of a lane: its edge, itself, its line. */
  edge = '';
  lane = '';
  line = '';

  override onEnable(): void {
    view.on('resize', this.cover, this);
    this.cover();
  }

  override onDisable(): void {
    view.off('resize', this.cover, this);
  }

  private cover(): void {
    const share = Math.max(view.width / DESIGN.width, view.height / DESIGN.height);
    this.tiles.node.scale = share / Math.min(1, MultiCameraComponet.camScale);
  }

  lay(paths: readonly (readonly Point[])[]): void {
    const ways = paths.map((path) => rounded(rounded(path)));
    const bands = (color: string, width: number, alpha: number): Shape[] =>
      ways.map((points) => ({ kind: 'path', points, closed: false, paint: { line: color, width, alpha } }));
    const dots = ways.flatMap(dotsAlong).map(({ x, y }): Shape => ({
      kind: 'ellipse',
      x,
      y,
      radiusX: 3,
      radiusY: 3,
      paint: { fill: this.line, alpha: 0.5 },
    }));
    this.lanes.shapes = [...bands(this.edge, 92, 0.24), ...bands(this.lane, 80, 0.36), ...dots];
  }
}

/** Cuts the corners of a path. */
function rounded(path: readonly Point[]): Point[] {
  const between = (a: Point, b: Point, share: number) => ({
    x: a.x + (b.x - a.x) * share,
    y: a.y + (b.y - a.y) * share,
  });
  const cut = path.slice(1).flatMap((to, i) => [between(path[i], to, 0.25), between(path[i], to, 0.75)]);
  return [path[0], ...cut, path.at(-1)!];
}

function dotsAlong(path: readonly Point[]): Point[] {
  const dots: Point[] = [];
  let next = 0;
  for (let i = 1; i < path.length; i++) {
    const [from, to] = [path[i - 1], path[i]];
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    for (; next < length; next += DOTS) {
      const share = next / length;
      dots.push({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
    }
    next -= length;
  }
  return dots;
}
