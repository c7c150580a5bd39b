import { Color, type ColorLike } from './color';
import { Component } from './component';

/** A picture over the node's content size; without one, a plain box of its colour. */
export class Sprite extends Component {
  static override readonly authored: readonly string[] = ['color'];

  private readonly tint = new Color(0xffffff, () => this.touched());

  get color(): Color {
    return this.tint;
  }

  set color(value: ColorLike) {
    this.tint.set(value);
  }
}
