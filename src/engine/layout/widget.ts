import { Component } from '../component';
import { fields } from '../fields';
import { Size } from '../size';
import { view } from '../view';
import { pinned, type Arranger } from './late';
import { Memory, noteSize } from './memory';

/**
 * Aligns a node to its parent's edges: `{ top: 20, right: 20 }` pins it to a corner, `{ left: 0, right: 0 }`
 * stretches it. It applies as soon as the node is attached, and follows every change of the parent's size.
 */
export class Widget extends Component implements Arranger {
  static override readonly authored: readonly string[] = ['left', 'top', 'right', 'bottom', 'bleeds'];

  /** Distances to the parent's edges; null leaves a side free. */
  declare left: number | null;
  declare top: number | null;
  declare right: number | null;
  declare bottom: number | null;
  /**
   * By default a widget stays inside the safe area, clear of the notch and home bar. With `bleeds`, or if it
   * fills its parent from edge to edge, it extends under them.
   */
  declare bleeds: boolean;

  static {
    const margins = { left: null, top: null, right: null, bottom: null };
    fields(this, { ...margins, bleeds: false }, (widget) => widget.memory.spoil());
  }

  private readonly memory = new Memory();

  override onLoad(): void {
    this.align();
  }

  override onEnable(): void {
    // The node may have been moved while it was disabled.
    this.memory.spoil();
    this.arrange();
    pinned.add(this);
  }

  override onDisable(): void {
    pinned.remove(this);
  }

  arrange(): boolean {
    const { memory } = this;
    const { safe } = view;
    noteSize(memory, this.node.parent?.getComponent(Size));
    memory.note(safe.left);
    memory.note(safe.top);
    memory.note(safe.right);
    memory.note(safe.bottom);
    if (!memory.differs()) return false;
    this.align();
    return true;
  }

  /** Aligns the node immediately. */
  align(): void {
    const parent = this.node.parent?.getComponent(Size);
    if (!parent) return;
    const size = this.node.getComponent(Size) ?? this.node.addComponent(Size);
    const unsafe = this.unsafe(parent);
    const { node, left, right, top, bottom } = this;

    const from = -parent.anchorX * parent.width + (left ?? 0) + unsafe.left;
    const to = (1 - parent.anchorX) * parent.width - (right ?? 0) - unsafe.right;
    if (left !== null && right !== null) size.width = Math.max(0, to - from) / Math.abs(node.scaleX || 1);
    const width = size.width * Math.abs(node.scaleX);
    if (left !== null) node.x = from + size.anchorX * width;
    else if (right !== null) node.x = to - (1 - size.anchorX) * width;

    const floor = -parent.anchorY * parent.height + (bottom ?? 0) + unsafe.bottom;
    const ceiling = (1 - parent.anchorY) * parent.height - (top ?? 0) - unsafe.top;
    if (top !== null && bottom !== null) {
      size.height = Math.max(0, ceiling - floor) / Math.abs(node.scaleY || 1);
    }
    const height = size.height * Math.abs(node.scaleY);
    if (bottom !== null) node.y = floor + size.anchorY * height;
    else if (top !== null) node.y = ceiling - (1 - size.anchorY) * height;
  }

  /** How far the safe-area insets reach into the parent, in the parent's units. */
  private unsafe(parent: Size): Readonly<typeof view.safe> {
    const { safe } = view;
    const bounds = parent.worldBounds;
    const across = this.bleeds || (this.left === 0 && this.right === 0);
    const along = this.bleeds || (this.top === 0 && this.bottom === 0);
    const inward = (reach: number, whole: number, length: number) =>
      reach > 0 && whole > 0 ? (reach * length) / whole : 0;
    const { width, height } = bounds;
    return {
      left: across ? 0 : inward(safe.left - bounds.x, width, parent.width),
      right: across ? 0 : inward(bounds.right - view.width + safe.right, width, parent.width),
      bottom: along ? 0 : inward(safe.bottom - bounds.y, height, parent.height),
      top: along ? 0 : inward(bounds.top - view.height + safe.top, height, parent.height),
    };
  }
}
