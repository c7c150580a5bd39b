import { expect, test } from 'vitest';
import { screens } from '../../tools/bench/screens';

test('five hundred screens leave nothing behind', { timeout: 120_000 }, async () => {
  const { nodes, heap } = await screens(500);
  expect(nodes).toBe(0);
  expect(heap).toBeLessThan(0.02);
});
