/* Instantiates every prefab and reads every skeleton once, so that broken ones fail the build. */
import {
  fault,
  faults,
  findPicture,
  instantiate,
  loadBundle,
  Prefab,
  SkeletonData,
  Sprite,
  type Asset,
  type AssetType,
  type Bundle,
} from '@/engine';
import '@/bundles';
import { loadGame } from '../../battle/stage';
import { bundleNames } from '../../bundleModules';
import { combine, type Findings, type Gap } from '../findings';

/** Collects the errors that `work` throws or reports to the engine. */
function errorsOf(work: () => unknown): string[] {
  const { sink } = faults;
  const found: string[] = [];
  faults.sink = (_, error) => found.push((error as Error).message);
  try {
    work();
  } catch (error) {
    found.push((error as Error).message);
  }
  faults.sink = sink;
  return found;
}

function requireImage(path: string): void {
  if (path && !findPicture(path)) fault(new Error(`There is no image "${path}"`), 'An image');
}

function buildPrefab(prefab: Prefab): void {
  const root = instantiate(prefab);
  for (const { path } of root.getComponentsInChildren(Sprite)) requireImage(path);
  root.destroy();
}

function buildSkeleton({ rig }: SkeletonData): void {
  for (const { picture, edge } of rig.parts) {
    requireImage(picture);
    requireImage(edge?.picture ?? '');
  }
}

/** Their images can be in any bundle, so all bundles must have been loaded. */
export function brokenIn(bundle: Bundle): Findings {
  const check = <T extends Asset>(kind: string, type: AssetType<T>, work: (asset: T) => void): Findings => {
    const paths = bundle.list('', type).map(({ path }) => path);
    const gapsOf = (path: string): Gap[] =>
      errorsOf(() => work(bundle.peek(path, type)!)).map((what) => ({
        kind: `parts of ${kind}`,
        what,
        place: `bundles/${bundle.name}/${path}`,
      }));
    return { checked: { [kind]: paths.length }, gaps: paths.flatMap(gapsOf) };
  };
  return combine([check('prefabs', Prefab, buildPrefab), check('skeletons', SkeletonData, buildSkeleton)]);
}

export default async function checkPrefabs(): Promise<Findings> {
  // Components may read tables when they are created, since the game loads the tables first.
  await loadGame();
  const bundles: Bundle[] = [];
  const gaps: Gap[] = [];
  for (const name of bundleNames()) {
    const failed = (error: unknown) =>
      gaps.push({ kind: 'bundles', what: String((error as Error).stack), place: `bundles/${name}` });
    const bundle = await loadBundle(name, { failed });
    if (bundle) bundles.push(bundle);
  }
  return combine([{ checked: { bundles: bundles.length }, gaps }, ...bundles.map(brokenIn)]);
}
