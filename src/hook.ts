import * as engine from '@/engine';
import type { Loop } from '@/engine/draw/loop';

const { Digits, point, Size, Text, view, world } = engine;

/** A node as a test sees it. `x` and `y` are its centre, in page pixels. */
export interface Seen {
  readonly path: string;
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

function textOf(node: engine.Node): string {
  return (node.getComponent(Text) ?? node.getComponent(Digits))?.string ?? '';
}

/**
 * Lets browser tests inspect the running game. Included only when VITE_HOOK is set, which changes nothing else and
 * is never set for players.
 */
class Hook {
  readonly engine = engine;

  constructor(private readonly loop: Loop) {}

  /** The topmost visible node with that name or text. */
  find(nameOrText: string): engine.Node | null {
    const search = (node: engine.Node): engine.Node | null => {
      if (!node.active) return null;
      for (const child of node.children.toReversed()) {
        const found = search(child);
        if (found) return found;
      }
      return node.name === nameOrText || textOf(node) === nameOrText ? node : null;
    };
    return search(world);
  }

  see(nameOrText: string): Seen | null {
    const node = this.find(nameOrText);
    if (!node) return null;
    const canvas = document.querySelector('canvas')!.getBoundingClientRect();
    const unit = canvas.width / view.width;
    const bounds = node.getComponent(Size)?.worldBounds;
    const centre = bounds
      ? point(bounds.x + bounds.width / 2, bounds.y + bounds.height / 2)
      : node.worldPosition;
    return {
      path: node.path,
      text: textOf(node),
      x: canvas.left + centre.x * unit,
      y: canvas.bottom - centre.y * unit,
      width: (bounds?.width ?? 0) * unit,
      height: (bounds?.height ?? 0) * unit,
    };
  }

  /** Fast-forwards the game without rendering. */
  skip(seconds: number): Promise<void> {
    return this.loop.skip(seconds);
  }
}

declare global {
  interface Window {
    hook?: Hook;
  }
}

export function openHook(loop: Loop): void {
  window.hook = new Hook(loop);
}
