/*
 * Runs the SDK on the second engine, where a global `Tirn` object takes the place of the native
 * bridge. `loadOnTirn` builds that object around a disk held in memory and collects the host calls
 * in `bridged`. The tests then check how calls and states pass through the runtime, how paths are
 * resolved across search paths and the package, and how a button's visibility is watched frame by
 * frame.
 */
import { expect, test, vi } from 'vitest';
import { MemoryDisk } from '@/engine/storage';
import type { TirnNode, TirnRuntime, TirnScript } from '@/lib-sdk/second-engine/runtime';
import { loadSdk } from './sdk';

const bytes = (text: string) => new TextEncoder().encode(text);

/** The SDK on an Android device that runs the second engine, with one packaged file. */
async function loadOnTirn() {
  const disk = new Map([
    ['/cache/a/b.txt', bytes('b')],
    ['/cache/c.txt', bytes('c')],
  ]);
  const bridged: unknown[][] = [];
  // The disk has no directories of its own: one exists as long as some file lies below it. The
  // added slash keeps `/cache/a` from matching a file such as `/cache/ab`.
  const below = (path: string) => [...disk.keys()].filter((file) => file.startsWith(`${path}/`));
  const runtime: TirnRuntime = {
    os: 'Android',
    cachePath: '/cache',
    createClass: () => ({
      call(...args) {
        bridged.push(args);
        // The arguments are the kind of call, the class, the method, the signature and the
        // parameter list. `String` turns the list `['logo.txt']` into `logo.txt`, the one asset
        // that exists.
        const [, , method, , params] = args;
        if (method === 'assetExists') return String(params) === 'logo.txt';
        return method === 'getPackageName' ? 'app' : undefined;
      },
    }),
    getNetworkType: () => 4,
    exists: (path) => disk.has(path) || below(path).length > 0,
    stat: (path) => ({ isFile: disk.has(path), isDirectory: !disk.has(path), size: 1, mtime: '' }),
    // Each file contributes the first part of its remaining path, and the set removes repeats:
    // `/cache` gives `a` and `c.txt`.
    readDirectory: (path) => [
      ...new Set(below(path).map((file) => file.slice(path.length + 1).split('/')[0])),
    ],
    makeDirectory: () => true,
    remove: (path) => disk.delete(path),
    readFile: (path) => disk.get(path),
    readPackagedFile: (path) => bytes(`packaged ${path}`),
    writeFile: (path, content) =>
      Boolean(disk.set(path, typeof content === 'string' ? bytes(content) : Uint8Array.from(content))),
    savePng: () => false,
    saveJpeg: () => true,
  };
  const stage = { width: 750, height: 1334, contains: () => true, on() {} };
  const Tirn = {
    browser: { onAndroid: true },
    stage,
    runtime,
    localStorage: new MemoryDisk(),
    alertGlobalError: true,
  };
  // Without an `os` no native bridge is set up, which leaves `Tirn` as the only host.
  return { ...(await loadSdk(undefined, { globals: { Tirn } })), Tirn, bridged };
}

test('host calls go through the runtime, and a state reported twice notifies once', async () => {
  const { bridged, Tirn, reply } = await loadOnTirn();
  const { Sys } = await import('@/lib-sdk/core/engine');
  expect(bridged).toContainEqual([
    'invokeStaticMethod',
    'com/common/sdk/GameHelper',
    'onEnterGame',
    '(Ljava/lang/String;)V',
    ['__home'],
  ]);
  const hidden = vi.fn();
  Sys.onHide(hidden);
  // Of the three pauses, the second repeats the current state, so two notifications remain.
  for (const name of ['onPause', 'onPause', 'onResume', 'onPause']) reply(name);
  expect([hidden.mock.calls.length, Sys.getNetworkType(), Tirn.alertGlobalError]).toEqual([2, 2, false]);
});

test('files are found by search path, and the package is read-only', async () => {
  const { FileUtils: files } = (await loadOnTirn()).GameHelper;
  expect(['/cache', 'relative'].map((path) => files.addSearchPath(path))).toEqual([true, false]);
  expect(['logo.txt', 'c.txt', 'none.txt'].map((path) => files.getStringFromFile(path))).toEqual([
    'packaged logo.txt',
    'c',
    '',
  ]);
  // Changes to packaged files must be refused, while removing a file that doesn't exist counts as
  // done.
  expect([
    files.removeFile('logo.txt'),
    files.renameFile('logo.txt', '/cache/x'),
    files.writeStringToFile('x', '@assets/logo.txt'),
    files.saveDataToImage(bytes(''), 1, 1, '@assets/logo.jpg'),
    files.removeFile('none.txt'),
  ]).toEqual([false, false, false, false, true]);
  expect(files.renameFile('c.txt', '/cache/a/d.txt')).toBe(true);
  expect(files.listFiles('/cache')).toEqual(['/cache/a/b.txt', '/cache/a/d.txt']);
  // The extension decides the format whatever its case. The stub succeeds for JPEG alone, so true
  // also shows which writer was used.
  expect(['a.JPG', 'a.gif'].map((path) => files.saveDataToImage(bytes(''), 1, 1, path))).toEqual([
    true,
    false,
  ]);
});

test('a video button stops counting as shown once an ancestor fades', async () => {
  const { GameHelper, engine, bridged } = await loadOnTirn();
  let script!: TirnScript;
  const panel = { parent: null, alpha: 1, on() {}, addScript() {} };
  const button: TirnNode = {
    parent: panel,
    localToGlobal: () => engine.point(10, 10),
    on() {},
    addScript: (added) => (script = added).onAwake(),
  };
  const play = () => {
    // The array is emptied in place because the runtime stub keeps pushing to this same one.
    bridged.length = 0;
    // At 60 frames a second, 100 frames cover about 1.7 seconds.
    for (let frame = 0; frame < 100; frame++) {
      script.onUpdate();
      engine.clock.advance(1000 / 60);
    }
    return bridged.map((call) => (call[4] as unknown[])[0]);
  };
  GameHelper.AdsVideoManager.addVideoNode(button, 'v');
  expect(play()).toEqual([1]);
  // The button itself stays unchanged, so the check has to follow `parent` upwards to notice the
  // fade.
  panel.alpha = 0.5;
  expect(play()).toEqual(['video_unable']);
});
