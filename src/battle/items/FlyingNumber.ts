import { cameraOf, Opacity, point, Size, view, type Digits, type Node } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

const SECONDS = 0.6;
/** The number starts and ends this far above its anchor, clear of an HP number and of the next lane. */
const FROM = 20;
const TO = 45;
/** It drifts outwards by this share of its distance from the anchor. */
const DRIFT = 0.4;
/** The scale at the start, so that it can be read from its first frame on. */
const SMALL = 0.6;
/** It reaches its full size after the flight's length divided by this. */
const GROWTH = 6;
/** The least distance between the text and the edge of the screen. An icon fits in between. */
const MARGIN = 34;
/** Numbers that would be further outside stay there, because their anchor is out of sight too. */
const LARGEST_SHIFT = 110;

const start = point();

/** A number that pops out of a node, rises and fades. Its node needs an `Opacity`. */
export abstract class FlyingNumber extends ResKeeper {
  /** Set by the prefab. */
  txt_hurt!: Digits;

  private anchor: Node | null = null;
  private value = 0;
  /** Hits may change the value hundreds of times between two frames, so the text follows in the next update. */
  private written = 0;
  private fromX = 0;
  private fromY = 0;
  private drift = 0;
  private _time = SECONDS;
  private isPaused = false;

  protected abstract write(value: number): void;
  protected abstract onLanded(): void;

  /** Starts `beside` pixels to the right of the node. */
  protected launch(anchor: Node, value: number, beside: number): void {
    this.write((this.written = value));
    const { x, y } = anchor.world;
    const half = (this.txt_hurt.getComponent(Size)!.width * this.txt_hurt.node.scale) / 2;
    const middle = view.width / 2;
    const reach = middle / (cameraOf(this.node)?.zoom ?? 1) - half - MARGIN;
    const beyond = Math.abs(x + beside - middle) - reach;
    const shift = Math.max(0, Math.min(LARGEST_SHIFT, beyond));
    start.x = x + beside + (x < middle ? shift : -shift);
    start.y = y;
    this.drift = shift === 0 ? beside * DRIFT : 0;
    this.node.parent!.toLocal(start, start);
    this.anchor = anchor;
    this.value = value;
    this.fromX = start.x;
    this.fromY = start.y;
    this._time = 0;
    this.isPaused = false;
    this.node.getComponent(Opacity)!.opacity = 255;
    this.fly(0);
  }

  /** Adds a hit to this number if it still rises from the same anchor, because several would cover each other. */
  absorb(anchor: Node, value: number): boolean {
    if (anchor !== this.anchor || this._time >= SECONDS / 2) return false;
    this.value += value;
    return true;
  }

  override onPause(isPaused: boolean): void {
    this.isPaused = isPaused;
  }

  override update(dt: number): void {
    if (this.isPaused || this._time >= SECONDS) return;
    if (this.value !== this.written) this.write((this.written = this.value));
    this._time += dt;
    this.fly(Math.min(1, this._time / SECONDS));
    if (this._time < SECONDS) return;
    this.anchor = null;
    this.onLanded();
  }

  /** Grows and rises during the first half of the flight, and fades during the second. */
  private fly(share: number): void {
    const { node } = this;
    node.setPosition(this.fromX + this.drift * share, this.fromY + FROM + (TO - FROM) * share * (2 - share));
    node.scale = Math.min(1, SMALL + (1 - SMALL) * share * GROWTH);
    if (share > 0.5) node.getComponent(Opacity)!.opacity = 510 * (1 - share);
  }
}
