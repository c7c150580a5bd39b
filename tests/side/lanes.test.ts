/*
 * Plays the five-lane side game through its real component and checks how units, walls, tokens,
 * the thrower and the cards behave as game time passes. Tests call `begin` for a fresh round, put
 * units on the field by table row, side, lane and height, and move the clock on with `steps`,
 * `wait` or `until` before they read the state. The player's units walk up the screen and foes
 * walk down, so a positive speed means the player is gaining ground. Expected numbers depend on
 * rows of the real unit and token tables, so a change to those tables can fail tests here.
 */
import { describe, expect, test, vi } from 'vitest';
import { Label, point, Skeleton, Sprite } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { Excel } from '@/excel';
import { FIELD_BOTTOM, FIELD_TOP, FOE, OWN, type Side } from '@/side/MiNiGame46/field';
import { MiNiGame46 } from '@/side/MiNiGame46/MiNiGame46';
import type { MiNiGame46Player } from '@/side/MiNiGame46/MiNiGame46Player';
import { playRound } from '../../tools/side/playRound';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { Finger } from '../finger';
import { steps, until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

checkSideGame('lanes', { pausedSeconds: 30 });

/** Rows of the unit table, named after their impulsion. */
const UNIT = { force1: 1, force1_5: 2, force2_5: 3, force8: 6, force10: 7, force12WithSkill: 8 };
/**
 * Row ids in the token table, which is separate from the unit table, so the same number means
 * something else in `UNIT`.
 */
const TOKEN = { tripleCount: 3, tripleForce: 4 };
const MIDDLE = (FIELD_TOP + FIELD_BOTTOM) / 2;

/** Without `hasSpawners`, the only foes and tokens are those that the test places. */
async function begin({ hasSpawners = false } = {}) {
  const round = await Round.begin({ game: 'lanes', seed: 1, idle: true });
  const game = round.root.getComponent(MiNiGame46)!;
  // Both components act on timers, so clearing these before any time passes leaves the field empty
  // until a test places something.
  if (!hasSpawners) for (const spawner of [game.foeSkeleton, game.entryNodes]) spawner.unscheduleAll();
  // Lane 2 is the default, so units placed without a lane meet each other. An omitted `y` is
  // passed on as undefined, which leaves the start position to `createUnit`.
  const place = (id: number, side: Side, y?: number, lane = 2) =>
    game.createUnit(Excel.zhiboduichongguaiwu(id)!, side, lane, y);
  // Counts what is in the node tree now, so a unit stops counting as soon as its node is taken
  // out.
  const count = (side: Side) => (side === OWN ? game.ownNode : game.foeNode).children.length;
  return { round, game, place, count };
}

/** Each unit's travel up the screen in the next second. */
async function travel(units: MiNiGame46Player[]): Promise<number[]> {
  const before = units.map(({ node }) => node.y);
  // 60 updates make up one second, so the difference is already a speed in pixels per second.
  // Rounding to two decimals removes floating-point noise before the exact comparison.
  await steps(60);
  return units.map(({ node }, i) => +(node.y - before[i]).toFixed(2));
}

describe('pushing', { timeout: 120_000 }, () => {
  useSideStage();

  // The forces in a row add up, and the expected speeds equal 10 plus the difference between the
  // sides, or 0 when they are even. Three units of 1 against 2.5 differ by 0.5 and move at 10.5; 8
  // + 1 against 1.5 + 2.5 differ by 5 and move at 15.
  test.each([
    { own: [UNIT.force1], foe: [UNIT.force1], speed: 0, marker: 'even' },
    { own: [UNIT.force1], foe: [UNIT.force1_5], speed: -10.5, marker: 'down' },
    { own: [UNIT.force1, UNIT.force1, UNIT.force1], foe: [UNIT.force2_5], speed: 10.5, marker: 'up' },
    { own: [UNIT.force8, UNIT.force1], foe: [UNIT.force1_5, UNIT.force2_5], speed: 15, marker: 'up' },
  ])('rows $own against $foe move together at $speed px a second', async ({ own, foe, speed, marker }) => {
    const { game, place } = await begin();
    // Each further unit starts 30 behind the one before it, own units downwards from 0 and foes
    // upwards from 120. Only the front ones face each other at first, so `until` has to wait for
    // the rear ones to join.
    const units = [
      ...own.map((id, i) => place(id, OWN, -i * 30)),
      ...foe.map((id, i) => place(id, FOE, 120 + i * 30)),
    ];
    // It stands level with the first foe but one lane over. Its steady -20 shows that a clash
    // affects its own lane only.
    const bystander = place(UNIT.force8, FOE, 120, 3);
    await until(() => units.every((unit) => unit.isPushing));
    await wait(0.5);
    expect(await travel([...units, bystander])).toEqual([...units.map(() => speed), -20]);
    // Inactive markers stay among the children, so they are filtered out. One entry must remain,
    // since just one lane has a clash.
    const shown = game.sprintNodes.children.filter(({ active }) => active);
    expect(shown.map((node) => [node.x, node.getComponent(Skeleton)!.animation])).toEqual([[0, marker]]);
  });

  test('the skill doubles the force for three seconds, once', async () => {
    const { place } = await begin();
    const unit = place(UNIT.force12WithSkill, OWN, -100);
    place(UNIT.force8, FOE, 20);
    await until(() => unit.isPushing);
    // Stops shortly before the three seconds are over. The doubled force is 24 against 8, a
    // difference of 16, which gives the speed of 26.
    await wait(2.8);
    expect([unit.moveSpeed, unit.node.scale, unit.douqi.active]).toEqual([26, 1.5, true]);
    // A new opponent joins just as the skill runs out. The unit is back at 12 against 8 + 1, hence
    // 13; had the skill started again, 24 against 9 would give 25.
    place(UNIT.force1, FOE, unit.node.y + 60);
    await wait(0.5);
    expect([unit.moveSpeed, unit.node.scale, unit.douqi.active]).toEqual([13, 1, false]);
  });

  // `walls` holds the player's wall first and the foe's second, and both start at 20. The clashes
  // have two units on the losing side, to show that the loss is one point however many units were
  // beaten.
  test.each([
    { what: 'a foe that walks through', own: [], foe: [UNIT.force1], walls: [19, 20] },
    { what: 'a unit that walks through', own: [UNIT.force1], foe: [], walls: [20, 19] },
    { what: 'a lost clash', own: [UNIT.force1, UNIT.force1_5], foe: [UNIT.force8], walls: [19, 20] },
    { what: 'a won clash', own: [UNIT.force8], foe: [UNIT.force1, UNIT.force1], walls: [20, 19] },
  ])('$what costs one wall one point, and empties the lane', async ({ own, foe, walls }) => {
    const { game, place, count } = await begin();
    for (const id of own) place(id, OWN);
    for (const id of foe) place(id, FOE);
    // Waits for both sides to be gone, losers as well as winners, so a unit left behind in the
    // lane fails the test.
    await until(() => count(OWN) + count(FOE) === 0, 60);
    expect([game.hp, game.hpByFoe]).toEqual(walls);
    expect(game.sprintNodes.children.filter(({ active }) => active)).toEqual([]);
  });

  // Guards the links between pushing units. `survivor` must let go of `link` when the scorer takes
  // it away, or it would stay bound to a component that soon serves another unit.
  test('a unit whose opponents vanish without it walks on, also when their nodes are reused', async () => {
    const { game, place } = await begin();
    const survivor = place(UNIT.force1, OWN, 290);
    const link = place(UNIT.force8, FOE, 360);
    await until(() => survivor.isPushing);
    // The scorer touches the foe but not the survivor, so it takes only the foe along.
    const scorer = place(UNIT.force10, OWN, 397);
    await until(() => scorer.isDead);
    await until(() => !link.node.parent);
    // `toBe` proves that the very same component came back, now in lane 0. The old opponent
    // therefore looks alive again, and `survivor` must still ignore it.
    expect(place(UNIT.force8, FOE, undefined, 0)).toBe(link);
    // The entries are evaluated from left to right, so the walls and `isDead` are read before
    // `travel` lets another second pass. 35 is the free walking speed, with no opponent holding
    // the unit.
    expect([game.hp, game.hpByFoe, survivor.isDead, await travel([survivor])]).toEqual([20, 19, false, [35]]);
  });

  test('the first wall to fall decides the result', async () => {
    const { round, game, place } = await begin();
    // One point each makes the first arrival decisive. The units use separate lanes so that they
    // don't clash, and the foe starts 45 short of its goal so that it arrives second.
    game.hp = game.hpByFoe = 1;
    place(UNIT.force1, OWN, FIELD_TOP, 0);
    place(UNIT.force1, FOE, FIELD_BOTTOM + 45, 1);
    await until(() => round.result);
    // Tries to take the player's last point after the result is known. `hp` still reads 1, so a
    // wall no longer loses points once the round is decided.
    game.hp--;
    expect([round.result, game.hp, game.hpByFoe]).toEqual(['win', 1, 0]);
  });
});

describe('tokens', { timeout: 120_000 }, () => {
  useSideStage();

  test('a force token multiplies the force of the unit that reaches it', async () => {
    const { game, place } = await begin();
    game.entryNodes.place(Excel.zhiboduichongcitiao(TOKEN.tripleForce)!, 2);
    // Starts far enough below the token that it is still untouched after one second and collected
    // after two. The force goes from 8 to 24, and the used token leaves the tree.
    const unit = place(UNIT.force8, OWN, MIDDLE - 80);
    await wait(1);
    expect(unit.impulsion).toBe(8);
    await wait(1);
    expect([unit.impulsion, game.entryNodes.node.children]).toEqual([24, []]);
  });

  test('a count token adds copies behind the unit, and its text shows for two seconds', async () => {
    const { game, place } = await begin();
    const { entryNodes } = game;
    entryNodes.place(Excel.zhiboduichongcitiao(TOKEN.tripleCount)!, 2);
    expect(entryNodes.tokenIn(2)!.getComponent(Sprite)!.path).toMatch(/citiao_1$/);
    // A foe collects this one, so tokens serve both sides. It walks down, which is why the copies
    // behind it have larger `y` values.
    const unit = place(UNIT.force8, FOE, MIDDLE + 60);
    await until(() => !entryNodes.tokenIn(2));
    const offsets = game.unitsIn(2, FOE).map(({ node }) => node.y - unit.node.y);
    // A precision of -0.5 allows a deviation of 10^0.5 / 2, about 1.6 pixels, so the copies may be
    // slightly off their spacing of 56.
    expect(offsets.sort((a, b) => a - b)).toEqual([0, 56, 112].map((y) => expect.closeTo(y, -0.5)));
    const [tip] = entryNodes.tipsNode.children;
    expect([tip.y, tip.getComponentInChildren(Label)!.string]).toEqual([413, '数量X3']);
    expect(await until(() => !tip.parent)).toBeCloseTo(2, 1);
  });

  test('one appears every 30 seconds in a free lane, until every lane has one', async () => {
    const { game } = await begin({ hasSpawners: true });
    // Only the token timer keeps running. Foes would otherwise walk into the tokens and free their
    // lanes again.
    game.foeSkeleton.unscheduleAll();
    const lanes = () => game.entryNodes.node.children.map(({ x }) => x);
    expect(await until(() => lanes().length > 0, 40)).toBeCloseTo(30, 0);
    // About 210 seconds in all give time for seven tokens, two more than there are lanes. The
    // exact list of positions shows that the surplus ones did not double up.
    await wait(180);
    expect(lanes().sort((a, b) => a - b)).toEqual(game.lanes.map(({ x }) => x));
  });
});

describe('the thrower', { timeout: 120_000 }, () => {
  useSideStage();

  test('throws every three seconds, unlocks stronger units over time, and stops with the game', async () => {
    const { game, place } = await begin({ hasSpawners: true });
    // The foes are counted instead of placed, so that none reaches the wall.
    const standIn = place(UNIT.force1, OWN);
    // The spy is set after the unit above was placed, so that call is not counted. Returning a
    // real unit gives the thrower something valid to work with.
    const createUnit = vi.spyOn(game, 'createUnit').mockReturnValue(standIn);
    const timeline = [];
    for (const seconds of [2.5, 9, 21, 24, 60]) {
      await wait(seconds);
      // Spreading copies the weights at this moment; keeping the array itself would show later
      // changes in every row.
      timeline.push([createUnit.mock.calls.length, ...game.foeSkeleton.weightData.slice(2)]);
    }
    // The waits add up to 2.5, 11.5, 32.5, 56.5 and 116.5 seconds, which contain 0, 3, 10, 18 and
    // 38 full intervals of three seconds. After the count come the weights, where 0 marks a unit
    // that is still locked; the last two keep growing after they are unlocked.
    expect(timeline).toEqual([
      [0, 100, 0, 0, 0, 0, 0, 0],
      [3, 100, 100, 0, 0, 0, 0, 0],
      [10, 100, 100, 50, 30, 20, 0, 0],
      [18, 100, 100, 50, 30, 20, 11, 6],
      [38, 100, 100, 50, 30, 20, 15, 15],
    ]);
    game.finish(false);
    await wait(10);
    expect(createUnit).toHaveBeenCalledTimes(38);
  });

  test('prefers the lanes in which the player has more units', async () => {
    const { game, place } = await begin();
    for (const side of [OWN, OWN, OWN, FOE] as const) place(UNIT.force1, side, undefined, 1);
    place(UNIT.force1, FOE, undefined, 4);
    // Lane 1 weighs 3 for its three own units, and the foe there adds nothing. Lanes without own
    // units keep a weight of 1, so they can still be chosen.
    expect(game.foeSkeleton.bornWeight).toEqual([1, 3, 1, 1, 1]);
  });
});

describe('a pause', { timeout: 120_000 }, () => {
  useSideStage();

  test('holds foes, tokens, cards and skills, even if a download is retried meanwhile', async () => {
    const { game, place, count } = await begin({ hasSpawners: true });
    const unit = place(UNIT.force12WithSkill, OWN, 0);
    place(UNIT.force8, FOE, 90);
    await until(() => unit.isPushing);
    await press('pauseBtn');
    // A blocking download holds the game too. When it ends, it must lift only its own hold and not
    // that of the pause popup.
    const isBlocking = vi.spyOn(Downloads, 'isBlocking', 'get').mockReturnValue(true);
    await wait(1);
    isBlocking.mockRestore();
    // Much longer than a throw, a token, a card's recharge or the skill needs, so anything that
    // ran on would show in the state.
    await wait(60);
    const state = () => ({
      foes: count(FOE),
      tokens: game.entryNodes.node.children.length,
      readyCards: game.cards.filter(({ amount }) => amount > 0).length,
      force: unit.impulsion,
    });
    expect(state()).toEqual({ foes: 1, tokens: 0, readyCards: 0, force: 24 });
    await press('closeBtn');
    // The timers resume where they stopped. By the time a card is ready, one more foe has been
    // thrown and the skill has worn off, from 24 to 12, but the 30 seconds for a token are not
    // over.
    await until(() => state().readyCards > 0, 6);
    expect(state()).toEqual({ foes: 2, tokens: 0, readyCards: 2, force: 12 });
  });
});

describe('the cards', { timeout: 120_000 }, () => {
  useSideStage();

  test('recharge one by one, hold one unit, and give it to the lane under the finger', async () => {
    const { game, count } = await begin();
    const faces = () =>
      game.cards.slice(0, 4).map(({ numLabel, mask }) => [numLabel.string, mask.node.active]);
    const [ready, empty] = [
      ['x1', false],
      ['x0', true],
    ];
    const drag = async (card: number, lane: number) => {
      const finger = await new Finger().down(game.cards[card].node);
      await finger.move(game.lanes[lane]);
      await finger.up();
    };
    // No card is charged at the start, so dragging one must place nothing.
    await drag(0, 0);
    expect([count(OWN), faces()]).toEqual([0, [empty, empty, empty, empty]]);
    // At five seconds a card, 16 seconds fill three, and the fourth is still waiting.
    await wait(16);
    expect(faces()).toEqual([ready, ready, ready, empty]);
    await drag(1, 4);
    // The same card again, now empty: the count stays at one unit.
    await drag(1, 3);
    expect([count(OWN), faces()]).toEqual([1, [ready, empty, ready, empty]]);
    expect(game.unitsIn(4, OWN).map(({ data }) => data.id)).toEqual([2]);
    expect(await until(() => game.cards[1].amount === 1)).toBeCloseTo(5, 0);
  });

  test('keep their unit if it is dropped off the lanes, by a second finger, or during a pause', async () => {
    const { game, count } = await begin();
    const [card] = game.cards;
    const state = () => [count(OWN), card.amount, game.drag.img.node.active];
    // Just over one recharge, so the first card holds a unit and any loss would show in `amount`.
    await wait(5.1);
    const finger = await new Finger().down(card.node);
    await finger.move(point(375, 100));
    await finger.up();
    expect(state()).toEqual([0, 1, false]);

    await finger.down(card.node);
    await finger.move(game.lanes[0]);
    // The first finger is still holding the card over a lane. Lifting the second one must neither
    // place a unit nor end that drag, so the dragged image stays visible.
    const second = await new Finger(2).down(card.node);
    await second.move(game.lanes[1]);
    await second.up();
    expect(state()).toEqual([0, 1, true]);

    // The pause begins in the middle of the drag. Lifting the finger then hides the image but
    // leaves the unit on the card, although the finger is over a valid lane.
    game.mgr.GamePause = true;
    await finger.up();
    expect(state()).toEqual([0, 1, false]);
  });

  test('win the game when they are played sensibly', async () => {
    expect(await playRound({ game: 'lanes', seed: 2 })).toMatchObject({ result: 'win', problems: [] });
  });
});
