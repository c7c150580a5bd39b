import {
  Animation,
  Component,
  Node,
  Size,
  spell,
  tween,
  type Label,
  type RichText,
  type Words,
} from '@/engine';
import { opacityOf } from './opacityOf';
import { withParts } from './withParts';

/** The background's total padding around the text. */
const PADDING = { x: 92, y: 38 };

/** The toast. It appears, stays for the length of its clip, and fades. */
export class UIToast extends withParts(Component, { bg: Node }) {
  declare readonly txt_toast: Label;
  declare readonly richTxt_toast: RichText;
  declare readonly anm_toast: Animation;

  private shown = '';

  override onLoad(): void {
    for (const { node } of [this.txt_toast, this.richTxt_toast]) node.on('resized', this.fit, this);
    this.anm_toast.node.on('finished', this._complete, this);
  }

  /** Starts over, unless the toast shows that text already: some weapons repeat theirs several times a second. */
  show(text: Words, isRich: boolean): void {
    const spelled = spell(text);
    if (spelled === this.shown && this.anm_toast.moving) return;
    this.shown = spelled;
    opacityOf(this.node, 255);
    this.txt_toast.node.active = !isRich;
    this.richTxt_toast.node.active = isRich;
    this.txt_toast.say(text);
    this.richTxt_toast.say(text);
    this.node.active = true;
    this.fit();
    this.anm_toast.play();
  }

  _complete(): void {
    tween(opacityOf(this.node, 255), this)
      .to(0.5, { opacity: 0 })
      .call(() => (this.node.active = false))
      .start();
  }

  private fit(): void {
    const text = this.txt_toast.node.active ? this.txt_toast : this.richTxt_toast;
    const { width, height } = text.getComponent(Size)!;
    const { scale } = this.bg;
    this.bg.getComponent(Size)!.setSize((width + PADDING.x) / scale, (height + PADDING.y) / scale);
  }
}
