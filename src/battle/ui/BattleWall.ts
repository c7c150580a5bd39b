import { Component, DESIGN, Node, point, RADIANS, Size, Sprite, view, type Point } from '@/engine';

/** Height of a wall sprite without and with its shadow. */
const WALL_HEIGHT = 146;
const SPRITE_HEIGHT = 166;
const ENTRANCE_WIDTH = 154;
/** To the right of this x, an arch in the top wall would be hidden by the HUD. */
const HUD_LEFT = -240;
/** A burrow's centre lies this far in front of the wall. */
const BURROW_OFFSET = 14;
/** Walls extend past the screen edge because the camera may shake. */
const SHAKE_MARGIN = 20;
/** Farther than any screen edge. */
const UNBOUNDED = 4000;

/** Every wall is built as the top one, then rotated by `angle`. `foot` is its distance from the centre. */
interface Side {
  readonly angle: number;
  readonly foot: number;
}

const TOP: Side = { angle: 0, foot: DESIGN.height / 2 - WALL_HEIGHT };
/** The other walls start at the edge of the design area, so only larger screens show more than their shadow. */
const ALL_SIDES: readonly Side[] = [
  { angle: 90, foot: DESIGN.width / 2 },
  { angle: -90, foot: DESIGN.width / 2 },
  { angle: 180, foot: DESIGN.height / 2 },
  TOP,
];

/**
 * The walls around the field, with an entrance for each chain. The field has the design size; on larger screens the
 * walls cover the rest, including the start of the paths.
 */
export class BattleWall extends Component {
  /** Set by the prefab: sprite paths, the colour behind the sprites, and a tint for all of them. */
  wall = '';
  arch = '';
  burrow = '';
  color = '';
  shade = '#FFFFFF';

  /** The paths multiplied by the zoom, which is this node's coordinate space. */
  private paths: readonly (readonly Point[])[] = [];
  private sides: readonly Side[] = [];

  /** Centres of the burrows in the field's coordinates; the floor draws their lower halves. */
  get burrows(): Point[] {
    const { scale } = this.node;
    return this.hasBurrows(TOP)
      ? this.entrancesIn(TOP).map((x) => point(x * scale, (TOP.foot - BURROW_OFFSET) * scale))
      : [];
  }

  override onEnable(): void {
    view.on('resize', this.build, this);
  }

  override onDisable(): void {
    view.off('resize', this.build, this);
  }

  /** Builds all four walls, or only the top one. Walls keep their size on screen at every zoom. */
  surround(paths: readonly (readonly Point[])[], zoom: number, onAllSides: boolean): void {
    this.paths = paths.map((path) => path.map(({ x, y }) => point(x * zoom, y * zoom)));
    this.sides = onAllSides ? ALL_SIDES : [TOP];
    this.node.scale = 1 / zoom;
    this.build();
  }

  /** Resizes a layer of the field to the floor between the walls. */
  enclose(layer: Size): void {
    const [width, below] =
      this.sides === ALL_SIDES ? [DESIGN.width, DESIGN.height / 2] : [UNBOUNDED, UNBOUNDED];
    const { scale } = this.node;
    layer.setSize(width * scale, (below + TOP.foot) * scale);
    layer.anchorY = below / (below + TOP.foot);
  }

  private build(): void {
    this.node.destroyAllChildren();
    const reach = Math.max(view.width, view.height) / 2 + SHAKE_MARGIN;
    for (const side of this.sides) this.buildSide(side, reach);
  }

  private buildSide(side: Side, reach: number): void {
    const wall = this.node.addChild(new Node('side'));
    wall.angle = side.angle;
    const top = side.foot + WALL_HEIGHT;
    const add = (left: number, right: number, bottom: number, height: number): Sprite => {
      const piece = wall.addChild(new Node('piece'));
      piece.addComponent(Size).setSize(right - left, height);
      piece.setPosition((left + right) / 2, bottom + height / 2);
      const sprite = piece.addComponent(Sprite);
      sprite.color = this.shade;
      return sprite;
    };
    // The backing overlaps the sprites a little, so that no seam shows.
    add(-reach, reach, top - 2, reach).color = this.color;
    let from = -reach;
    const extendTo = (to: number, path: string) => {
      if (to > from) add(from, to, top - SPRITE_HEIGHT, SPRITE_HEIGHT).path = path;
      from = to;
    };
    const entrance = this.hasBurrows(side) ? this.burrow : this.arch;
    for (const middle of this.entrancesIn(side)) {
      extendTo(middle - ENTRANCE_WIDTH / 2, this.wall);
      extendTo(middle + ENTRANCE_WIDTH / 2, entrance);
    }
    extendTo(reach, this.wall);
  }

  private hasBurrows(side: Side): boolean {
    return side === TOP && this.entrancesIn(side).some((middle) => middle > HUD_LEFT);
  }

  /** Where paths cross the foot of this wall, measured along it and sorted. */
  private entrancesIn({ angle, foot }: Side): number[] {
    const [cos, sin] = [Math.cos(angle * RADIANS), Math.sin(angle * RADIANS)];
    const depthOf = ({ x, y }: Point) => y * cos - x * sin - foot;
    const along = ({ x, y }: Point) => x * cos + y * sin;
    return this.paths
      .flatMap((path) => {
        const first = path.findIndex((one) => depthOf(one) <= 0);
        if (first < 1) return [];
        const [outside, inside] = [path[first - 1], path[first]];
        const share = depthOf(outside) / (depthOf(outside) - depthOf(inside));
        return along(outside) + (along(inside) - along(outside)) * share;
      })
      .sort((a, b) => a - b);
  }
}
