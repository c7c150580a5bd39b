import type { BoxCollider } from '@/engine';
import { DragonHead } from './DragonHead';
import type { SegmentCore } from './SegmentCore';

/** The hit pop's scale, and the seconds of each half of it. */
const LARGE = 1.2;
const POP = 0.05;
/** The hit flash's decay per second, and the seconds from one flash to the next. */
const FADE = 6;
const FLASH_INTERVAL = 0.25;

/** A chain piece behind the head, including the tail. Bullets can hit it. */
export class DragonBody extends DragonHead {
  /** Filled by the prefab. The segment decides whether it is enabled. */
  collider!: BoxCollider;
  /** The segment whose hit points this piece shares. */
  segment: SegmentCore | null = null;

  /** Seconds since its last pop and its last flash began. */
  private popped = Infinity;
  private flashed = Infinity;

  override onEnable(): void {
    this.popped = Infinity;
    this.flashed = Infinity;
    this.node.scale = 1;
    this.skeleton.flash = 0;
  }

  addCollider(): void {
    this.collider.enabled = true;
  }

  removeCollider(): void {
    this.collider.enabled = false;
  }

  /** Starts the hit pop, unless one is running. It enlarges the collider too. */
  scaleAni(): void {
    if (this.popped === Infinity) this.popped = 0;
  }

  /** Turns white by this share for a moment, unless it did so just before. */
  flyBlack(strength: number): void {
    if (this.flashed !== Infinity) return;
    this.flashed = 0;
    this.skeleton.flash = strength;
  }

  /** True until the body can pop and flash again. */
  get isReacting(): boolean {
    return this.flashed !== Infinity || this.popped !== Infinity;
  }

  /** Advances the flash and the pop. Tweens would be too slow for a thousand hits a second. */
  react(dt: number): void {
    const { skeleton } = this;
    if (skeleton.flash > 0) skeleton.flash = Math.max(0, skeleton.flash - FADE * dt);
    this.flashed = this.flashed < FLASH_INTERVAL ? this.flashed + dt : Infinity;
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
  protected override turn(): void {
    const { headings } = this.dragonView!;
    const share = Math.min(1, Math.max(0, this.progress));
    const next = Math.min(this.moveIndex, headings.length - 1);
    const last = Math.max(0, next - 1);
    this.node.angle = headings[last] + (headings[next] - headings[last]) * share;
  }
}
