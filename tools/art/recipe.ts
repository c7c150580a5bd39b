/*
 * The vocabulary of the manifests (`bundles/<bundle>/<family>.pictures.ts`): a picture is plain data that says
 * what it is made of, and the content build draws it. Sizes are design pixels.
 */
import type { Insets } from '@/engine/picture';
import type { Shape } from './ui';

interface Shown {
  /** What nine slices leave unstretched. */
  insets?: Insets;
  /** Page pixels for a design pixel: 2, or fewer where a picture is large and soft or shown smaller. */
  scale?: number;
}

export type Recipe = Shown & (Drawn | Icon | Words | Layers | Treated);

/** A drawing as SVG text, in its own size or as wide as `width`. */
interface Drawn {
  kind: 'drawn';
  svg: string;
  width?: number;
}

/** A picture of the icon set, by the name of its file. */
interface Icon {
  kind: 'icon';
  name: string;
  width: number;
}

/** The fonts of the game as pictures use them; a font lacks nothing of its own languages. */
export type Face = 'number' | 'banner' | 'chinese' | 'japanese' | 'korean';

export interface WordStyle {
  face: Face;
  size: number;
  /** One colour, or two from top to bottom. */
  fill?: string | readonly [top: string, bottom: string];
  outline?: string;
  /** Full width of the outline, of which half shows; a fifth of the size if not given. */
  width?: number;
  /** A hard shadow below, in the colour of the outline. */
  drop?: number;
}

interface Words extends WordStyle {
  kind: 'words';
  text: string;
}

interface Placing {
  /** How wide the part is drawn, if not in its own size. */
  width?: number;
  /** Clockwise, as in a drawing, about its middle. */
  angle?: number;
  opacity?: number;
  mirrored?: boolean;
}

export interface Part extends Placing {
  of: Recipe;
  /** Where its middle lies, from the upper left corner. */
  x: number;
  y: number;
}

interface Layers {
  kind: 'layers';
  size: readonly [width: number, height: number];
  parts: Part[];
}

/** What is done to a drawn picture, in this order. */
interface Treated {
  kind: 'treated';
  of: Recipe;
  /** Multiplied with the picture. */
  tint?: string;
  /** A white edge of so many pixels, and a soft shadow: ours. The picture grows by its margin. */
  edge?: number;
  rim?: Rim;
}

/**
 * Not the picture but a white edge around it, without a shadow: the parts of a figure share one edge below all
 * of them, so that no joint shows. A hollow part stays clear inside.
 */
export interface Rim {
  radius: number;
  /** How much larger the picture grows on every side. */
  margin: number;
  hollow: boolean;
}

export type Pictures = Record<string, Recipe>;

/**
 * A manifest may export `sheets` besides its pictures: those with the same answer share their pages, and a
 * screen loads only the pages that it shows something of.
 */
export type Sheets = (path: string) => string;

export const drawn = (svg: string, width?: number): Recipe => ({ kind: 'drawn', svg, width });

export const icon = (name: string, width: number): Recipe => ({ kind: 'icon', name, width });

export const words = (text: string, style: WordStyle): Recipe => ({ kind: 'words', text, ...style });

/** A shape of the interface with its nine slices; the insets of a picture count its hard shadow in. */
export const shape = ({ svg, slice }: Shape): Recipe => ({ kind: 'drawn', svg, insets: slice });

export const at = (x: number, y: number, of: Recipe, placing: Placing = {}): Part => ({
  of,
  x,
  y,
  ...placing,
});

/** Parts over one another, the last one on top. */
export const layers = (width: number, height: number, ...parts: Part[]): Recipe => ({
  kind: 'layers',
  size: [width, height],
  parts,
});

/** The white edge of everything that belongs to the player: wide from 70 px up, narrow below. */
export const sticker = (of: Recipe, edge = 2.5): Recipe => ({ kind: 'treated', of, edge });

export const rim = (of: Recipe, edge: Rim): Recipe => ({ kind: 'treated', of, rim: edge });

export const tinted = (of: Recipe, tint: string): Recipe => ({ kind: 'treated', of, tint });

/** A large picture without fine lines, such as a background. */
export const soft = (of: Recipe): Recipe => ({ ...of, scale: 1 });

/** Pictures that differ by one word of their path: `each(['sun', 'sky'], (c) => [`ui/button_${c}`, ...])`. */
export const each = <T>(
  list: readonly T[],
  one: (value: T, index: number) => [path: string, Recipe],
): Pictures => Object.fromEntries(list.map(one));
