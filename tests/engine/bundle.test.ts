/*
 * Checks how bundles and their assets load, mainly with a bundle described in memory by modules,
 * lists and files. Loads finish during engine updates, so updatesUntil runs these and counts them.
 * Failures normally give null and a line in faults.sink, which is collected in lines. The bundle
 * is new for each test, so its cache does not carry over, and the replaced sink and transport are
 * put back afterwards.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import {
  addBundles,
  Bundle,
  clock,
  faults,
  findPicture,
  has,
  http,
  HttpResponse,
  instantiate,
  JsonAsset,
  loadBundle,
  loadedBundle,
  loadRemote,
  Picture,
  prefab,
  Prefab,
  settle,
  SoundClip,
  Sprite,
  step,
  TextAsset,
  type BundleParts,
  type PictureManifest,
} from '@/engine';
import { useScreen } from '@/engine/screen';
import '@/bundles';

/**
 * Encoding keeps characters such as # or % in the JSON from being read as part of the URL syntax.
 */
const json = (value: unknown) => `data:application/json,${encodeURIComponent(JSON.stringify(value))}`;
/**
 * The frame measures 80 by 60 on a page with scale 2, which makes the picture 40 by 30.
 */
const icon = { size: [40, 30], page: 0, frame: [0, 0, 80, 60], trim: [0, 0] } as const;

const parts: BundleParts = {
  modules: {
    './item/Coin.ts': { default: prefab('Coin', {}, has(Sprite)) },
    './item/all.ts': {
      default: { 'item/Gem': prefab('Gem', {}), 'item/deep/Key': prefab('Key', {}) },
    },
    './helper.ts': {},
  },
  lists: {
    '/.content/toys/pictures.json': {
      pages: [{ file: 'page.webp', scale: 2 }],
      pictures: { 'item/Gem': icon, 'item/Coin': icon },
    } satisfies PictureManifest,
    '/.content/toys/sounds.json': { ring: { file: 'ring.mp3', seconds: 0.5 } },
  },
  files: {
    '/bundles/toys/level/level2.json': json([2]),
    '/bundles/toys/level/level10.json': json([10]),
    '/bundles/toys/level/broken.json': 'data:,{',
    '/bundles/toys/note.txt': 'data:,hello',
    '/.content/toys/page.webp': '/page.webp',
    '/.content/toys/ring.mp3': '/ring.mp3',
  },
};

let toys: Bundle;
let lines: string[];
/**
 * The original sink and transport are read here, before a test replaces them, so that afterEach
 * can restore them.
 */
const { sink } = faults;
const { transport } = http;

beforeEach(() => {
  clock.reset();
  toys = new Bundle('toys', parts);
  lines = [];
  faults.sink = (message, error) => lines.push(`${message} ${String(error)}`);
});

afterEach(() => {
  faults.sink = sink;
  http.transport = transport;
  vi.restoreAllMocks();
});

/** Counts the updates until a promise resolves. */
async function updatesUntil(answer: Promise<unknown>): Promise<number> {
  const wait = { over: false };
  void answer.then(() => (wait.over = true));
  // Lets promises that need no update settle first, so that these count as 0.
  await settle();
  let count = 0;
  // The limit ends the loop for a promise that does not settle, which then shows as a count of
  // 1000.
  for (; !wait.over && count < 1000; count++) await step();
  return count;
}

test('a loaded bundle resolves at once, and its assets always one update later', async () => {
  const resources = (await loadBundle('resources'))!;
  expect(await updatesUntil(loadBundle('resources'))).toBe(0);
  expect(loadedBundle('resources')).toBe(resources);
  // The second round asks for the same assets again, and a cached one must take as long as a new
  // one.
  for (let i = 0; i < 2; i++) {
    expect(await updatesUntil(resources.load('launch', Prefab))).toBe(1);
    // Files on disk also take one update, cached or not, so battles in Node are reproducible.
    expect(await updatesUntil(resources.load('config/GameConfig', JsonAsset))).toBe(1);
    expect(await updatesUntil(resources.loadDir('', Prefab))).toBe(1);
    expect(await updatesUntil(resources.load('nothing', Prefab))).toBe(1);
  }
});

