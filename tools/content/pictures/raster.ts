/* Pixel effects that SVG can't express. */

/** Straight (not premultiplied) RGBA. */
export interface Raster {
  data: Buffer;
  width: number;
  height: number;
}

const SHADOW = [35, 24, 84] as const;

/** Returns the image's alpha dilated by `radius`, on a canvas enlarged by `margin`. */
export function grown({ data, width, height }: Raster, radius: number, margin: number): Uint8Array {
  const w = width + 2 * margin;
  const out = new Uint8Array(w * (height + 2 * margin));
  const disc: [offset: number, share: number][] = [];
  const reach = Math.ceil(radius);
  for (let y = -reach; y <= reach; y++) {
    for (let x = -reach; x <= reach; x++) {
      const share = Math.min(1, radius + 0.5 - Math.hypot(x, y));
      if (share > 0) disc.push([y * w + x, share]);
    }
  }
  const alpha = (x: number, y: number) =>
    x < 0 || y < 0 || x >= width || y >= height ? 0 : data[4 * (y * width + x) + 3];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const own = alpha(x, y);
      if (own === 0) continue;
      const to = (y + margin) * w + x + margin;
      if (own > out[to]) out[to] = own;
      // Interior pixels can be skipped: they reach no farther than border pixels do.
      const inside =
        own === 255 && alpha(x - 1, y) + alpha(x + 1, y) + alpha(x, y - 1) + alpha(x, y + 1) === 1020;
      if (inside) continue;
      for (const [offset, share] of disc) {
        const value = own * share;
        if (value > out[to + offset]) out[to + offset] = value;
      }
    }
  }
  return out;
}

/**
 * Adds the sticker look: a white outline and a soft drop shadow. The raster grows by `margin` on every side,
 * so the image stays centred.
 */
export function stick(raster: Raster, edge: number, margin: number): Raster {
  const { data, width, height } = raster;
  const [w, h] = [width + 2 * margin, height + 2 * margin];
  const rim = grown(raster, edge, margin);
  const shade = blurred(rim, w, h, Math.max(1, Math.round(edge * 0.4)));
  const fall = Math.round(edge * 1.5) * w;
  const out = Buffer.alloc(4 * w * h);
  for (let i = 0; i < w * h; i++) {
    const under = (0.32 * (i >= fall ? shade[i - fall] : 0)) / 255;
    const white = rim[i] / 255;
    const x = (i % w) - margin;
    const y = Math.floor(i / w) - margin;
    const from = x >= 0 && x < width && y >= 0 && y < height ? 4 * (y * width + x) : -1;
    const own = from < 0 ? 0 : data[from + 3] / 255;
    const alpha = 1 - (1 - own) * (1 - white) * (1 - under);
    if (alpha === 0) continue;
    const [inOwn, inWhite, inShade] = [own, (1 - own) * white, (1 - own) * (1 - white) * under];
    for (let c = 0; c < 3; c++) {
      const colour = own > 0 ? data[from + c] : 0;
      out[4 * i + c] = Math.round((colour * inOwn + 255 * inWhite + SHADOW[c] * inShade) / alpha);
    }
    out[4 * i + 3] = Math.round(255 * alpha);
  }
  return { data: out, width: w, height: h };
}

/** Two horizontal and vertical box-blur passes, which is smooth enough for a shadow. */
function blurred(from: Uint8Array, width: number, height: number, radius: number): Uint8Array {
  let values = from;
  for (let pass = 0; pass < 2; pass++) {
    values = slid(values, width, height, 1, width, radius);
    values = slid(values, height, width, width, 1, radius);
  }
  return values;
}

function slid(
  from: Uint8Array,
  length: number,
  lines: number,
  step: number,
  next: number,
  radius: number,
): Uint8Array {
  const to = new Uint8Array(from.length);
  for (let line = 0; line < lines; line++) {
    let sum = 0;
    for (let i = -radius; i < length; i++) {
      if (i + radius < length) sum += from[line * next + (i + radius) * step];
      if (i - radius > 0) sum -= from[line * next + (i - radius - 1) * step];
      if (i >= 0) to[line * next + i * step] = sum / (2 * radius + 1);
    }
  }
  return to;
}

export function tint({ data }: Raster, color: string): void {
  const factors = [1, 3, 5].map((at) => parseInt(color.slice(at, at + 2), 16) / 255);
  for (let i = 0; i < data.length; i += 4) for (let c = 0; c < 3; c++) data[i + c] *= factors[c];
}

/** Transparent pixels kept around a trimmed image, so that filtering smooths its edges when it is tilted. */
const CLEAR_BORDER = 2;

/** Returns the visible bounds plus one transparent pixel, so that rotated images keep smooth edges. */
export function shownPart({ data, width, height }: Raster): [x: number, y: number, w: number, h: number] {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (data[4 * (y * width + x) + 3] < 3) continue;
      if (x < left) left = x;
      if (x >= right) right = x + 1;
      if (y < top) top = y;
      bottom = y + 1;
    }
  }
  if (right === 0) throw new Error('Nothing of it shows');
  [left, top] = [Math.max(0, left - CLEAR_BORDER), Math.max(0, top - CLEAR_BORDER)];
  return [
    left,
    top,
    Math.min(width, right + CLEAR_BORDER) - left,
    Math.min(height, bottom + CLEAR_BORDER) - top,
  ];
}
