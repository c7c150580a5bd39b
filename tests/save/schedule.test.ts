/*
 * Checks when the save layer writes and what it reads back, on the engine's simulated clock,
 * storage and HTTP transport. The autosave test replaces `_save` of both managers and so sees only
 * record names and times, while the video test goes through the stored values. The service test
 * swaps `http.transport` for a function that notes each host asked.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock, Component, http, HttpResponse, Node, settle, step, storage, world } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ServerTime } from '@/platform/ServerTime';
import { HallMgr } from '@/save/HallMgr';
import { Logic_Stats } from '@/save/Logic_Stats';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';

class Screen extends Component {}

beforeEach(() => {
  clock.reset(1e12);
});

test('autosave writes one record per second, and the levels only between battles', async () => {
  await PlayerDataMgr.init();
  await HallMgr.init();
  const saved: string[] = [];
  for (const manager of [HallMgr, PlayerDataMgr])
    vi.spyOn(manager, '_save').mockImplementation(
      (name) => void saved.push(`${clock.monotonic() / 1000} ${name}`),
    );
  GameGlobalVariable.config.severalldatatime = 180;
  const screen = world.addChild(new Node('screen')).addComponent(Screen);
  SaveStorageMgr.OpenTimeSaveData(screen);
  await step(180);
  // A save that has started continues after its screen is destroyed.
  screen.node.destroy();
  clock.advance(7000);
  const records = ['hallDayResetData', 'hallSaveData', 'shop', 'taskSaveData', 'global', 'iapGlobalData'];
  const inTurn = records.map((name, i) => `${181 + i} ${name}`);
  expect(saved.splice(0)).toEqual([...inTurn, '187 levelData']);
  // The flag is raised after this save has started, yet `levelData` is missing from the result, so
  // the check comes later than the start. The save on hiding gets no clock time before the
  // comparison and has to write its six records at once.
  SaveStorageMgr.SaveAllData();
  GameGlobalVariable.isGameTime = true;
  clock.advance(7000);
  SaveStorageMgr.HideGame_SaveAllData();
  GameGlobalVariable.isGameTime = false;
  expect(saved.map((line) => line.replace(/.* /, ''))).toEqual([...records, ...records]);
  vi.restoreAllMocks();
});

test('videos are counted over restarts', async () => {
  storage.set('stats_chaptvideo', '4');
  Logic_Stats.addChaptVideoNum();
  Logic_Stats.addTotalVideoNum();
  Logic_Stats.setChapterStatus(3, true);
  await settle();
  // Loading again after the writes have settled stands for a restart: the stored 4 plus one gives
  // 5.
  await Logic_Stats.init();
  expect([Logic_Stats.getChaptVideoNum(), Logic_Stats.getTotalVideoNum()]).toEqual([5, 1]);
  expect([Logic_Stats.getChapterStatus('chapter3'), Logic_Stats.getChapterStatus('3')]).toEqual([
    'win',
    undefined,
  ]);
});

test('the time comes from the first service that responds, otherwise from the device', async () => {
  const asked: string[] = [];
  const responses: Record<string, string> = { b: '{"server_time":0}', c: '{"data":1700000000000}' };
  http.transport = async ({ url }) => {
    const { host } = new URL(url);
    asked.push(host);
    return responses[host]
      ? new HttpResponse(200, '', {}, new TextEncoder().encode(responses[host]))
      : new HttpResponse(503);
  };
  ServerTime.hosts = ['a', 'b', 'c', 'd'];
  // Host a fails and is asked twice, b answers with a time of 0, which is passed over, and c's
  // answer ends the search before d.
  expect([await ServerTime._getServerTime(), asked.join('')]).toEqual([1_700_000_000_000, 'aabc']);
  clock.setDate(42);
  // No host returns 42, so this can only be the device's date.
  expect(await ServerTime._getServerTime(3)).toBe(42);
});
