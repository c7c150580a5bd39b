import { Color, type ColorLike } from './color';
import { Component } from './component';
import { fields } from './fields';
import { fetchPicture, findPicture } from './library';
import type { Picture } from './picture';
import { Size } from './size';

/** The side from which a partly filled sprite grows. */
export type FillFrom = 'left' | 'right' | 'top' | 'bottom' | 'clockwise' | 'counterclockwise';

/** Shows an image at the node's content size, or a plain coloured box if it has none. */
export class Sprite extends Component {
  static override readonly authored: readonly string[] = [
    'color',
    'sizeMode',
    'grey',
    'flash',
    'filled',
    'fillFrom',
    'picture',
    'path',
  ];

  /**
   * Whether the image or the node determines the size. By default, a node without a size takes the image's,
   * and a node with one stretches the image, respecting nine-slice insets.
   */
  declare sizeMode: 'picture' | 'node' | null;
  /** Greyscale, for things that are unavailable. */
  declare grey: boolean;
  /** Blends the image towards white, from 0 to 1. */
  declare flash: number;
  /** The visible fraction, from 0 to 1. */
  declare filled: number;
  declare fillFrom: FillFrom;

  static {
    fields(this, { grey: false, flash: 0, filled: 1, fillFrom: 'left' }, (sprite) => sprite.touched());
    fields(this, { sizeMode: null }, (sprite) => sprite.fit());
  }

  private readonly tint = new Color(0xffffff, () => this.touched(), this);
  private shown: Picture | null = null;
  /** The last requested path, until it fails to load or `picture` is set. */
  private wanted = '';

  get color(): Color {
    return this.tint;
  }

  set color(value: ColorLike) {
    this.tint.set(value);
  }

  get picture(): Picture | null {
    return this.shown;
  }

  set picture(picture: Picture | null) {
    this.wanted = '';
    this.show(picture);
  }

  get path(): string {
    return this.wanted;
  }

  /** Shows "bundle/path" once it has loaded. The last request wins, and a failed one keeps the old image. */
  set path(path: string) {
    if (path === this.wanted) return;
    this.wanted = path;
    const picture = findPicture(path);
    if (picture) this.show(picture);
    else if (path) void this.fetch(path);
  }

  private async fetch(path: string): Promise<void> {
    const picture = await fetchPicture(path);
    if (path !== this.wanted || !this.isValid) return;
    if (picture) this.show(picture);
    else this.wanted = '';
  }

  private show(picture: Picture | null): void {
    if (picture === this.shown) return;
    this.shown = picture;
    this.touched();
    this.fit();
  }

  private fit(): void {
    if (!this.node || !this.shown) return;
    const size = this.getComponent(Size);
    if (!this.sizeMode) this.sizeMode = size?.width || size?.height ? 'node' : 'picture';
    else if (this.sizeMode === 'picture') {
      (size ?? this.addComponent(Size)).setSize(this.shown.width, this.shown.height);
    }
  }
}
