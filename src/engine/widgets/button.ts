/*
 * Turns touches on a node into clicks, with optional visual feedback. Touch start and move set a
 * pressed flag, which selects the colour or picture and drives a scale tween on a `Squeeze`. A
 * touch end first resets that look, then runs the click handlers, then plays the rest of the
 * animation; a cancelled touch only releases. Listeners are attached from `onEnable` to
 * `onDisable`, which also drops a press in progress.
 */
import type { ColorLike } from '../color';
import { Component } from '../component';
import type { Rect } from '../math';
import type { Node } from '../node';
import { Sprite } from '../sprite';
import { fingerArea } from '../touch/area';
import { isTouching, type Tactile } from '../touch/hit';
import type { Touch } from '../touch/touch';
import { stopTweens, tween, type Tween } from '../tween';
import { callAll, type Handler } from './handler';
import { Squeeze } from './squeeze';

declare module '../node' {
  interface NodeEvents {
    /** The player tapped the button on this node. */
    click: [button: Button];
  }
}

export type ButtonState = 'normal' | 'pressed' | 'off';

/** Makes a node tappable. Its touches don't bubble to its ancestors. */
export class Button extends Component implements Tactile {
  static override readonly authored: readonly string[] = [
    ...['target', 'transition', 'zoom', 'duration', 'colors', 'pictures', 'interactable', 'clicks'],
  ];

  /** The node that shows the transition, by default the button's own. */
  target: Node | null = null;
  /**
   * 'color' and 'picture' switch at once, while 'scale' is a tween that uses `zoom` and
   * `duration`.
   */
  transition: 'none' | 'scale' | 'color' | 'picture' = 'none';
  /** The scale while pressed. */
  zoom = 0.94;
  /** The duration of the press animation in seconds. The release takes twice as long. */
  duration = 0.08;
  colors: Readonly<Record<ButtonState, ColorLike>> = {
    normal: '#FFFFFF',
    pressed: '#D2D2D2',
    off: '#8C8C8C',
  };
  /** Image paths as "bundle/path". */
  pictures: Readonly<Record<ButtonState, string>> = { normal: '', pressed: '', off: '' };
  clicks: readonly Handler<Button>[] = [];

  private usable = true;
  private pressed = false;
  private squeeze: Squeeze | null = null;

  /** A button that isn't interactable still swallows its touches. */
  get interactable(): boolean {
    return this.usable;
  }

  set interactable(value: boolean) {
    this.usable = value;
    // `usable` is already false here, so a held button goes straight to its 'off' look. `press`
    // returns early if nothing was pressed, hence the separate `showState`.
    if (!value) this.press(false);
    this.showState();
  }

  override onEnable(): void {
    this.node.on('touchstart', this.onStart, this);
    this.node.on('touchmove', this.onMove, this);
    this.node.on('touchend', this.onEnd, this);
    this.node.on('touchcancel', this.onCancel, this);
    this.showState();
  }

  override onDisable(): void {
    this.node.off('touchstart', this.onStart, this);
    this.node.off('touchmove', this.onMove, this);
    this.node.off('touchend', this.onEnd, this);
    this.node.off('touchcancel', this.onCancel, this);
    this.halt();
  }

  override halt(): void {
    this.pressed = false;
    if (!this.squeeze) return;
    stopTweens(this.squeeze);
    if (this.squeeze.factor !== 1) this.squeeze.factor = 1;
  }

  touchArea(): Readonly<Rect> | null {
    // With a separate `target`, the squeeze acts on that node and not on this one, so the factor
    // passed is 1.
    return fingerArea(this.node, this.squeeze?.node === this.node ? this.squeeze.factor : 1);
  }

  protected click(): void {
    callAll(this.clicks, this);
    this.node.emit('click', this);
  }

  private onStart(touch: Touch): void {
    touch.stop();
    if (this.usable) this.press(true);
  }

  private onMove(touch: Touch): void {
    // Within one touch, sliding off the button releases it and sliding back presses it again.
    if (this.usable) this.press(isTouching(this.node, touch.position));
  }

  private onCancel(): void {
    this.press(false);
  }

  private onEnd(): void {
    if (!this.usable) return;
    // Listeners may measure or clone the node, so restore its unpressed state first.
    const shown = this.squeeze?.factor ?? 1;
    this.halt();
    this.showState();
    this.click();
    if (this.running && this.transition === 'scale') this.bounce(shown);
  }

  private press(pressed: boolean): void {
    // Moves arrive repeatedly, and an unchanged state must not restart the tween.
    if (pressed === this.pressed) return;
    this.pressed = pressed;
    this.showState();
    if (this.transition !== 'scale') return;
    if (pressed) this.zooming().to(this.duration, { factor: this.zoom }, { easing: 'quadOut' }).start();
    else this.zoomBack(this.zooming());
  }

  /** Even the shortest tap plays the whole press animation. */
  private bounce(from: number): void {
    const motion = this.zooming();
    motion.target.factor = from;
    // The share of the press animation still to play. With `zoom` 0.94, a tap that ends at factor
    // 0.97 gives 0.03 / 0.06 = 0.5, so 0.04 of the 0.08 seconds remain. The `|| 1` avoids a
    // division by zero when `zoom` is 1.
    const left = (from - this.zoom) / (1 - this.zoom || 1);
    if (left > 0) motion.to(this.duration * left, { factor: this.zoom });
    this.zoomBack(motion);
  }

  private zoomBack(motion: Tween<Squeeze>): void {
    motion.to(this.duration * 2, { factor: 1 }, { easing: 'backOut' }).start();
  }

  private zooming(): Tween<Squeeze> {
    const node = this.target ?? this.node;
    if (this.squeeze?.node !== node) this.squeeze = new Squeeze(node);
    // Ends the previous motion, so that two tweens don't write the same factor. The new one is
    // owned by the button, and the caller still has to add steps and start it.
    stopTweens(this.squeeze);
    return tween(this.squeeze, this);
  }

  private showState(): void {
    const sprite = (this.target ?? this.node).getComponent(Sprite);
    const state = !this.usable ? 'off' : this.pressed ? 'pressed' : 'normal';
    if (this.transition === 'color') sprite?.color.set(this.colors[state]);
    else if (this.transition === 'picture' && sprite) sprite.path = this.pictures[state];
  }
}
