import { Opacity, stopTweens, type Node } from '@/engine';

/** A node's opacity, with the fade that ran on it stopped; set to `value` if one is given. */
export function opacityOf(node: Node, value?: number): Opacity {
  const opacity = node.getComponent(Opacity) ?? node.addComponent(Opacity);
  stopTweens(opacity);
  if (value !== undefined) opacity.opacity = value;
  return opacity;
}
