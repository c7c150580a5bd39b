/*
 * Looks for ids in the parsed tables that lead to no row, and for tables whose ids have gaps.
 * `references` maps a source table to its target tables, each with a function that pulls the
 * referenced ids out of one source row; the helpers before it flatten the recurring column shapes
 * into plain id lists. `checkReferences` runs these functions over the rows, looks each id up in
 * the target's map, and then compares row counts with last ids.
 */
import type { itemData, Row, TableName } from '@/excel';
import type { Loaded, Problem } from './problem';

/**
 * Holes are allowed: `checkReferences` skips undefined and 0, so the functions below need not
 * filter out empty cells.
 */
type Ids = readonly (number | undefined)[];
const keys = (items: readonly (itemData | null)[]): Ids => items.map((item) => item?.key);
/**
 * Only the first number of each entry is an id: [[5, 100], [8, 2]] gives [5, 8]. An empty entry
 * gives undefined, which is skipped.
 */
const firsts = (pairs: readonly (readonly number[])[]): Ids => pairs.map(([id]) => id);
/**
 * The first number of each list is not an id and must not be looked up: [[3, 101, 102]] gives
 * [101, 102].
 */
const rest = (lists: readonly (readonly number[])[]): Ids => lists.flatMap((list) => list.slice(1));

/** The ids that a row refers to in other tables. 0 means no reference. */
type References = { readonly [T in TableName]?: { readonly [To in TableName]?: (row: Row<T>) => Ids } };

const levelRewards = (row: Row<'dragonlevel'> | Row<'dragonjinzhulevel'>): Ids =>
  firsts([...row.levelaward, ...row.levelaward2, ...row.levelaward3]);

const chapterChests = (row: Row<'dragonlevel'>): Ids =>
  firsts([
    ...row.awardbox1,
    ...row.awardbox2,
    ...row.awardbox3,
    ...row.awardbox4,
    ...row.awardbox5,
    ...row.awardbox6,
    ...row.awardbox7,
    ...row.awardbox8,
    ...row.awardbox9,
  ]);

const tracks = (row: Row<'jiJin'> | Row<'zhanLing'>) => keys([...row.rewards, ...row.viprewards]);
const trackWeapons = (row: Row<'jiJin'> | Row<'zhanLing'>) => [...row.weapon, ...row.vipweapon];

/**
 * Nothing derives these entries from the layouts, so a new column that holds ids stays unchecked
 * until it is added here.
 */
const references: References = {
  dragonlevel: {
    dragoninfo: (row) => row.dragonId,
    gameProp: (row) => [...levelRewards(row), ...chapterChests(row)],
    dragonword: (row) => rest(row.entryChoose),
    dragonskill: (row) => rest(row.weaponChoose),
  },
  dragonjinzhulevel: { dragoninfo: (row) => row.dragonId, gameProp: levelRewards },
  dragonskill: {
    dragonbullet: (row) => row.attackstate,
    // The row's own id is looked up too, so each skill needs a prop with the same id.
    gameProp: (row) => [row.id, row.unlockcount?.key],
  },
  dragonbullet: { dragonbuff: (row) => row.cumbuff },
  dragonbuff: { dragonbullet: (row) => (row.valuetype === 24 ? [row.value[0]] : []) },
  dragonword: {
    // -1 also means no reference here. It is truthy, so without this case it would be looked up
    // and reported as a missing row.
    dragonskill: (row) => (row.weaponId === -1 ? [] : [row.weaponId]),
    dragonbuff: (row) => row.citiaoshuzhitype,
    dragonword: (row) => row.citiaoshowif,
  },
  dragonenewmodule: {
    gameProp: (row) =>
      firsts([
        ...row.fubenaward1,
        ...row.fubenaward2,
        ...row.fubenaward3,
        ...row.fubenaward4,
        ...row.fubenaward5,
      ]),
  },
  attributeBase: { attributeType: (row) => [row.type] },
  player_Uplevel: { attributeType: (row) => [row.attributeId], gameProp: (row) => [row.richType] },
  levelUpReward: {
    gameProp: (row) => keys(row.propRewards),
    dragonskill: (row) => row.skillIds,
    attributeType: (row) => [row.attributeId],
  },
  weaponlevel: { dragonskill: (row) => [row.weaponId], gameProp: (row) => [row.needPropId] },
  collectibleslevel: {
    collectibles: (row) => [row.collectiblesId],
    gameProp: (row) => [row.needPropId],
    attributeType: (row) => row.attributeIds,
  },
  // Without its offer, a store product would be paid for and bring nothing.
  purchaseConfig: { ipaShopConfig: (row) => [row.id] },
  ipaShopConfig: { gameProp: (row) => keys(row.getdata), dragonskill: (row) => row.weaponid },
  todayShop: {
    gameProp: (row) => [row.propId, row.cost?.key],
    ipaShopConfig: (row) => [row.iapShopId],
  },
  guajibox: { gameProp: (row) => firsts(row.boxjiangli) },
  jiJin: { gameProp: tracks, dragonskill: trackWeapons },
  zhanLing: { gameProp: (row) => [...tracks(row), row.price?.key], dragonskill: trackWeapons },
  yuekaconfig: {
    gameProp: (row) => keys([...row.rewards, ...row.dayrewards]),
    ipaShopConfig: (row) => [row.shopId],
  },
  shouchonggift: {
    gameProp: (row) => keys(row.rewards),
    dragonskill: (row) => row.weapon,
  },
  sevenday: { gameProp: (row) => keys(row.awards), dragonskill: (row) => row.weaponid },
  taskReward: { taskTypeEnum: (row) => [row.taskType] },
  taskPointBox: { gameProp: (row) => [row.rewardType?.key] },
  cblDayReward: { gameProp: (row) => keys(row.awards) },
  CloudArchiveConfig: { gameProp: (row) => keys(row.rewards) },
};

/** Tables whose ids must have no gaps, because the game uses the row count as the last id. */
const consecutiveIdTables: readonly TableName[] = [
  'dragonlevel',
  'dragongongao',
  'guajibox',
  'player_Uplevel',
  'sevenday',
  'shopBoxLevel',
  'zhanLing',
  'zhiboguagualeweight',
  'zhibodongdongleweight',
];

/** Reports each missing row once, at the first reference to it. */
export function checkReferences(tables: Loaded): Problem[] {
  // The key is the message, which names the target and the id but not the source, so references
  // from different tables to one missing row share an entry.
  const missing = new Map<string, Problem>();
  // `Object.entries` loses the link between a table and its row type, hence the casts below; the
  // `References` type has already checked each function against its table.
  for (const [name, targets] of Object.entries(references))
    for (const [target, idsOf] of Object.entries(targets))
      for (const [id, row] of tables[name as TableName])
        for (const named of (idsOf as (row: object) => Ids)(row))
          if (named && !tables[target as TableName].has(named)) {
            const what = `${target} has no row ${named}`;
            if (!missing.has(what)) missing.set(what, { place: `${name} ${id}`, what });
          }
  const problems = [...missing.values()];
  for (const name of consecutiveIdTables) {
    // This is the last key in map order, not the largest. An empty table gives 0, which equals its
    // size and passes.
    const last = [...tables[name].keys()].at(-1) ?? 0;
    // Ids 1, 2, 4 give a size of 3 but a last id of 4, so the gap is reported.
    if (last !== tables[name].size)
      problems.push({ place: name, what: `has ${tables[name].size} rows, but the last is ${last}` });
  }
  return problems;
}
