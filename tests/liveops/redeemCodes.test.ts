/*
 * Types codes into the redeem popup and checks the message, the payment and the save. The rows of
 * the code table are replaced by `CODES`, and the device's clock is set to noon on 9 March 2030,
 * so that expiry times lie just before or after it. Each test starts in a newly opened hall and
 * goes through `enter`.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { clock, EditBox, serverClock, settle, storage } from '@/engine';
import { IapShopId, PropId } from '@/core/Const_Common';
import { GameConfig, type AppConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { User } from '@/core/User';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { seen } from '../eyes';
import { openHall, overHall, press, reload, toasts, useHall } from '../hall/hall';
import { expectSaveEqualsMemory } from '../save/reload';
import { until } from '../time';
import { held, override } from './liveops';

useHall();

const WEAPON = 10;
const GOLD = [[PropId.金币, 300]];

/**
 * A row names only what differs from the defaults added in `beforeEach`. In `BIG`, ids from 100000
 * stand for a weapon and ids from 200000 for a shop offer, each with its own id added.
 */
const CODES: Partial<Row<'duihuanma'>>[] = [
  { duihuanmahao: 'GOLD', duihuantime: '2030-3-9 12:30:00' },
  { duihuanmahao: 'OLD', duihuantime: '2030-3-9 11:59:00' },
  { duihuanmahao: 'THEIRS', forID: ['somebody else'] },
  { duihuanmahao: 'BIG', duihuanaward: [...GOLD, [100_000 + WEAPON, 7], [200_000 + IapShopId.基金, 1]] },
  { duihuanmahao: 'SHARDS', duihuanaward: [[PropId.橙色武器碎片, 2]] },
];

beforeEach(async () => {
  const rows = CODES.map((code, i) => ({
    id: i + 1,
    duihuanaward: GOLD,
    duihuantime: '',
    forID: [''],
    ...code,
  }));
  // An iterator can be used up only once, so each call has to create a new one; a fixed return
  // value would be empty at the second lookup.
  vi.spyOn(Excel.duihuanma_all, 'values').mockImplementation(() => (rows as Row<'duihuanma'>[]).values());
  // Months count from 0, so 2 is March. `GOLD` has half an hour left, and `OLD` ran out a minute
  // ago.
  clock.setDate(new Date(2030, 2, 9, 12).getTime());
  await openHall();
});

async function enter(code: string): Promise<void> {
  void UIManager.open('common', 'UI_DuiHuanMa');
  await until(() => seen('codeBox'));
  seen('codeBox')!.getComponent(EditBox)!.string = code;
  await press('redeemBtn');
}

async function saved(): Promise<unknown> {
  // Pending writes have to finish first, otherwise the comparison could miss a change that is
  // still on its way to the storage.
  await settle();
  return [...storage.keys()].map((key) => storage.get(key));
}

// Codes are case-sensitive, and one meant for another player gets the same answer as one that
// doesn't exist.
test.each([
  ['  ', '不能为空'],
  ['gold', '兑换码不存在'],
  ['THEIRS', '兑换码不存在'],
  ['OLD', '兑换码已过期'],
])('the code "%s" is refused with "%s" and changes nothing', async (code, message) => {
  const before = await saved();
  await enter(code);
  expect([toasts, overHall(), await saved()]).toEqual([[message], ['UI_DuiHuanMa'], before]);
});

test("setting the device's date back doesn't revive an expired code where a server reports the date", async () => {
  // The server clock is shared, so it's set back to the device's time for the tests that follow.
  onTestFinished(() => serverClock._update(clock.now()));
  clock.setDate(new Date(2030, 2, 8).getTime());
  serverClock._update(new Date(2030, 2, 9, 12).getTime());
  await enter('OLD');
  expect(toasts).toEqual(['兑换码已过期']);
});

test('a code pays once, also after a reload', async () => {
  const gold = held(PropId.金币);
  await enter(' GOLD ');
  // A used code is stored under its row id followed by its text; `GOLD` is the first row, hence
  // `1GOLD`. The spaces typed around it are dropped.
  expect([overHall(), HallMgr.isDuiHuan('1GOLD')]).toEqual([['UI_GetItems'], 'ok']);
  await reload();
  await enter('GOLD');
  expect([toasts, held(PropId.金币)]).toEqual([['兑换码已使用'], gold + 300]);
});

test('a code can unlock a weapon and deliver a paid offer', async () => {
  await enter('BIG');
  // The weapon is unlocked and no shards are added for it, despite the count of 7 in the row.
  expect([
    PlayerDataMgr.GetEquipDataById(WEAPON).isUnLock,
    held(WEAPON),
    PlayerDataMgr.GetJiJinBuyTime(),
  ]).toEqual([true, 0, 1]);
  await expectSaveEqualsMemory();
});

test('random shards reach a player who owns no weapon of their colour', async () => {
  await enter('SHARDS');
  // Both shards go to the same weapon, the first of the four, instead of being lost for lack of an
  // owned one.
  expect([24, 25, 26, 27].map(held)).toEqual([2, 0, 0, 0]);
});

// The code works only if the switch is on and the configuration holds a matching code; otherwise
// it's treated like any unknown code.
test.each([
  { isCanGMCode: 1, GMCode: '123456', isTester: true },
  { isCanGMCode: 0, GMCode: '123456', isTester: false },
  { isCanGMCode: 1, GMCode: undefined, isTester: false },
])('the GM code with %o', async ({ isCanGMCode, GMCode, isTester }) => {
  override(GameGlobalVariable.config, { isCanGMCode });
  override(GameConfig, { appConfig: { GMCode } as AppConfig });
  // The white list outlives a test, so it's cleared for the next case.
  onTestFinished(() => User.SetWhiteList(false));
  await enter('123456');
  expect([User.whiteList, toasts]).toEqual([isTester, isTester ? [] : ['兑换码不存在']]);
});
