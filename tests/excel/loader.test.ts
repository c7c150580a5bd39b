import { beforeEach, expect, test } from 'vitest';
import { allFiles, Excel, ExcelLoader, layouts, packedTables, remoteTables, type TableName } from '@/excel';
import { step } from '@/engine';

const file = (row: string[]) => ({ header: ['id', 'effectres'], rows: { [row[0]]: row } });

beforeEach(() => {
  ExcelLoader.remote = null;
});

test('every table of the load list has a layout that begins with its id', () => {
  expect([allFiles.length, allFiles[0], allFiles.at(-1)]).toEqual([121, 'attributeBase', 'zhibozuandi']);
  expect(Object.keys(layouts).sort()).toEqual([...allFiles].sort());
  for (const name of allFiles) expect(Object.keys(layouts[name])[0], name).toBe('id');
});

test('a table that the server lacks comes from the bundle; one that nobody has is named and can be retried', async () => {
  const asked: string[] = [];
  const shares: number[] = [];
  let packs = 0;
  let online = false;
  ExcelLoader.remote = remoteTables(
    (address) => {
      asked.push(address);
      // The second download never ends.
      return address.includes('dragoneffect') ? Promise.resolve('<html>') : new Promise(() => {});
    },
    'https://example.org/res/',
    '1.0.5',
  );
  ExcelLoader.bundle = packedTables(async () => {
    packs++;
    return online ? { dragoneffect: file(['7', 'hit']), i18n: file(['1']) } : null;
  });
  const names: TableName[] = ['dragoneffect', 'i18n'];
  const first = ExcelLoader.loadAll(names, (share) => shares.push(share));
  for (let i = 0; i < 610; i++) await step();
  expect(await first).toEqual(names);
  expect(asked).toEqual(names.map((name) => `https://example.org/res/1.0.5/excel/${name}.json`));
  expect(shares).toEqual([0.5, 1]);

  online = true;
  ExcelLoader.remote = null;
  packs = 0;
  expect(await ExcelLoader.loadAll([...names, 'duihuanma'])).toEqual(['duihuanma']);
  expect(packs).toBe(1);
  expect(Excel.dragoneffect(7)?.effectres).toBe('hit');
});

test('a row is shared by all its readers, and the table keeps its place when it is loaded again', async () => {
  const all = Excel.dragoneffect_all;
  ExcelLoader.bundle = async () => file(['3', 'armour']);
  await ExcelLoader.load('dragoneffect');
  Excel.dragoneffect(3)!.effectaniname = 'changed';
  expect(all.get(3)?.effectaniname).toBe('changed');
  expect([all.size, Excel.dragoneffect(7), Excel.duihuanma(1)]).toEqual([1, null, null]);
});
