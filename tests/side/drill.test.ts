/*
 * Plays a shooter in which a drill fetches upgrades from a field of rocks while a gunner holds off
 * waves of monsters. `begin` starts an idle round, by default without waves, and returns `dive`
 * for a full trip of the drill and `spawn` for single monsters. The first group covers the drill
 * and its field, the second the gunner's fire and life, the third the timing and make-up of the
 * waves. Expected numbers follow from game time, so the tests wait in simulated seconds or
 * updates.
 */
import { describe, expect, test, vi } from 'vitest';
import { point } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { Bullet21 } from '@/side/MiNiGame21/bullets';
import { isRifle, isRock } from '@/side/MiNiGame21/GunStats';
import { MiNiGame21 } from '@/side/MiNiGame21/MiNiGame21';
import { FLYER, MosterItem21 } from '@/side/MiNiGame21/MosterItem21';
import { Simulator } from '@/side/MiNiGameCommon/crowd/Simulator';
import { Round } from '../../tools/side/Round';
import { read } from '../eyes';
import { Finger } from '../finger';
import { steps, until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

checkSideGame('drill', { pausedSeconds: 100 });

const kindOf = (id: number) => Excel.zhibozuandicitiao(id)!;

/** Without `hasWaves`, the only monsters are those that the test spawns. */
async function begin({ hasWaves = false } = {}) {
  const round = await Round.begin({ game: 'drill', seed: 1, idle: true });
  const game = round.root.getComponent(MiNiGame21)!;
  // The settings are copied, not changed in place, so that an object shared with other rounds
  // would keep its own interval. An infinite interval means that no wave ever comes due.
  if (!hasWaves) game.controlData = { ...game.controlData, CretaeMosterTime: Infinity };
  /** Launches the drill at an x of the screen, and resolves to the updates until it is back. */
  const dive = async (x: number) => {
    round.hand.tap(point(x, 900));
    // One update lets the launch take hold. Without it the wait below could end at once on the
    // `aiming` from before the tap.
    await steps(1);
    // `until` resolves to seconds, and 60 updates make one second.
    return Math.round(60 * (await until(() => game.drill.phase === 'aiming')));
  };
  const spawn = (kind: number, x: number, hpMultiplier = 1) => {
    const monster = game.mgr.spawn(`Moster${kind}`, game.mosterNode.node, x, 225).getComponent(MosterItem21)!;
    // The multiplier raises the monster's life, so that a test can measure over several seconds
    // without it dying.
    monster.initMoster(kind, hpMultiplier);
    return monster;
  };
  return { round, game, gunner: game.PlayerNode, dive, spawn };
}

describe('the drill', { timeout: 120_000 }, () => {
  useSideStage();

  test('has a field of 127 rocks, 169 pickups and one rifle, with nodes only for those in view', async () => {
    const { items, node } = (await begin()).game.field;
    // Taking the 127 rocks from the 296 items leaves 169 pickups, with the rifle among them.
    expect([items.length, items.filter(({ kind }) => isRock(kind)).length]).toEqual([296, 127]);
    expect(items.filter(({ kind }) => isRifle(kind))).toMatchObject([{ x: 240, y: -630 }]);
    expect(node.children.length).toBeLessThan(12);
  });

  test('follows the finger within its range, and ignores it once launched', async () => {
    const { game } = await begin();
    const winch = game.BgNode.DrillBitNode;
    const finger = await new Finger().down(point(375, 900));
    const xs = [];
    for (const x of [20, 700, 135]) {
      await finger.move(point(x, 900));
      xs.push(winch.world.x);
    }
    await finger.up();
    await finger.down(point(500, 900));
    await finger.move(point(600, 900));
    // The winch stops at 45 and 665 for fingers at 20 and 700, and follows exactly in between.
    // Lifting the finger launches the drill, so the later touch at 500 and 600 leaves it at 135.
    expect([...xs, winch.world.x, game.drill.phase]).toEqual([45, 665, 135, 135, 'lowering']);
  });

  test('ignores a second finger, and takes the next one after the first is lost', async () => {
    const { game } = await begin();
    const state = () => [game.BgNode.DrillBitNode.world.x, game.drill.phase];
    const first = await new Finger().down(point(375, 900));
    await first.move(point(135, 900));
    const second = await new Finger(2).down(point(500, 900));
    await second.up(point(600, 900));
    await first.lose();
    // Losing a touch is not the same as lifting it: the winch stays where the finger left it and
    // nothing is launched.
    expect(state()).toEqual([135, 'aiming']);
    await second.down(point(600, 900));
    await second.up();
    expect(state()).toEqual([600, 'lowering']);
  });

  test('takes 35 from a rock per visit, and goes on down with a fresh wait once it breaks', async () => {
    const { game, dive } = await begin();
    // A screen x of 135 is -240 in the field, whose origin lies at 375. Broken rocks leave
    // `items`, so index 0 is the topmost rock still standing in that column.
    const hpOnLeft = () => game.field.items.filter(({ x }) => x === -240).map(({ hp }) => hp);
    await dive(135);
    expect(hpOnLeft().slice(0, 2)).toEqual([15, 100]);
    await dive(135);
    // The first rock goes from 50 to 15 on the first dive and breaks on the second. The next one
    // then takes the full 35, from 100 to 65, which shows that its wait began anew. The last two
    // values show the drill back at rest.
    expect([hpOnLeft()[0], game.BgNode.node.y, game.BgNode.ropeLength]).toEqual([65, 0, 50]);
  });

  test('lets go of both rocks after grinding between two columns', async () => {
    const { game, dive } = await begin();
    // `filter` returns a new array, so removing items from the field does not disturb the loop.
    for (const item of game.field.items.filter(({ y }) => y > -850)) game.field.remove(item);
    const rocks = game.field.items.slice(0, 2);
    await dive(255);
    await wait(3);
    // Each rock loses one visit's 35 from its 50. Reading them 3 s after the return shows that
    // neither is still being ground.
    expect(rocks.map(({ hp }) => hp)).toEqual([15, 15]);
  });

  test('holds its wait and its hits during a pause', async () => {
    const { game, round } = await begin();
    round.hand.tap(point(135, 900));
    await wait(1);
    game.mgr.GamePause = true;
    await wait(5);
    const during = game.field.items[0].hp;
    game.mgr.GamePause = false;
    await until(() => game.drill.phase === 'aiming');
    // A second of work has taken 20 by the time of the pause. Had the hits gone on, the rock would
    // already show 15 after those 5 s.
    expect([during, game.field.items[0].hp]).toEqual([30, 15]);
  });

  test('collects a pickup on the way, which takes effect when it reaches the gunner', async () => {
    const { game, gunner, round } = await begin();
    round.hand.tap(point(375, 900));
    await until(() => game.field.items.length === 295);
    await wait(0.6);
    const inFlight = gunner.stats.bulletShootCount;
    await wait(0.15);
    // The pickup leaves the field at once but counts only on arrival, which falls between 0.6 and
    // 0.75 s later.
    expect([inFlight, gunner.stats.bulletShootCount]).toEqual([1, 2]);
  });

  test('turns back after 30 s in an empty field, which is then filled again', async () => {
    const { game, dive } = await begin();
    for (const item of [...game.field.items]) game.field.remove(item);
    // 30 s are 1800 updates, and the other 840 cover the rest of the trip until the drill can be
    // aimed again.
    expect(Math.abs((await dive(375)) - (1800 + 120 + 720))).toBeLessThan(4);
    expect(game.field.items).toHaveLength(296);
  });
});

describe('the gunner of the drill shooter', { timeout: 120_000 }, () => {
  useSideStage();

  test.each([
    { pickups: [], bullets: 4, damage: 10 },
    { pickups: [8, 8, 7], bullets: 8, damage: 20 },
    { pickups: [13, 13, 12], bullets: 20, damage: 10 },
    // A burst of 11 outlasts the tick, so every second tick is lost.
    { pickups: [18, 18], bullets: 22, damage: 10 },
    { pickups: [17], bullets: 40, damage: 10 },
    { pickups: [6, 14], bullets: 40, damage: 45 },
  ])('with the pickups $pickups fires $bullets bullets in 4 s', async ({ pickups, bullets, damage }) => {
    const { gunner, spawn } = await begin();
    spawn(5, 100, 1000);
    for (const id of pickups) gunner.upgrade(kindOf(id));
    // The extra 0.05 s moves the start of the count away from a firing tick, so the 4 s that
    // follow hold exactly four of them.
    await wait(1.05);
    const shots = vi.spyOn(Bullet21.prototype, 'initBullet');
    await wait(4);
    // Comparing with a filled array checks the number of bullets and the damage of each in one go.
    expect(shots.mock.calls.map(([, dealt]) => dealt)).toEqual(Array(bullets).fill(damage));
  });

  test('spreads four bullets from 80 above the muzzle to 40 below it', async () => {
    const { game, gunner, spawn } = await begin();
    spawn(5, 300, 1000);
    gunner.stats.bulletAtkCount = 4;
    await until(() => game.bulletFather.children.length > 0);
    const offsets = game.bulletFather.children.map(({ world }) => world.y - gunner.qiangkou1.node.world.y);
    // A precision of -1 allows a difference of less than 5, because the bullets may already have
    // moved when they are read.
    expect(offsets).toEqual([80, 40, 0, -40].map((y) => expect.closeTo(y, -1)));
  });

  test('aims at the nearest monster within 700 px', async () => {
    const { gunner, spawn } = await begin();
    spawn(1, 401);
    const outOfReach = gunner.getMinDis();
    const atLimit = spawn(1, 400).node;
    // `getMinDis` returns the node of the nearest monster, not a distance, and null when none is
    // in reach. One pixel makes the difference between 401 and 400.
    expect([outOfReach, gunner.getMinDis() === atLimit]).toEqual([null, true]);
    expect(spawn(1, 100).node === gunner.getMinDis()).toBe(true);
  });

  test('damages only one of two monsters on the same spot with one bullet', async () => {
    const { spawn } = await begin();
    const monsters = [spawn(5, 0), spawn(5, 0)];
    // Disabled components get no updates, so both monsters stay on the same spot.
    for (const monster of monsters) monster.enabled = false;
    await wait(2);
    // `sort` without a comparison orders numbers as text, which puts 1000 before 990.
    expect(monsters.map(({ hp }) => hp).sort()).toEqual([1000, 990]);
  });

  test.each([
    { kind: 1, damage: 8 },
    { kind: 2, damage: 8 },
    { kind: 4, damage: 20 },
    { kind: 5, damage: 30 },
  ])('loses $damage life in 4 s once a monster of kind $kind has arrived', async ({ kind, damage }) => {
    const { gunner, spawn } = await begin();
    spawn(kind, 100, 1000);
    // Counting starts at the first hit, so the walk to the gunner does not shorten the 4 s.
    await until(() => gunner.playerHp < 1000, 10);
    const before = gunner.playerHp;
    await wait(4);
    expect(before - gunner.playerHp).toBe(damage);
  });

  test('is followed from outside by the events for a broken rock, a death and the loss', async () => {
    const { gunner, dive, spawn } = await begin();
    const heard = vi.spyOn(EventMgr, 'dispatchEvent');
    const monster = spawn(1, 100);
    monster.HitMoster(Infinity);
    await dive(135);
    // The rock has 50 life and loses 35 per visit, so it takes this second dive to break it.
    await dive(135);
    gunner.updateHp(Infinity);
    // A hit after death must not report the loss again, so the list below holds a single game-over
    // event.
    gunner.updateHp(1);
    const names = ['BreakPlot', 'KillMoster', 'mingame21_gameover'];
    expect(heard.mock.calls.filter(([name]) => names.includes(name))).toEqual([
      ['KillMoster', monster.node],
      ['BreakPlot', expect.objectContaining({ name: 'ObstacleItem' })],
      ['mingame21_gameover', 0],
    ]);
  });

  test('vanishes at 0 life, and the game is lost', async () => {
    const { gunner, round } = await begin();
    gunner.updateHp(990);
    gunner.updateHp(15);
    await until(() => round.result);
    // The second hit would lead from 10 to -5, but the label stops at 0.
    expect([gunner.HpLabel.string, gunner.node.active, round.result]).toEqual(['0', false, 'fail']);
  });
});

describe('the waves of the drill shooter', { timeout: 120_000 }, () => {
  useSideStage();

  test('follow 2 s after the last death, and each monster is one agent', async () => {
    const { mosterNode: waves } = (await begin({ hasWaves: true })).game;
    expect(await until(() => waves.MosterWaveNumber === 1)).toBeCloseTo(2, 1);
    const [survivor, ...others] = waves.monsters;
    expect(others).toHaveLength(22);
    for (const monster of others) monster.HitMoster(100);
    survivor.hp = 1e6;
    await wait(5);
    // One living monster holds back the next wave, however long it takes. The single agent left
    // shows that the dead ones have also been taken out of the simulator.
    expect([waves.MosterWaveNumber, Simulator.instance.getNumAgents()]).toEqual([1, 1]);
    survivor.HitMoster(1e6);
    expect(await until(() => waves.MosterWaveNumber === 2)).toBeCloseTo(2, 1);
    // A second wave of 24 with 24 agents means that no agent of the first wave was left behind.
    expect([read('BoshuLabel'), Simulator.instance.getNumAgents()]).toEqual(['第2波', 24]);
    expect(new Set(waves.monsters.map(({ hp }) => hp))).toEqual(new Set([40, 100, 150]));
  });

  test('bring a flyer in the fifth, which stays above the others and shoots at the gunner', async () => {
    const { game, gunner } = await begin();
    // The counter holds the number of waves sent so far, so 4 makes the next call create the
    // fifth.
    game.mosterNode.MosterWaveNumber = 4;
    game.mosterNode.CretaeMoster();
    // Only the flyer keeps above 500, so this clears the ground monsters and leaves any later
    // damage to its bullets.
    for (const monster of game.mosterNode.monsters) if (monster.node.y < 500) monster.HitMoster(Infinity);
    expect(game.mosterNode.monsters.map(({ kind }) => kind)).toEqual([FLYER]);
    await until(() => game.bulletFather.getChildByName('Bullet2'), 60);
    await until(() => game.effectNode.getChildByName('HitEffect2'), 1);
    expect(gunner.playerHp).toBe(990);
  });

  test('repeat the last row from the twelfth on, and the crowd stays clear of the gunner', async () => {
    const { game, gunner } = await begin();
    const waves = game.mosterNode;
    waves.MosterWaveNumber = 11;
    waves.CretaeMoster();
    const twelfth = waves.monsters.length;
    for (const monster of waves.monsters) monster.HitMoster(Infinity);
    waves.CretaeMoster();
    expect([twelfth, waves.monsters.length]).toEqual([241, 241]);
    // The gunner has to outlive 40 s among 241 monsters, or the round would end before the crowd
    // has settled.
    gunner.playerHp = 1e9;
    await wait(40);
    const xs = waves.monsters.map(({ node }) => node.x);
    expect(Math.min(...xs)).toBeGreaterThan(-202);
    // Some monsters must have come close; otherwise the limit of -202 would hold without the crowd
    // ever being stopped.
    expect(xs.filter((x) => x <= -90).length).toBeGreaterThan(5);
  });
});
