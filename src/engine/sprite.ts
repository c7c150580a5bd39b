import { Color, type ColorLike } from './color';
import { Component } from './component';
import { fields } from './fields';
import { fetchPicture, findPicture } from './library';
import type { Picture } from './picture';
import { Size } from './size';

/** Where the visible part of a sprite begins. */
export type FillFrom = 'left' | 'right' | 'top' | 'bottom' | 'clockwise' | 'counterclockwise';

/** A picture over the node's content size; without one, a plain box of its colour. */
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
   * Whose size holds. Left alone, a node without a size takes the picture's, and one with a size stretches the
   * picture, its corners kept if it has insets.
   */
  declare sizeMode: 'picture' | 'node' | null;
  /** Without colours: what can't be used now. */
  declare grey: boolean;
  /** How white it is: 0 to 1. */
  declare flash: number;
  /** The share that is seen: 0 to 1. */
  declare filled: number;
  declare fillFrom: FillFrom;

  static {
    fields(this, { grey: false, flash: 0, filled: 1, fillFrom: 'left' }, (sprite) => sprite.touched());
    fields(this, { sizeMode: null }, (sprite) => sprite.fit());
  }

  private readonly tint = new Color(0xffffff, () => this.touched(), this);
  private shown: Picture | null = null;
  /** The path asked for last, until it fails or a picture is set in its place. */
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

  /** Shows "bundle/path" as soon as it is there. The last request wins, a failed one keeps the old picture. */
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
