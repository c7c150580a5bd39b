import { expect, test } from 'vitest';
import { assetsOfTables, checkTables } from '../../tools/tables';
import { load } from '../../tools/tables/checks/problem';
import { checkReferences } from '../../tools/tables/checks/references';
import { lengthOf } from '../../tools/tables/paths/curve';
import { allLevels } from '../../tools/tables/rules/levels';
import { allTables } from '../../tools/tables/tables';

const tables = load(allTables());

test('the tables are sound', () => {
  expect(checkTables()).toEqual([]);
});

test('a row that names a missing one is noticed', () => {
  const bullets = new Map(tables.dragonbullet);
  bullets.delete(1);
  expect(checkReferences({ ...tables, dragonbullet: bullets })).toContainEqual({
    place: 'dragonskill 1',
    what: 'dragonbullet has no row 1',
  });
});

test('the first level is the one that the rest of its row was measured on', () => {
  const [path] = allLevels()[0].paths;
  expect(path).toHaveLength(150);
  expect(lengthOf(path)).toBeGreaterThan(4500);
  const level = tables.dragonlevel.get(1)!;
  expect([level.dragonbackdis, level.startstopspeed, level.stopaddspeed, level.twaddspeed]).toEqual([
    [3800],
    [26],
    [114],
    [[139, 0.5]],
  ]);
});

test('a chain has as many hit points as segments, and boxes for all of them', () => {
  for (const { id, hp, allbody, cutbody, boxinfo, boxinfo2 } of tables.dragoninfo.values()) {
    expect(hp, `${id}`).toHaveLength(allbody / cutbody);
    if (id < 990) expect([boxinfo.length, boxinfo2.length], `${id}`).toEqual([hp.length, hp.length]);
  }
});

test('no number is left open in a perk', () => {
  for (const word of tables.dragonword.values())
    expect(word.citiaomiaoshu + word.citiaomiaoshu2, `${word.id}`).not.toMatch(/[{}]|undefined|NaN/);
});

test('every text is there once, in five languages', () => {
  const rows = [...tables.i18n.values()];
  expect(new Set(rows.map((row) => row.zh)).size).toBe(rows.length);
  for (const { zh, hk, en, ja, ko } of rows) expect([hk, en, ja, ko], zh).not.toContain('');
});

test('what tables name is told once, with its bundle', () => {
  const assets = assetsOfTables();
  expect(assets).toContainEqual({
    kind: 'prefab',
    bundle: 'game',
    path: 'prefabs/bullet/bullet_aixin',
    place: 'dragonbullet 1',
  });
  expect(new Set(assets.map(({ bundle, path }) => bundle + path)).size).toBe(assets.length);
});
