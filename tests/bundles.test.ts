import { readdirSync, readFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { faults, instantiate, loadBundle, Prefab, step } from '@/engine';
import '@/bundles';

const names = readdirSync('bundles', { withFileTypes: true, recursive: true })
  .filter((entry) => entry.name === 'index.ts')
  .map((entry) => entry.parentPath.slice('bundles/'.length));

const { sink } = faults;
let lines: string[];

beforeEach(() => {
  lines = [];
  faults.sink = (message, error) => lines.push(`${message} ${String(error)}`);
});

afterEach(() => {
  faults.sink = sink;
});

describe.each(names)('the bundle %s', (name) => {
  test('gathers no other folder', () => {
    const folders = readFileSync(`bundles/${name}/index.ts`, 'utf8').matchAll(/\/\.content\/(.+?)\//g);
    expect(Array.from(folders, (match) => match[1]).filter((folder) => folder !== name)).toEqual([]);
  });

  test('has prefabs that lack none of their parts', async () => {
    const bundle = await loadBundle(name);
    const loading = bundle?.loadDir('', Prefab);
    await step();
    for (const prefab of (await loading) ?? []) instantiate(prefab).destroy();
    expect(lines).toEqual([]);
  });
});
