import type { BoxCollider } from '@/engine';
import { BodyFactory } from '../factories/BodyFactory';
import { DragonHead } from './DragonHead';
import type { DragonNewFenDun } from './DragonNewFenDun';

/** How large a hit piece gets, and for how many seconds before it shrinks back in as many. */
const LARGE = 1.2;
const POP = 0.05;
/** Seconds until a hit piece is palest, and until its colour is back; and what is left of its red then. */
const FADE = 0.1;
const PALE = 30;
/** Before that it is white for an update or two. */
const WHITE = 0.025;

/** A piece behind the head, which bullets can hit. The tail is one as well. */
export class DragonBody extends DragonHead {
  /** Filled by the prefab. It is on while the segment wants this piece to be hit. */
  collider!: BoxCollider;
  /** Whose hit points it bears. */
  segment: DragonNewFenDun | null = null;

  /** Seconds since its last pop and flash began. */
  private popped = Infinity;
  private flashed = Infinity;

  override onEnable(): void {
    this.popped = Infinity;
    this.flashed = Infinity;
    this.node.scale = 1;
    this.skeleton.color = 0xffffff;
    this.skeleton.flash = 0;
  }

  /** A hit pop; it runs its course before the next one. */
  scaleAni(): void {
    if (this.popped === Infinity) this.popped = 0;
  }

  /** A hit flash; the next one begins anew. */
  flyBlack(): void {
    this.flashed = 0;
  }

  /** By hand and not by tweens: a thousand hits a second each reach six pieces. */
  override update(dt: number): void {
    if (this.popped < Infinity) {
      this.popped += dt;
      const back = Math.min(1, Math.max(0, this.popped / POP - 1));
      this.node.scale = LARGE + (1 - LARGE) * back;
      if (back === 1) this.popped = Infinity;
    }
    if (this.flashed < Infinity) {
      this.flashed += dt;
      const { skeleton } = this;
      const pale = Math.max(0, 1 - Math.abs(this.flashed / FADE - 1));
      skeleton.flash = this.flashed <= WHITE ? 1 : 0;
      skeleton.color.r = 255 + (PALE - 255) * pale;
      if (pale === 0) this.flashed = Infinity;
    }
  }

  override cleanBody(): void {
    const isTail = this.node === this.dragonView?.nowTail;
    super.cleanBody();
    this.segment?.loseBody(this.node);
    this.segment = null;
    this.collider.enabled = false;
    if (isTail) this.node.removeFromParent();
    else BodyFactory.putNode(this.node);
  }

  /** Runs with the bends of the path, from its direction at one point to that at the next. */
  protected override turn(share: number): void {
    const { headings } = this.dragonView!;
    const next = Math.min(this.moveIndex, headings.length - 1);
    const last = Math.max(0, next - 1);
    this.node.angle = headings[last] + (headings[next] - headings[last]) * Math.min(1, Math.max(0, share));
  }
}
