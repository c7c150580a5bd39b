/*
 * Loads tables from a simulated server and a simulated bundle, and checks which source wins, what
 * is reported as failed and what readers of `Excel` see. `ExcelLoader.remote` decides whether and
 * how the server is asked, through `http.transport`; the bundle hands out whatever `pack` holds at
 * that moment. The last test reads tables that are already loaded, since nothing here unloads them
 * between tests.
 */
import { beforeEach, expect, test } from 'vitest';
import { LogMgr } from '@/core/LogMgr';
import { addBundles, fileHost, http, HttpResponse, step } from '@/engine';
import { allFiles, Excel, ExcelLoader, layouts, remoteTables, type TableName } from '@/excel';
import { packTable } from '@/excel/packs';

/**
 * The row's first cell also serves as its key.
 */
const file = (row: string[]) => packTable({ header: ['id', 'effectres'], rows: { [row[0]]: row } });

/** The bundle's tables, or null if the bundle fails to load. */
let pack: object | null;
let fetched = 0;

addBundles({
  '/bundles/excel/index.ts': async () => {
    // Read at each call, so a test can bring the bundle back by setting `pack`.
    if (!pack) throw new Error('offline');
    return { modules: {}, lists: {}, files: { './tables.json': 'https://game.test/tables.json' } };
  },
});

beforeEach(() => {
  LogMgr.error = () => {};
  ExcelLoader.remote = null;
  pack = null;
  http.transport = async () => new HttpResponse(404);
  fileHost.download = async () => {
    fetched++;
    return new TextEncoder().encode(JSON.stringify(pack));
  };
});

/**
 * Runs frames while it waits; a bare `await` would leave the engine's time standing still.
 */
async function finished<T>(work: Promise<T>): Promise<T> {
  const state = { done: false };
  void work.then(() => (state.done = true));
  while (!state.done) await step();
  return work;
}

test('every table of the load list has a layout that begins with its id', () => {
  expect(Object.keys(layouts).sort()).toEqual([...allFiles].sort());
  for (const name of allFiles) expect(Object.keys(layouts[name])[0], name).toBe('id');
});

test('a table that the server lacks comes from the bundle; one that no source has is reported and can be retried', async () => {
  const asked: string[] = [];
  const shares: number[] = [];
  http.transport = (request) => {
    // The log of requests shows that both tables were asked for, in the order of the list.
    asked.push(request.url);
    // The second download never ends.
    return request.url.includes('gameProp') ? new Promise(() => {}) : Promise.resolve(new HttpResponse(500));
  };
  ExcelLoader.remote = remoteTables('https://example.org/res/', '1.0.5');
  const names: TableName[] = ['dragoneffect', 'gameProp'];
  // The result lists the tables that failed. They count towards the progress too, so the shares
  // still reach 1.
  expect(await finished(ExcelLoader.loadAll(names, (share) => shares.push(share)))).toEqual(names);
  expect(asked).toEqual(names.map((name) => `https://example.org/res/1.0.5/excel/${name}.json`));
  expect(shares).toEqual([0.5, 1]);

  ExcelLoader.remote = null;
  fetched = 0;
  pack = { dragoneffect: file(['7', 'hit']), gameProp: file(['1', '']) };
  // One download serves all three tables, and just the one that the pack lacks is reported.
  expect(await finished(ExcelLoader.loadAll([...names, 'duihuanma']))).toEqual(['duihuanma']);
  expect([fetched, Excel.dragoneffect(7)?.effectres]).toEqual([1, 'hit']);
});

test.each([
  ['a page of another kind', '"<html>"'],
  ['a list of nothing', '[null]'],
  ['a row that is no list', '{"header":["id"],"rows":{"7":null}}'],
  ['numbers for texts', '{"header":["id","effectres"],"rows":{"7":[7,7]}}'],
  ['a prototype for a cell', '{"header":["id","__proto__"],"rows":{"7":["7",{"effectres":"theirs"}]}}'],
])('a server that responds with %s is ignored', async (_, answer) => {
  // Each answer arrives with status 200, so only its content can give it away. `JSON.parse` makes
  // `__proto__` an ordinary key; assigned to a row, it would let 'theirs' show through.
  http.transport = async () => new HttpResponse(200, '', {}, new TextEncoder().encode(answer));
  pack = { dragoneffect: file(['7', 'ours']) };
  ExcelLoader.remote = remoteTables('https://example.org/res/', '1.0.5');
  expect(await finished(ExcelLoader.loadAll(['dragoneffect']))).toEqual([]);
  expect(Excel.dragoneffect(7)?.effectres).toBe('ours');
});

test('a row is shared by all its readers, and a reloaded table keeps the same map', async () => {
  // Taken before the reload, this map must show the new row and have lost the old ones.
  const all = Excel.dragoneffect_all;
  pack = { dragoneffect: file(['3', 'armour']) };
  ExcelLoader.remote = () => Promise.reject(new Error('Nobody may ask the server.'));
  expect(await finished(ExcelLoader.load_excel_local('dragoneffect'))).toBe(true);
  // Changes the row through one reader to prove that the map holds the same object.
  Excel.dragoneffect(3)!.effectaniname = 'changed';
  expect(all.get(3)?.effectaniname).toBe('changed');
  expect([all.size, Excel.dragoneffect(7), Excel.duihuanma(1)]).toEqual([1, null, null]);
});
