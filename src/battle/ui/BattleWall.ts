import { Component, DESIGN, Node, Size, Sprite, view, type Point } from '@/engine';

/** The heights of a wall's pictures: the wall itself, and with its shadow. */
const WALL = 146;
const DRAWN = 166;
const MOUTH = 154;
/** The white edge of the sides. */
const SKIRTING = 13;

/**
 * The walls around a battle's field, with a mouth wherever a chain comes in from above. The field is as large as
 * the design; whatever a larger screen shows beyond it lies under the walls, and the chains begin there.
 */
export class BattleWall extends Component {
  /** Filled by the prefab: pictures, the colour above them, and what darkens all of them. */
  wall = '';
  mouth = '';
  color = '';
  shade = '#FFFFFF';

  private paths: readonly (readonly Point[])[] = [];
  private zoom = 1;
  private isRoom = false;

  override onEnable(): void {
    view.on('resize', this.build, this);
  }

  override onDisable(): void {
    view.off('resize', this.build, this);
  }

  /** A room has walls on all sides; otherwise only the upper one is there. */
  surround(paths: readonly (readonly Point[])[], zoom: number, isRoom: boolean): void {
    this.paths = paths;
    this.zoom = zoom;
    this.isRoom = isRoom;
    this.build();
  }

  private build(): void {
    this.node.destroyAllChildren();
    const { zoom } = this;
    const right = DESIGN.width / 2 / zoom;
    const top = DESIGN.height / 2 / zoom;
    const edge = Math.max(right, view.width / 2 / zoom) + 20;
    const ceiling = Math.max(top, view.height / 2 / zoom) + 20;
    if (this.isRoom) {
      for (const side of [-1, 1]) this.side(side * right, side * edge, -ceiling, ceiling);
      this.box(-edge, -ceiling, edge, -top, this.color);
      this.box(-edge, -top, edge, -top + SKIRTING, '#FFFFFF');
    }
    this.upper(edge, top);
    this.box(-edge, top, edge, ceiling, this.color);
  }

  /** The upper wall, interrupted by the mouths. */
  private upper(edge: number, top: number): void {
    const floor = top - WALL;
    let from = -edge;
    for (const x of this.mouths(floor)) {
      this.piece(this.wall, from, x - MOUTH / 2, top);
      this.piece(this.mouth, x - MOUTH / 2, x + MOUTH / 2, top);
      from = x + MOUTH / 2;
    }
    this.piece(this.wall, from, edge, top);
  }

  /** Where chains come in from above, from left to right. */
  private mouths(y: number): number[] {
    return this.paths.flatMap(([start]) => (start.y > y ? start.x : [])).sort((a, b) => a - b);
  }

  private side(inner: number, outer: number, bottom: number, top: number): void {
    const step = Math.sign(outer) * SKIRTING;
    this.box(inner, bottom, outer, top, this.color);
    this.box(inner - step, bottom, inner, top, '#FFFFFF');
  }

  private piece(path: string, left: number, right: number, top: number): void {
    if (right <= left) return;
    this.add(left, top - DRAWN, right, top).path = path;
  }

  private box(x1: number, y1: number, x2: number, y2: number, color: string): void {
    if (x1 !== x2 && y1 < y2) this.add(Math.min(x1, x2), y1, Math.max(x1, x2), y2).color = color;
  }

  private add(left: number, bottom: number, right: number, top: number): Sprite {
    const node = this.node.addChild(new Node('piece'));
    node.addComponent(Size).setSize(right - left, top - bottom);
    node.setPosition((left + right) / 2, (bottom + top) / 2);
    const sprite = node.addComponent(Sprite);
    sprite.color = this.shade;
    return sprite;
  }
}
