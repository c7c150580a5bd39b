import { afterEach, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { faults, instantiate, loadBundle, Prefab, step } from '@/engine';
import '@/bundles';
import { ExcelLoader } from '@/excel';
import { bundleNames } from '../tools/bundleModules';
import { steps } from './time';

const { sink } = faults;
let lines: string[];

// Components may read tables when they are created, since the game loads the tables first.
beforeAll(async () => {
  await loadBundle('excel');
  await Promise.all([ExcelLoader.loadAll(), steps(3)]);
});

beforeEach(() => {
  lines = [];
  faults.sink = (message, error) => lines.push(`${message} ${String(error)}`);
});

afterEach(() => {
  faults.sink = sink;
});

describe.each(bundleNames())('the bundle %s', (name) => {
  test('has no prefab with a missing part', async () => {
    const bundle = await loadBundle(name);
    const loading = bundle?.loadDir('', Prefab);
    await step();
    for (const prefab of (await loading) ?? []) instantiate(prefab).destroy();
    expect(lines).toEqual([]);
  });
});
