/*
 * Runs the three wheel dungeons against the real hall and save, with one set of tests for every
 * row of `DUNGEONS`. `enter` prepares a player with a chosen number of weapon shards, opens the
 * dungeon over the hall and waits for its first deal. One test wins and follows the reward through
 * to the unlocked weapon, the other leaves in mid-turn and expects nothing.
 */
import { describe, expect, test } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { ModuleIndexs } from '@/hall/Const_Module';
import { IconMode } from '@/side/lunPanGame/icons/IconMode';
import { seen } from '../eyes';
import { openHall, overHall, press, useHall } from '../hall/hall';
import { expectSaveEqualsMemory } from '../save/reload';
import { until, wait } from '../time';
import { launch, load } from './turnStage';

useHall();

const DUNGEONS = [
  { row: 2, weapon: 27, gold: 1000, diamonds: 50 },
  { row: 4, weapon: 25, gold: 1500, diamonds: 80 },
  { row: 5, weapon: 26, gold: 2000, diamonds: 100 },
];

const owned = (weapon: number) =>
  [PropId.金币, PropId.钻石, weapon].map((id) => PlayerDataMgr.GetPropById(id));
const isUnlocked = (weapon: number) => PlayerDataMgr.GetEquipDataById(weapon).isUnLock;

/** Starts the dungeon from the hall with `shards` of its weapon, and waits for the first deal. */
async function enter(row: number, weapon: number, shards: number): Promise<IconMode> {
  await openHall({ chapter: 51, tab: ModuleIndexs.Collectibles, items: { [weapon]: shards } });
  void UIManager.open('home', 'UI_FenBenGame', false, { data: Excel.dragonenewmodule(row)!, nandu: 0 });
  // The view is looked up again on each poll, because it does not exist until the opening above,
  // which is not awaited, has got far enough.
  const mode = () => UIManager.getViewByName('home', 'UI_FenBenGame')?.node.getComponentInChildren(IconMode);
  await until(() => mode()?.tray.isOpen);
  return mode()!;
}

describe.each(DUNGEONS)('dungeon $row', { timeout: 120_000 }, ({ row, weapon, gold, diamonds }) => {
  test(`pays a win once, and its last shard unlocks weapon ${weapon} in the hall`, async () => {
    const price = Excel.dragonskill(weapon)!.unlockcount!.value;
    // The player starts one shard short, so the shard paid for the win is the one that completes
    // the price.
    const mode = await enter(row, weapon, price - 1);
    while (!mode.mgr.IsGameOver) {
      // Segments have to come out of the pipe before they can be hit, so the chain takes a step
      // before each blow. `MoveOne` returns the seconds that the step takes.
      await wait(mode.chain.MoveOne() + 0.1);
      mode.HitALLBody(1e6);
    }
    await wait(2);
    // While the result is open, the full price in shards is owned and the weapon is still locked.
    // Closing the popup spends the shards in the hall, and the unchanged gold shows that nothing
    // is paid twice.
    expect([owned(weapon), isUnlocked(weapon)]).toEqual([[gold, diamonds, price], false]);
    await press('closeBtn');
    await wait(1.5);
    expect([owned(weapon), isUnlocked(weapon), overHall()]).toEqual([
      [gold, diamonds, 0],
      true,
      ['UI_UnLockView'],
    ]);
    await expectSaveEqualsMemory();
  });

  test('pays nothing when it is left from the pause in the middle of a turn', async () => {
    const mode = await enter(row, weapon, 0);
    mode.HitFirstBody(1e6);
    await load(mode, mode.slots[0], 2048);
    await launch(mode);
    await press('pauseBtn');
    await press('exitBtn');
    // The turn was still running when the player left. The long wait gives any timer that outlived
    // the game the chance to pay or to open a popup.
    await wait(20);
    expect([mode.isValid, owned(weapon), overHall()]).toEqual([false, [0, 0, 0], []]);
    expect(seen('Module_Collectibles')).not.toBeNull();
  });
});
