/*
 * Plays a simulated year of random hall actions on a device that sometimes crashes during its
 * writes, and compares the save with a separate ledger. `Player` hears of items through the
 * statistics hooks and counts upgrades, claims and chapters itself; `found` derives the same
 * figures from the managers' data. After a crash the restarted game has to match the ledger from
 * before or after the interrupted action, and play goes on from whichever it was.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { PropId, SkillId } from '@/core/Const_Common';
import { settle } from '@/engine';
import { Device, type Run } from './device';

const DAY = 86_400_000;

afterAll(() => {
  vi.unstubAllGlobals();
});

/** An independent ledger of what the player earns, spends and claims. */
class Player {
  purse = new Map<number, number>();
  steps = 0;
  claims = 0;
  chapter = 1;

  watch({ GameStatistics }: Run): void {
    const count = (sign: number) => (id: number, n: number) =>
      void this.purse.set(id, (this.purse.get(id) ?? 0) + sign * n);
    GameStatistics.item_get = count(1);
    GameStatistics.item_cost = count(-1);
  }

  /** The ledger in the same form as `found`. */
  get notes(): unknown {
    const { purse, steps, claims, chapter } = this;
    // `found` lists items by ascending id, since integer keys of an object come in that order, and
    // leaves out those at zero. The map keeps insertion order, so it is filtered and sorted to
    // match.
    return { purse: [...purse].filter(([, n]) => n > 0).sort(([a], [b]) => a - b), steps, claims, chapter };
  }

  copy(): Player {
    // `Object.assign` alone would share the map with the original, and the next action would
    // change both.
    return Object.assign(new Player(), this, { purse: new Map(this.purse) });
  }
}

function found({ PlayerDataMgr, HallMgr }: Run): unknown {
  const { propMap, upLevels, equipSaveData } = PlayerDataMgr.globalData;
  // An upgrade raises one level by one, so the sum of the levels equals the number of upgrades as
  // long as they start at 0.
  const levels = [...upLevels, ...Object.values(equipSaveData).map(({ level }) => level)];
  const boxes = Object.values(HallMgr.hallData.chatperRewardIds).flatMap((chapter) =>
    Object.values(chapter).flat(),
  );
  const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);
  return {
    purse: Object.entries(propMap)
      .map(([id, n]) => [Number(id), n])
      .filter(([, n]) => n > 0),
    steps: sum(levels),
    claims: sum(boxes),
    chapter: HallMgr.getMaxLevel()!.levelId,
  };
}

