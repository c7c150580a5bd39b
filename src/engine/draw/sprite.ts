/*
 * Turns a sprite's state into textured quads around its anchor. Each update measures the node,
 * slices both axes into matching node and texture boundaries, and then fills the freshly cleared
 * strip. Linear fills clip the slices of one axis first; partial radial fills bypass the grid and
 * emit triangles instead. Tint and dark colour are set last, from the sprite's colour, grey and
 * flash.
 */
import { Texture } from 'pixi.js';
import type { Color } from '../color';
import type { Insets } from '../picture';
import { Size } from '../size';
import { Sprite, type FillFrom } from '../sprite';
import { darkOf } from './batch';
import { draws } from './drawers';
import { QuadDisplay, type Strip } from './quads';
import { textureOf } from './textures';

/** The slice boundaries along one axis: on the node, and in the texture (0 to 1). */
interface Cuts {
  /**
   * Entry i here and entry i of `in` describe the same boundary, so both arrays must stay equally
   * long.
   */
  readonly on: number[];
  readonly in: number[];
}

/**
 * Slices one axis from `from` to `to` on the node, for an image of `natural` length whose visible part is
 * `trim`. Insets keep their length unless the node is too small for both.
 */
function cutsOf(
  from: number,
  to: number,
  natural: number,
  trim: readonly [start: number, length: number],
  insets: readonly [number, number] | null,
): Cuts {
  const length = to - from;
  if (!insets) {
    // Trimmed margins stay empty: with a natural length of 100, a trim of [10, 80] and a node from
    // 0 to 200, the image covers 20 to 180.
    const at = (place: number) => from + (place / natural) * length;
    return { on: [at(trim[0]), at(trim[0] + trim[1])], in: [0, 1] };
  }
  // Insets of 20 and 20 on a length of 30 shrink by 0.75 to 15 each, leaving no middle. The `|| 1`
  // avoids dividing by zero when both are 0.
  const squeeze = Math.min(1, length / (insets[0] + insets[1] || 1));
  return {
    on: [from, from + insets[0] * squeeze, to - insets[1] * squeeze, to],
    in: [0, insets[0] / natural, 1 - insets[1] / natural, 1],
  };
}

/** Clips the slices to a range on the node. */
function clip(cuts: Cuts, from: number, to: number): Cuts {
  const kept: Cuts = { on: [], in: [] };
  for (let i = 0; i + 1 < cuts.on.length; i++) {
    const [start, end] = [cuts.on[i], cuts.on[i + 1]];
    const [first, last] = [Math.max(start, from), Math.min(end, to)];
    // Also drops slices of zero width, so the division by `end - start` below is safe from zero.
    if (last <= first) continue;
    const at = (place: number) =>
      cuts.in[i] + ((place - start) / (end - start)) * (cuts.in[i + 1] - cuts.in[i]);
    // Neighbouring slices share a boundary, so only the first one kept adds its start.
    if (kept.on.length === 0) {
      kept.on.push(first);
      kept.in.push(at(first));
    }
    kept.on.push(last);
    kept.in.push(at(last));
  }
  return kept;
}

function grid(strip: Strip, x: Cuts, y: Cuts): void {
  for (let j = 0; j + 1 < y.on.length; j++) {
    for (let i = 0; i + 1 < x.on.length; i++) {
      strip.rect(x.on[i], y.on[j], x.on[i + 1], y.on[j + 1], x.in[i], y.in[j], x.in[i + 1], y.in[j + 1]);
    }
  }
}

