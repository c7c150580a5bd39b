import { Emitter } from './events';

/** The size the screens are designed for; the world's units are its pixels. */
export const DESIGN = { width: 750, height: 1334 } as const;

export type FitPolicy = 'width' | 'height';

interface ViewEvents {
  resize: [];
}

/** How much of the world is visible. The page tells the size of its picture, the game the policy. */
class View extends Emitter<ViewEvents> {
  private page = { width: DESIGN.width as number, height: DESIGN.height as number };
  private fit: FitPolicy = 'width';
  /** Design pixels at the edges that a notch or a home bar covers. */
  safe = { left: 0, top: 0, right: 0, bottom: 0 };

  get policy(): FitPolicy {
    return this.fit;
  }

  set policy(policy: FitPolicy) {
    if (policy === this.fit) return;
    this.fit = policy;
    this.emit('resize');
  }

  /** Page pixels per design pixel. */
  get scale(): number {
    return this.fit === 'width' ? this.page.width / DESIGN.width : this.page.height / DESIGN.height;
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

  setPage(width: number, height: number, safe = this.safe): void {
    if (width <= 0 || height <= 0) return;
    this.page = { width, height };
    this.safe = safe;
    this.emit('resize');
  }
}

export const view = new View();
