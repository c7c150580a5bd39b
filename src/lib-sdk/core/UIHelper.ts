import { Camera, cameraOf, point, scene, Size, view, type Node, type Point, type Touch } from '@/engine';
import { log } from './Console';

type TouchEvent = 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel';

const touchListeners = new WeakMap<Node, Partial<Record<TouchEvent, (touch: Touch) => void>>>();

/** Node geometry and touch helpers for the game's own engine. */
export const UIHelper = {
  /** The world's origin is the lower-left corner of the visible area. */
  get visibleOriginal(): Point {
    return point(0, 0);
  },

  get visibleCenter(): Point {
    return point(view.width / 2, view.height / 2);
  },

  getWorldPosition(node: Node, offset = point(0, 0)): Point {
    const { x, y } = node.worldPosition;
    return point(x + offset.x, y + offset.y);
  },

  getAnchorPoint(node: Node): Point {
    const size = node.getComponent(Size);
    return point(size?.anchorX ?? 0.5, size?.anchorY ?? 0.5);
  },

  getContentSize(node: Node): { width: number; height: number } {
    const size = node.getComponent(Size);
    return { width: size?.width ?? 0, height: size?.height ?? 0 };
  },

  /** The node's rectangle around its world position, ignoring rotation and the scale of its ancestors. */
  getBox(node: Node, scale = point(1, 1)): { left: number; right: number; bottom: number; top: number } {
    const { x, y } = UIHelper.getWorldPosition(node);
    const anchor = UIHelper.getAnchorPoint(node);
    const { width, height } = UIHelper.getContentSize(node);
    const left = x - width * scale.x * anchor.x;
    const bottom = y - height * scale.y * anchor.y;
    return { left, right: left + width * scale.x, bottom, top: bottom + height * scale.y };
  },

  /** Replaces the listener attached before. Touches outside the node's rectangle are dropped. */
  attchTouchEvent(
    node: Node,
    callback: (touch: Touch) => void,
    target: object | null = null,
    type: TouchEvent = 'touchend',
  ): void {
    const listeners = touchListeners.get(node) ?? {};
    touchListeners.set(node, listeners);
    if (listeners[type]) node.off(type, listeners[type]);
    listeners[type] = (touch) => {
      const { x, y } = touch.position;
      const { left, right, bottom, top } = UIHelper.getBox(node);
      if (x < left || x > right || y < bottom || y > top) log('error touchend', x, y);
      else callback.call(target, touch);
    };
    node.on(type, listeners[type]);
  },

  findRenderCamera: (node: Node): Node | null => cameraOf(node)?.node ?? null,

  getCameras: (): Camera[] => scene()?.getComponentsInChildren(Camera) ?? [],
};
