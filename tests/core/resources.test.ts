/*
 * Checks how long assets and nodes are held: by nodes made from a prefab, after a failed load and
 * in node pools. Reference counts show who still holds an asset. The world and the pools are
 * shared, so both are emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Component, has, JsonAsset, node, prefab, tween, world } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';

class Screen extends ResKeeper {}

beforeEach(() => {
  world.destroyAllChildren();
  NodePoolMgr.clearAll();
});

test('a node retains its prefab and assigned assets until it is destroyed', () => {
  const screen = prefab('screen', {}, has(Screen), node('row', {}));
  const table = new JsonAsset({});
  const made = ResUtil.instantiate(screen);
  ResUtil.assignWith(table, made.getChildByName('row'));
  ResUtil.assignWith(table, made);
  // The prefab brings its own keeper, a subclass, which must be used instead of adding a second
  // one. The table was assigned twice, so it has two references.
  expect([made.getComponents(ResKeeper).length, screen.refCount, table.refCount]).toEqual([1, 1, 2]);
  const keeper = made.getComponent(ResKeeper)!;
  made.destroy();
  // The keeper's node is already gone, so no later destruction could give back a reference taken
  // now. The count has to stay at 0.
  keeper.autoReleaseRes(table);
  expect([screen.refCount, table.refCount]).toEqual([0, 0]);
});

test('a failed bundle gives every caller null and logs one line', async () => {
  const error = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Both requests start before either is awaited, so they meet the same failure, which may be
  // logged just once.
  const loads = [1, 2].map(() => ResLoader.loadRes('nowhere', 'item', JsonAsset));
  expect(await Promise.all(loads)).toEqual([null, null]);
  expect(error.mock.calls).toEqual([['Failed to load bundle: nowhere']]);
  vi.restoreAllMocks();
});

test('a pooled node is stopped, and one returned twice is handed out once', async () => {
  class Ticking extends Component {
    override onEnable(): void {
      // The callback does nothing; it gives the component a timer that the pool has to stop.
      this.schedule(() => {}, 1);
    }
  }
  NodePoolMgr.register('bullet', prefab('bullet', {}, has(Ticking)), 2);
  const first = NodePoolMgr.get('bullet')!;
  world.addChild(first);
  tween(first).to(9, { x: 9 }).start();
  // The node comes back three times, twice within one list and once alone, so both forms of put
  // are covered.
  NodePoolMgr.put('bullet', [first, first]);
  NodePoolMgr.put('bullet', first);
  // A node in the pool must have left the world and lost its timers, or they would go on running
  // for a node nobody uses.
  expect([first.parent, first.getComponent(Ticking)!.timers]).toEqual([null, null]);
  const others = [1, 2, 3].map(() => NodePoolMgr.get('bullet'));
  // If a duplicate had stayed in the pool, two of these calls would return the same node and the
  // set would be smaller than 3.
  expect(new Set(others).size).toBe(3);
});

test('a pool logs an error and returns null when its prefab fails to instantiate', () => {
  class Broken extends Component {
    constructor() {
      super();
      throw new Error('broken prefab');
    }
  }
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  NodePoolMgr.register('broken', prefab('broken', {}, has(Broken)), 0);
  // The constructor's error does not reach the caller of get, which therefore has to check for
  // null.
  expect(NodePoolMgr.get('broken')).toBeNull();
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});

test('a missing pool returns null and leaves nodes where they are', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const free = world.addChild(ResUtil.instantiate(prefab('free', {})));
  NodePoolMgr.put('nowhere', free);
  // Without a pool, put must not detach the node, since nothing would take it over. Both calls log
  // an error, which makes the two below.
  expect([NodePoolMgr.get('nowhere'), free.parent]).toEqual([null, world]);
  expect(error).toHaveBeenCalledTimes(2);
  error.mockRestore();
});
