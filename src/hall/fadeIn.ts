import { Skeleton, Sprite, tween, type Node } from '@/engine';
import { fetchImages } from '@/core/Downloads';
import { opacityOf } from '@/ui/opacityOf';

const FADE_SECONDS = 0.12;

export function fadeIn(node: Node): void {
  tween(opacityOf(node, 0)).to(FADE_SECONDS, { opacity: 255 }).start();
}

/** The images of a node that was hidden for long have been unloaded. It stays invisible until they are back. */
export async function fadeBackIn(node: Node): Promise<void> {
  opacityOf(node, 0);
  await Promise.all(shownImages(node).map(fetchImages));
  if (node.isValid) fadeIn(node);
}

function shownImages(node: Node): Parameters<typeof fetchImages>[0][] {
  const own = [node.getComponent(Sprite)?.picture, node.getComponent(Skeleton)?.data];
  const below = node.children.filter(({ active }) => active).flatMap(shownImages);
  return [...own.filter((asset) => asset != null), ...below];
}
