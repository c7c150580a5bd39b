/*
 * Exercises helpers that depend on the mini-game host, and the cooldown between feed messages. A
 * fake host goes into ports.miniGameHost and the engine clock is advanced by hand, so no test
 * waits in real time. Before each test the global data is new, the toast list is empty and there
 * is no host, so a test that needs one must assign it.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { clock, spell } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { DingYueTypeId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import type { MiniGameHost } from '@/core/ports/host';
import { offerFeedSubscription } from '@/platform/feedSubscription';
import { PlayerGlobalData } from '@/save/Const_Player';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { expectSaveEqualsMemory } from '../save/reload';
import { playerTables } from '../save/tables';
import { useTables } from '../useTables';

useTables(...playerTables);

let toasts: string[];

beforeEach(async () => {
  await PlayerDataMgr.init();
  // This comes after init, so the tests start from default global data whatever init has put
  // there.
  PlayerDataMgr.globalData = new PlayerGlobalData();
  toasts = [];
  ports.toast = (text) => toasts.push(spell(text));
  ports.miniGameHost = null;
});

test('a feed message is offered every thirty minutes', () => {
  // Each wait passes before the question. The offer at 0 starts the cooldown, 1 ms short of thirty
  // minutes is refused without restarting it, one more millisecond reaches 1,800,000 ms and
  // succeeds, and that success starts the next cooldown.
  const answers = [0, 30 * 60_000 - 1, 1, 1].map(
    (wait) => (clock.advance(wait), CommonUtils.GetFeedSendCdOk(HallMgr.hallDayResetData)),
  );
  expect(answers).toEqual([true, false, true, false]);
});

test('the cooldown is saved also when the reminder has been offered already', async () => {
  await HallMgr.init();
  PlayerDataMgr.SaveGlobalData();
  // The second pass is the case that matters: the reminder was already offered in the first, yet
  // the new cooldown must still reach the save.
  for (let offers = 0; offers < 2; offers++) {
    clock.advance(30 * 60_000);
    offerFeedSubscription(DingYueTypeId.体力);
    await expectSaveEqualsMemory();
  }
});

describe('a host', () => {
  // Holds the callbacks registered through onShow, so calling them plays the player's return. A
  // callback may remove itself through offShow meanwhile, as a Set allows deletion during
  // iteration.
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
  ])('%s reports the result of a shortcut request once', (_, one, done, toast) => {
    ports.miniGameHost = one;
    const answer = vi.fn();
    CommonUtils.addToZM(answer, '+100');
    // mock.calls is a list of argument lists, so [[done]] stands for exactly one call with one
    // argument.
    expect([answer.mock.calls, toasts]).toEqual([[[done]], [toast]]);
  });

  test('without share results: an immediate return counts as a failed share twice', () => {
    ports.miniGameHost = host('wx');
    const answers: boolean[] = [];
    // An absence of 2000 ms is answered with false and one of 2001 ms with true. Three equal
    // absences of 10 ms then give false, true, false, so the answer depends on earlier shares as
    // well as on the time away.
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
  ] as const)('%s receives %i of the reports', (name, count) => {
    const reportEvent = vi.fn<() => void>();
    // Both hosts offer the same reportEvent, so the different counts come from the host's name
    // alone.
    ports.miniGameHost = { ...host(name), reportEvent };
    GameGlobalVariable.wxEvent('level', { id: 3 });
    expect(reportEvent).toHaveBeenCalledTimes(count);
  });

  test('measures its screen in its own units', () => {
    ports.miniGameHost = host('tt');
    // On this screen, 375 wide, direction 1 halves and direction 2 doubles: x = 100 becomes 50 or
    // 200.
    const converted = [1, 2].map((direction) => CommonUtils.coordinate({ x: 100, y: 50 }, direction));
    expect(converted).toEqual([
      { x: 50, y: 25 },
      { x: 200, y: 100 },
    ]);
  });
});