test('a failed load gives null and logs one line, unless the caller handles the error', async () => {
  const heard: unknown[] = [];
  const loads = [
    toys.load('item/Coin', JsonAsset),
    toys.load('level/broken', JsonAsset),
    toys.loadDir('level', JsonAsset),
    toys.preload(['item/Coin', 'nowhere']),
    toys.load('nowhere', Prefab, (error) => heard.push(error)),
  ];
  await updatesUntil(Promise.all(loads));
  expect(await Promise.all(loads)).toEqual([null, null, null, null, null]);
  // Five loads fail but four are logged, because the last one has a handler that receives the
  // error instead. One bad file or path is enough to fail a whole loadDir or preload.
  expect([lines.length, heard.length]).toEqual([4, 1]);
  expect(lines).toContain('Loading "item/Coin" from the bundle "toys" failed: Error: There is no such asset');
});

const WHOLE = '[2]';
/**
 * Builds a response that breaks off: the first pull delivers the text, and the next finds no chunk
 * left and raises an error. The chunks are made anew for each request.
 */
const part = (text: string) => async () => {
  const chunks = [new TextEncoder().encode(text)];
  return new Response(
    new ReadableStream({
      pull(stream) {
        const chunk = chunks.pop();
        if (chunk) stream.enqueue(chunk);
        else stream.error(new TypeError('The connection broke'));
      },
    }),
  );
};

// A row lists the failing responses and the cache mode of every request, including the final one
// that succeeds. In the last row the fourth response gets to two bytes, further than the three
// before it, and starts the count again. The fifth to seventh add nothing, so the eighth request
// goes past the cache.
test.each<[string, (() => Promise<Response>)[], RequestCache[]]>([
  ['damaged is requested past the cache', [async () => new Response('[2')], ['default', 'reload']],
  [
    'an error is requested past the cache',
    [async () => new Response('', { status: 404 })],
    ['default', 'reload'],
  ],
  [
    'unreachable is requested without losing what the cache has of it',
    [() => Promise.reject(new TypeError('Offline'))],
    ['default', 'no-cache'],
  ],
  [
    'incomplete is continued from the cache until three attempts have got no further',
    [part('['), part('['), part('['), part('[2'), part('[2'), part('['), part('[2')],
    ['default', ...Array<RequestCache>(6).fill('force-cache'), 'reload'],
  ],
])('a file that is %s, at once', async (_, failures, caches) => {
  const responses = [...failures, async () => new Response(WHOLE)];
  const requests: unknown[] = [];
  // push returns the new length, so this notes the cache mode and picks the response with the same
  // position in one step.
  vi.stubGlobal('fetch', (_url: string, { cache }: RequestInit) => responses[requests.push(cache) - 1]());
  onTestFinished(() => void vi.unstubAllGlobals());
  const loading = toys.load('level/level2', JsonAsset);
  await updatesUntil(loading);
  expect([(await loading)?.json, requests]).toEqual([[2], caches]);
});

test("concurrent callers share a bundle's load and its failure; the next call retries", async () => {
  let tries = 0;
  addBundles({
    '/bundles/shaky/index.ts': async () => {
      if (++tries === 1) throw new Error('offline');
      return parts;
    },
  });
  expect(await Promise.all([loadBundle('shaky'), loadBundle('shaky')])).toEqual([null, null]);
  // Two callers were given null, but the shared failure is logged once.
  expect(lines).toEqual(['Loading the bundle "shaky" failed: Error: offline']);
  const [one, two] = await Promise.all([loadBundle('shaky'), loadBundle('shaky')]);
  expect(one).toBe(two);
  // Four calls caused two imports, one for each pair.
  expect([one?.name, tries]).toEqual(['shaky', 2]);
  expect(findPicture('shaky/item/Gem')?.width).toBe(40);
  // Key exists in the bundle, but as a prefab and not as a picture. An unknown bundle also gives
  // null rather than an error.
  expect([findPicture('shaky/item/Key'), findPicture('nowhere/item/Gem')]).toEqual([null, null]);
});

