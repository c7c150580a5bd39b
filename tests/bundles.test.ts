/*
 * Runs the prefab check and expects no gaps. Comparing the counts shows that no bundle was
 * skipped.
 */
import { expect, test } from 'vitest';
import { bundleNames } from '../tools/bundleModules';
import checkPrefabs from '../tools/content/checks/prefabs';

test('every bundle loads, and no prefab or skeleton in it lacks a part or an image', async () => {
  const { checked, gaps } = await checkPrefabs();
  expect(gaps).toEqual([]);
  expect(checked.bundles).toBe(bundleNames().length);
});
