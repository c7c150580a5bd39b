/* Which pictures the figures of each bundle are made of; the picture build puts them into its atlas. */
import { SkeletonData } from '@/engine';
import { windowOf } from '../../bundles/kit/parts';
import { drawPart, hollow, type PartDrawing } from './parts';

/** One picture of an atlas. */
export interface PartPicture {
  /** Its path in the bundle, such as "ani/part/ring:FFE36B:9", or "ani/part/foot+4" for a white edge. */
  path: string;
  /** What it shows, and the size of that drawing; texts are fitted into it. */
  drawing: PartDrawing;
  size: readonly [width: number, height: number];
  /** The largest width in design pixels at which a figure shows it, without the edge's margin. */
  width: number;
  /**
   * Not the picture but its white edge alone, drawn below all pictures of a figure so that no joint shows: the
   * shape in plain white, grown by `radius` pixels of the drawing, on a canvas that is larger by `margin` on
   * each side. A hollow one keeps the picture's own shape free.
   */
  edge: { readonly radius: number; readonly margin: number; readonly hollow: boolean } | null;
}

const modules = import.meta.glob<{ default: unknown }>('../../bundles/*/ani/**/*.ts', { eager: true });

/** All figures of a bundle by path. */
export function figuresOf(bundle: string): Map<string, SkeletonData> {
  const found = new Map<string, SkeletonData>();
  for (const [file, module] of Object.entries(modules)) {
    if (!file.startsWith(`../../bundles/${bundle}/`)) continue;
    for (const [path, asset] of Object.entries(module.default as object)) {
      if (asset instanceof SkeletonData) found.set(path, asset);
    }
  }
  return found;
}

export const bundlesWithFigures = (): string[] => [
  ...new Set(Object.keys(modules).map((file) => file.split('/')[3])),
];

/** The pictures that the figures of a bundle are made of. */
export function partsOf(bundle: string): PartPicture[] {
  const pictures = new Map<string, PartPicture>();
  const want = (path: string, name: string, width: number, edge: PartPicture['edge']) => {
    const known = pictures.get(path);
    if (known) known.width = Math.max(known.width, width);
    else {
      const { w, h } = windowOf(name);
      pictures.set(path, { path, drawing: drawPart(name), size: [w, h], width, edge });
    }
  };
  for (const figure of figuresOf(bundle).values()) {
    for (const part of figure.rig.parts) {
      const name = part.picture.replace('ani/part/', '');
      want(part.picture, name, part.shown, null);
      if (part.edge) {
        const radius = Number(part.edge.picture.split('+').at(-1));
        want(part.edge.picture, name, part.shown, { radius, margin: radius + 1, hollow: hollow(name) });
      }
    }
  }
  return [...pictures.values()];
}
