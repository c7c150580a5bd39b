import { Text, point, RADIANS, random, Rect, Size, view, type Node, type Point } from '@/engine';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Logic_Game } from './Logic_Game';
import { MultiCameraComponet } from './MultiCameraComponet';

/** Chains walk from one sampled point to the next, this far apart. */
export const PATH_STEP = 50;

export interface SampledPath {
  points: Point[];
  /** From a point of the path as it was given to the first sampled one on the run that begins there. */
  originalIndices: Map<number, number>;
}

export interface Weighted<T> {
  readonly item: T;
  readonly weight: number;
}

export type Edge = 'left' | 'right' | 'bottom' | 'top';

/**
 * Geometry, chance and numbers of the battles. Angles are degrees unless a name says otherwise; the visible
 * area has its middle at the origin and grows as the battle's camera draws back.
 */
const tenths = (value: number, unit: number) => Math.round(value / (unit / 10)) / 10;
const threeDigits = (value: number, unit: number) =>
  value < 100 * unit ? tenths(value, unit) : Math.round(value / unit);

class Maths extends SingletonMgr {
  private readonly rect = new Rect();
  private readonly rects: Rect[] = [];

  // --- paths

  /** Points at even distances along the path, its first one included, but not its last. */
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
        // An index of 0 counts as missing: levels that name the first point rely on the second one.
        if (!originalIndices.get(k)) originalIndices.set(k, points.length);
        points.push(point(from.x + dx * share, from.y + dy * share));
      }
      carry -= length;
    }
    return { points, originalIndices };
  }

  /** Somewhere on the path, a little ahead of one of the heads. */
  getFristPos(): Point | null {
    const { dragonView: chains } = Logic_Game;
    const chain = chains[Math.floor(random.next() * chains.length)];
    if (!chain?.head) return null;
    const { moveIndex } = chain.head;
    const ahead = chain.pathdata.slice(moveIndex + 2, moveIndex + 6);
    if (ahead.length < 2) return ahead[0] ?? null;
    const i = Math.floor(random.next() * (ahead.length - 1));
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

  /** Behind a piece of a chain, as it last went. */
  getBackPosition({ node, ralyAngle }: { node: Node; ralyAngle: number }, distance: number): Point {
    return this.getPolarPosition(node.position, ralyAngle, -distance);
  }

  /** Before a node, as it is turned. */
  getNextPosition(node: Node, distance: number): Point {
    return this.getPolarPosition(node.position, node.angle, distance);
  }

  getPolarPosition(from: Point, angle: number, distance: number): Point {
    return point(
      from.x + Math.cos(angle * RADIANS) * distance,
      from.y + Math.sin(angle * RADIANS) * distance,
    );
  }

  /** The direction in radians in which something bounces off a wall with that unit normal. */
  getReflectAngle(angle: number, normal: Point): number {
    const x = Math.cos(angle * RADIANS);
    const y = Math.sin(angle * RADIANS);
    const into = 2 * (x * normal.x + y * normal.y);
    return Math.atan2(y - into * normal.y, x - into * normal.x);
  }

  /** From a point along an angle to the edge of the unzoomed screen; Infinity where none lies ahead. */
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

  /** A fan: `count` angles over `spread` degrees; a single one flies along its edge. */
  calculateAngles(centre: number, count: number, spread: number): number[] {
    const step = count > 1 ? spread / (count - 1) : 0;
    return Array.from({ length: count }, (_, i) => centre - spread / 2 + i * step);
  }

  calculateCircleAngles(count: number, offset = 0): number[] {
    return Array.from({ length: count }, (_, i) => (offset + (i * 360) / count) % 360);
  }

  /** All the way round at uneven steps; the last one may lie a little beyond the first. */
  getRandomCircleAngles(least: number, most: number): number[] {
    const angles: number[] = [];
    for (let angle = 0; angle < 360; angles.push(angle)) angle += least + random.next() * (most - least);
    return angles;
  }

  /** Side by side across an angle. */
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

  /** Whether a node has left it; `margin` is added to its width. */
  isOutScreen(node: Node, margin = 100): boolean {
    const { camScale } = MultiCameraComponet;
    return (
      Math.abs(node.x) > (view.width / camScale + margin) / 2 || Math.abs(node.y) > view.height / camScale / 2
    );
  }

  /** The edge beyond which a point lies, if it does. The lower edge can be raised. */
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

  // --- rectangles, here with their middles in x and y

  /** What the nodes cover together. The answer is reused by the next call. */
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

  /** n by n equal parts, column by column from the lower left. The answer is reused by the next call. */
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

  /** The one that stands for a run of bodies: a little behind the exact middle, none for fewer than three. */
  getMiddleValue<T>(list: readonly T[]): T | null {
    return list[Math.ceil((list.length + 1) / 2)] ?? null;
  }

  /**
   * Draws by weight without putting back. Where there are no more than asked for, all are answered in their
   * order. `bestFirst` begins with the first one of quality 4, if there is one.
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

  /** Short enough to ride on a segment: 9999, then 1.2w, 123.5w, 1.2e in Chinese, else 12.3K, 123K, 1.2M. */
  formatBigNumber(value: number): string {
    if (value < 1e4) return String(Math.floor(value));
    if (Text.language === 'zh' || Text.language === 'hk')
      return value < 1e8 ? `${tenths(value, 1e4)}w` : `${tenths(value, 1e8)}e`;
    // What would be rounded to a thousand of one unit is one of the next.
    if (value < 999.5e3) return `${threeDigits(value, 1e3)}K`;
    return value < 999.5e6 ? `${threeDigits(value, 1e6)}M` : `${threeDigits(value, 1e9)}B`;
  }

  /** Values of the same grain are written alike by `formatBigNumber`, in every language. */
  grainOf(value: number): number {
    const grain = value < 1e4 ? 1 : value < 1e5 ? 50 : 500;
    return Math.floor(value / grain) * grain;
  }
}

export const Logic_Math = Maths.getInstance();
