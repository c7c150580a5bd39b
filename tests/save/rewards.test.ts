/*
 * Checks how rewards are turned into items and granted. GetPropRewardByID opens packs, draws
 * random shards and adds the result to the player's propMap unless grant is false, and
 * ShowGetitemsView shows the outcome in a popup. Every test starts from an empty propMap and
 * compares it through owned.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { step } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { itemData } from '@/excel/itemData';
import { PlayerGlobalData } from '@/save/Const_Player';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf } from '@/save/rewards';
import { ShowGetitemsView } from '@/ui/showReward';
import { useTables } from '../useTables';
import { playerTables } from './tables';

useTables(...playerTables);

/**
 * A copy, so that a snapshot taken while the popup opens does not change afterwards.
 */
const owned = () => ({ ...PlayerDataMgr.globalData.propMap });

beforeEach(async () => {
  await PlayerDataMgr.init();
  // Drops the new player's gift, so owned starts empty.
  PlayerDataMgr.globalData = new PlayerGlobalData();
});

test('packs are opened, and equal items are summed and sorted', () => {
  // The 100 and the 60 both end up as item 1002, hence 160.
  const reward = GetPropRewardByID(rewardOf([[2002, 3], [2001, 100], [1001, 5], new itemData(4001, 60)]));
  expect(reward).toEqual([
    { id: 1001, count: 5 },
    { id: 1002, count: 160 },
    { id: 1004, count: 3 },
  ]);
  expect(owned()).toEqual({ 1001: 5, 1002: 160, 1004: 3 });
});

test('random shards go only to visible weapons of their quality that the player owns', () => {
  const weapons = [...Excel.dragonskill_all.values()];
  const shown = weapons.filter(({ isshow }) => isshow !== -1);
  const [a, b] = shown.filter(({ quality }) => quality === 1);
  const others = [
    shown.find(({ quality }) => quality === 2)!,
    ...weapons.filter((one) => !shown.includes(one)),
  ];
  for (const { id } of [a, b, ...others]) PlayerDataMgr.AddWeapon(id);
  const unowned = [PropId.紫色武器碎片, PropId.橙色武器碎片, PropId.红色武器碎片].map((id) => [id, 9]);
  const drawn = GetPropRewardByID(rewardOf([[PropId.绿色武器碎片, 60], ...unowned, [a.id, 1]]), {
    grant: false,
  });
  expect(drawn.map(({ id }) => id)).toEqual([a.id, b.id]);
  // 60 drawn shards plus the 1 given directly; the shards without an eligible weapon yield
  // nothing.
  expect(drawn[0].count + drawn[1].count).toBe(61);
  expect(owned()).toEqual({});
});

test.each([
  ['opens', { _close() {} }, 0],
  ['fails to load', null, 1],
])('a reward is granted once, before a popup that %s', async (_, popup, called) => {
  const seen: unknown[] = [];
  ports.screens = { open: async (...args) => (seen.push(owned(), args[3]), popup), closeAll() {} };
  const clickCallBack = vi.fn();
  ShowGetitemsView([{ id: PropId.钻石礼包, count: 30 }], clickCallBack);
  await step();
  expect(seen).toEqual([{ 1002: 30 }, { reward: [{ id: 1002, count: 30 }], clickCallBack }]);
  // A popup that did not open cannot run the callback, so it has to be called in its place.
  expect(clickCallBack).toHaveBeenCalledTimes(called);
});
