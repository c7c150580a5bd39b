/*
 * Plays rounds of the boss shooter and checks minion lines, gates, volleys, boss phases, the area
 * attack, the guessing question and the drones. Cases start from open, where the scheduled waves
 * still run, or from openEmpty, which cancels them and adds helpers that put a gate on the field.
 * A case then sets fields of the hero, the waves or the boss directly, lets time pass with wait,
 * until or round.step, and reads the game component or the stage. The expected numbers rest on a
 * boss with 100,000 hp and a hero with 10 lives and a base damage of 10.
 */
import { describe, expect, test } from 'vitest';
import { Digits } from '@/engine';
import { Excel } from '@/excel';
import { itemData } from '@/excel/itemData';
import { linePositions } from '@/side/MiNiGame47/Game47Waves';
import { MiNiGame47 } from '@/side/MiNiGame47/MiNiGame47';
import { MiNiGame47EntryNode } from '@/side/MiNiGame47/MiNiGame47EntryNode';
import { MiNiGame47Monster } from '@/side/MiNiGame47/MiNiGame47Monster';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

checkSideGame('boss');

/**
 * The values are spread into the itemData constructor, so their order matters. With an extent of 0
 * the amount is added: 10 damage and [1, 100, 0] give 110.
 */
type Board = readonly [kind: number, amount: number, extent: number];

// The order of the places is compared too. The gaps are uneven: sorted, four minions stand at
// -150, -10, 60 and 130.
test.each([
  [1, [0]],
  [2, [-70, 70]],
  [4, [60, -10, 130, -150]],
  [5, [0, -70, 70, -210, 210]],
])('a line of %i minions stands at %j', (count, positions) => {
  expect(linePositions(count, 140, 70)).toEqual(positions);
});

