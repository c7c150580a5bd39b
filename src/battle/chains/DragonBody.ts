import type { BoxCollider } from '@/engine';
import { BodyFactory } from '../factories/BodyFactory';
import { DragonHead } from './DragonHead';
import type { DragonNewFenDun } from './DragonNewFenDun';

/** How large a hit piece gets, and for how many seconds before it shrinks back in as many. */
const LARGE = 1.2;
const POP = 0.05;
/** How white it gets, and by how much that fades in a second. */
const WHITE = 0.65;
const FADE = 6;

/** A piece behind the head, which bullets can hit. The tail is one as well. */
export class DragonBody extends DragonHead {
  /** Filled by the prefab. It is on while the segment wants this piece to be hit. */
  collider!: BoxCollider;
  /** Whose hit points it bears. */
  segment: DragonNewFenDun | null = null;

  /** Seconds since its last pop began. */
  private popped = Infinity;

  override onEnable(): void {
    this.popped = Infinity;
    this.node.scale = 1;
    this.skeleton.flash = 0;
  }

  addCollider(): void {
    this.collider.enabled = true;
  }

  removeCollider(): void {
    this.collider.enabled = false;
  }

  /** Its flash has not begun to fade. */
  get isJustHit(): boolean {
    return this.skeleton.flash === WHITE;
  }

  /** A hit pop; it runs its course before the next one. */
  scaleAni(): void {
    if (this.popped === Infinity) this.popped = 0;
  }

  /** A hit flash; the next one begins anew. */
  flyBlack(): void {
    this.skeleton.flash = WHITE;
  }

  /** By hand and not by tweens: a thousand hits a second each reach six pieces. */
  override update(dt: number): void {
    const { skeleton } = this;
    if (skeleton.flash > 0) skeleton.flash = Math.max(0, skeleton.flash - FADE * dt);
    if (this.popped === Infinity) return;
    this.popped += dt;
    const back = Math.min(1, Math.max(0, this.popped / POP - 1));
    this.node.scale = LARGE + (1 - LARGE) * back;
    if (back === 1) this.popped = Infinity;
  }

  override cleanBody(): void {
    const isTail = this.node === this.dragonView?.nowTail;
    super.cleanBody();
    this.segment?.loseBody(this.node);
    this.segment = null;
    this.removeCollider();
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
