/*
 * Holds the text of an input field and mirrors it to a label, while the shared `keyboard` does the
 * editing. A touch announces the box to the keyboard at its start, and opens it at its end or
 * withdraws the announcement if cancelled. Changes to the text, the label or the editing flag all
 * go through `show`.
 */
import { Component } from '../component';
import type { Rect } from '../math';
import type { Label } from '../text/label';
import { fingerArea } from '../touch/area';
import type { Tactile } from '../touch/hit';
import type { Touch } from '../touch/touch';
import { keyboard } from './keyboard';

/** A single-line text input. `prompt` is shown while it is empty. */
export class EditBox extends Component implements Tactile {
  static override readonly authored: readonly string[] = [
    ...['label', 'prompt', 'maxLength', 'digitsOnly', 'string'],
  ];

  prompt: Label | null = null;
  maxLength = Infinity;
  digitsOnly = false;

  private shown: Label | null = null;
  private text = '';
  private writing = false;

  get label(): Label | null {
    return this.shown;
  }

  set label(label: Label | null) {
    this.shown = label;
    this.show();
  }

  get string(): string {
    return this.text;
  }

  /** Drops characters that aren't allowed or exceed the maximum length. */
  set string(text: string) {
    const allowed = this.digitsOnly ? text.replace(/\D/g, '') : text;
    // Filtering comes before cutting, so with `digitsOnly` and a maximum of 3, "a12b34" becomes
    // "1234" and then "123". Spreading splits by code point, so a surrogate pair is never cut in
    // half.
    this.text = [...allowed].slice(0, this.maxLength).join('');
    this.show();
  }

  /** True while the page's input element covers the node, during which the labels are hidden. */
  get edited(): boolean {
    return this.writing;
  }

  set edited(value: boolean) {
    this.writing = value;
    this.show();
  }

  override onEnable(): void {
    this.node.on('touchstart', this.onStart, this);
    this.node.on('touchend', this.onEnd, this);
    this.node.on('touchcancel', this.onCancel, this);
    this.show();
  }

  override onDisable(): void {
    this.node.off('touchstart', this.onStart, this);
    this.node.off('touchend', this.onEnd, this);
    this.node.off('touchcancel', this.onCancel, this);
    // The keyboard is shared, so a box that isn't being edited leaves it alone.
    if (this.writing) keyboard.close();
  }

  touchArea(): Readonly<Rect> | null {
    return fingerArea(this.node);
  }

  private onStart(touch: Touch): void {
    touch.stop();
    keyboard.expect(this);
  }

  private onCancel(): void {
    keyboard.expect(null);
  }

  private onEnd(): void {
    keyboard.open(this);
  }

  private show(): void {
    if (this.shown) {
      this.shown.string = this.text;
      this.shown.node.active = !this.writing;
    }
    // The prompt needs both conditions: an empty box still hides it during editing.
    if (this.prompt) this.prompt.node.active = !this.writing && this.text === '';
  }
}
