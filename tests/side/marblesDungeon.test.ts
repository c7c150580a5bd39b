/*
 * Plays the marble dungeon from the hall's dungeon tab to its result popup, and checks the
 * player's belongings on the way. Each test enters a battle through `enter` and then brings about
 * its end: by a kill, by letting the chain arrive, or by leaving. Long stretches are skipped by
 * overwriting the count of dead segments and by raising the chain's speed, while popups, videos
 * and payouts run as in play. The outcome is read from `owned`, from the popups that `overHall`
 * names and from the difficulty kept by `HallMgr`.
 */
import { describe, expect, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { GameStatistics } from '@/core/GameStatistics';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { ModuleIndexs } from '@/hall/Const_Module';
import { FuBenGuiGame } from '@/side/rerizerurid/FuBenGuiGame';
import { read, seen } from '../eyes';
import { tap } from '../finger';
import { openHall, overHall, press, slowVideos, useHall } from '../hall/hall';
import { expectSaveEqualsMemory } from '../save/reload';
import { until, wait } from '../time';
import { kill, living } from './marbles';

useHall();

const ROW = 3;
const WEAPON = 24;

/**
 * Gives gold, diamonds and weapon shards, in the order of the expected triples. The weapon's id
 * serves both as the prop id of its shards and as its equipment id.
 */
const owned = () => [PropId.金币, PropId.钻石, WEAPON].map((id) => PlayerDataMgr.GetPropById(id));

/** Enters through the dungeon tab, with `dead` segments counted as dead. */
async function enter(dead = 0, shards = 0): Promise<FuBenGuiGame> {
  await openHall({ chapter: 30, tab: ModuleIndexs.Collectibles, items: { [WEAPON]: shards } });
  // The dungeon is found by its place, as the last row with a visible `goMark`. A change to the
  // chapter above can therefore open a different dungeon.
  await tap(
    seen(
      'modeSprite',
      seen('dungeonRows')!.children.findLast((row) => seen('goMark', row))!,
    )!,
  );
  await wait(0.5);
  await press('openBtn');
  await until(() => seen('zhibogame')?.getComponent(FuBenGuiGame)?.isReady);
  const battle = seen('zhibogame')!.getComponent(FuBenGuiGame)!;
  // Overwriting the counter leaves the living segments alone. With 99 counted as dead, one kill
  // brings the progress to 100%.
  battle.chain.fendundiecount = dead;
  return battle;
}

/** Hurries the chain to the player, and waits for the popup's buttons. */
async function lose({ chain }: FuBenGuiGame): Promise<void> {
  const hurry = vi.spyOn(chain, 'getMoveSpeed').mockReturnValue(30);
  await until(() => seen('closeBtn'));
  // The speed must be restored before the caller goes on, because a revived battle keeps using the
  // same chain.
  hurry.mockRestore();
  await wait(0.5);
}

describe('the marble dungeon', { timeout: 120_000 }, () => {
  test('pays a win at once, and its shard unlocks the weapon back in the hall', async () => {
    const battle = await enter(99, 2);
    await wait(3);
    kill(living(battle)[0]);
    // Nothing is awaited between the kill and this check, so the reward has to be booked by the
    // kill itself and not by closing the popup. The shards go from 2 to 3.
    expect([owned(), HallMgr.getFubenNandu(ROW), read('gameProgressLabel')]).toEqual([
      [1200, 60, 3],
      2,
      '进度:100%',
    ]);
    await expectSaveEqualsMemory();
    await wait(1.5);
    await press('closeBtn');
    await wait(1.5);
    expect([owned(), overHall(), PlayerDataMgr.GetEquipDataById(WEAPON).isUnLock]).toEqual([
      [1200, 60, 0],
      ['UI_UnLockView'],
      true,
    ]);
  });

  test('pays by progress when the player gives up, and doubles that too', async () => {
    await lose(await enter(50));
    expect([overHall().at(-1), owned()]).toEqual(['FuBenGuiFuHuo', [0, 0, 0]]);
    await press('closeBtn');
    await wait(1.5);
    // Half the progress pays half of 1200 gold and 60 diamonds. Doubling adds the same again, and
    // the shard arrives with it.
    expect(owned()).toEqual([600, 30, 0]);
    await press('DoubleBtn');
    await press('closeBtn');
    expect([owned(), overHall(), HallMgr.getFubenNandu(ROW)]).toEqual([[1200, 60, 1], [], 1]);
  });

  test('offers nothing to claim after a loss that earned nothing', async () => {
    await lose(await enter());
    await press('closeBtn');
    await wait(1.5);
    expect([read('closeLabel'), seen('DoubleBtn'), owned()]).toEqual(['返回主页', null, [0, 0, 0]]);
  });

  test('neither pays nor reports a player who leaves from the pause', async () => {
    const quit = vi.spyOn(GameStatistics, 'game_quit');
    await enter(50);
    await wait(1);
    await press('pauseBtn');
    await wait(1);
    await press('exitBtn');
    // The half-finished battle would be worth 600 gold if it counted as given up, so the zeros
    // show that leaving from the pause takes another path.
    expect([owned(), overHall(), quit.mock.calls]).toEqual([[0, 0, 0], [], []]);
  });

  test('pushes the chain back for each of six watched videos, then ends', async () => {
    const battle = await enter();
    const endVideo = slowVideos();
    for (let left = 6; left > 0; left--) {
      await lose(battle);
      await press('reviveBtn');
      await endVideo('skipped');
      expect(read('countLabel')).toBe(`剩余次数:${left}次`);
      // A skipped video must not use up a revive, so the label still shows the count from before
      // this attempt.
      await press('reviveBtn');
      await endVideo('watched');
      battle.player.fireVolleys();
      await wait(0.2);
      // A volley fired while the chain is being pushed back must leave no bullets behind, and the
      // board stays unready until the push-back ends.
      expect([battle.bulletNode.children.length, battle.board.isReady]).toEqual([0, false]);
      await until(() => battle.board.isReady, 3);
      const { head, pathdata } = battle.chain;
      // Path indices are turned into distance at 50 units each. The head must stand about 2500
      // units, or 50 indices, before the end, give or take 4 indices.
      expect(Math.abs((pathdata.length - head!.moveIndex) * 50 - 2500)).toBeLessThan(200);
    }
    await lose(battle);
    expect(overHall().at(-1)).toBe('FuBenGuiResule');
  });

  test("ends without an offer once the day's free revives are used up", async () => {
    const battle = await enter();
    for (let i = 0; i < FREE_PER_DAY; i++) HallMgr.addFreeVideo();
    await lose(battle);
    expect(overHall().at(-1)).toBe('FuBenGuiResule');
  });

  test('is won by a last kill during the push-back', async () => {
    const battle = await enter(99);
    await lose(battle);
    await press('reviveBtn');
    expect(battle.chain.moveState).toBe(2);
    // With 99 counted as dead, this kill completes the hundred while the chain still moves
    // backwards. The win must replace the revived battle and pay once.
    kill(living(battle)[0]);
    await wait(5);
    expect([overHall(), owned()]).toEqual([
      ['UI_FenBenGame', 'FuBenGuiResule'],
      [1200, 60, 1],
    ]);
  });
});
