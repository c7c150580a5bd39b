import { Component } from '../component';
import { scrolled, type Arranger } from '../layout/late';
import { Layout } from '../layout/layout';
import { point, type Point } from '../math';
import type { Node } from '../node';
import { Size } from '../size';
import type { Wheel } from '../touch/events';
import type { Tactile } from '../touch/hit';
import type { Touch } from '../touch/touch';
import { Glide } from './glide';

declare module '../node' {
  interface NodeEvents {
    /** The content has moved, by dragging, inertia or code. */
    scrolling: [view: ScrollView];
  }
}

/** A finger that moves further than this scrolls instead of tapping. */
const TAP_SLACK = 16;

/**
 * Scrolls content within a viewport. The viewport is the content's parent: this node or a descendant. Add a
 * `Mask` to it to clip the drawing.
 */
export class ScrollView extends Component implements Arranger, Tactile {
  static override readonly authored: readonly string[] = [
    ...['content', 'vertical', 'horizontal', 'inertia', 'bounce'],
  ];

  content: Node | null = null;
  vertical = true;
  horizontal = false;
  /** Keeps scrolling after a fling. */
  inertia = true;
  /** Allows overscroll, and springs back from it. */
  bounce = true;

  private readonly across = new Glide(this);
  private readonly down = new Glide(this);
  private finger: Touch | null = null;
  private dragging = false;

  override onEnable(): void {
    this.node.on('finger', this.onFinger, this);
    this.node.on('wheel', this.onWheel, this);
    scrolled.add(this);
    this.arrange();
  }

  override onDisable(): void {
    this.node.off('finger', this.onFinger, this);
    this.node.off('wheel', this.onWheel, this);
    scrolled.remove(this);
    this.letGo();
    this.stop();
  }

  override update(dt: number): void {
    this.across.advance(dt);
    this.down.advance(dt);
    this.arrange();
  }

  /** The scroll offset to the right and down. Setting it stops any movement. */
  get offset(): Point {
    return point(this.across.at, this.down.at);
  }

  set offset(to: Point) {
    this.measure();
    this.across.jump(to.x);
    this.down.jump(to.y);
    this.arrange();
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo(1, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollTo(0, seconds);
  }

  /** Scrolls to a fraction of the height: 0 is the bottom and 1 the top. Replaces a scroll in progress. */
  scrollTo(share: number, seconds = 0): void {
    this.measure();
    this.down.travel(1 - share, seconds);
    this.arrange();
  }

  /** Stops any movement immediately. */
  stop(): void {
    this.across.stop();
    this.down.stop();
  }

  hides(at: Point): boolean {
    return this.content?.parent === this.node && !this.getComponent(Size)?.covers(at);
  }

  /** Positions the content for the current offset, size and anchor. */
  arrange(): boolean {
    const { content } = this;
    const size = content?.getComponent(Size);
    const window = content?.parent?.getComponent(Size);
    if (!content || !size || !window) return false;
    this.fit(content, size, window);
    const { x, y } = content;
    if (this.horizontal) {
      const start = -window.anchorX * window.width;
      content.x = start - this.across.at + size.anchorX * size.width * content.scaleX;
    }
    if (this.vertical) {
      const start = (1 - window.anchorY) * window.height;
      content.y = start + this.down.at - (1 - size.anchorY) * size.height * content.scaleY;
    }
    const moved = x !== content.x || y !== content.y;
    if (moved) this.node.emit('scrolling', this);
    return moved;
  }

  /** Applies the layout first, so that rows added in this update count. */
  private measure(): void {
    this.content?.getComponent(Layout)?.updateLayout();
    this.arrange();
  }

  private fit(content: Node, size: Size, window: Size): void {
    this.across.fit(size.width * content.scaleX, window.width);
    this.down.fit(size.height * content.scaleY, window.height);
  }

  private onWheel(wheel: Wheel): void {
    const across = this.horizontal && this.across.push(wheel.x);
    const down = this.vertical && this.down.push(wheel.y);
    wheel.taken = across || down;
  }

  private onFinger(touch: Touch): void {
    if (this.finger && touch !== this.finger) return;
    if (touch.kind === 'start') this.press(touch);
    else if (this.finger) {
      if (touch.kind !== 'cancel') this.follow(touch);
      if (touch.kind !== 'move') this.letGo();
    }
  }

  private press(touch: Touch): void {
    this.finger = touch;
    const moving = this.across.moving || this.down.moving;
    this.stop();
    // A tap on a moving list stops it without pressing anything.
    if (moving) this.drag(touch);
  }

  private follow(touch: Touch): void {
    if (!this.dragging) {
      if (!this.isMeant(touch)) return;
      this.drag(touch);
    }
    const { x, y } = touch.delta;
    const scale = this.node.world;
    if (this.horizontal) this.across.drag(-x / (Math.hypot(scale.a, scale.b) || 1));
    if (this.vertical) this.down.drag(y / (Math.hypot(scale.c, scale.d) || 1));
    this.arrange();
  }

  /** Whether the finger has moved far enough, and in a direction that can scroll. */
  private isMeant({ start, position }: Touch): boolean {
    const x = Math.abs(position.x - start.x);
    const y = Math.abs(position.y - start.y);
    if (Math.max(x, y) < TAP_SLACK) return false;
    return x > y ? this.horizontal && this.across.movable : this.vertical && this.down.movable;
  }

  private drag(touch: Touch): void {
    this.dragging = true;
    touch.claim(this.node);
    this.across.grab();
    this.down.grab();
  }

  private letGo(): void {
    this.finger = null;
    if (!this.dragging) return;
    this.dragging = false;
    this.across.release();
    this.down.release();
  }
}
