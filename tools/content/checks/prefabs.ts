/* Instantiates every prefab and reads every skeleton once, so that broken ones fail the build. */
import { readdirSync } from 'node:fs';
import { faults, instantiate, loadBundle, Prefab, SkeletonData, type Bundle } from '@/engine';
import '@/bundles';
import type { Gap } from './gap';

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

export function brokenIn(bundle: Bundle): Gap[] {
  const gaps = (kind: string, place: string, work: () => unknown) =>
    errorsOf(work).map((what) => ({ kind, what, place }));
  return [
    ...bundle
      .list('', Prefab)
      .flatMap(({ path }) =>
        gaps('parts of prefabs', `bundles/${bundle.name}/${path}.ts`, () =>
          instantiate(bundle.peek(path, Prefab)!).destroy(),
        ),
      ),
    ...bundle
      .list('', SkeletonData)
      .flatMap(({ path }) =>
        gaps('parts of figures', `${bundle.name}/${path}`, () => bundle.peek(path, SkeletonData)!.rig),
      ),
  ];
}

export default async function checkPrefabs(): Promise<Gap[]> {
  const names = readdirSync('bundles', { recursive: true }).flatMap(
    (file) => /^([^/\\]+)[/\\]index\.ts$/.exec(String(file))?.[1] ?? [],
  );
  const gaps: Gap[] = [];
  for (const name of names) {
    const failed = (error: unknown) =>
      gaps.push({ kind: 'bundles', what: String((error as Error).stack), place: `bundles/${name}` });
    const bundle = await loadBundle(name, { failed });
    if (bundle) gaps.push(...brokenIn(bundle));
  }
  return gaps;
}
