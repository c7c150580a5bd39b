import { findPicture, Skeleton, Sprite, Text, world, type Component, type Node } from '@/engine';

/** Returns the topmost visible node with that name. */
export function seen(name: string, node: Node = world): Node | null {
  if (!node.active) return null;
  for (const child of node.children.toReversed()) {
    const found = seen(name, child);
    if (found) return found;
  }
  return node.name === name ? node : null;
}

export const read = (name: string): string | undefined => seen(name)?.getComponent(Text)?.string;

/** Returns the visible texts under a node, in scene order. */
export const texts = (node: Node): string[] =>
  node
    .getComponentsInChildren(Text)
    .filter((text) => text.node.activeInTree && text.string)
    .map((text) => text.string);

const JAPANESE = /[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}]/u;
/** The language picker names each language in that language. */
const LANGUAGE_NAMES = /^(简体中文|繁體中文|繁体中文|日本語)$/;

/** The visible texts, animated letterings and images with words that are not in English. */
export function notInEnglish(root: Node = world): string[] {
  const visible = <T extends Component>(type: new () => T): T[] =>
    root.getComponentsInChildren(type).filter(({ node }) => node.activeInTree);
  return [
    ...texts(root).filter((text) => JAPANESE.test(text) && !LANGUAGE_NAMES.test(text)),
    ...visible(Skeleton).flatMap(({ animation }) => (animation.endsWith('_ja') ? animation : [])),
    ...visible(Sprite).flatMap(({ picture }) => {
      const english = picture && findPicture(`en/${picture.name}`);
      return english && english !== picture ? picture.name : [];
    }),
  ];
}
