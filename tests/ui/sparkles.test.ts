/*
 * Taps a page that is one large button, and checks both the sparkles in the layer above it and the
 * clicks that reach it. The pool of sparkles is shared, so after each test the sparkles must end
 * by themselves before the pool is cleared and the clicks are reset.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Button, faults, has, instantiate, loadBundle, prefab } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ResLoader } from '@/core/ResLoader';
import { ClickNodeManager } from '@/ui/ClickNodeManager';
import { UIManager } from '@/ui/UIManager';
import '@/bundles';
import { openStage } from '../../tools/stage';
import { Finger, tap } from '../finger';
import { steps } from '../time';

const HERE = { x: 100, y: 200 };
const THERE = { x: 600, y: 900 };

let clicks = 0;
/**
 * A copy, so that a list taken earlier keeps its nodes after they leave the layer.
 */
const sparkles = () => [...UIManager.getUIBlock().children];
const places = () => sparkles().map((one) => one.worldPosition);

beforeAll(async () => {
  openStage();
  await loadBundle('resources');
  const page = UIManager.getUIRoot().addChild(instantiate(prefab('page', { w: 750, h: 1334 }, has(Button))));
  page.on('click', () => clicks++);
});

afterEach(async () => {
  // Half a second is enough for each sparkle to finish; one that remained would fail the test that
  // made it.
  await steps(30);
  expect([sparkles(), faults.count]).toEqual([[], 0]);
  ClickNodeManager.clear();
  clicks = 0;
});

test('each touch sparkles where it began and still reaches the screen; sparkles are reused', async () => {
  await tap(HERE);
  // The finger moves before it is lifted, yet the sparkle is expected where it went down.
  await (await (await new Finger().down(THERE)).by(-50, -50)).up();
  const first = sparkles();
  expect([places(), clicks]).toEqual([[HERE, THERE], 2]);
  await steps(30);
  await tap(THERE);
  expect([first.includes(sparkles()[0]), places()]).toEqual([true, [THERE]]);
});

test('a battle has none', async () => {
  GameGlobalVariable.isGameTime = true;
  await tap(HERE);
  // Reset before the check, so that a failed expectation does not leave the flag set.
  GameGlobalVariable.isGameTime = false;
  expect([places(), clicks]).toEqual([[], 1]);
});

test('a failed load is retried, and a sparkle that outlives its pool is destroyed', async () => {
  // Only the first tap meets the failure, and so only the second leaves a sparkle.
  vi.spyOn(ResLoader, 'loadRes').mockResolvedValueOnce(null);
  await tap(HERE);
  await tap(THERE);
  expect([places(), clicks]).toEqual([[THERE], 2]);
  // The sparkle at THERE is still playing; `afterEach` checks that it disappears all the same.
  ClickNodeManager.clear();
});
