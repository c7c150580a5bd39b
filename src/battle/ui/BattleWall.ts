import { Component, DESIGN, Node, Size, Sprite, view } from '@/engine';
import { WALL_HEIGHT, wallFoot, type Burrow, type Entrance } from './entrances';

/** Height of a wall sprite, including its shadow. */
const SPRITE_HEIGHT = 166;
const ENTRANCE_WIDTH = 154;
/** Half the width of an entrance with its white rim. */
const RIM_REACH = 70;
/** To the right of this x, an arch would be hidden by the HUD. */
const HUD_LEFT = -240;
/** A burrow's centre lies this far in front of the wall. */
const BURROW_OFFSET = 14;
/** How far the openings of arches and burrows reach up from the foot of the wall. */
const ARCH_OPENING = 62;
const BURROW_OPENING = 18;
/** The wall extends past the screen edge because the camera may shake. */
const SHAKE_MARGIN = 20;

/** An entrance close to the screen's edge is narrower, so that it isn't cut off. */
const narrowed = (middle: number): number => Math.min(1, (DESIGN.width / 2 - Math.abs(middle)) / RIM_REACH);

/** The wall behind the HUD, with an entrance for each chain that comes from above. */
export class BattleWall extends Component {
  /** Set by the prefab: sprite paths, the colour behind the sprites, and a tint for all of them. */
  wall = '';
  arch = '';
  burrow = '';
  color = '';
  shade = '#FFFFFF';

  /** The middles of the entrances in this node's space, which is that of the screen at every zoom. */
  private middles: readonly number[] = [];

  get hasArches(): boolean {
    return this.middles.length > 0 && !this.hasBurrows;
  }

  /** True if the chains enter through burrows below the wall instead of arches in it. */
  get hasBurrows(): boolean {
    return this.middles.some((middle) => middle > HUD_LEFT);
  }

  /** Up to this height above the wall's foot, the chains can be seen in their entrances. */
  get openingHeight(): number {
    return this.hasArches ? ARCH_OPENING : this.hasBurrows ? BURROW_OPENING : 0;
  }

  /** In the field's coordinates. The floor draws their lower halves. */
  get burrows(): Burrow[] {
    const { scale } = this.node;
    const y = wallFoot(1) - BURROW_OFFSET;
    return this.hasBurrows
      ? this.middles.map((x) => ({ x: x * scale, y: y * scale, share: narrowed(x) }))
      : [];
  }

  override onResize(): void {
    this.build();
  }

  open(entrances: readonly Entrance[], zoom: number): void {
    this.middles = entrances
      .filter(({ isInWall }) => isInWall)
      .map(({ at }) => at.x * zoom)
      .toSorted((a, b) => a - b);
    this.node.scale = 1 / zoom;
    this.build();
  }

  private build(): void {
    this.node.destroyAllChildren();
    const end = Math.max(view.width, view.height) / 2 + SHAKE_MARGIN;
    const top = wallFoot(1) + WALL_HEIGHT;
    const add = (left: number, right: number, bottom: number, height: number): Sprite => {
      const piece = this.node.addChild(new Node('piece'));
      piece.addComponent(Size).setSize(right - left, height);
      piece.setPosition((left + right) / 2, bottom + height / 2);
      const sprite = piece.addComponent(Sprite);
      sprite.color = this.shade;
      return sprite;
    };
    // The backing overlaps the sprites a little, so that no seam shows.
    add(-end, end, top - 2, end).color = this.color;
    let from = -end;
    const extendTo = (to: number, path: string) => {
      if (to > from) add(from, to, top - SPRITE_HEIGHT, SPRITE_HEIGHT).path = path;
      from = to;
    };
    for (const middle of this.middles) {
      const reach = (narrowed(middle) * ENTRANCE_WIDTH) / 2;
      extendTo(middle - reach, this.wall);
      extendTo(middle + reach, this.hasBurrows ? this.burrow : this.arch);
    }
    extendTo(end, this.wall);
  }
}
