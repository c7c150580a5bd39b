import { Node } from './node';
import { Size } from './size';
import { view } from './view';

/**
 * The root of the scene graph. Its origin is the lower-left corner of the visible area, and the scene is
 * centred in it.
 */
export const world = new Node('World').makeWorld();

let running: Node | null = null;

/** The running scene's root. */
export function scene(): Node | null {
  return running;
}

/** Destroys the current scene, and centres the new root in the view. */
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
