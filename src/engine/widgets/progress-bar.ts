import { Component } from '../component';
import { fields } from '../fields';
import { Size } from '../size';
import type { Sprite } from '../sprite';

/** Shows progress by stretching the bar sprite or by filling it. */
export class ProgressBar extends Component {
  static override readonly authored: readonly string[] = ['bar', 'mode', 'length', 'progress'];

  declare bar: Sprite | null;
  declare mode: 'stretch' | 'fill';
  /** The bar's width when full. 0 uses its initial width. */
  declare length: number;
  /** From 0 to 1. Larger values are kept, and shown as full. */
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
    // Even a little progress must be wide enough for both end caps.
    const [left, , right] = bar.picture?.insets ?? [0, 0, 0];
    size.width = share === 0 ? 0 : Math.max(left + right, share * this.length);
  }
}
