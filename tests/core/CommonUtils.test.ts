import { beforeEach, describe, expect, test, vi } from 'vitest';
import { clock, spell, step } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports, type MiniGameHost, type ScreenOpener } from '@/core/ports';
import { Excel } from '@/excel';
import { PlayerGlobalData } from '@/save/Const_Player';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { playerTables } from '../save/tables';
import { useTables } from '../useTables';

useTables(...playerTables);

let toasts: string[];
const owned = () => ({ ...PlayerDataMgr.globalData.propMap });

beforeEach(async () => {
  await PlayerDataMgr.init();
  PlayerDataMgr.globalData = new PlayerGlobalData();
  toasts = [];
  ports.toast = (text) => toasts.push(spell(text));
  ports.miniGameHost = null;
});

describe('rewards', () => {
  test('packs are opened, equal items summed up and sorted', () => {
    const reward = CommonUtils.GetPropRewardByID([2002, 2001, 1001, 4001], [3, 100, 5, 60]);
    expect(reward).toEqual({ tempIds: [1001, 1002, 1004], tempCounts: [5, 160, 3] });
    expect(owned()).toEqual({ 1001: 5, 1002: 160, 1004: 3 });
  });

  test('shards go to the shown weapons of their quality that the player has, or to none', () => {
    const weapons = [...Excel.dragonskill_all.values()];
    const shown = weapons.filter(({ isshow }) => isshow !== -1);
    const [a, b] = shown.filter(({ quality }) => quality === 1);
    const others = [
      shown.find(({ quality }) => quality === 2)!,
      ...weapons.filter((one) => !shown.includes(one)),
    ];
    for (const { id } of [a, b, ...others]) PlayerDataMgr.AddWeapon(id);
    const ids = [PropId.绿色武器碎片, PropId.紫色武器碎片, PropId.橙色武器碎片, PropId.红色武器碎片, a.id];
    const { tempIds, tempCounts } = CommonUtils.GetPropRewardByID(ids, [60, 9, 9, 9, 1], false);
    expect([tempIds, tempCounts[0] + tempCounts[1], owned()]).toEqual([[a.id, b.id], 61, {}]);
  });

  test.each([
    ['opens', { _close() {} }, 0],
    ['can not be had', null, 1],
  ])('are credited once, before a popup that %s', async (_, popup, called) => {
    const seen: unknown[] = [];
    const open: ScreenOpener['open'] = async (...args) => (seen.push(owned(), args[3]), popup);
    ports.screens = { open, closeAll() {} };
    const clickCallBack = vi.fn();
    CommonUtils.ShowGetitemsView_Other([], clickCallBack);
    CommonUtils.ShowGetitemsView_Other([[PropId.钻石礼包, 30]], clickCallBack);
    await step();
    expect(seen).toEqual([{ 1002: 30 }, { ids: [1002], counts: [30], isSave: false, clickCallBack }]);
    expect(clickCallBack).toHaveBeenCalledTimes(called);
  });
});

test('a feed message is offered every thirty minutes', () => {
  const answers = [0, 30 * 60_000 - 1, 1, 1].map(
    (wait) => (clock.advance(wait), CommonUtils.GetFeedSendCdOk()),
  );
  expect(answers).toEqual([true, false, true, false]);
});

describe('a host', () => {
  const returns = new Set<() => void>();
  const host = (name: MiniGameHost['name'], more: Partial<MiniGameHost> = {}): MiniGameHost => ({
    name,
    getSystemInfoSync: () => ({ screenWidth: 375, screenHeight: 667 }),
    shareAppMessage() {},
    onShow: (back) => returns.add(back),
    offShow: (back) => returns.delete(back),
    ...more,
  });

  test.each<[string, MiniGameHost | null, boolean, string]>([
    ['that is not there', null, false, '平台暂不支持'],
    ['without shortcuts', host('bl'), false, '平台暂不支持'],
    ['that refuses', host('ks', { addShortcut: (call) => call.fail() }), false, '添加桌面失败'],
    ['that agrees', host('tt', { addShortcut: (call) => call.success() }), true, '添加桌面成功+100'],
  ])('%s answers the wish for a shortcut once', (_, one, done, toast) => {
    ports.miniGameHost = one;
    const answer = vi.fn();
    CommonUtils.addToZM(answer, '+100');
    expect([answer.mock.calls, toasts]).toEqual([[[done]], [toast]]);
  });

  test('that tells nothing of a share: a player who is back at once is doubted twice', () => {
    ports.miniGameHost = host('wx');
    const answers: boolean[] = [];
    for (const away of [2000, 2001, 10, 10, 10]) {
      CommonUtils.onshare((done) => answers.push(done));
      clock.advance(away);
      for (const back of returns) back();
    }
    expect(answers).toEqual([false, true, false, true, false]);
  });

  test.each([
    ['wx', 1],
    ['tt', 0],
  ] as const)('%s takes %i of the reports', (name, count) => {
    const reportEvent = vi.fn<() => void>();
    ports.miniGameHost = { ...host(name), reportEvent };
    GameGlobalVariable.wxEvent('level', { id: 3 });
    expect(reportEvent).toHaveBeenCalledTimes(count);
  });

  test('measures its screen in units of its own', () => {
    ports.miniGameHost = host('tt');
    const converted = [1, 2].map((direction) => CommonUtils.coordinate({ x: 100, y: 50 }, direction));
    expect(converted).toEqual([
      { x: 50, y: 25 },
      { x: 200, y: 100 },
    ]);
  });
});
