import { BOX, CIRCLE, field, POLYGON, RADIUS, ROW, UX, UY, VX, VY, X, Y } from './field';

/** Whether the shapes of two rows touch, edges included. Assumes that their bounds overlap. */
export function overlap(one: number, other: number): boolean {
  const { kinds } = field;
  const kind = kinds[one];
  const otherKind = kinds[other];
  if (kind === BOX && otherKind === BOX) return boxes(one * ROW, other * ROW);
  if (kind === CIRCLE) {
    return otherKind === CIRCLE ? circles(one * ROW, other * ROW) : outlineAndCircle(outline(other, 0), one);
  }
  if (otherKind === CIRCLE) return outlineAndCircle(outline(one, 0), other);
  return outlines(outline(one, 0), outline(other, 1));
}

/**
 * Separating axis test. Cross products project both boxes onto each side's normal, scaled by the side's
 * length.
 */
function boxes(a: number, b: number): boolean {
  const n = field.numbers;
  const dx = n[b + X] - n[a + X];
  const dy = n[b + Y] - n[a + Y];
  const aux = n[a + UX];
  const auy = n[a + UY];
  const avx = n[a + VX];
  const avy = n[a + VY];
  const bux = n[b + UX];
  const buy = n[b + UY];
  const bvx = n[b + VX];
  const bvy = n[b + VY];
  const uu = Math.abs(aux * buy - auy * bux);
  const uv = Math.abs(aux * bvy - auy * bvx);
  const vu = Math.abs(avx * buy - avy * bux);
  const vv = Math.abs(avx * bvy - avy * bvx);
  const areaA = Math.abs(aux * avy - auy * avx);
  const areaB = Math.abs(bux * bvy - buy * bvx);
  return (
    Math.abs(dx * auy - dy * aux) <= areaA + uu + uv &&
    Math.abs(dx * avy - dy * avx) <= areaA + vu + vv &&
    Math.abs(dx * buy - dy * bux) <= areaB + uu + vu &&
    Math.abs(dx * bvy - dy * bvx) <= areaB + uv + vv
  );
}

function circles(a: number, b: number): boolean {
  const n = field.numbers;
  const dx = n[b + X] - n[a + X];
  const dy = n[b + Y] - n[a + Y];
  const reach = n[a + RADIUS] + n[b + RADIUS];
  return dx * dx + dy * dy <= reach * reach;
}

const corners = [new Float64Array(8), new Float64Array(8)];

/**
 * The corners of a box or polygon as x, y, x, y... Boxes reuse two scratch arrays, one per side of a
 * comparison.
 */
function outline(row: number, side: 0 | 1): Float64Array {
  if (field.kinds[row] === POLYGON) return field.outlines[row]!;
  const n = field.numbers;
  const at = row * ROW;
  const list = corners[side];
  for (let i = 0; i < 4; i++) {
    const u = i === 0 || i === 3 ? -1 : 1;
    const v = i < 2 ? -1 : 1;
    list[i * 2] = n[at + X] + u * n[at + UX] + v * n[at + VX];
    list[i * 2 + 1] = n[at + Y] + u * n[at + UY] + v * n[at + VY];
  }
  return list;
}

function outlineAndCircle(list: Float64Array, circle: number): boolean {
  const n = field.numbers;
  const at = circle * ROW;
  const x = n[at + X];
  const y = n[at + Y];
  if (inside(list, x, y)) return true;
  const reach = n[at + RADIUS] ** 2;
  for (let i = 0, j = list.length - 2; i < list.length; j = i, i += 2) {
    if (distanceToSide(x, y, list[j], list[j + 1], list[i], list[i + 1]) <= reach) return true;
  }
  return false;
}

/** Returns the squared distance. */
function distanceToSide(x: number, y: number, ax: number, ay: number, bx: number, by: number): number {
  const sideX = bx - ax;
  const sideY = by - ay;
  const length = sideX * sideX + sideY * sideY;
  const along = length > 0 ? ((x - ax) * sideX + (y - ay) * sideY) / length : 0;
  const share = Math.max(0, Math.min(1, along));
  return (ax + share * sideX - x) ** 2 + (ay + share * sideY - y) ** 2;
}

/** Two outlines touch if their edges cross or one contains the other. */
function outlines(a: Float64Array, b: Float64Array): boolean {
  for (let i = 0, j = a.length - 2; i < a.length; j = i, i += 2) {
    for (let k = 0, l = b.length - 2; k < b.length; l = k, k += 2) {
      if (cross(a[j], a[j + 1], a[i], a[i + 1], b[l], b[l + 1], b[k], b[k + 1])) return true;
    }
  }
  return inside(a, b[0], b[1]) || inside(b, a[0], a[1]);
}

/** Ray casting: a ray from an inside point crosses the outline an odd number of times. */
function inside(list: Float64Array, x: number, y: number): boolean {
  let within = false;
  for (let i = 0, j = list.length - 2; i < list.length; j = i, i += 2) {
    if (list[i + 1] > y === list[j + 1] > y) continue;
    const side = ((list[j] - list[i]) * (y - list[i + 1])) / (list[j + 1] - list[i + 1]) + list[i];
    if (x < side) within = !within;
  }
  return within;
}

/** Whether segments a-b and c-d intersect. The bounds check handles collinear segments. */
function cross(
  ax: number,
  ay: number,
  bx: number,
  by: number,
  cx: number,
  cy: number,
  dx: number,
  dy: number,
): boolean {
  return (
    Math.max(ax, bx) >= Math.min(cx, dx) &&
    Math.max(cx, dx) >= Math.min(ax, bx) &&
    Math.max(ay, by) >= Math.min(cy, dy) &&
    Math.max(cy, dy) >= Math.min(ay, by) &&
    turn(ax, ay, bx, by, cx, cy) * turn(ax, ay, bx, by, dx, dy) <= 0 &&
    turn(cx, cy, dx, dy, ax, ay) * turn(cx, cy, dx, dy, bx, by) <= 0
  );
}

/** The sign tells on which side of the line a-b the point is; 0 means on the line. */
function turn(ax: number, ay: number, bx: number, by: number, x: number, y: number): number {
  return (bx - ax) * (y - ay) - (by - ay) * (x - ax);
}
