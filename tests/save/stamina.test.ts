/*
 * Checks how stamina grows back with time, read through the bar's label and `PlayerDataMgr.power`.
 * The tests set or spend an amount of prop 1003 and show a bar, whose component credits the
 * periods since `lastAddPowerTime`. One point takes 20 minutes here and growth stops at 30, where
 * the label is empty.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { clock, has, instantiate, Label, node, part, prefab, settle, step, world } from '@/engine';
import { AddPowerByTime } from '@/save/AddPowerByTime';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { recordsInStorage } from '../../tools/savedRecords';

const MINUTE = 60_000;
const NOW = new Date(2027, 0, 5, 9).getTime();

const bar = prefab(
  'bar',
  {},
  has(AddPowerByTime, { timeLabel: part('time', Label) }),
  node('time', {}, has(Label)),
);

const show = () => world.addChild(instantiate(bar));
const times = () => world.children.map((one) => one.find('time')!.getComponent(Label)!.string);

beforeEach(() => {
  GameGlobalVariable.config.addPowerTime = 20;
  world.destroyAllChildren();
  clock.reset(NOW);
  PlayerDataMgr.ResetRich();
});

/**
 * 47 minutes give two points and leave 7, so 13:00 remain. A time one hour ahead is kept and adds
 * to the wait, 60 + 20 = 80 minutes, but one that is 1e6 minutes ahead is replaced by now.
 */
const cases: [what: string, stamina: number, minutesAgo: number, expected: number, label: string][] = [
  ['two periods and a part', 10, 47, 12, '13:00'],
  ['exactly one period', 10, 20, 11, '20:00'],
  ['more than fits under the cap', 28, 60, 30, ''],
  ['nothing above the cap', 45, 600, 45, ''],
  ['a date set back an hour', 10, -60, 10, '80:00'],
  ['a stored time years in the future', 10, -1e6, 10, '20:00'],
  ['a save without a regeneration time', 0, NOW / MINUTE, 30, ''],
];

test.each(cases)('%s', (_what, stamina, minutesAgo, expected, label) => {
  PlayerDataMgr.globalData.propMap[1003] = stamina;
  PlayerDataMgr.lastAddPowerTime = NOW - minutesAgo * MINUTE;
  show();
  // A second bar must not credit the same periods again.
  show();
  expect([PlayerDataMgr.power, times()]).toEqual([expected, [label, label]]);
});

test('a regeneration time that was corrected is saved', async () => {
  PlayerDataMgr.globalData.propMap[1003] = 10;
  PlayerDataMgr.lastAddPowerTime = NOW + 1e6 * MINUTE;
  PlayerDataMgr.SaveGlobalData();
  await settle();
  // Storage holds the future time by now, so `NOW` can only get there through a save that showing
  // the bar causes.
  show();
  await settle();
  expect(recordsInStorage()[PlayerDataMgr._getKey('global')]).toMatchObject({ lastAddPowerTime: NOW });
});

test('stamina that was spent at the cap comes back a full period later, however it was spent', async () => {
  await HallMgr.init();
  show();
  clock.advance(1440 * MINUTE);
  // The day spent at the cap earns nothing in advance: the wait starts at 20:00 when the point is
  // spent.
  PlayerDataMgr.UsePropById(1003, 1);
  expect([PlayerDataMgr.power, times(), HallMgr.GetTaskDataByType(12, false)]).toEqual([29, ['20:00'], 1]);
  for (let second = 0; second < 90; second++) await step(1);
  expect(times()).toEqual(['18:30']);
  clock.advance(19 * MINUTE);
  await step(1);
  expect([PlayerDataMgr.power, times()]).toEqual([30, ['']]);
});
