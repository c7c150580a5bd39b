/*
 * Runs the content checks on small examples: columns that no code reads, rows of the weapon list,
 * and the bullets a weapon needs. The README is read by a relative path, so the tests must run
 * from the project root.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { suppliesOf } from '@/battle/skills';
import { Excel } from '@/excel';
import { neverRead, wordsOf } from '../../tools/content/checks/columns';
import { wrongRows } from '../../tools/content/checks/weaponList';
import { useTables } from '../useTables';

test('an unmarked column that no code names is reported', () => {
  const words = new Set(
    wordsOf("row.speed; /* row.colour */ const { hp } = row; // row.price\nrow['range'];"),
  );
  const layout = [
    ...["  speed: 'number',", "  colour: 'string',", "  hp: 'number[]',", "  price: 'number',"],
    ...["  range: 'number',", "  weight: unread('number'),"],
  ].join('\n');
  expect(neverRead('shop.ts', layout, words).map(({ place }) => place)).toEqual(['shop.ts:2', 'shop.ts:4']);
});

test('a missing and a changed row of the weapon list are printed as they should be', () => {
  const list = readFileSync('src/battle/skills/README.md', 'utf8');
  const row = '| 13 | Needle | `SkillKeDou` | 23 `bullet_kedou`, 34 `bullet_zamao` |';
  // The unchanged list must pass first, or the altered copies below would report more than the one
  // row.
  expect(wrongRows(list)).toEqual([]);
  expect(wrongRows(list.replace(`${row}\n`, ''))).toEqual([row]);
  expect(wrongRows(list.replace('`SkillKeDou`', '`SkillZhen`'))).toEqual([row]);
  expect(wrongRows(list.replace('| Needle |', '| Acupuncture |'))).toEqual([row]);
});

test('a weapon can be listed before all its bullets have a row', () => {
  useTables('dragonskill', 'dragonword', 'dragonbuff', 'dragonbullet');
  // The extra number is pushed into the loaded row itself, and suppliesOf must leave it out
  // instead of failing.
  Excel.dragonskill(17)!.attackstate.push(999);
  expect(suppliesOf(17).bullets).toEqual([4]);
});
