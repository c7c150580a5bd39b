import { Component, DESIGN, Node, RADIANS, Size, Sprite, view, type Point } from '@/engine';

/** The heights of a wall's pictures: the wall itself, and with its shadow. */
const WALL = 146;
const DRAWN = 166;
const MOUTH = 154;
/** Right of this a mouth in the upper wall would lie behind the level's title or the buttons. */
const COVERED = -240;
/** Walls reach a little farther than can be seen: the camera may shake. */
const SPARE = 20;
/** Beyond the edge of any screen, where no wall ends the floor. */
const OPEN = 4000;

/** A wall is built as the upper one, then turned by `angle`; its foot lies `foot` from the middle. */
interface Side {
  readonly angle: number;
  readonly foot: number;
}

const UPPER: Side = { angle: 0, foot: DESIGN.height / 2 - WALL };
/** The others begin where the design ends: only larger screens see more of them than their shadow. */
const ROOM: readonly Side[] = [
  { angle: 90, foot: DESIGN.width / 2 },
  { angle: -90, foot: DESIGN.width / 2 },
  { angle: 180, foot: DESIGN.height / 2 },
  UPPER,
];

/**
 * The walls around a battle's field, with a mouth wherever a chain comes in. The field is as large as the design;
 * whatever a larger screen shows beyond it lies under the walls, and the chains begin there.
 */
export class BattleWall extends Component {
  /** Filled by the prefab: pictures, the colour behind them, and what darkens all of them. */
  wall = '';
  mouth = '';
  slot = '';
  color = '';
  shade = '#FFFFFF';

  /** Where the chains begin, as seen on the screen. */
  private starts: readonly Point[] = [];
  private sides: readonly Side[] = [];

  override onEnable(): void {
    view.on('resize', this.build, this);
  }

  override onDisable(): void {
    view.off('resize', this.build, this);
  }

  /** A room has walls on all sides; otherwise only the upper one is there. They look the same at every zoom. */
  surround(paths: readonly (readonly Point[])[], zoom: number, isRoom: boolean): void {
    this.starts = paths.map(([{ x, y }]) => ({ x: x * zoom, y: y * zoom }));
    this.sides = isRoom ? ROOM : [UPPER];
    this.node.scale = 1 / zoom;
    this.build();
  }

  /** Makes a layer of the field as large as the floor between the walls. */
  enclose(layer: Size): void {
    const [width, below] = this.sides === ROOM ? [DESIGN.width, DESIGN.height / 2] : [OPEN, OPEN];
    const { scale } = this.node;
    layer.setSize(width * scale, (below + UPPER.foot) * scale);
    layer.anchorY = below / (below + UPPER.foot);
  }

  private build(): void {
    this.node.destroyAllChildren();
    const reach = Math.max(view.width, view.height) / 2 + SPARE;
    for (const side of this.sides) this.raise(side, reach);
  }

  private raise(side: Side, reach: number): void {
    const wall = this.node.addChild(new Node('side'));
    wall.angle = side.angle;
    const top = side.foot + WALL;
    const add = (left: number, right: number, bottom: number, height: number): Sprite => {
      const piece = wall.addChild(new Node('piece'));
      piece.addComponent(Size).setSize(right - left, height);
      piece.setPosition((left + right) / 2, bottom + height / 2);
      const sprite = piece.addComponent(Sprite);
      sprite.color = this.shade;
      return sprite;
    };
    // A little under the pictures, so that no seam shows.
    add(-reach, reach, top - 2, reach).color = this.color;
    let from = -reach;
    const reachTo = (to: number, picture: string) => {
      if (to > from) add(from, to, top - DRAWN, DRAWN).path = picture;
      from = to;
    };
    const middles = this.mouthsIn(side);
    const isLow = side === UPPER && middles.some((middle) => middle > COVERED);
    for (const middle of middles) {
      reachTo(middle - MOUTH / 2, this.wall);
      reachTo(middle + MOUTH / 2, isLow ? this.slot : this.mouth);
    }
    reachTo(reach, this.wall);
  }

  /** Along the wall, in their order. */
  private mouthsIn({ angle, foot }: Side): number[] {
    const [cos, sin] = [Math.cos(angle * RADIANS), Math.sin(angle * RADIANS)];
    return this.starts
      .flatMap(({ x, y }) => (y * cos - x * sin > foot ? x * cos + y * sin : []))
      .sort((a, b) => a - b);
  }
}
