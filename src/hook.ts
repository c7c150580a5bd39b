import * as engine from '@/engine';
import type { Loop } from '@/engine/draw/loop';
import { pagesArrived } from '@/engine/draw/textures';
import { receiverAt } from '@/ui/GlobalClickManager';

const { Digits, point, scene, ScrollView, Size, Text, view, world } = engine;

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

function centreOf(node: engine.Node): engine.Point {
  const bounds = node.getComponent(Size)?.worldBounds;
  return bounds ? point(bounds.x + bounds.width / 2, bounds.y + bounds.height / 2) : node.worldPosition;
}

/** The screen or overlay that a node belongs to: its ancestor directly inside one of the scene's layers. */
function screenOf(node: engine.Node): engine.Node {
  const { parent } = node;
  return parent?.parent && parent.parent !== scene() ? screenOf(parent) : node;
}

function isCovered(node: engine.Node): boolean {
  const receiver = receiverAt(centreOf(node));
  return receiver !== undefined && screenOf(receiver) !== screenOf(node);
}

/** Centres a node in the list that hides it. Returns false if no list does. */
function scrollTo(node: engine.Node): boolean {
  const at = centreOf(node);
  for (let above = node.parent; above; above = above.parent) {
    const list = above.getComponent(ScrollView);
    const viewport = list?.content?.parent;
    if (!list || !viewport || !node.isDescendantOf(viewport) || viewport.getComponent(Size)?.covers(at))
      continue;
    const centre = centreOf(viewport);
    list.offset = point(list.offset.x + at.x - centre.x, list.offset.y + centre.y - at.y);
    return true;
  }
  return false;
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
    const centre = centreOf(node);
    return {
      path: node.path,
      text: textOf(node),
      x: canvas.left + centre.x * unit,
      y: canvas.bottom - centre.y * unit,
      width: (bounds?.width ?? 0) * unit,
      height: (bounds?.height ?? 0) * unit,
    };
  }

  /**
   * Like `see`, but returns null until a tap would arrive: another screen may cover the node, or its list may have
   * to scroll first. Call it repeatedly.
   */
  reach(nameOrText: string): Seen | null {
    const node = this.find(nameOrText);
    return node && !scrollTo(node) && !isCovered(node) ? this.see(nameOrText) : null;
  }

  /** The names of the visible screens and overlays, lowest first. */
  screens(): string[] {
    const all = scene()?.children.flatMap((layer) => layer.children) ?? [];
    return all.filter((node) => node.activeInTree).map((node) => node.name);
  }

  /** Fast-forwards the game without rendering. Images arrive first, because downloads time out in game time. */
  async skip(seconds: number): Promise<void> {
    await pagesArrived();
    await this.loop.skip(seconds);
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
