import { Component } from '../component';
import { fields } from '../fields';
import { Size } from '../size';
import type { Sprite } from '../sprite';

/** Shows a share of something: its bar grows, or more and more of the bar's picture is seen. */
export class ProgressBar extends Component {
  static override readonly authored: readonly string[] = ['bar', 'mode', 'length', 'progress'];

  declare bar: Sprite | null;
  declare mode: 'stretch' | 'fill';
  /** The bar's width when it is full; 0 takes the width it was given. */
  declare length: number;
  /** 0 to 1. More is kept, and shown as full. */
  declare progress: number;

  static {
    fields(this, { bar: null, mode: 'stretch', length: 0, progress: 0 }, (one) => one.show());
  }

  private show(): void {
    const { bar } = this;
    if (!bar) return;
    const share = Math.max(0, Math.min(1, this.progress));
    if (this.mode === 'fill') {
      bar.filled = share;
      return;
    }
    const size = bar.getComponent(Size);
    if (!size) return;
    this.length ||= size.width;
    // A little progress still shows a bar with both its ends.
    const [left, , right] = bar.picture?.insets ?? [0, 0, 0];
    size.width = share === 0 ? 0 : Math.max(left + right, share * this.length);
  }
}
