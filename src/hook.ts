import * as engine from '@/engine';
import type { Loop } from '@/engine/draw/loop';

const { Digits, point, Size, Text, view, world } = engine;

/** What a test sees of a node: its place is that of its middle, in page pixels. */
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
 * Lets a test in a browser look into the running game. Built in by the flag VITE_HOOK, which changes nothing
 * else and is never set for players.
 */
class Hook {
  readonly engine = engine;

  constructor(private readonly loop: Loop) {}

  /** The uppermost node in sight of that name, or with that text. */
  find(what: string): engine.Node | null {
    const search = (node: engine.Node): engine.Node | null => {
      if (!node.active) return null;
      for (const child of node.children.toReversed()) {
        const found = search(child);
        if (found) return found;
      }
      return node.name === what || textOf(node) === what ? node : null;
    };
    return search(world);
  }

  see(what: string): Seen | null {
    const node = this.find(what);
    if (!node) return null;
    const canvas = document.querySelector('canvas')!.getBoundingClientRect();
    const unit = canvas.width / view.width;
    const bounds = node.getComponent(Size)?.worldBounds;
    const middle = bounds
      ? point(bounds.x + bounds.width / 2, bounds.y + bounds.height / 2)
      : node.worldPosition;
    return {
      path: node.path,
      text: textOf(node),
      x: canvas.left + middle.x * unit,
      y: canvas.bottom - middle.y * unit,
      width: (bounds?.width ?? 0) * unit,
      height: (bounds?.height ?? 0) * unit,
    };
  }

  /** Plays so many seconds of the game as fast as it goes, without drawing them. */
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
