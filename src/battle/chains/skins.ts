import { SkeletonData } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import type { ResKeeper } from '@/core/ResKeeper';

type Figure = SkeletonData | null;

/** What the pieces of a chain look like. */
export interface ChainSkin {
  readonly head: Figure;
  readonly tail: Figure;
  /** The effect where a piece dies. */
  readonly burst: Figure;
  /**
   * Segments alternate between light and dark, and each one's first piece wears a bandage, so that they can
   * be counted.
   */
  readonly bodies: readonly [light: BodySkin, dark: BodySkin];
}

interface BodySkin {
  readonly first: Figure;
  readonly other: Figure;
}

/** Loads the skeletons and images of a skin number. Pieces whose skeleton is missing stay invisible. */
export async function loadSkin(keeper: ResKeeper, skin: number): Promise<ChainSkin> {
  const number = String(skin).padStart(2, '0');
  const load = async (folder: string) => {
    const path = `ani/${folder}_${number}`;
    const figure = await keeper._loadRes(BundleNames.Game, path, SkeletonData);
    if (figure) await Downloads.requireImages(figure);
    return figure;
  };
  const [head, tail, burst, light, lightFirst, dark, darkFirst] = await Promise.all([
    load('head/bd'),
    load('tail/wb'),
    load('burst/st'),
    load('body/st'),
    load('body/band/st'),
    load('body/dark/st'),
    load('body/dark/band/st'),
  ]);
  return {
    head,
    tail,
    burst,
    bodies: [
      { first: lightFirst, other: light },
      { first: darkFirst, other: dark },
    ],
  };
}
