/*
 * Feeds the content checks deliberately broken input and expects each fault to be named with its
 * place. One test registers a made-up bundle and loads it through the engine, one combines
 * hand-written results, and one writes a faulty file to a temporary folder.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import {
  addBundles,
  has,
  loadBundle,
  node,
  part,
  prefab,
  ProgressBar,
  SkeletonData,
  Sprite,
  type Part,
} from '@/engine';
import { brokenIn } from '../../tools/content/checks/prefabs';
import { combine, idleChecks } from '../../tools/content/findings';
import { validateJson } from '../../tools/content/json';

test('what prefabs and skeletons lack is reported with its location', async () => {
  // The bar always looks for its sprite on "fill", while the child is called whatever is passed
  // in. With "full" the reference therefore finds nothing.
  const bar = (inner: string, path = '') => ({
    default: prefab(
      'bar',
      {},
      has(ProgressBar, { bar: part('fill', Sprite) }),
      node(inner, {}, has(Sprite, { path })),
    ),
  });
  // The animation turns "arm", but "body" is the only bone.
  const figure = new SkeletonData(
    () => ({ bones: { body: [0, 0, 0] }, anims: { wave: { len: 1, keys: { arm: { r: '0 0, 1 90' } } } } }),
    () => ({}) as Part,
  );
  // One good prefab stands among the bad ones, so the check must count three prefabs but report
  // only two of them.
  const modules = {
    './ui/good.ts': bar('fill'),
    './ui/bad.ts': bar('full'),
    './ui/bare.ts': bar('fill', 'toys/coyn'),
    './ani.ts': { default: { figure } },
  };
  addBundles({ '/bundles/toys/index.ts': () => Promise.resolve({ modules, lists: {}, files: {} }) });
  expect(brokenIn((await loadBundle('toys'))!)).toMatchObject({
    checked: { prefabs: 3, skeletons: 1 },
    gaps: [
      { place: 'bundles/toys/ui/bad', what: 'The prefab has no Sprite on "fill"' },
      { place: 'bundles/toys/ui/bare', what: 'There is no image "toys/coyn"' },
      { place: 'bundles/toys/figure', what: expect.stringContaining('"arm"') },
    ],
  });
});

test('a check that finds nothing to check is a gap', () => {
  const bundles = [
    { checked: { prefabs: 2, skeletons: 0 }, gaps: [] },
    { checked: { prefabs: 0, skeletons: 0 }, gaps: [] },
  ];
  // The counts are added up first: prefabs give 2 + 0 = 2 and skeletons 0 + 0 = 0. A single bundle
  // without prefabs is therefore no gap.
  expect(idleChecks(combine(bundles))).toMatchObject([{ what: 'skeletons' }]);
});

test('an invalid JSON file is reported with its line', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'json-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  await writeFile(join(folder, 'level.json'), '{\n  "x": 1\n  "y": 2\n}');
  await expect(validateJson(folder)).rejects.toThrow(/level\.json:3:3: /);
});
