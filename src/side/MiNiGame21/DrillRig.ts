import { Component, Node, Opacity, Skeleton, Sprite } from '@/engine';
import { playAnimation, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import type { ItemKind } from './GunStats';

export const WOUND_UP = 50;
/** From this rope length on, the ground scrolls instead of the bit moving down the screen. */
const SCROLL_FROM = 400;
/** The dark at the top appears once the surface has scrolled this far, over this distance. */
const DUSK = { from: 150, distance: 80 };
/** The rope's length when the bit's top enters the ground. */
const GROUND = 70;
/** The shaft ends this far below the bit's top. */
export const SHAFT_DEPTH = 124;
/** The earth's pattern repeats after this height. */
export const STRATA_HEIGHT = 440;

/** The scrolling upper half of the screen: ground, winch, rope and bit. It only shows what `Drill` decides. */
export class DrillRig extends withParts(Component, {
  strata: Node,
  /** The winch with everything that hangs from it. */
  DrillBitNode: Node,
  hints: Node,
  bit: Node,
  /** Both end at the bit and are only as long as a window is high. */
  cable: Sprite,
  shaft: Sprite,
  /** The winch's operator, and the bit. */
  houziSp: Skeleton,
  zuantouSp: Skeleton,
  /** Holds one spray of crumbs for each rock image, under that image's name. */
  zuantouEff: Node,
  /** The dark at the top of the screen, into which the rocks vanish below ground. */
  dusk: Opacity,
}) {
  ropeLength = WOUND_UP;

  /** Pays out the rope, or winds it up for a negative length. */
  extend(length: number): void {
    this.setRope(Math.max(WOUND_UP, this.ropeLength + length), this.node.y + length);
  }

  reset(): void {
    this.setRope(WOUND_UP, 0);
  }

  /** Null shows the drill at rest. */
  showGrinding(rock: ItemKind | null): void {
    for (const spray of this.zuantouEff.children) spray.active = spray.name === rock?.ImgName;
    for (const figure of [this.houziSp, this.zuantouSp])
      playAnimation(figure, rock ? 'gongji' : 'daiji', true);
  }

  private setRope(length: number, scroll: number): void {
    this.ropeLength = length;
    this.bit.y = -length;
    this.node.y = length >= SCROLL_FROM ? scroll : 0;
    this.dusk.opacity = 255 * clamp((this.node.y - DUSK.from) / DUSK.distance, 0, 1);
    this.strata.y = -Math.floor(this.node.y / STRATA_HEIGHT) * STRATA_HEIGHT;
    this.cable.filled = clamp(length / sizeOf(this.cable.node).height, 0, 1);
    this.shaft.filled = clamp((length + SHAFT_DEPTH - GROUND) / sizeOf(this.shaft.node).height, 0, 1);
    this.shaft.enabled = length > WOUND_UP;
    this.hints.active = length === WOUND_UP;
  }
}
