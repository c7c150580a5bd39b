import { Node } from './node';
import { Size } from './size';
import { view } from './view';

/**
 * The top of everything that lives. Its origin is the lower-left corner of the visible area; the scene in
 * it is centred.
 */
export const world = new Node('World').makeWorld();

let running: Node | null = null;

/** The running scene's root. */
export function scene(): Node | null {
  return running;
}

/** Puts a new root into the middle of the view, in place of the old one. */
export function openScene(root: Node): Node {
  running?.destroy();
  running = root;
  centre();
  world.addChild(root, 0);
  return root;
}

/** Keeps the scene's root over the whole view. */
function centre(): void {
  if (!running?.isValid) return;
  running.setPosition(view.width / 2, view.height / 2);
  (running.getComponent(Size) ?? running.addComponent(Size)).setSize(view.width, view.height);
}

view.on('resize', centre);
