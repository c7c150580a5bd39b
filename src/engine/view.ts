import { Emitter } from './events';

/** The design resolution. World units are design pixels. */
export const DESIGN = { width: 750, height: 1334 } as const;

interface ViewEvents {
  resize: [];
}

interface Edges {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** The visible area of the world, derived from the canvas size that the page reports. */
class View extends Emitter<ViewEvents> {
  private page = { width: DESIGN.width as number, height: DESIGN.height as number };
  private covered: Edges = { left: 0, top: 0, right: 0, bottom: 0 };

  /** Which design dimension is fixed: the width, or the height if the page is wider than the design. */
  get policy(): 'width' | 'height' {
    return this.page.width * DESIGN.height > this.page.height * DESIGN.width ? 'height' : 'width';
  }

  /** Page pixels per design pixel. */
  get scale(): number {
    const fixed = this.policy;
    return this.page[fixed] / DESIGN[fixed];
  }

  get width(): number {
    return this.page.width / this.scale;
  }

  get height(): number {
    return this.page.height / this.scale;
  }

  /** The size of the game's area on the page, in page pixels. */
  get pageWidth(): number {
    return this.page.width;
  }

  get pageHeight(): number {
    return this.page.height;
  }

  /** The safe-area insets in design pixels. */
  get safe(): Edges {
    const { scale } = this;
    const { left, top, right, bottom } = this.covered;
    return { left: left / scale, top: top / scale, right: right / scale, bottom: bottom / scale };
  }

  /** Sets the canvas size and the safe-area insets, in page pixels. */
  setPage(width: number, height: number, covered = this.covered): void {
    if (width <= 0 || height <= 0) return;
    const before = JSON.stringify([this.page, this.covered]);
    this.page = { width, height };
    this.covered = covered;
    if (JSON.stringify([this.page, this.covered]) !== before) this.emit('resize');
  }
}

export const view = new View();
