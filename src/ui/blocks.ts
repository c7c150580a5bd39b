import { Button, Sprite, tween, type Node } from '@/engine';
import { newLayer } from './layers';
import { opacityOf } from './opacityOf';

/** The backdrop behind a popup. */
const DIM = { color: '#140E38', opacity: 200, seconds: 0.12 };

/** A node that fills its parent and swallows every tap. */
export function newBlock(name: string, { dim = false } = {}): Node {
  const node = newLayer(name);
  node.addComponent(Button);
  if (dim) {
    node.addComponent(Sprite).color = DIM.color;
    tween(opacityOf(node, 0), node).to(DIM.seconds, { opacity: DIM.opacity }).start();
  }
  return node;
}
