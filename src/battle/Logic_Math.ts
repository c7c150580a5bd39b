import { Text, point, RADIANS, random, Rect, Size, view, type Node, type Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Logic_Game } from './Logic_Game';
import { MultiCameraComponet } from './MultiCameraComponet';

/** The distance between the sampled points that chains walk along. */
export const PATH_STEP = 50;

export interface SampledPath {
  points: Point[];
  /** Maps an index of the original path to the first sampled point on the section that starts there. */
  originalIndices: Map<number, number>;
}

export interface Weighted<T> {
  readonly item: T;
  readonly weight: number;
}

export type Edge = 'left' | 'right' | 'bottom' | 'top';

const tenths = (value: number, unit: number) => Math.round(value / (unit / 10)) / 10;
const threeDigits = (value: number, unit: number) =>
  value < 100 * unit ? tenths(value, unit) : Math.round(value / unit);

/**
 * Geometry, random draws and number formats for battles. Angles are in degrees unless stated otherwise. The
 * visible area is centred on the origin, and grows as the battle's camera zooms out.
 */
class Maths extends SingletonMgr {
  private readonly rect = new Rect();
  private readonly rects: Rect[] = [];

  // --- paths

  /** Samples a path at even distances, including its first point but not its last. */
  MathPath(path: readonly Point[], step = PATH_STEP): SampledPath {
    const points: Point[] = [];
    const originalIndices = new Map<number, number>();
    let carry = 0;
    for (let k = 0; k + 1 < path.length; k++) {
      const from = path[k];
      const dx = path[k + 1].x - from.x;
      const dy = path[k + 1].y - from.y;
      const length = Math.hypot(dx, dy);
      for (; carry < length; carry += step) {
        const share = carry / length;
        // An index of 0 is overwritten on purpose: levels that name the first point rely on getting the
        // second.
        if (!originalIndices.get(k)) originalIndices.set(k, points.length);
        points.push(point(from.x + dx * share, from.y + dy * share));
      }
      carry -= length;
    }
    return { points, originalIndices };
  }

