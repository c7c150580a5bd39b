/*
 * Checks loading around the engine: progress sums, the preload queue, retried bundles and remote
 * textures. Bundles live in memory and can fail a set number of times. Work that waits for an
 * update moves on only when step runs, so such promises are awaited through played or after steps.
 * The tests use different bundle names, so a bundle loaded in one cannot answer for another.
 */
import { gzipSync } from 'node:zlib';
import { describe, expect, test, vi } from 'vitest';
import {
  addBundles,
  clock,
  http,
  HttpResponse,
  JsonAsset,
  loadRemote,
  step,
  type BundleParts,
} from '@/engine';
import { bundleManager } from '@/core/bundleManager';
import { CCResBundleManager } from '@/core/CCResBundleManager';
import { CCUtils } from '@/core/CCUtils';
import '@/core/EngineMgr';
import { LogMgr } from '@/core/LogMgr';
import { PreLoadMgr, PreloadTaskState, PreloadTaskType, type PreloadTask } from '@/core/PreLoadMgr';
import { ProgressMonitor } from '@/core/ProgressMonitor';
import { steps } from '../time';

/**
 * Mocked for the whole file: the queue test reads the calls, and expected failures stay out of the
 * output.
 */
const logged = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});

/** Registers a bundle with one asset whose first loads fail. */
function flaky(name: string, failures = 0): void {
  const parts: BundleParts = {
    modules: { './meta.ts': { default: new JsonAsset(7) } },
    lists: {},
    files: {},
  };
  addBundles({
    // The counter is compared before it is lowered, so with failures = 3 the first three imports
    // reject and the fourth resolves.
    [`/bundles/${name}/index.ts`]: () =>
      failures-- > 0 ? Promise.reject(new Error('offline')) : Promise.resolve(parts),
  });
}

/** Runs updates until the promise settles. */
async function played<T>(work: Promise<T>): Promise<T> {
  const state = { isOver: false };
  // finally passes on the result or the error, so over settles just as work does.
  const over = work.finally(() => (state.isOver = true));
  // Marks a rejection as handled while the loop is still running. The caller still receives it,
  // because over itself is returned.
  over.catch(() => {});
  while (!state.isOver) await step();
  return over;
}

describe('progress', () => {
  // A total of 0 counts as finished, whatever was loaded, and -2 of 10 is raised to 0 instead of
  // giving -0.2.
  test.each([
    [0, 0, 1],
    [5, 0, 1],
    [-2, 10, 0],
    [3, 4, 0.75],
  ])('%d of %d is %d', (loaded, total, share) => {
    const leaf = new ProgressMonitor();
    leaf.update(loaded, total);
    expect(leaf.percentage).toBe(share);
  });

  test('a parent is the weighted mean, never decreases, and drops a reparented child', () => {
    const heard: number[] = [];
    const parent = new ProgressMonitor((share) => heard.push(share));
    const [light, heavy] = [parent.addChild(), parent.addChild()];
    heavy.weight = 3;
    light.update(1, 2);
    heavy.complete();
    light.update(0, 2);
    light.complete();
    // The weights are 1 and 3, so half of light and all of heavy give (0.5 + 3) / 4 = 0.875. When
    // light falls back to 0 the mean would be 0.75, but the parent repeats 0.875.
    expect(heard.slice(-3)).toEqual([0.875, 0.875, 1]);
    new ProgressMonitor().addChild(light);
    expect(parent.childrenCount).toBe(1);
  });

  test('timed progress climbs to 0.8 and completes when the time is up', () => {
    const heard = vi.fn<(share: number) => void>();
    const leaf = new ProgressMonitor(heard);
    leaf.enableTimeTick(30);
    leaf.complete();
    const after = (seconds: number) => (clock.advance(1000 * seconds), heard.mock.lastCall![0]);
    // After 3 of 30 seconds the share is 0.10. After 27 it would be 0.90 but is held at 0.80, and
    // 30.2 is past the end. The early complete does not shorten the wait.
    expect([after(3), after(24), after(3.2)].map((share) => share.toFixed(2))).toEqual([
      '0.10',
      '0.80',
      '1.00',
    ]);
    heard.mockClear();
    clock.advance(1000);
    // Once complete, the timer must be gone, or it would keep reporting.
    expect(heard).not.toHaveBeenCalled();
  });
});

