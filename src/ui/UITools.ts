import {
  clock,
  Color,
  DESIGN,
  Picture,
  point,
  Size,
  stopTweens,
  tween,
  view,
  type Alarm,
  type Button,
  type Label,
  type Node,
  type Point,
  type Sprite,
  type Touch,
} from '@/engine';
import { hostApp } from '@/core/hostApp';
import { LogMgr } from '@/core/LogMgr';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { opacityOf } from './opacityOf';

interface Roll {
  from: number;
  to: number;
  readonly symbol: string;
  readonly alarm: Alarm;
}

/** A rectangle in the host's screen units, measured from the upper-left corner. */
interface HostRect {
  left: number;
  top: number;
  width: number;
  height: number;
}

const TOUCHES = ['touchstart', 'touchmove', 'touchend', 'touchcancel'] as const;

/** The time of each button's last accepted click. It survives replacing the listener. */
const lastClicks = new WeakMap<Button, number>();
/** Each sprite's latest image request. */
const awaited = new WeakMap<Sprite, Promise<unknown>>();
/** The labels whose numbers are rolling. */
const rolls = new Map<Label, Roll>();

/** Small helpers for screens. Times are in seconds, except for the click interval. */
export const UITools = {
  /**
   * Replaces the button's click listeners. Clicks within `interval` milliseconds of an accepted one are
   * ignored.
   */
  addClickEvent(
    button: Button | null,
    callback: (button: Button) => void,
    target: object,
    interval = 500,
  ): void {
    if (!button?.node) {
      LogMgr.error(`add click event error: ${String(button)}`);
      return;
    }
    button.node.off('click');
    button.node.on('click', (clicked) => {
      if (interval > 0) {
        const now = clock.monotonic();
        if (now - (lastClicks.get(button) ?? -Infinity) < interval) return;
        lastClicks.set(button, now);
      }
      callback.call(target, clicked);
    });
  },

  rmClickEvent(button: Button | null): void {
    if (button?.node) button.node.off('click');
    else LogMgr.error(`remove click event error: ${String(button)}`);
  },

  /** `touch.kind` distinguishes start, move, end and cancel. */
  addTouchEventListener(node: Node, callback: (touch: Touch) => void, target: object): void {
    for (const type of TOUCHES) node.on(type, callback, target);
  },

  rmTouchEventListener(node: Node): void {
    for (const type of TOUCHES) node.off(type);
  },

  /** The latest request for a sprite wins, whichever loads first. */
  loadTexture(sprite: Sprite, bundleName: string, path: string): void {
    const loading = ResLoader.loadRes(bundleName, path, Picture);
    awaited.set(sprite, loading);
    void loading.then((picture) => {
      if (!picture || !sprite.isValid || awaited.get(sprite) !== loading) return;
      sprite.picture = picture;
      ResUtil.assignWith(picture, sprite.node);
    });
  },

  fadeOut(node: Node, seconds: number, remove = false, destroyKeepers = true): void {
    const leaving = tween(opacityOf(node), node).to(seconds, { opacity: 0 });
    if (remove) leaving.call(() => ResUtil.removeFromParent(node, destroyKeepers));
    leaving.start();
  },

  fadeIn(node: Node, seconds: number, callback?: () => void): void {
    tween(opacityOf(node, 1), node)
      .to(seconds, { opacity: 255 })
      .call(() => callback?.())
      .start();
  },

  blink(node: Node, times: number, halfSeconds: number, remove = false, destroyKeepers = false): void {
    const blinking = tween(opacityOf(node), node)
      .to(halfSeconds, { opacity: 0 })
      .to(halfSeconds, { opacity: 255 })
      .repeat(times);
    if (remove) blinking.call(() => ResUtil.removeFromParent(node, destroyKeepers));
    blinking.start();
  },

  /** Scales a node so that its larger side measures `size`. */
  scaleTo(node: Node, size: number): void {
    const { width, height } = node.getComponent(Size)!;
    node.scale = size / Math.max(width, height);
  },

  /** The world position of the centre of the nodes' bounding box. They must share a parent. */
  getCenterPosition(nodes: readonly Node[]): Point {
    if (nodes.length === 0) return point(0, 0);
    const xs = nodes.map((node) => node.x);
    const ys = nodes.map((node) => node.y);
    const centre = point((Math.min(...xs) + Math.max(...xs)) / 2, (Math.min(...ys) + Math.max(...ys)) / 2);
    const parent = nodes.find((node) => node.parent)?.parent;
    return parent ? parent.toWorld(centre) : centre;
  },

  /** Parses six hex digits, such as "FF9618". */
  getColorFromHex: (hex: string): Color => new Color(parseInt(hex, 16)),

  /** Counter-clockwise from the right, from -180 up to but not including 180. */
  getPointAngle(from: Point, to: Point): number {
    const angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
    return angle === 180 ? -180 : angle;
  },

  /**
   * Rolls a label's integer up or down by one per step. A label that is already rolling gets the new target.
   */
  numberRoll(label: Label, from: number, to: number, stepSeconds: number, symbol = ''): void {
    const known = rolls.get(label);
    if (known) {
      Object.assign(known, { from, to });
      return;
    }
    const roll: Roll = {
      from,
      to,
      symbol,
      alarm: clock.every(stepSeconds * 1000, () => {
        if (roll.from === roll.to || !label.isValid) {
          roll.alarm.cancel();
          rolls.delete(label);
          return;
        }
        roll.from += Math.sign(roll.to - roll.from);
        label.string = `${roll.from}${roll.symbol}`;
      }),
    };
    rolls.set(label, roll);
  },

  /** How far the visible area reaches beyond the design at the top and at the bottom. */
  getAdaptiveHeight: (): number => (view.height - DESIGN.height) / 2,

  /** How far the visible area reaches beyond the design on each side. */
  getAdaptiveWidth: (): number => (view.width - DESIGN.width) / 2,

  /** Six swings in 0.65 s that end where they began. */
  shake(node: Node, amplitude: Point = { x: 10, y: 10 }): void {
    stopTweens(node);
    const { x, y } = amplitude;
    tween(node).by(0.05, { x, y }).by(0.05, { x: -x, y: -y }).repeat(6).delay(0.05).start();
  },

  /** The rectangle at which a host's native button covers the node. */
  getWxStyleByNode(node: Node): HostRect {
    const { width, height } = node.getComponent(Size)!;
    const { x, y } = node.worldPosition;
    const corner = hostApp.coordinate(point(x - width / 2, view.height - y - height / 2), 1);
    const size = hostApp.coordinate(point(width, height), 1);
    return { left: corner.x, top: corner.y, width: size.x, height: size.y };
  },
};