  /** A random point on the path, a little ahead of one of the heads. */
  getFristPos(): Point | null {
    const { dragonView: chains } = Logic_Game;
    const chain = ArrayUtils.randomArrayOne(chains);
    if (!chain?.head) return null;
    const { moveIndex } = chain.head;
    const ahead = chain.pathdata.slice(moveIndex + 2, moveIndex + 6);
    if (ahead.length < 2) return ahead[0] ?? null;
    const i = CommonUtils.limitInteger(0, ahead.length - 2);
    const share = random.next();
    const [from, to] = [ahead[i], ahead[i + 1]];
    return point(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
  }

  // --- points and angles

  getAngle(target: Point, origin: Point): number {
    return Math.atan2(target.y - origin.y, target.x - origin.x) / RADIANS;
  }

  getPointAlongDirection(from: Point, to: Point, distance: number): Point {
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    if (length === 0) return point(from.x, from.y);
    const share = distance / length;
    return point(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
  }

  /** A point behind a chain piece, along its last direction of travel. */
  getBackPosition({ node, ralyAngle }: { node: Node; ralyAngle: number }, distance: number): Point {
    return this.getPolarPosition(node.position, ralyAngle, -distance);
  }

  /** A point in front of a node, along its angle. */
  getNextPosition(node: Node, distance: number): Point {
    return this.getPolarPosition(node.position, node.angle, distance);
  }

  getPolarPosition(from: Point, angle: number, distance: number): Point {
    return point(
      from.x + Math.cos(angle * RADIANS) * distance,
      from.y + Math.sin(angle * RADIANS) * distance,
    );
  }

  /** The direction in radians after bouncing off a wall with this unit normal. */
  getReflectAngle(angle: number, normal: Point): number {
    const x = Math.cos(angle * RADIANS);
    const y = Math.sin(angle * RADIANS);
    const into = 2 * (x * normal.x + y * normal.y);
    return Math.atan2(y - into * normal.y, x - into * normal.x);
  }

  /**
   * The distance from a point along an angle to the edge of the unzoomed screen; Infinity if no edge is
   * ahead.
   */
  calculateDistanceToBoundary(angle: number, from: Point): number {
    const reach = (at: number, step: number, size: number) => {
      const distance = step === 0 ? Infinity : (Math.sign(step) * (size / 2) - at) / step;
      return distance > 0 ? distance : Infinity;
    };
    return Math.min(
      reach(from.x, Math.cos(angle * RADIANS), view.width),
      reach(from.y, Math.sin(angle * RADIANS), view.height),
    );
  }

  // --- layouts

  /** Fans `count` angles over `spread` degrees. A single angle lies on the fan's edge, not in its centre. */
  calculateAngles(centre: number, count: number, spread: number): number[] {
    const step = count > 1 ? spread / (count - 1) : 0;
    return Array.from({ length: count }, (_, i) => centre - spread / 2 + i * step);
  }

  calculateCircleAngles(count: number, offset = 0): number[] {
    return Array.from({ length: count }, (_, i) => (offset + (i * 360) / count) % 360);
  }

  /** Angles around a full circle at random steps. The last one may be slightly over 360. */
  getRandomCircleAngles(least: number, most: number): number[] {
    const angles: number[] = [];
    for (let angle = 0; angle < 360; angles.push(angle)) angle += least + random.next() * (most - least);
    return angles;
  }

  /** Points in a row perpendicular to the angle. */
  calculateRotatedChildrenPositions(centre: Point, count: number, spacing: number, angle: number): Point[] {
    return Array.from({ length: count }, (_, i) =>
      this.getPolarPosition(centre, angle - 90, (i - (count - 1) / 2) * spacing),
    );
  }

  calculateCirclePoints(count: number, centre: Point, radius: number): Point[] {
    return Array.from({ length: count }, (_, i) => this.getPolarPosition(centre, (i * 360) / count, radius));
  }

  generateRandomCirclePoints(centre: Point, radius: number, count: number): Point[] {
    return Array.from({ length: count }, () => this.getRandomPos(centre, radius));
  }

  getRandomPos(centre: Point, radius: number): Point {
    return this.getPolarPosition(centre, random.next() * 360, radius);
  }

  getRandomPositionInRect(left: number, right: number, bottom: number, top: number): Point {
    return point(left + random.next() * (right - left), bottom + random.next() * (top - bottom));
  }

  // --- the visible area

  /** Whether a node is outside the visible area, which `margin` widens. */
  isOutScreen(node: Node, margin = 100): boolean {
    const { camScale } = MultiCameraComponet;
    return (
      Math.abs(node.x) > (view.width / camScale + margin) / 2 || Math.abs(node.y) > view.height / camScale / 2
    );
  }

  /** The edge beyond which a point lies, if any. `bottom` raises the lower edge. */
  isOutScreenPos({ x, y }: Point, bottom = 0): { isOut: true; edge: Edge } | false {
    const right = view.width / MultiCameraComponet.camScale / 2;
    const top = view.height / MultiCameraComponet.camScale / 2;
    let edge: Edge;
    if (x < -right) edge = 'left';
    else if (x > right) edge = 'right';
    else if (y < -top + bottom) edge = 'bottom';
    else if (y > top) edge = 'top';
    else return false;
    return { isOut: true, edge };
  }

  // --- rectangles whose x and y are their centre

  /** The combined bounds of the nodes. The result is reused by the next call. */
  getNodesRect(nodes: readonly Node[]): Rect {
    let left = Infinity;
    let bottom = Infinity;
    let right = -Infinity;
    let top = -Infinity;
    for (const node of nodes) {
      const { x, y } = node.world;
      const size = node.getComponent(Size);
      const halfWidth = (size?.width ?? 0) / 2;
      const halfHeight = (size?.height ?? 0) / 2;
      left = Math.min(left, x - halfWidth);
      right = Math.max(right, x + halfWidth);
      bottom = Math.min(bottom, y - halfHeight);
      top = Math.max(top, y + halfHeight);
    }
    return this.rect.set((left + right) / 2, (bottom + top) / 2, right - left, top - bottom);
  }

  /**
   * Splits a rectangle into n × n parts, column by column from the lower left. The result is reused by the
   * next call.
   */
  splitRect({ x, y, width, height }: Rect, n: number): Rect[] {
    for (let i = 0; i < n; i++) {
      for (let j = 0; j < n; j++) {
        const part = (this.rects[i * n + j] ??= new Rect());
        part.set(
          x - width / 2 + ((i + 0.5) * width) / n,
          y - height / 2 + ((j + 0.5) * height) / n,
          width / n,
          height / n,
        );
      }
    }
    return this.rects;
  }

  // --- lists

  /** The element slightly behind the exact middle, or null for fewer than three. */
  getMiddleValue<T>(list: readonly T[]): T | null {
    return list[Math.ceil((list.length + 1) / 2)] ?? null;
  }

  /**
   * Draws by weight without replacement. If there are at most `count` entries, returns them all in order.
   * `bestFirst` puts the first entry of quality 4, if any, first.
   */
  getRandomWeightedItemsWithoutDuplicates<T extends { readonly quality?: number }>(
    entries: readonly Weighted<T>[],
    count: number,
    bestFirst = false,
  ): T[] {
    if (count >= entries.length) return entries.map(({ item }) => item);
    const left = [...entries];
    const drawn: T[] = [];
    const take = (i: number) => drawn.push(left.splice(i, 1)[0].item);
    const best = bestFirst ? left.findIndex(({ item }) => item.quality === 4) : -1;
    if (best >= 0) take(best);
    while (drawn.length < count) {
      const total = left.reduce((sum, { weight }) => sum + weight, 0);
      const draw = random.next();
      if (total > 0) {
        let sum = 0;
        const reached = left.findIndex(({ weight }) => (sum += weight) >= draw * total);
        take(reached < 0 ? left.length - 1 : reached);
      } else take(Math.floor(draw * left.length));
    }
    return drawn;
  }

  // --- numbers

  /**
   * Abbreviates a number to fit on a segment: 9999, then 1.2w, 123.5w, 1.2e in simplified Chinese, or else
   * 12.3K, 123K, 1.2M.
   */
  formatBigNumber(value: number): string {
    if (value < 1e4) return String(Math.floor(value));
    if (Text.language === 'zh') return value < 1e8 ? `${tenths(value, 1e4)}w` : `${tenths(value, 1e8)}e`;
    // A value that would round to 1000 of one unit uses the next unit.
    if (value < 999.5e3) return `${threeDigits(value, 1e3)}K`;
    return value < 999.5e6 ? `${threeDigits(value, 1e6)}M` : `${threeDigits(value, 1e9)}B`;
  }

  /** Rounds down to a step within which `formatBigNumber` gives the same text in every language. */
  grainOf(value: number): number {
    const grain = value < 1e4 ? 1 : value < 1e5 ? 50 : 500;
    return Math.floor(value / grain) * grain;
  }
}

export const Logic_Math = Maths.getInstance();
