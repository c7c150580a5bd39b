import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { Bundle, has, node, part, prefab, ProgressBar, SkeletonData, Sprite, type Part } from '@/engine';
import { brokenIn } from '../../tools/content/checks/prefabs';
import { validateJson } from '../../tools/content/json';

test("a prefab's missing part and a skeleton's missing bone are reported with their locations", () => {
  const bar = (inner: string) => ({
    default: prefab('bar', {}, has(ProgressBar, { bar: part('fill', Sprite) }), node(inner, {}, has(Sprite))),
  });
  const figure = new SkeletonData(
    () => ({ bones: { body: [0, 0, 0] }, anims: { wave: { len: 1, keys: { arm: { r: '0 0, 1 90' } } } } }),
    () => ({}) as Part,
  );
  const modules = {
    './ui/good.ts': bar('fill'),
    './ui/bad.ts': bar('full'),
    './ani.ts': { default: { figure } },
  };
  expect(brokenIn(new Bundle('toys', { modules, lists: {}, files: {} }))).toMatchObject([
    { place: 'bundles/toys/ui/bad.ts', what: 'The prefab has no Sprite on "fill"' },
    { place: 'toys/figure', what: expect.stringContaining('"arm"') },
  ]);
});

test('an invalid JSON file is reported with its line', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'json-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  await writeFile(join(folder, 'level.json'), '{\n  "x": 1\n  "y": 2\n}');
  await expect(validateJson(folder)).rejects.toThrow(/level\.json:3:3: /);
});
