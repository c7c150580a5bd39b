import { Node, scene, Size, Widget } from '@/engine';

/** The scene's layers, lowest first. */
export const LAYERS = {
  /** The screens that `UIManager` opens. */
  root: 'UIRoot',
  /** The input blocks of screens that are loading, and tap effects. */
  block: 'UIBlock',
  guide: 'UIGuide',
  /** The loading overlay and the tooltips. */
  loading: 'UILoading',
  /** Toasts and the debug panel. */
  tips: 'UITips',
} as const;

export function layer(name: (typeof LAYERS)[keyof typeof LAYERS]): Node {
  const node = scene()?.getChildByName(name);
  if (!node) throw new Error(`The scene has no layer "${name}"`);
  return node;
}

/** Creates a node that always fills its parent. */
export function newLayer(name: string): Node {
  const node = new Node(name);
  node.addComponent(Size);
  Object.assign(node.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 });
  return node;
}
