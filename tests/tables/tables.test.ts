/*
 * Runs the table checks on the game's data and pins down values that saved games, level paths and
 * texts depend on. The tables are loaded once and shared, so a test that needs a broken table
 * works on a copy.
 */
import { expect, test } from 'vitest';
import { assetsOfTables, checkTables } from '../../tools/tables';
import { load } from '../../tools/tables/checks/problem';
import { checkReferences } from '../../tools/tables/checks/references';
import { lengthOf } from '../../tools/tables/paths/curve';
import { dragonconfig } from '../../tools/tables/rules/config';
import { allLevels } from '../../tools/tables/rules/levels';
import { allTables } from '../../tools/tables/tables';

const tables = load(allTables());

test('the tables pass all checks', () => {
  expect(checkTables()).toEqual([]);
});

test.each([
  ['dragonbullet', 1, 'dragonskill 1'],
  ['ipaShopConfig', 1001, 'purchaseConfig 1001'],
] as const)('a row that is missing in "%s" is reported at the first reference to it', (name, id, place) => {
  // Deleting from a copy keeps the shared table whole for the tests that follow.
  const rows = new Map<number, object>(tables[name]);
  rows.delete(id);
  expect(checkReferences({ ...tables, [name]: rows })).toContainEqual({
    place,
    what: `${name} has no row ${id}`,
  });
});

test('a tuning key without a field is rejected', () => {
  expect(() => dragonconfig([{ id: 4, configkey: 'addBoxTime' }])).toThrow('"addBoxTime"');
});

// A saved shop keeps only the id of a deal, so the meaning of an id must not change: 24 has to
// remain weapon 14 for currency 1002.
test.each([
  [3, 1, 1001],
  [24, 14, 1002],
  [44, 27, 1002],
])('deal %i still sells what saved shops offer under that id', (id, weapon, currency) => {
  expect(tables.todayShop.get(id)).toMatchObject({ propId: weapon, cost: { key: currency } });
});

test('the path of level 1 fits the point indexes in its row', () => {
  const [path] = allLevels()[0].paths;
  // The point indexes 26, 114 and 139 below must lie within these 150 points (0 to 149), and the
  // distance 3800 within the path's length. Whoever redraws the path has to adjust the row too.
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

test('a chain has a hit point entry and a chest entry for every segment', () => {
  for (const { id, hp, allbody, cutbody, boxinfo, boxinfo2 } of tables.dragoninfo.values()) {
    // With allbody 100 and cutbody 10, for example, 10 entries are needed. A quotient that is not
    // whole can match no length and fails too. Rows from id 990 on are exempt from the chest check
    // alone.
    expect(hp, `${id}`).toHaveLength(allbody / cutbody);
    if (id < 990) expect([boxinfo.length, boxinfo2.length], `${id}`).toEqual([hp.length, hp.length]);
  }
});

test('no perk text has an unfilled placeholder', () => {
  // Besides leftover braces, the pattern catches "undefined" and "NaN", which appear when a text
  // is filled from a missing value.
  for (const word of tables.dragonword.values())
    expect(word.citiaomiaoshu + word.citiaomiaoshu2, `${word.id}`).not.toMatch(/[{}]|undefined|NaN/);
});

test('every text is unique and has all five languages', () => {
  const rows = [...tables.i18n.values()];
  // The Chinese text serves as a lookup key, so two rows with the same one would be ambiguous.
  expect(new Set(rows.map((row) => row.zh)).size).toBe(rows.length);
  for (const { zh, hk, en, ja, ko } of rows) expect([hk, en, ja, ko], zh).not.toContain('');
});

test('each asset that the tables refer to is listed once, with its bundle', () => {
  const assets = assetsOfTables();
  expect(assets).toContainEqual({
    kind: 'prefab',
    bundle: 'game',
    path: 'prefabs/bullet/bullet_aixin',
    place: 'dragonbullet 1',
  });
  expect(new Set(assets.map(({ bundle, path }) => bundle + path)).size).toBe(assets.length);
});
