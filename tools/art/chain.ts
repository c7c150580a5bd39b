/* A chain as a still image: body pieces laid along a path, each overlapping the one behind. */
import { body, type Skin } from './art';
import { at, drawn, type Part } from './recipe';

type Point = readonly [x: number, y: number];

/** Samples an SVG path of the form `M x y C ...` (cubic curves only) every few pixels. */
function sample(path: string): Point[] {
  const [x, y, ...rest] = (path.match(/-?[\d.]+/g) ?? []).map(Number) as [number, number, ...number[]];
  const points: Point[] = [[x, y]];
  for (let i = 0; i < rest.length; i += 6) {
    const [x0, y0] = points.at(-1)!;
    const [x1, y1, x2, y2, x3, y3] = rest.slice(i, i + 6) as [number, number, number, number, number, number];
    for (let step = 1; step <= 100; step++) {
      const t = step / 100;
      const [a, b, c, d] = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
      points.push([a * x0 + b * x1 + c * x2 + d * x3, a * y0 + b * y1 + c * y2 + d * y3]);
    }
  }
  return points;
}

/**
 * The body pieces on the first `length` pixels of the path, front piece last. The tone changes every
 * `perSegment` pieces.
 */
export function chainParts(
  path: string,
  skin: Skin,
  {
    length,
    size = 92,
    step = 50,
    perSegment = 5,
  }: { length: number; size?: number; step?: number; perSegment?: number },
): Part[] {
  const points = sample(path);
  const parts: Part[] = [];
  let walked = 0;
  let next = length % step;
  for (let i = 1; i < points.length && next < length; i++) {
    const [[x0, y0], [x, y]] = [points[i - 1], points[i]];
    walked += Math.hypot(x - x0, y - y0);
    if (walked < next) continue;
    const fromFront = Math.round((length - next) / step) - 1;
    const [segment, place] = [Math.floor(fromFront / perSegment), fromFront % perSegment];
    const picture = drawn(body(skin, segment % 2, place === 0 && segment > 0), size);
    parts.push(at(x, y, picture, { angle: (Math.atan2(y - y0, x - x0) * 180) / Math.PI }));
    next += step;
  }
  return parts;
}
