/*
 * Tests the prop merge-pot at two levels. The brewing and drop rules are drawn many times from a
 * seeded generator and compared with their expected shares. The rest runs the real game: props are
 * tapped into the pot, the reveal is closed, and the brewed units join the player's gate to meet
 * the enemy's roster. Stock, units, gate HP and wave number are then read from the game object,
 * which `begin` adds to the shared pot helpers.
 */
import { describe, expect, test, vi } from 'vitest';
import { random } from '@/engine';
import { Excel } from '@/excel';
import { brew, roleOf, rollDrop } from '@/side/MiNiGame31/brewRules';
import { MiNiGame31 } from '@/side/MiNiGame31/MiNiGame31';
import { tally } from '@/side/MiNiGameCommon/pot/roles';
import { repeat, rosterIds } from '@/side/MiNiGameCommon/waves';
import { read } from '../eyes';
import { steps, until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';
import { armyOf, beginPot, loseByFightingOnly, sum, unitsOf } from './pots';

// The game waits for its fight button, so an idle player neither wins nor loses.
checkSideGame('prop-pot', { idleLoses: false });

/**
 * The game counts waves from 0 and the table counts its rows from 1.
 */
const rosterOf = (wave: number) => rosterIds(Excel.zhibohechengquanzhong(wave + 1)!.Moster);

async function begin() {
  const pot = await beginPot('prop-pot');
  return { ...pot, game: pot.round.root.getComponent(MiNiGame31)! };
}

/** The share of each outcome over many seeded draws. */
function shares(draw: () => number): Record<number, number> {
  const draws = 20_000;
  // The fixed seed makes the draws repeatable. At 20,000 draws the standard error of a share is at
  // most about 0.0035, well inside the 0.01 that `expectShares` allows.
  random.seed(1);
  const counts = tally(Array.from({ length: draws }, draw));
  return Object.fromEntries([...counts].map(([outcome, count]) => [outcome, count / draws]));
}

function expectShares(actual: Record<number, number>, expected: Record<number, number>): void {
  // The loop below looks at expected outcomes alone, so this line is what catches an outcome that
  // should not occur. Integer keys are listed in ascending order, whatever order they were added
  // in.
  expect(Object.keys(actual)).toEqual(Object.keys(expected));
  for (const [outcome, share] of Object.entries(expected))
    expect(Math.abs(actual[+outcome] - share)).toBeLessThan(0.01);
}

describe('the prop merge-pot', { timeout: 120_000 }, () => {
  useSideStage();

  // With five kinds, 85% is split evenly over the six props and 15% goes to two special roles. A
  // kind that is present twice gets two parts, about 0.283. The keys of the shares are role ids,
  // not prop ids.
  const ONE = 0.85 / 6;
  test.each<[string, number[], Record<number, number>]>([
    ['one kind', [2, 2, 2, 2, 2, 2], { 1: 1 }],
    ['four kinds', [1, 1, 1, 2, 3, 4], { 3: 1 / 2, 1: 1 / 6, 2: 1 / 6, 8: 1 / 6 }],
    ['five kinds', [1, 1, 2, 3, 4, 5], { 3: 2 * ONE, 1: ONE, 2: ONE, 8: ONE, 4: ONE, 9: 0.075, 10: 0.075 }],
  ])('brews %s of props by their counts', (_, props, expected) => {
    expectShares(
      shares(() => brew(props).id),
      expected,
    );
  });

  test("drops a prop from one enemy in twenty, by the wave's drop weights", () => {
    // All the weight lies on the eighth entry, so any drop must be prop 8. A draw without a drop
    // is counted as 0.
    const wave = { ...Excel.zhibohechengquanzhong(1)!, weight2: [0, 0, 0, 0, 0, 0, 0, 1] };
    expectShares(
      shares(() => rollDrop(wave) ?? 0),
      { 0: 0.95, 8: 0.05 },
    );
  });

  test('locks the panel from the sixth prop until the reveal closes, and stands each brew behind the last', async () => {
    const { game, tapIcons, stock, setStock, closeReveal } = await begin();
    expect([sum(stock()), stock()[7], stock()[8]]).toEqual([20, undefined, undefined]);
    setStock({ 2: 7, 4: 6 });
    // Prop 1 is out of stock and answers with the toast, so the five taps on prop 2 bring the pot
    // to 5/6.
    expect(await tapIcons(1, 2, 2, 2, 2, 2)).toEqual(['剩余数量不足']);
    expect(read('countL')).toBe('5/6');
    // The first tap is the sixth prop and locks the panel. The other two are ignored, which leaves
    // 7 - 6 = 1 of prop 2 and all six of prop 4.
    await tapIcons(2, 2, 4);
    await closeReveal();
    expect([stock(), read('countL')]).toEqual([{ 2: 1, 4: 6 }, '0/6']);

    await tapIcons(...repeat(4, 6));
    await closeReveal();
    await wait(3);
    const units = unitsOf(game.selfShan);
    expect(armyOf(game.selfShan)).toEqual([1, 1, 1, 8, 8, 8]);
    // Each brew gave three units. Five stand in a row at gaps of 30, and the sixth starts a new
    // row at the first one's x, 10 higher.
    expect(units.map(({ node }) => node.x - units[0].node.x)).toEqual([0, -30, -60, -90, -120, 0]);
    expect(units[5].node.y - units[4].node.y).toBe(10);
  });

  test('keeps the panel locked if a fight starts during a brew, whose units then join it', async () => {
    const { game, tap, tapIcons, stock, setStock, closeReveal } = await begin();
    setStock({ 4: 7 });
    await tapIcons(...repeat(4, 6));
    await tap('fightNode');
    await closeReveal();
    // This tap must be ignored, so one of the seven props is left. The fight has begun by now,
    // which keeps the panel locked after the reveal has closed.
    await tapIcons(4);
    expect([stock(), armyOf(game.selfShan), game.mgr.isFighting]).toEqual([{ 4: 1 }, [8, 8, 8], true]);
  });

  test('lets each unopposed enemy strike the gate once, and then starts the next wave with more props', async () => {
    const { game, tap, stock } = await begin();
    const [first] = unitsOf(game.otherShan);
    await tap('fightNode');
    const startX = first.node.x;
    await steps(60);
    expect(first.node.x - startX).toBeCloseTo(-36);

    // With this roll, every enemy drops a prop.
    vi.spyOn(random, 'next').mockReturnValue(0.01);
    await until(() => game.curWave === 1);
    await wait(1.5);
    // All 15 enemies reach the gate and take 1 HP each from its 100. The stock is the first 20
    // props, 15 drops and 20 more for the new wave, whose roster has 17 units.
    expect([game.selfShan.hp, sum(stock()), game.otherShan.unitCount]).toEqual([85, 20 + 15 + 20, 17]);
    expect([game.fightNode.active, game.lockNode.active, game.dropAniNode.children]).toEqual([
      true,
      false,
      [],
    ]);
  });

  test('has units stop to fight, with their first blow 0.3 s after they meet', async () => {
    const { game, tap } = await begin();
    // Both sides are cut down to a single unit, so that each change of HP can be put down to one
    // known opponent.
    game.otherShan.clearUnits();
    game.otherShan.addUnits([roleOf(3)]);
    game.selfShan.addUnits([roleOf(8)]);
    const [[own], [enemy]] = [unitsOf(game.selfShan), unitsOf(game.otherShan)];
    const dropItem = vi.spyOn(game, 'dropItem');
    await tap('fightNode');
    await until(() => own.MosterSp.animation === 'gongji');
    const { x } = own.node;
    expect(await until(() => enemy.hp < 50)).toBeCloseTo(0.3, 1);
    await until(() => enemy.isDead);
    // The same x as at the start of the attack shows that the unit stood still throughout the
    // duel.
    expect([own.node.x, own.hp]).toEqual([x, 180]);
    await until(() => game.curWave === 1);
    expect([game.otherShan.hp, game.selfShan.hp]).toEqual([980, 100]);
    // Both units have died, but only the enemy may drop a prop.
    expect(dropItem).toHaveBeenCalledOnce();
  });

  test('can release a roster one by one, and fights on while units are to come', async () => {
    const { game } = await begin();
    const { selfShan, otherShan } = game;
    const counts: number[][] = [];
    for (game.releaseRosters(); counts.length < 6; await wait(1))
      counts.push([selfShan.unitCount, otherShan.unitCount]);
    // Each side gets three units a second until its roster of 15 is out. The enemy had already
    // fielded 15, hence the constant difference.
    expect(counts).toEqual([3, 6, 9, 12, 15, 15].map((released) => [released, released + 15]));

    const killOne = () => unitsOf(selfShan)[0].onHit(Infinity);
    selfShan.clearUnits();
    otherShan.clearUnits();
    selfShan.release(repeat(roleOf(3), 2));
    game.mgr.isFighting = true;
    killOne();
    // The first unit is dead and the second has yet to come, so the field is empty for about 1.5
    // s. The wave must not end in that gap.
    expect(await until(() => selfShan.unitCount)).toBeCloseTo(1.5, 1);
    killOne();
    await steps(2);
    expect([game.curWave, otherShan.unitCount]).toEqual([1, 17]);
  });

  test('is won with a large stock of the best props', async () => {
    const { round, tap, tapIcons, setStock, closeReveal } = await begin();
    // Six props of kind 4 brew three units of role 8, so 18 brews use 108 props and field 54
    // units.
    const brews = 18;
    setStock({ 4: 6 * brews });
    for (let i = 0; i < brews; i++) {
      await tapIcons(...repeat(4, 6));
      await closeReveal();
    }
    await tap('fightNode');
    await until(() => round.result);
    expect(round.result).toBe('win');
  });

  test('is lost by fighting without brewing, however often it is paused', () =>
    loseByFightingOnly('prop-pot', rosterOf));
});