test('assets are distinguished by type, and folders are sorted', async () => {
  const loads = Promise.all([
    toys.load('item/Gem', Prefab),
    toys.load('item/Gem', Picture),
    toys.load('item/Gem/spriteFrame', Picture),
    toys.load('ring', SoundClip),
    toys.load('note', TextAsset),
    toys.loadDir('item', Prefab),
  ]);
  await updatesUntil(loads);
  const [gem, picture, frame, ring, note, items] = await loads;
  expect(instantiate(gem!).name).toBe('Gem');
  // The ending /spriteFrame leads to the same picture object, not to a second one.
  expect([picture!.width, frame]).toEqual([40, picture]);
  expect([ring!.url, ring!.seconds, note!.text]).toEqual(['/ring.mp3', 0.5, 'hello']);
  // Paths are compared as text, where capitals come before small letters, so item/deep/Key is
  // last.
  expect(items!.map((one) => one.name)).toEqual(['item/Coin', 'item/Gem', 'item/deep/Key']);
  // Numbers in names are compared as text too, so level10 comes before level2.
  expect(toys.list('level').map((one) => one.path)).toEqual([
    'level/broken',
    'level/level10',
    'level/level2',
  ]);
});

test('a file stays cached until its last user or the bundle releases it', async () => {
  const load = async () => {
    const asset = toys.load('level/level2', JsonAsset);
    await updatesUntil(asset);
    return (await asset)!;
  };
  const first = await load();
  expect([first.json, await load()]).toEqual([[2], first]);
  // This reference makes first outlive the bundle's release below, and the next load still returns
  // it.
  first.addRef();
  toys.release();
  expect(await load()).toBe(first);
  // The last reference goes here, after the bundle has given up its own, so the next load has to
  // create a new object.
  first.decRef();
  const second = await load();
  expect(second).not.toBe(first);
  // Nobody else holds second, so the bundle's release alone is enough to drop it.
  toys.release();
  expect(await load()).not.toBe(second);
});

test('a preload fetches the large files and reports progress', async () => {
  const pages: string[] = [];
  // push returns the new length, so the answer is true once the URL has been noted.
  useScreen({ preloadPage: async ({ url }) => pages.push(url) > 0 });
  const told: string[] = [];
  const loading = toys.preload(['item/Gem', 'ring'], {
    progress: (done, total) => told.push(`${done}/${total}`),
  });
  await updatesUntil(loading);
  // Two paths give three assets, since item/Gem is both a prefab and a picture, and progress
  // therefore counts to 3.
  expect((await loading)!.map((asset) => asset.constructor)).toEqual([Prefab, Picture, SoundClip]);
  expect([pages, told]).toEqual([['/page.webp'], ['1/3', '2/3', '3/3']]);
});

test('remote files are parsed as requested, and fail without logging', async () => {
  // The URL decides the answer: a body of JSON for good, status 404 for gone, and status 0 for the
  // rest.
  http.transport = async ({ url }) =>
    url.includes('good')
      ? new HttpResponse(200, 'OK', {}, new TextEncoder().encode('{"a":1}'))
      : new HttpResponse(url.includes('gone') ? 404 : 0);
  const loads = Promise.all([
    loadRemote('https://a.example/good?t=5', { ext: '.json' }),
    loadRemote('https://a.example/gone.json'),
    loadRemote('https://a.example/silent.json'),
    loadRemote('https://a.example/good.unknown'),
  ]);
  expect(await updatesUntil(loads)).toBe(1);
  // The first URL has no extension, so ext names the format. The last one arrives with status 200,
  // but .unknown does not say how to parse it, so it gives null as well.
  expect(await loads).toEqual([expect.objectContaining({ json: { a: 1 } }), null, null, null]);
  // Unlike loads from a bundle, these leave no line behind, so a caller that wants a report must
  // act on the null itself.
  expect(lines).toEqual([]);
});
