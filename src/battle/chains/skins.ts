import { SkeletonData } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import type { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import type { LevelRow } from '../contracts';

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

const FOLDERS = [
  'head/bd',
  'tail/wb',
  'burst/st',
  'body/st',
  'body/band/st',
  'body/dark/st',
  'body/dark/band/st',
];

/** In the bundle "game". */
const skinPaths = (skin: number): string[] =>
  FOLDERS.map((folder) => `ani/${folder}_${String(skin).padStart(2, '0')}`);

/** The skeletons of all chains of a level. */
export const skinPathsOf = ({ dragonId }: LevelRow): string[] =>
  dragonId.flatMap((id) => Excel.dragoninfo(id)?.dragonskin ?? []).flatMap(skinPaths);

/** Loads the skeletons and images of a skin number. Pieces whose skeleton is missing stay invisible. */
export async function loadSkin(keeper: ResKeeper, skin: number): Promise<ChainSkin> {
  const load = async (path: string) => {
    const figure = await keeper._loadRes(BundleNames.Game, path, SkeletonData);
    if (figure) await Downloads.requireImages(figure, { canCancel: true });
    return figure;
  };
  const [head, tail, burst, light, lightFirst, dark, darkFirst] = await Promise.all(
    skinPaths(skin).map(load),
  );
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