describe('the boss-phase shooter', { timeout: 120_000 }, () => {
  useSideStage();

  /** The hero holds her fire. */
  async function open() {
    const round = await Round.begin({ game: 'boss', seed: 1, idle: true });
    const game = round.root.getComponent(MiNiGame47)!;
    game.hero.volley.stop();
    // A function, not a list, because minions come and go while a case runs.
    const minions = () => game.hostNode.getComponentsInChildren(MiNiGame47Monster);
    return { round, game, hero: game.hero, minions };
  }

  /** No waves come either. */
  async function openEmpty() {
    const scene = await open();
    const { game } = scene;
    game.waves.unscheduleAll();
    // The first board becomes the left one, the second the right one.
    function addGate(y: number, ...boards: Board[]) {
      const gate = game.mgr.spawn('entryNode', game.entryNode).getComponent(MiNiGame47EntryNode)!;
      gate.initData(
        boards.map((board) => new itemData(...board)),
        80,
        667,
      );
      gate.node.y = y;
      return gate;
    }
    // The wait ends when entryNode has no children left, so this works only while no other gate is
    // on the field.
    async function passGate(...boards: Board[]) {
      addGate(-315, ...boards);
      await until(() => game.entryNode.children.length === 0, 1);
    }
    return { ...scene, addGate, passGate };
  }

  test('three gates come eight seconds apart, then the boss roars out lines of minions', async () => {
    const { round, game } = await open();
    // An entry holds the time to the nearest half second, how many nodes are new in that step, and
    // the name of the first: 28.48 s is written as 28.5.
    const arrivals: string[] = [];
    const known = new Set<number>();
    while (round.seconds < 37.5) {
      await round.step();
      const onField = [...game.entryNode.children, ...game.hostNode.children];
      const fresh = onField.filter(({ id }) => !known.has(id));
      if (fresh.length > 0)
        arrivals.push(`${Math.round(round.seconds * 2) / 2} ${fresh.length} ${fresh[0].name}`);
      // Keeps just the ids of the last step, so a node that leaves the field and comes back under
      // the same id counts as a new arrival.
      known.clear();
      for (const { id } of onField) known.add(id);
    }
    expect(arrivals).toEqual([
      ...[2, 10, 18].map((time) => `${time} 1 entryNode`),
      ...[27, 28.5, 30, 31.5].map((time) => `${time} 3 monster48`),
      '37 4 monster48',
    ]);
  });

  test('the last row repeats, and its line without a count stays empty', async () => {
    const { game, minions } = await open();
    game.bossNode.closeAtk();
    // At speed 0 the minions stay where they appear, so their number tells how many have come so
    // far: 65 after 27.5 s and five more a second later.
    game.waves.begin([{ ...Excel.zhibodabossbc(78)!, speed: 0 }]);
    await wait(27.5);
    expect(minions()).toHaveLength(65);
    await wait(1);
    expect([minions().length, minions()[69].hp]).toEqual([70, 1e23]);
  });

  test('minions fan out on their way, and each costs one life at the wall', async () => {
    const { game, minions } = await open();
    game.waves.begin([{ ...Excel.zhibodabossbc(5)!, arraying: [1], waves_jg: 100 }]);
    await until(() => game.hp < 10);
    // The sort needs its numeric comparer, since the default one compares text and would put -120
    // before -260.
    expect(
      minions()
        .map(({ node }) => Math.round(node.x))
        .sort((a, b) => a - b),
    ).toEqual([-260, -120, 60, 240]);
    await wait(1);
    expect([game.hp, minions()]).toEqual([6, []]);
  });

  test('a minion stops bullets until it dies, and the rest fly on to the boss', async () => {
    const { game, hero, minions } = await open();
    game.waves.begin([
      { ...Excel.zhibodabossbc(4)!, arraying: [1], Monsternumber: [1], multiplier_hp: 2.5, waves_jg: 100 },
    ]);
    await until(() => minions()[0]?.startMove);
    // Parks the boss in the middle, in the path of the bullets that get past the minion.
    game.bossNode.moveSpeed = game.bossNode.node.x = 0;
    hero.bullectCount = 5;
    hero.addAtk = 0.5;
    hero.volley.interval = 1;
    // Long enough for one volley at an interval of 1 s, but not for a second.
    await wait(1.1);
    hero.volley.stop();
    await wait(2);
    // Three of the five bullets end at the minion. The other two take 11 each, because a damage of
    // 10.5 counts as 11 on the boss.
    expect([minions(), game.bossHp]).toEqual([[], 100_000 - 2 * 11]);
  });

  test('a volley stands side by side at the muzzle of the current weapon', async () => {
    const { game, hero } = await openEmpty();
    hero.changePlayerSkin('ren_3');
    // Ten are asked for, but a volley holds eight. They fill the columns from the muzzle at 25
    // outwards, 22 apart: 25, 47, 3, 69 and so on up to 113.
    hero.bullectCount = 10;
    hero.volley.interval = 1;
    await wait(1.1);
    expect(game.bullectNode.children.map(({ name, x }) => [name, x])).toEqual(
      [0, 1, -1, 2, -2, 3, -3, 4].map((column) => ['zidan_3', 25 + column * 22]),
    );
  });

  // Some rows run into a limit: 15 - 20 damage stops at 10, 2 - 8 lanes at 1, and 2 + 8 lanes at
  // 8.
  test.each<[Board, object]>([
    [[1, 2, 1], { damage: 45 }],
    [[1, -5, 1], { damage: 12 }],
    [[1, -20, 0], { damage: 10 }],
    [[2, -24, 1], { interval: 0.496 }],
    [[2, 10, 1], { interval: 0.36 }],
    [[3, -8, 0], { lanes: 1 }],
    [[3, 8, 0], { lanes: 8 }],
    [[4, -32, 1], { damage: 160, bullet: 'zidan_3' }],
    [[5, -32, 1], { interval: 0.02, bullet: 'zidan_2' }],
    [[6, -54, 1], { hasDrone: true }],
  ])('the board %j, taken from the middle, changes %j', async (board, changes) => {
    const { hero, passGate } = await openEmpty();
    const stats = () => ({
      damage: hero.damage,
      interval: +hero.volley.interval.toFixed(4),
      lanes: hero.bullectCount,
      bullet: hero.look.bullet,
      hasDrone: seen('wurenji') !== null,
    });
    // Starts above the lower limits, so that a loss can show.
    hero.addAtk = 5;
    hero.bullectCount = 2;
    const before = stats();
    // The right board is a decoy: if the hero took it from the middle, her damage would jump by
    // 9000.
    await passGate(board, [1, 9000, 0]);
    // Spreading the changes over the old values also proves that the other stats stay as they
    // were.
    expect(stats()).toEqual({ ...before, ...changes });
  });

  test('a drag to the right takes the right board', async () => {
    const { hero, passGate } = await openEmpty();
    const finger = await new Finger().down({ x: 375, y: 100 });
    await finger.by(5, 0);
    await finger.up();
    await passGate([1, 1, 0], [1, 100, 0]);
    expect(hero.damage).toBe(110);
  });

  // A hit raises the board by one step, and zero is skipped: -1 is followed by +1, and ÷1 by X1.
  test.each<[Board, string[]]>([
    [
      [3, -2, 0],
      ['-2', '-1', '+1', '+2', '+3', '+4', '+5', '+6', '+7', '+8'],
    ],
    [
      [6, -2, 1],
      ['÷2', '÷1', 'X1'],
    ],
  ])('hits raise the board %j through %j', async (board, expected) => {
    const { round, hero, addGate } = await openEmpty();
    const gate = addGate(100, board, board);
    // A set keeps the order of insertion and drops repeats, which leaves the sequence of captions.
    const shown = new Set<string>();
    hero.node.x = -150;
    hero.volley.interval = 0.15;
    while (round.seconds < 4) {
      shown.add(gate.left.node.getComponentInChildren(Digits)!.string);
      await round.step();
    }
    expect([[...shown], gate.right.amount]).toEqual([expected, -2]);
  });

  test('a board stops every bullet, but counts at most ten a second', async () => {
    const { game, hero, addGate } = await openEmpty();
    const { right } = addGate(100, [1, 1, 0], [1, 1, 0]);
    hero.node.x = 110;
    hero.bullectCount = 5;
    hero.volley.interval = 0;
    // The first counted hit takes the amount from 1 to 2, hence the 2 subtracted below. The two
    // seconds start there, so the flight of the first bullets does not shorten them.
    await until(() => right.amount > 1);
    await wait(2);
    expect(right.amount - 2).toBeGreaterThanOrEqual(15);
    expect(right.amount - 2).toBeLessThanOrEqual(20);
    expect(game.bossHp).toBe(100_000);
  });

  test('the boss turns at both ends, and stands still for an attack that hits do not interrupt', async () => {
    const { game } = await openEmpty();
    const boss = game.bossNode;
    for (const end of [200, -200]) {
      // The product turns negative once the boss moves away from that end, which is just after the
      // turn.
      await until(() => boss.moveSpeed * end < 0, 9);
      expect(Math.abs(boss.node.x - end)).toBeLessThan(2);
    }
    await until(() => game.aoeNode.node.active, 20);
    const { x } = boss.node;
    boss.boosHit(1);
    await wait(2);
    expect([boss.node.x, boss.bossSp.animation]).toEqual([x, 'gongji1']);
    await wait(1);
    expect([boss.moveSpeed, boss.bossSp.animation]).toEqual([50, 'zou1']);
  });

  test('each phase starts full, and emptying the fifth wins', async () => {
    const { round, game } = await openEmpty();
    const caption = () => [read('bossHpLabel')!.match(/\d/)![0], read('bossHpShare')];
    // 100,000 - 36,600 leaves 63,400, shown as 63.4%.
    game.bossNode.boosHit(36_600);
    expect(caption()).toEqual(['1', '63.4%']);
    for (const phase of [2, 3, 4, 5]) {
      // Far more than a phase holds. The surplus is dropped, or the next phase would not start at
      // 100%.
      game.bossNode.boosHit(1e20);
      expect([caption(), game.bossNode.bossSp.animation]).toEqual([
        [String(phase), '100.0%'],
        `shouji${phase}`,
      ]);
    }
    game.bossNode.boosHit(1e20);
    await until(() => round.result, 2);
    expect([round.result, caption()]).toEqual(['win', ['5', '0.0%']]);
  });

  test('the area attack spares a hero who steps aside, and two hits lose the game', async () => {
    const { round, game, hero } = await openEmpty();
    const circle = game.aoeNode.node;
    const lives = [];
    // The hits at 0 and 100 and the miss at 140 put the edge of the circle between 100 and 140. A
    // hit costs 5 of the 10 lives.
    for (const offset of [0, 140, 100]) {
      await until(() => circle.active, 31);
      hero.node.x = circle.x + offset;
      await wait(3.4);
      const before = game.hp;
      await until(() => !circle.active, 1);
      lives.push([before, game.hp]);
    }
    await until(() => round.result, 2);
    expect([lives.flat(), round.result]).toEqual([[10, 5, 5, 5, 5, 0], 'fail']);
  });

  test('an area attack waits during a pause, and none starts from the fourth phase on', async () => {
    const { game, hero } = await openEmpty();
    const circle = game.aoeNode.node;
    await until(() => circle.active, 31);
    hero.node.x = circle.x;
    await press('pauseBtn');
    // Longer than an attack takes from its warning to its strike, so a timer that ran on would
    // cost lives here.
    await wait(6);
    expect(game.hp).toBe(10);
    await press('closeBtn');
    // Setting bossHp to 0 ends a phase, so three times leads from the first to the fourth. The
    // attack already under way still strikes.
    for (let phase = 1; phase < 4; phase++) game.bossHp = 0;
    await until(() => !circle.active, 4);
    expect(game.hp).toBe(5);
    // Here until has to run out of time. In the earlier phases an attack comes within 31 s.
    await expect(until(() => circle.active, 35)).rejects.toThrow();
  });

  test.each([
    ['right', 0, 'sucess', 20],
    ['wrong', 1, 'fail', 15],
  ])('a %s guess launches one drone, and is final', async (_, miss, message, damage) => {
    const { game, hero } = await openEmpty();
    const part = (offset: number) => String((game.weakness.weaknesss + offset) % 5);
    hero.addAtk = 5;
    await wait(0.3);
    await tap(seen(part(miss))!);
    // Picks the opposite answer, which must change neither the message nor the damage.
    await tap(seen(part(1 - miss))!);
    await until(() => seen(message), 1.5);
    await wait(0.3);
    await tap(seen('closePitchBtn')!);
    await until(() => game.bossHp < 100_000, 1);
    await wait(3.1);
    // Eleven hits: the one that ended the wait and ten more in 3.1 s. A second drone would double
    // them.
    expect(100_000 - game.bossHp).toBe(11 * damage);
  });

  test('an ignored question leaves the field after eight seconds of play, without a drone', async () => {
    await openEmpty();
    await press('pauseBtn');
    // Far beyond the eight seconds, so a question that aged during the pause would be gone at once
    // and fail the lower bound of 6.
    await wait(20);
    await press('closeBtn');
    const seconds = await until(() => !seen('weaknessNode'), 8);
    await wait(3);
    expect(seconds).toBeGreaterThan(6);
    expect(seen('wurenji')).toBeNull();
  });

  test('a second drone doubles the shots, and neither fires during a pause', async () => {
    const { game } = await openEmpty();
    game.drone.launch();
    game.drone.launch();
    await wait(0.75);
    // Two drones with two shots of 10 each.
    expect(game.bossHp).toBe(100_000 - 4 * 10);
    await press('pauseBtn');
    // Lets a hit that lands just as the pause begins pass before the hp is noted.
    await wait(0.2);
    const { bossHp } = game;
    await wait(3);
    expect(game.bossHp).toBe(bossHp);
  });
});
