import { afterAll, expect, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { settle } from '@/engine';
import { Device } from './device';
import saves from './saves.json';

/**
 * Existing saves must load in every later build. Before changing the stored format, add a save from the
 * current build to `saves.json`: `copy({ ...localStorage })` in the browser console gives its `storage`.
 */

afterAll(() => {
  vi.unstubAllGlobals();
});

test.each(saves)('$save', async ({ storage, holds }) => {
  const device = new Device();
  for (const [key, text] of Object.entries(storage)) device.disk.setItem(key, text as string);
  for (let start = 0; start < 2; start++) {
    const { PlayerDataMgr, HallMgr, SaveStorageMgr } = await device.start();
    const level = HallMgr.getMaxLevel()!;
    expect({
      gold: PlayerDataMgr.GetPropById(PropId.金币),
      stamina: PlayerDataMgr.power,
      chapter: level.levelId,
      best: HallMgr.getLevelPro(level.levelId, 0),
      role: PlayerDataMgr.playerLevel,
      weapon: PlayerDataMgr.GetEquipDataById(1).level,
      boxes: Object.values(HallMgr.hallData.chatperRewardIds)
        .flatMap((one) => Object.values(one).flat())
        .filter(Boolean).length,
    }).toEqual(holds);
    HallMgr.CheckNextResetTime();
    HallMgr.GetZhanLi();
    SaveStorageMgr.HideGame_SaveAllData();
    HallMgr.SaveLevelData();
    await settle();
  }
  // Unknown fields are preserved for newer builds.
  for (const [key, text] of Object.entries(storage)) {
    const before = Object.keys(JSON.parse(text as string) as object);
    expect(Object.keys(device.record(key)!)).toEqual(expect.arrayContaining(before));
  }
});
