import { Component } from '../component';
import { Rect } from '../math';
import type { Node } from '../node';
import { Size } from '../size';
import { fingerArea } from '../touch/area';
import type { Tactile } from '../touch/hit';
import type { Touch } from '../touch/touch';
import { callAll, type Handler } from './handler';

declare module '../node' {
  interface NodeEvents {
    /** The player moved the slider on this node. */
    slide: [slider: Slider];
  }
}

/** A handle on a track as wide as the node. Touching anywhere on the track moves the handle there. */
export class Slider extends Component implements Tactile {
  static override readonly authored: readonly string[] = ['handle', 'progress', 'slides'];

  slides: readonly Handler<Slider>[] = [];

  private knob: Node | null = null;
  private share = 0;
  private finger: Touch | null = null;

  /** A child of the slider's node. */
  get handle(): Node | null {
    return this.knob;
  }

  set handle(node: Node | null) {
    this.knob = node;
    this.place();
  }

  /** From 0 to 1. Setting it raises no event. */
  get progress(): number {
    return this.share;
  }

  set progress(value: number) {
    this.share = Math.max(0, Math.min(1, value));
    this.place();
  }

  override onEnable(): void {
    this.node.on('finger', this.onFinger, this);
    this.node.on('resized', this.place, this);
    this.place();
  }

  override onDisable(): void {
    this.node.off('finger', this.onFinger, this);
    this.node.off('resized', this.place, this);
    this.finger = null;
  }

  /** Half a finger longer than the track at both ends, where the handle stands out. */
  touchArea(): Readonly<Rect> | null {
    const track = fingerArea(this.node);
    if (!track) return null;
    const { x, y, width, height } = track;
    return new Rect(x - height / 2, y, width + height, height);
  }

  private onFinger(touch: Touch): void {
    if (this.finger && touch !== this.finger) return;
    if (touch.kind === 'start') {
      this.finger = touch;
      // Keep a surrounding scroll view from scrolling with this touch.
      touch.claim(this.node);
    }
    if (touch.kind !== 'cancel') this.slideTo(touch);
    if (touch.kind === 'end' || touch.kind === 'cancel') this.finger = null;
  }

  private slideTo(touch: Touch): void {
    const size = this.getComponent(Size);
    if (!size || size.width === 0) return;
    const before = this.share;
    this.progress = this.node.toLocal(touch.position).x / size.width + size.anchorX;
    if (this.share === before) return;
    callAll(this.slides, this);
    this.node.emit('slide', this);
  }

  private place(): void {
    const size = this.node?.getComponent(Size);
    if (size && this.knob) this.knob.x = (this.share - size.anchorX) * size.width;
  }
}
