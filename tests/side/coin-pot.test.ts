/*
 * Plays a merge game through its buttons and checks how roles move between the stock, the pot and
 * the field. `begin` starts a round, swaps the random stock for a known one on request, and
 * returns the game component beside the tap and read helpers. Taps give back the messages they
 * raised, so an expected list also shows which taps stayed silent. Purchases, merges and fights
 * take game time, which is why waits stand between the taps and the expectations.
 */
import { describe, expect, test } from 'vitest';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { roleOf } from '@/side/MiNiGame32/mergeRules';
import { MiNiGame32 } from '@/side/MiNiGame32/MiNiGame32';
import { repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { range } from '../../tools/tables/rows';
import { read, seen } from '../eyes';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';
import { armyOf, beginPot, loseByFightingOnly, sum, unitsOf } from './pots';

// The game waits for its fight button, so an idle player neither wins nor loses.
checkSideGame('coin-pot', { idleLoses: false });

/**
 * `wave` counts from 0, as `curWave` does, while the table's rows count from 1, so wave 0 reads
 * row 1. The `!` promises a row, so pass no wave beyond the last one.
 */
const rosterOf = (wave: number) => rosterIds(Excel.zhibohechengquanzhong2(wave + 1)!.Moster);

/** `held` replaces the random starting stock. */
async function begin(held?: Record<number, number>) {
  const pot = await beginPot('coin-pot');
  const game = pot.round.root.getComponent(MiNiGame32)!;
  if (held) {
    // The field was already filled from the random stock, so the army has to be built again after
    // the stock is replaced. In the other order the units would not match the stock.
    pot.setStock(held);
    game.createPlayer();
  }
  return { ...pot, game };
}

describe('the coin merge-pot', { timeout: 120_000 }, () => {
  useSideStage();

  test('has waves that grow steadily between the early ones and the largest', () => {
    const totals = range(3, 25).map((wave) => rosterOf(wave).reduce((hp, id) => hp + roleOf(id).MosterHP, 0));
    // `slice(1)` shifts the list by one, so `totals[i]` is the wave before `hp`. Totals of 100 and
    // 150 would give 1.5, which lies within the limits below.
    const growth = totals.slice(1).map((hp, i) => hp / totals[i]);
    expect(Math.min(...growth)).toBeGreaterThan(1);
    expect(Math.max(...growth)).toBeLessThan(2.1);
  });

  test('sells five roles for ten coins, and refuses a fight until they stand on the field', async () => {
    const { game, tap, stock } = await begin();
    expect([read('coinLab'), read('saleCoinLab'), sum(stock()), game.selfShan.unitCount]).toEqual([
      '10',
      '10',
      5,
      5,
    ]);
    // A Map keeps its insertion order, and role 2 comes before role 1 here: three of role 2 merge
    // into a role 1, as the reveal test below shows.
    expect([...game.daoJuMap.keys()]).toEqual([2, 1, ...range(3, 10)]);
    // The first purchase spends the ten coins without a message, the second finds none left, and
    // the fight is refused because the bought roles are still on their way.
    expect(await tap('saleBtn', 'saleBtn', 'fightNode')).toEqual(['金币不足', '请等待怪物刷新']);
    await wait(1);
    expect([game.coin, Object.keys(stock()), sum(stock()), game.selfShan.unitCount]).toEqual([
      0,
      ['1', '2'],
      10,
      10,
    ]);
    expect(await tap('fightNode', 'fightNode', 'saleBtn', 'mergeBtn')).toEqual([
      '战斗中',
      '战斗中,无法购买',
      '战斗中,无法合成',
    ]);
  });

  test("sells the last row's roles beyond the end of the wave table", async () => {
    const { game, tap, stock } = await begin({});
    // `curWave` counts from 0, so the table's size points one row past the end. The purchase must
    // still deliver, here 15 roles into an empty stock.
    game.curWave = Excel.zhibohechengquanzhong2_all.size;
    await tap('saleBtn');
    await wait(1.1);
    expect([game.coin, sum(stock()), game.selfShan.unitCount]).toEqual([0, 15, 15]);
  });

  test.each([
    ['a role that is out of stock', { 1: 1 }, [1, 1], ['剩余数量不足', '请选择3个道具'], {}, [1]],
    [
      'a fourth role, and mixed roles',
      { 1: 3, 2: 1 },
      [1, 2, 1, 1],
      ['已满', '类型不同无法合成'],
      { 1: 3, 2: 1 },
      [],
    ],
    ['the top role', { 10: 4 }, [10, 10, 10], ['已經最高等級了'], { 10: 4 }, []],
  ])('refuses to merge %s', async (_, held, tapped, toasts, left, inPot) => {
    // A tapped role leaves the stock for the pot. One role is too few to merge and stays there,
    // but three that cannot merge go back, so `{ 1: 3, 2: 1 }` is complete again.
    const { game, tap, tapIcons, stock } = await begin(held);
    expect([...(await tapIcons(...tapped)), ...(await tap('mergeBtn'))]).toEqual(toasts);
    await wait(3);
    expect([stock(), game.pot.roleIds, game.canFight]).toEqual([left, inPot, true]);
  });

  test('reveals a merged role the first time only, with its name and stars', async () => {
    const { game, tap, tapIcons, stock, closeReveal } = await begin({ 6: 6, 2: 3 });
    await tapIcons(6, 6, 6);
    await tap('mergeBtn');
    await until(() => seen('newRolePopup'));
    await tap('newRolePopup');
    const stars = seen('starsNode')!.children.filter(({ active }) => active);
    expect([read('nameL'), stars.length, stars.filter(({ y }) => y === stars[0].y).length]).toEqual([
      '绷带卷',
      7,
      5,
    ]);
    await closeReveal();
    expect(armyOf(game.selfShan)).toEqual([6, 6, 6, 7, 2, 2, 2]);

    // Role 7 has been revealed by now, so this merge needs no popup and is over within 0.6 s.
    // Until then a tap on another role is refused.
    await tapIcons(6, 6, 6);
    await tap('mergeBtn');
    await until(() => game.mgr.isCompound);
    expect(await tapIcons(2)).toEqual(['合成中']);
    await wait(0.6);
    await tapIcons(2, 2, 2);
    await tap('mergeBtn');
    await closeReveal();
    // Two merges of role 6 made two of role 7, and the three of role 2 became one role 1.
    expect(stock()).toEqual({ 1: 1, 7: 2 });
  });

  test('lets no tap disturb a running merge, even once an earlier purchase has arrived', async () => {
    const { game, tap, tapIcons, stock, closeReveal } = await begin({ 4: 3 });
    await tap('saleBtn');
    await tapIcons(4, 4, 4);
    await tap('mergeBtn', 'slot', 'mergeBtn');
    await wait(1);
    // The purchase arrives while the merge is still running. It must neither end the merge nor
    // unlock the fight.
    expect([game.pot.isMerging, await tap('fightNode')]).toEqual([true, ['请等待怪物刷新']]);
    await closeReveal();
    await wait(2);
    expect([stock()[4], stock()[5], game.selfShan.unitCount]).toEqual([undefined, 1, 6]);
  });

  test.each([
    ['more after a purchase', ['saleBtn'], 8],
    ['nobody else', [], 3],
  ])(
    'fights with the roles left in the pot and %s, and neither loses nor doubles them',
    async (_, buttons, armySize) => {
      const { game, tap, tapIcons, stock } = await begin({ 8: 3 });
      await tapIcons(8, 8, 8);
      await tap(...buttons);
      await wait(1.1);
      // Roles in the pot have left the stock but still belong to the army: 3 from the pot alone,
      // or 3 + 5 after a purchase.
      expect(game.selfShan.unitCount).toBe(armySize);
      await tap('fightNode');
      await until(() => game.curWave === 1);
      expect([stock()[8], game.pot.roleIds, game.selfShan.hp]).toEqual([3, [], 100]);
    },
  );

  test('stands an army in columns of six, with a new column for each type', async () => {
    const { game } = await begin({ 2: 1, 6: 1, 1: 7 });
    const placesOf = (units = unitsOf(game.selfShan)) =>
      units.map(({ node, playerData }) => [playerData.id, node.x - units[0].node.x]);
    // Six of role 1 fill the first column, the seventh opens another 80 further back, and roles 6
    // and 2 get their own. The enemy's columns grow the other way, hence +80.
    expect(placesOf()).toEqual([...repeat([1, 0], 6), [1, -80], [6, -160], [2, -240]]);
    expect(placesOf(unitsOf(game.otherShan))).toEqual([...repeat([1, 0], 5), ...repeat([2, 80], 4)]);
    const ys = unitsOf(game.selfShan).map(({ node }) => node.y);
    expect(ys.slice(0, 7).map((y) => y - ys[0])).toEqual([0, 60, 120, 180, 240, 300, 0]);
  });

  test('has a shooter stop at its reach, and drops a bullet whose target has been replaced', async () => {
    const { game } = await begin({ 5: 1 });
    game.otherShan.deploy([7]);
    const [[shooter], [target]] = [unitsOf(game.selfShan), unitsOf(game.otherShan)];
    target.node.x += 200;
    game.mgr.isFighting = true;
    await until(() => game.bullectNode.children.length > 0);
    // The shooter halts once the distance is 100 plus its own width. The margin of 2 allows for
    // the length of one movement step.
    expect(Math.abs(target.node.x - shooter.node.x - (100 + shooter.selfWidth))).toBeLessThan(2);
    expect(await until(() => target.hp < 6000)).toBeCloseTo(0.5, 1);
    expect(target.hp).toBe(5980);

    await until(() => game.bullectNode.children.length > 0);
    game.mgr.isFighting = false;
    game.otherShan.deploy([7]);
    await wait(1);
    // The second deployment reuses the same unit object, which the identity check proves. A bullet
    // that went by the object alone would still hit it, so the full 6000 shows that the bullet was
    // dropped.
    expect([unitsOf(game.otherShan)[0] === target, target.hp]).toEqual([true, 6000]);
  });

  test('draws units that fight on one spot as a queue, and all of them strike', async () => {
    const { game } = await begin({ 1: 3 });
    game.otherShan.deploy([7]);
    const [units, [target]] = [unitsOf(game.selfShan), unitsOf(game.otherShan)];
    for (const unit of units) {
      unit.node.setPosition(target.node.x - 50, target.node.y);
      unit.hp = 1000;
    }
    game.mgr.isFighting = true;
    await wait(0.9);
    // The bodies are drawn 30 apart while the nodes share one position, so the three strikes of 2
    // still land.
    const drawnAt = units.map(({ bodyNode }) => Math.round(target.node.world.x - bodyNode.world.x));
    expect([drawnAt, target.hp]).toEqual([[50, 80, 110], 6000 - 3 * 2]);
    game.createPlayer();
    // Placing the army again has to clear the drawing offset, or units would appear beside their
    // nodes.
    expect(unitsOf(game.selfShan).map(({ bodyNode }) => bodyNode.x)).toEqual([0, 0, 0]);
  });

  test('keeps a survivor that is put into the pot before the next wave starts', async () => {
    const { game, tap, tapIcons, stock } = await begin({ 8: 2 });
    await tap('fightNode');
    // The entry is undefined until the first survivor returns, so this wait ends before the next
    // wave has begun.
    await until(() => stock()[8]);
    await tapIcons(8);
    expect([game.fightState, game.pot.roleIds]).toEqual([true, [8]]);
    await until(() => game.curWave === 1);
    expect([stock(), armyOf(game.selfShan)]).toEqual([{ 8: 1 }, [8, 8]]);
  });

  test('allows a fight in the replay of a game that was left during a reveal', async () => {
    const { round, game, tap, tapIcons } = await begin({ 3: 3 });
    await tapIcons(3, 3, 3);
    await tap('mergeBtn');
    await until(() => game.mgr.isCompound);
    const replayed = (await round.replay()).root.getComponent(MiNiGame32)!;
    expect([replayed === game, replayed.canFight]).toEqual([false, true]);
  });

  test('returns each survivor to the stock for one point of damage, and caps the coins', async () => {
    const { game, tap, stock } = await begin({ 7: 2, 8: 1 });
    game.setCoin(15);
    await tap('fightNode');
    expect(stock()).toEqual({});
    await until(() => game.curWave === 1);
    // Three survivors take one point each from the enemy's 300, leaving 297.
    expect([stock(), game.otherShan.hp, game.selfShan.hp, game.coin]).toEqual([{ 7: 2, 8: 1 }, 297, 100, 30]);
    expect([read('waveLab'), armyOf(game.selfShan), game.otherShan.unitCount]).toEqual([
      '第2波',
      [8, 7, 7],
      11,
    ]);
  });

  test('ends a fight, and only a fight, on the event that its armies send', async () => {
    const { game, tap, stock } = await begin({ 8: 1 });
    EventMgr.dispatchEvent('MiNiGameMgr32_WaveEnd');
    expect(game.coin).toBe(10);
    await tap('fightNode');
    await until(() => game.mgr.isFighting);
    EventMgr.dispatchEvent('MiNiGameMgr32_WaveEnd');
    expect([game.coin, game.mgr.isFighting]).toEqual([20, false]);
    await until(() => game.curWave === 1);
    // The first wave has nine enemies, five of role 1 and four of role 2, and ending the fight
    // early lets them cost one point each: 100 - 9 = 91.
    expect([stock(), game.selfShan.hp]).toEqual([{ 8: 1 }, 91]);
  });

  test('halves the damage of a surrender, and still pays the wave', async () => {
    const { game, tap } = await begin({});
    await tap('fightNode');
    await until(() => game.curWave === 1);
    // With no units the same nine enemies would cost 9, and half of that is 4.5, hence 95.5.
    expect([game.selfShan.hp, game.coin]).toEqual([95.5, 20]);
  });

  test('is won when the enemy gate falls', async () => {
    const { round, game, tap } = await begin({ 8: 5 });
    // Each survivor takes one point, so two of the five are enough to bring the gate down.
    game.otherShan.hp = 2;
    await tap('fightNode');
    await until(() => round.result);
    expect(round.result).toBe('win');
  });

  test('is lost by fighting without buying, however often it is paused', () =>
    loseByFightingOnly('coin-pot', rosterOf));
});