/** The player's actions in the hall. Each one is a single transaction. */
const actions: ((player: Player, run: Run) => void)[] = [
  function winBattle(player, { PlayerDataMgr, HallMgr }) {
    if (!PlayerDataMgr.SubPower(5)) return;
    const level = player.chapter;
    HallMgr.updateLevelPro(level, 0, 70);
    HallMgr.SaveLevelNanDuData(level, 0, 1);
    PlayerDataMgr.AddPropById(PropId.金币, 180 + 10 * level);
    PlayerDataMgr.AddPropById(SkillId.小爱心, 5);
    HallMgr.addLevel(++player.chapter);
  },
  function claimBox(player, { PlayerDataMgr, HallMgr, random }) {
    const boxes = HallMgr.GetChatperRewardIds(1 + Math.floor(random.next() * player.chapter), 0);
    const box = boxes.indexOf(0);
    if (box === -1) return;
    // A claim turns the chapter's first 0 into a 1, which is why the sum of the boxes in `found`
    // counts claims.
    boxes[box] = 1;
    HallMgr.SaveHallData();
    for (const item of [PropId.金币, PropId.钻石, PropId.绿色宝箱]) PlayerDataMgr.AddPropById(item, 40);
    player.claims++;
  },
  function raiseRole(player, { PlayerDataMgr, Excel, random }) {
    const track = Math.floor(random.next() * 3);
    const level = PlayerDataMgr.GetPlayerAttributeLevel(track);
    // Each track has its own block of 500 rows: track 2 at level 7 reads row 2 * 500 + 7 + 1 =
    // 1008.
    const { richType, richNum } = Excel.player_Uplevel(track * 500 + level + 1)!;
    if (!PlayerDataMgr.UsePropById(richType, richNum)) return;
    PlayerDataMgr.SetPlayerAttributeLevel(track, level + 1);
    player.steps++;
  },
  function raiseWeapon(player, { PlayerDataMgr, Logic_GameDataSearch }) {
    const { level } = PlayerDataMgr.GetEquipDataById(1);
    const step = Logic_GameDataSearch.weaponLevelMap.get(1)?.[level];
    if (!step || !PlayerDataMgr.UsePropById(step.needPropId, step.shengjixiaohao)) return;
    PlayerDataMgr.AddEquipLevel(1);
    player.steps++;
  },
  function buyDeal(_player, { PlayerDataMgr, HallMgr, Excel, random }) {
    const slot = HallMgr.shopData.todayShopArray![Math.floor(random.next() * 8)];
    const { cost, buyCount, propId, count } = Excel.todayShop(slot.shopId!)!;
    if (!cost || slot.buyCount >= buyCount) return;
    if (!PlayerDataMgr.UsePropById(cost.key, Math.floor(cost.value * slot.discount))) return;
    slot.buyCount++;
    HallMgr.SaveShopData();
    PlayerDataMgr.AddPropById(propId, count);
  },
  function buyCard(_player, { PlayerDataMgr, HallMgr, serverClock }) {
    // A running card is left alone and only an expired one is renewed; the list below lets it pay
    // once until the next reset.
    if (PlayerDataMgr.GetYueKaEndTime(1) < serverClock.now())
      PlayerDataMgr.SetYueKaEndTime(1, serverClock.now() + 30 * DAY);
    if (HallMgr.hallDayResetData.getYueKaRewardIds.includes(1)) return;
    HallMgr.hallDayResetData.getYueKaRewardIds.push(1);
    HallMgr.SaveDayResetData();
    PlayerDataMgr.AddPropById(PropId.钻石, 100);
  },
];

test('after a year of play, crashes and restarts the save matches what was earned and spent', async () => {
  const device = new Device();
  let player = new Player();
  let run = await device.start((early) => player.watch(early));
  let crashes = 0;
  for (let day = 0; day < 365; day++) {
    run.clock.setDate((device.date += DAY));
    run.HallMgr.CheckNextResetTime();
    // The component credits the day's stamina as soon as it is added, so its node can go at once.
    run.world.addChild(new run.Node()).addComponent(run.AddPowerByTime).node.destroy();
    for (let i = 0; i < 10; i++) {
      await settle();
      const before = player.copy();
      const crash = run.random.next() < 0.007;
      // Between 0 and 5 more writes succeed, so the cut can fall before, inside or after those of
      // the action.
      if (crash) device.writesUntilCrash = Math.floor(run.random.next() * 6);
      actions[Math.floor(run.random.next() * actions.length)](player, run);
      await settle();
      if (!crash) continue;
      run = await device.start();
      crashes++;
      // Anything half done, such as a price paid without its item, matches neither ledger. The new
      // run isn't watched yet, so items granted by the start itself would show up here too.
      expect([before.notes, player.notes]).toContainEqual(found(run));
      // If the action was lost, the ledger goes back with it. `watch` has to come after this
      // choice, because it binds the hooks to one `Player`.
      if (JSON.stringify(found(run)) === JSON.stringify(before.notes)) player = before;
      player.watch(run);
    }
  }
  expect(found(await device.start())).toEqual(player.notes);
  // About 3650 * 0.007 = 25 crashes are expected; these floors catch a year in which too little
  // happened to prove anything.
  expect([crashes > 10, player.chapter > 150, player.steps > 100, player.claims > 100]).toEqual([
    true,
    true,
    true,
    true,
  ]);
});