test('the queue runs three tasks plus priority tasks; a missing bundle frees its slot', async () => {
  flaky('queued');
  const ends: Record<string, unknown> = {};
  const add = (taskName: string, type = PreloadTaskType.Queue, bundle = 'queued') => {
    const task: PreloadTask = {
      taskName,
      type,
      bundle,
      urls: 'meta',
      complete: (error) => (ends[taskName] = error),
    };
    // The manager writes the state into this very object, so the returned task can be inspected
    // later.
    PreLoadMgr.complete(task);
    return task;
  };
  const tasks = [
    add('a'),
    add('b'),
    add('c', PreloadTaskType.Queue, 'none'),
    add('d'),
    add('e', PreloadTaskType.Priority),
  ];
  const { Loading, None, Complete, Fail } = PreloadTaskState;
  // The first three tasks fill the queue's slots and d has to wait, while the priority task starts
  // beside them.
  expect(tasks.map(({ state }) => state)).toEqual([Loading, Loading, Loading, None, Loading]);
  // A duplicate name is turned away before it gets a state, and the first d keeps its place in the
  // queue.
  expect(add('d').state).toBeUndefined();
  expect(logged).toHaveBeenCalledWith('task d already exists');
  await steps(5);
  // No bundle called none is registered, so c fails. Its end must still let d start, or d would
  // remain at None.
  expect(tasks.map(({ state }) => state)).toEqual([Complete, Complete, Fail, Complete, Complete]);
  expect([ends.a, ends.c]).toEqual([null, expect.any(Error)]);
});

describe("the framework's bundles", () => {
  const adapter = new CCResBundleManager();

  test('are tried four times, shared by all callers, and again on a later call', async () => {
    const news: string[] = [];
    bundleManager.addListener({
      loadStart: (name) => news.push(`start ${name}`),
      loadEnd: (name, error) => news.push(`${error ? 'fail' : 'end'} ${name}`),
    });
    flaky('late', 3);
    flaky('later', 4);
    // toBe compares the promises themselves: a second call during a load gets the one already
    // under way.
    expect(bundleManager.ensureBundle('late')).toBe(bundleManager.ensureBundle('late'));
    // The bundle late succeeds on its fourth attempt, but later uses up all four, which is enough
    // to reject the joint call.
    await expect(adapter.ensureLoadBundles(['late', 'later'])).rejects.toThrow('offline');
    expect(() => bundleManager.getBundle('later')).toThrow('asset bundle not load yet: later');
    expect(await adapter.ensureLoadBundles(['late', 'later'])).toMatchObject([
      { name: 'late' },
      { name: 'later' },
    ]);
    // Listeners hear of loads, not attempts: late starts once despite four attempts, and later
    // starts twice for two calls. Sorting removes the order in which the parallel loads finish.
    expect(news.sort()).toEqual([
      'end late',
      'end later',
      'fail later',
      'start late',
      'start later',
      'start later',
    ]);
  });

  test('return their files, and fail for missing ones', async () => {
    flaky('templates');
    await played(bundleManager.preloadBundleResourceInDir('templates', ''));
    const bundle = adapter.getBundle('templates')!;
    expect(adapter.allBundles()).toContain(bundle);
    expect(await played(bundle.loadJson('meta'))).toBe(7);
    // The bundle has meta as JSON, so a request for text under the same path finds nothing.
    await expect(played(bundle.loadText('meta'))).rejects.toThrow('no such asset');
  });
});

test('a compressed texture reports its size; invalid or truncated gzip data gives nothing', async () => {
  const file = new Uint8Array((1024 * 512) / 4);
  // Width and height follow from offset 6 with the low byte first: 0 + 4 * 256 = 1024 and 0 + 2 *
  // 256 = 512.
  file.set([0, 4, 0, 2], 6);
  const from = (bytes: Uint8Array) => {
    http.transport = async () => new HttpResponse(200, '', {}, new Uint8Array(bytes));
    return played(loadRemote('https://example.test/sky.astc.gz'));
  };
  expect(await from(gzipSync(file))).toMatchObject({ width: 1024, height: 512 });
  // The first input is not gzip at all. The second unpacks properly, but to 99 bytes of the
  // 131,072 that the file should have.
  expect([await from(file), await from(gzipSync(file.subarray(0, 99)))]).toEqual([null, null]);
});

test('progress can be reported in bytes', () => {
  const told: number[][] = [];
  // The wrapper accepts an object with byte counts or two plain numbers, and passes on done and
  // total in both cases.
  const report = CCUtils.safeOnProgress((...share) => told.push(share));
  report({ totalBytesWritten: 500, totalBytesExpectedToWrite: 1000 });
  report(3, 4);
  expect(told).toEqual([
    [500, 1000],
    [3, 4],
  ]);
});
