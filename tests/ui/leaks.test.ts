/*
 * Opens and closes screens in bulk, and compares the leftover nodes and heap growth with limits.
 */
import { expect, test } from 'vitest';
import { Component, Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { screens } from '../../tools/bench/screens';

test('opening five hundred screens leaks nothing', async () => {
  const { nodes, heap } = await screens(500);
  expect(nodes).toBe(0);
  expect(heap).toBeLessThan(0.02);
});

// Shows that the limits above can fail: every screen's components are held, but just one node is
// left behind.
test('the leak check detects retained screens and leftover nodes', async () => {
  const held: unknown[] = [];
  const { nodes, heap } = await screens(500, 2, (screen) => {
    held.push(screen.getComponentsInChildren(Component));
    if (held.length === 1) UIManager.getUITips().addChild(new Node('forgotten'));
  });
  expect(nodes).toBe(1);
  expect(heap).toBeGreaterThan(0.02);
});
