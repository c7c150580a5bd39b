import { Opacity, stopTweens, type Node } from '@/engine';

/** Returns a node's opacity component with any fade stopped, set to `value` if given. */
export function opacityOf(node: Node, value?: number): Opacity {
  const opacity = node.getComponent(Opacity) ?? node.addComponent(Opacity);
  stopTweens(opacity);
  if (value !== undefined) opacity.opacity = value;
  return opacity;
}
