import { point, RADIANS, random, type Point, type Rect, type Sprite, serverClock } from '@/engine';
import { GameGlobalVariable } from './GameGlobalVariable';
import { hostApp } from './hostApp';

const MINUTE = 60_000;

/** Scales a sprite's node according to its image's size, or to 1 if it has no image. */
function fit(sprite: Sprite | null | undefined, scaleFor: (width: number, height: number) => number): void {
  if (sprite) sprite.node.scale = sprite.picture ? scaleFor(sprite.picture.width, sprite.picture.height) : 1;
}

/** General-purpose helpers. */
export const CommonUtils = {
  ...hostApp,

  /** True while a screen that offers the desktop shortcut is open. */
  isAddZuoMianView: false,
  /** An offset to the game's clock, in milliseconds. */
  timeOffest: 0,

  // --- chance

  /** A random number from the lower bound up to but not including the upper. */
  limit: (a: number, b: number): number => Math.min(a, b) + random.next() * Math.abs(b - a),

  /** A random integer from `low` to `high`, both included. */
  limitInteger: (low: number, high: number): number => Math.floor(CommonUtils.limit(low, high + 1)),

  /** Like `limitInteger`, with the bounds in any order. */
  getRandomInt: (a: number, b: number): number => CommonUtils.limitInteger(Math.min(a, b), Math.max(a, b)),

  /** A random integer from a to b, both of which are half as likely as those between them. */
  randomNumBoth: (a: number, b: number): number => a + Math.round(random.next() * (b - a)),

  // --- places

  /** Whether a point is strictly inside a rectangle whose x and y are its centre. */
  pointInRect: (at: Point, rect: Point & { width: number; height: number }): boolean =>
    Math.abs(at.x - rect.x) < rect.width / 2 && Math.abs(at.y - rect.y) < rect.height / 2,

  /** Whether a point is in a node's `worldBounds`, edges included. */
  pointInPolygon: (at: Point, box: Readonly<Rect>): boolean => box.contains(at),

  angleToVector: (degrees: number): Point => point(Math.cos(degrees * RADIANS), Math.sin(degrees * RADIANS)),

  /** Shrinks a sprite until its longer side is at most `maxSide`. */
  LimitSpriteMaxSize(sprite: Sprite | null | undefined, maxSide: number): void {
    fit(sprite, (width, height) => Math.min(1, maxSide / Math.max(width, height)));
  },

  /** Enlarges a sprite until its shorter side is at least `minSide`. */
  LimitSpriteMinSize(sprite: Sprite | null | undefined, minSide: number): void {
    fit(sprite, (width, height) => Math.max(1, minSide / Math.min(width, height)));
  },

  // --- texts

  /** Replaces successive placeholders with successive values. */
  replaceSymbols(text: string, placeholder: string, values: readonly (string | number)[]): string {
    let next = 0;
    return text.replaceAll(placeholder, () => String(values[next++] ?? placeholder));
  },

  /** 12345 is "1.2W", 123456789 is "1.2E". */
  formatNumberWithChineseUnit(n: number): string {
    if (n < 1e4) return String(Math.trunc(n));
    const [unit, name] = n < 1e8 ? [1e4, 'W'] : [1e8, 'E'];
    return (Math.round((n * 10) / unit) / 10).toFixed(1) + name;
  },

  // --- the game's date

  /**
   * Milliseconds since 1970: the device's date until a server has reported its own. Every rule that depends on the
   * date reads it here.
   */
  GetCurrTimeCount: (): number => serverClock.now() + CommonUtils.timeOffest,

  GetCurrTime: (): Date => new Date(CommonUtils.GetCurrTimeCount()),

  getServerTime: (date: string | number): number => new Date(date).getTime(),

  /**
   * Whether a feed message may be offered. Returning true starts the cooldown in the day's record, which the
   * caller saves.
   */
  GetFeedSendCdOk(day: { feedLastSendTime: number }): boolean {
    const now = CommonUtils.GetCurrTimeCount();
    const pause = GameGlobalVariable.config.feedSendCdTime * MINUTE;
    if (day.feedLastSendTime !== 0 && now - day.feedLastSendTime < pause) return false;
    day.feedLastSendTime = now;
    return true;
  },
};
