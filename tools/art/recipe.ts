/*
 * Types and helpers for image manifests (`bundles/<bundle>/<family>.pictures.ts`). A recipe is plain data
 * describing an image, which the content build renders. Sizes are in design pixels.
 */
import type { Insets } from '@/engine/picture';
import { type IconName, ICONS } from './icons';
import type { Shape } from './ui';

interface Shown {
  /** Nine-slice borders that are not stretched. */
  insets?: Insets;
  /** Texture pixels per design pixel: 1.75 by default, fewer for large soft images or those shown smaller. */
  scale?: number;
}

export type Recipe = Shown & (Drawn | Words | Layers | Treated);

/** An SVG drawing, at its own size or scaled to `width`. */
interface Drawn {
  kind: 'drawn';
  svg: string;
  width?: number;
}

/** The fonts available for text in images. Each covers all characters of its languages. */
export type Face = 'number' | 'banner' | 'chinese' | 'japanese' | 'korean';

export interface WordStyle {
  face: Face;
  size: number;
  /** One colour, or a vertical gradient of two. */
  fill?: string | readonly [top: string, bottom: string];
  outline?: string;
  /** Stroke width of the outline, of which half is visible. Defaults to a fifth of the font size. */
  width?: number;
  /** Offset of a hard drop shadow in the outline colour. */
  drop?: number;
}

interface Words extends WordStyle {
  kind: 'words';
  text: string;
}

interface Placing {
  /** Scales the part to this width. */
  width?: number;
  /** Clockwise rotation about the part's centre, in degrees. */
  angle?: number;
  opacity?: number;
  mirrored?: boolean;
}

export interface Part extends Placing {
  of: Recipe;
  /** The part's centre, measured from the top left corner. */
  x: number;
  y: number;
}

interface Layers {
  kind: 'layers';
  size: readonly [width: number, height: number];
  parts: Part[];
}

/** Effects applied to an image, in this order. */
interface Treated {
  kind: 'treated';
  of: Recipe;
  /** A colour to multiply the image by. */
  tint?: string;
  /**
   * Width of a white outline with a soft shadow, which marks the player's side. The image grows to make room.
   */
  edge?: number;
  rim?: Rim;
}

/**
 * Produces only an image's white outline, without a shadow. A skeleton draws all its parts' outlines behind
 * all its parts, so that no joint shows. A hollow outline is transparent inside.
 */
export interface Rim {
  radius: number;
  /** Pixels added to the image on every side. */
  margin: number;
  hollow: boolean;
}

export type Pictures = Record<string, Recipe>;

/**
 * A manifest may export `sheets` to group its images: paths with the same result share atlas pages. A screen
 * loads only the pages it uses.
 */
export type Sheets = (path: string) => string;

export const drawn = (svg: string, width?: number): Recipe => ({ kind: 'drawn', svg, width });

export const icon = (name: IconName, width: number): Recipe => drawn(ICONS[name](), width);

export const words = (text: string, style: WordStyle): Recipe => ({ kind: 'words', text, ...style });

/** A nine-slice UI shape. The insets include its drop shadow. */
export const shape = ({ svg, slice }: Shape): Recipe => ({ kind: 'drawn', svg, insets: slice });

export const at = (x: number, y: number, of: Recipe, placing: Placing = {}): Part => ({
  of,
  x,
  y,
  ...placing,
});

/** Stacks parts, the last one on top. */
export const layers = (width: number, height: number, ...parts: Part[]): Recipe => ({
  kind: 'layers',
  size: [width, height],
  parts,
});

/**
 * Adds the white outline of the player's side. Use the default for images from 70 px up, and 1.5 for smaller
 * ones.
 */
export const sticker = (of: Recipe, edge = 2.5): Recipe => ({ kind: 'treated', of, edge });

export const rim = (of: Recipe, edge: Rim): Recipe => ({ kind: 'treated', of, rim: edge });

export const tinted = (of: Recipe, tint: string): Recipe => ({ kind: 'treated', of, tint });

/** Halves the resolution of a large image without fine lines, such as a background. */
export const soft = (of: Recipe): Recipe => ({ ...of, scale: 1 });

/** Builds manifest entries from a list: `each(['sun', 'sky'], (c) => [`ui/button_${c}`, ...])`. */
export const each = <T>(
  list: readonly T[],
  one: (value: T, index: number) => [path: string, Recipe],
): Pictures => Object.fromEntries(list.map(one));
