import type { BoxCollider } from '@/engine';
import { DragonHead } from './DragonHead';
import type { SegmentCore } from './SegmentCore';

/** The hit pop's scale, and the seconds of each half of it. */
const LARGE = 1.2;
const POP = 0.05;
/** The hit flash's strength, and its decay per second. */
const WHITE = 0.65;
const FADE = 6;

/** A chain piece behind the head, including the tail. Bullets can hit it. */
export class DragonBody extends DragonHead {
  /** Filled by the prefab. The segment decides whether it is enabled. */
  collider!: BoxCollider;
  /** The segment whose hit points this piece shares. */
  segment: SegmentCore | null = null;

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

  /** True until the hit flash begins to fade. */
  get isJustHit(): boolean {
    return this.skeleton.flash === WHITE;
  }

  /** Starts the hit pop, unless one is running. */
  scaleAni(): void {
    if (this.popped === Infinity) this.popped = 0;
  }

  /** Starts or restarts the hit flash. */
  flyBlack(): void {
    this.skeleton.flash = WHITE;
  }

  /** True while the hit flash or the pop is running. */
  get isReacting(): boolean {
    return this.skeleton.flash > 0 || this.popped !== Infinity;
  }

  /** Advances the flash and the pop. Tweens would be too slow for a thousand hits a second. */
  react(dt: number): void {
    const { skeleton } = this;
    if (skeleton.flash > 0) skeleton.flash = Math.max(0, skeleton.flash - FADE * dt);
    if (this.popped === Infinity) return;
    this.popped += dt;
    const back = Math.min(1, Math.max(0, this.popped / POP - 1));
    this.node.scale = LARGE + (1 - LARGE) * back;
    if (back === 1) this.popped = Infinity;
  }

  override cleanBody(): void {
    const chain = this.dragonView;
    super.cleanBody();
    this.segment?.loseBody(this.node);
    this.segment = null;
    this.removeCollider();
    if (this.node === chain?.nowTail) this.node.removeFromParent();
    else chain?.putBody(this.node);
  }

  /** Follows the path's bends by interpolating between the headings at two points. */
  protected override turn(share: number): void {
    const { headings } = this.dragonView!;
    const next = Math.min(this.moveIndex, headings.length - 1);
    const last = Math.max(0, next - 1);
    this.node.angle = headings[last] + (headings[next] - headings[last]) * Math.min(1, Math.max(0, share));
  }
}
