import { changes } from '../changes';

/** Milliseconds of rasterising in one frame, after which faint texts wait. */
const BUDGET_MS = 5;
/** Below this opacity, a text that appears a frame late goes unnoticed. */
const FAINT = 0.7;

let spent = 0;

/** Spreads the first rasterisation of a screen's texts over the frames in which the screen fades in. */
export const textBudget = {
  /** Whether the latest frame has left a text for the next one. */
  hasBacklog: false,

  beginFrame(): void {
    spent = 0;
    this.hasBacklog = false;
  },

  /** Whether a new text of this opacity waits. If so, another frame is requested. */
  postpones(alpha: number): boolean {
    if (alpha >= FAINT || spent < BUDGET_MS) return false;
    this.hasBacklog = changes.any = true;
    return true;
  },

  charge<T>(rasterise: () => T): T {
    const start = performance.now();
    const result = rasterise();
    spent += performance.now() - start;
    return result;
  },
};