/** A radial fill from twelve o'clock, as at most five triangles around the rectangle's centre. */
function sector(strip: Strip, x: Cuts, y: Cuts, share: number, clockwise: boolean): void {
  const middleX = (x.on[0] + x.on[1]) / 2;
  const middleY = (y.on[0] + y.on[1]) / 2;
  const halfX = x.on[1] - middleX;
  const halfY = y.on[1] - middleY;
  // Stretches the direction until it meets the rectangle's edge. With both halves 50, a turn of
  // 0.125 gives (50, -50), the top right corner when clockwise.
  const rim = (turn: number): [number, number] => {
    const dx = Math.sin(turn * 2 * Math.PI) * (clockwise ? 1 : -1);
    const dy = -Math.cos(turn * 2 * Math.PI);
    const reach = 1 / Math.max(Math.abs(dx) / halfX, Math.abs(dy) / halfY);
    return [dx * reach, dy * reach];
  };
  const diagonal = Math.atan2(halfX, halfY) / (2 * Math.PI);
  // Corners passed before `share` become vertices, or a triangle would cut them off. In a square,
  // a share of 0.3 gives 0, 0.125, 0.3: two triangles.
  const turns = [0, diagonal, 0.5 - diagonal, 0.5 + diagonal, 1 - diagonal, 1].filter((turn) => turn < share);
  turns.push(share);
  const corner = ([dx, dy]: [number, number]) =>
    strip.corner(middleX + dx, middleY + dy, 0.5 + dx / halfX / 2, 0.5 + dy / halfY / 2);
  for (let i = 0; i + 1 < turns.length; i++) {
    corner([0, 0]);
    corner(rim(turns[i]));
    corner(rim(turns[i + 1]));
    corner([0, 0]);
  }
}

/** The axis and starting end of each linear fill. */
const SEEN: Partial<Record<FillFrom, { axis: 'x' | 'y'; from: 0 | 1 }>> = {
  left: { axis: 'x', from: 0 },
  right: { axis: 'x', from: 1 },
  top: { axis: 'y', from: 0 },
  bottom: { axis: 'y', from: 1 },
};

/**
 * From 0 to 200, a share of 0.25 gives [0, 50] for end 0 and [150, 200] for end 1.
 */
const between = (from: number, to: number, share: number, end: 0 | 1): [number, number] =>
  end === 0 ? [from, from + (to - from) * share] : [to - (to - from) * share, to];

function pair(insets: Insets | null, first: 0 | 1): [number, number] | null {
  return insets && [insets[first], insets[first + 2]];
}

draws(Sprite, {
  create: () => new QuadDisplay(),
  update(sprite, { quads }: QuadDisplay) {
    const { picture, filled, fillFrom } = sprite;
    const size = sprite.getComponent(Size);
    const width = size?.width ?? 0;
    const height = size?.height ?? 0;
    const left = -width * (size?.anchorX ?? 0);
    // `anchorY` counts from the bottom while y grows downwards: a height of 100 and an anchor of
    // 0.25 put the top at -75.
    const top = -height * (1 - (size?.anchorY ?? 0));
    quads.setBounds(left, top, left + width, top + height);
    const texture = picture ? textureOf(picture) : Texture.WHITE;
    const { orig, trim } = texture;
    const insets = picture?.insets ?? null;
    const visible = trim ?? orig;
    let x = cutsOf(left, left + width, orig.width, [trim?.x ?? 0, visible.width], pair(insets, 0));
    let y = cutsOf(top, top + height, orig.height, [trim?.y ?? 0, visible.height], pair(insets, 1));
    const strip = quads.strip.clear(texture);
    const seen = SEEN[fillFrom];
    const share = Math.max(0, Math.min(1, filled));
    // A full radial fill takes this branch too and is drawn unclipped.
    if (seen || share === 1) {
      if (seen?.axis === 'x') x = clip(x, ...between(left, left + width, share, seen.from));
      else if (seen) y = clip(y, ...between(top, top + height, share, seen.from));
      grid(strip, x, y);
    } else if (share > 0) sector(strip, x, y, share, fillFrom === 'clockwise');
    const { flash, grey, color } = sprite;
    quads.tint = lit(grey ? lightness(color) * 0x010101 : color.hex, flash);
    strip.dark = darkOf(Math.round(flash * 255) * 0x010101, grey ? 1 : 0);
  },
});

const lightness = ({ r, g, b }: Color) => Math.round(r * 0.299 + g * 0.587 + b * 0.114);

/** Blends a colour towards white by the fraction `flash`. */
function lit(hex: number, flash: number): number {
  // Expects `flash` from 0 to 1; above that, a channel could exceed 255 and spill into its
  // neighbour when packed.
  const over = (channel: number) => Math.round(channel + (255 - channel) * flash);
  return (over(hex >> 16) << 16) | (over((hex >> 8) & 255) << 8) | over(hex & 255);
}
