/*
 * Sets up single situations in the arena game and measures what its rules make of them: waves,
 * fights, payments, tables, steering and the camera. begin() starts a round in which nobody plays
 * and hands out the shop, the courier and helpers; a test then writes levels, food, hp or
 * positions straight into the live objects, lets time run, and reads labels and nodes. Two tests
 * differ: one lets the round play itself, and one uses the shop alone. Waves count from 0 in the
 * code, while their label counts from 1.
 */
import { describe, expect, test, vi } from 'vitest';
import { Collider, Digits, point, sound, Sprite, type Node } from '@/engine';
import { Excel } from '@/excel';
import { AudioMgr } from '@/ui/AudioMgr';
import { showFire } from '@/side/MiNiGame44/barrage';
import { FIGHT_LINE_Y, Game44Enemy } from '@/side/MiNiGame44/Game44Enemy';
import { Game44Shop, type Goods } from '@/side/MiNiGame44/Game44Shop';
import { MiNiGame44 } from '@/side/MiNiGame44/MiNiGame44';
import { MiNiGamePlayer } from '@/side/MiNiGame44/MiNiGamePlayer';
import { MiniGame44Table } from '@/side/MiNiGame44/MiniGame44Table';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { Finger } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

const TABLE_BY_THE_DOOR = 4;

checkSideGame('arena', { pausedSeconds: 90 });

describe('the takeaway arena', { timeout: 120_000 }, () => {
  useSideStage();

  /** The courier starts by the door, out of reach of the tables and off the circles. */
  async function begin() {
    const round = await Round.begin({ game: 'arena', seed: 1, idle: true });
    const game = round.root.getComponent(MiNiGame44)!;
    const courier = game.playerNode.node;
    courier.setPosition(0, 100);
    return {
      round,
      game,
      courier,
      shop: game.shop,
      enemies: () => game.enemyNode.getComponentsInChildren(Game44Enemy),
      standOn: (goods: Goods) => courier.setPosition(game.cicrleNode.getChildByName(goods)!.x, 100),
      // In the order of the circles: 'up', 'melee', 'long', 'pack'. A circle without a visible
      // price gives undefined.
      prices: () =>
        game.cicrleNode.children.map((circle) => seen('numLab', circle)?.getComponent(Digits)!.string),
      /** Puts an enemy of the current wave just above the fight line. */
      send(roleId: number) {
        const enemy = game.waves.createEnemy(Excel.waimaizhiwangjuese(roleId)!);
        enemy.node.setPosition(0, FIGHT_LINE_Y);
        return enemy;
      },
    };
  }

  test('a sensible player hires the first defender within 20 seconds', async () => {
    const round = await Round.begin({ game: 'arena', seed: 1 });
    await round.play(20);
    expect(round.root.getComponent(MiNiGame44)!.defenders.members.size).toBeGreaterThan(0);
  });

  test('a wave is a countdown, then groups of two or three, then its boss; the music follows', async () => {
    await AudioMgr.init();
    const { game, enemies } = await begin();
    game.waves.startWave(9);
    // Half a second before the countdown of 40 ends, the label still shows 1s, so it rounds up.
    await wait(39.5);
    expect([read('waveLab'), read('ctTimeLab'), enemies()]).toEqual(['第10/50波', '1s', []]);
    expect(sound.music?.name).toContain('餐厅');
    const spawned = vi.spyOn(game.waves, 'createEnemy');
    game.createOwner().hp = Infinity;
    const groups: number[] = [];
    for (let second = 0, before = 0; second < 25; second++, before = spawned.mock.calls.length) {
      await wait(1);
      groups.push(spawned.mock.calls.length - before);
    }
    // A second without enemies, then 32 in groups of two or three with at most one left over, five
    // quiet seconds, the boss, and nothing more.
    expect(groups.join('')).toMatch(/^0[23]+1?0{5}10*$/);
    expect(spawned.mock.calls.map(([{ id }]) => id).join(' ')).toMatch(/^(11 ){20}(12 ){12}15$/);
    expect(game.waves.getEnemyAllAmout()).toBe(33);
    expect([read('ctTimeLab'), spawned.mock.results[0].value.stats]).toMatchObject([
      undefined,
      { hp: 350, attack: 35 },
    ]);
    expect(sound.music?.name).toContain('战斗');
  });

  test.each([
    [25, '多半差评'],
    [26, '多半好评'],
    [45, '多半好评'],
    [46, '特别好评'],
  ])('the review in wave %i is %s', async (wave, review) => {
    const { game } = await begin();
    // Both edges of each change are tested: the review turns at waves 26 and 46, which are 25 and
    // 45 for startWave().
    game.waves.startWave(wave - 1);
    expect(read('progressLabel')).toBe(review);
  });

  test('without defenders each enemy costs one HP at the door, and the tenth ends the game', async () => {
    const { round, game } = await begin();
    await until(() => game.hp === 9);
    expect(sizeOf(game.hud.hpMaskNode).width).toBeCloseTo(97.2);
    await until(() => round.result);
    expect([round.result, game.hp, game.enemyNode.children.length]).toEqual(['fail', 0, 3]);
  });

  test('defenders wait for the fight line, and carry their wounds and their level into the next wave', async () => {
    const { game, shop, send } = await begin();
    const [melee, ranged] = [game.createOwner(1), game.createOwner(6)];
    melee.node.setPosition(0, 60);
    ranged.node.setPosition(60, 0);
    const enemy = send(11);
    // In the 1.4 seconds after a start 150 above the fight line, the enemy must not be hurt, nor
    // the melee defender leave y 60.
    enemy.node.y += 150;
    await wait(1.4);
    expect([enemy.hp, melee.node.y]).toEqual([100, 60]);
    // Raised after the two were hired. They keep 180 hp and 15 attack in the next wave, wounds
    // included, while a defender hired afterwards gets the stats of the new level.
    shop.curUpLevel = 3;
    await until(() => game.waves.curWave === 1, 15);
    expect([game.hp, game.waves.ctTime, ranged.hp, melee.stats]).toMatchObject([
      10,
      40,
      150,
      { hp: 180, attack: 15 },
    ]);
    expect(melee.hp).toBeLessThan(180);
    expect(game.createOwner(7).stats).toMatchObject({ hp: 570, attack: 76 });
  });

  test.each([
    { shooter: 6, victim: 11, image: 'zidan_6', hpLeft: 80 },
    { shooter: 12, victim: 1, image: 'zidan_4', hpLeft: 168 },
    { shooter: 15, victim: 1, image: 'zidan_8', hpLeft: 165 },
  ])(
    'role $shooter fires $image, which hurts once, on arrival',
    async ({ shooter, victim, image, hpLeft }) => {
      const { game, send } = await begin();
      const defender = game.createOwner(Math.min(shooter, victim));
      const enemy = send(Math.max(shooter, victim));
      const target = shooter < victim ? enemy : defender;
      defender.node.worldPosition = point(enemy.node.world.x, enemy.node.world.y - 220);
      await until(() => enemy.isFight, 1);
      // Switched off so that the target neither moves away nor adds shots of its own to the
      // bullets counted below.
      target.enabled = false;
      const bullets = () => game.bullectNode.getComponentsInChildren(Sprite);
      await until(() => bullets().length > 0, 3);
      // The bullet is in the air and the target unhurt; the hit counts on arrival, for instance
      // 100 - 20 = 80 for role 11.
      expect([bullets()[0].path, target.hp]).toEqual([expect.stringContaining(image), target.stats.hp]);
      await until(() => bullets().length === 0, 1);
      expect(target.hp).toBe(hpLeft);
    },
  );

  test('each of the last three bosses pays its reward, and the last death wins the game', async () => {
    const { round, game, shop, send } = await begin();
    game.waves.startWave(49);
    for (const boss of [send(17), send(17), send(17)]) boss.onHit(Infinity);
    await until(() => round.result, 5);
    // Longer than the countdown of 40 seconds, so another wave would have shown up by now.
    await wait(45);
    expect([round.result, game.enemyNode.children.length]).toEqual(['win', 0]);
    expect([15_000, 20_000, 25_000, 30_000]).toContain(shop.myFood);
  });

  test('a pause switches both cameras off and holds the countdown and the payments', async () => {
    const { game, shop, standOn } = await begin();
    const cameras = () => [game.miniGame44Camera.enabled, game.miniGame44UiCamera.enabled];
    await press('pauseBtn');
    await until(() => seen('exitBtn'));
    const { ctTime } = game.waves;
    shop.myFood = 3;
    standOn('melee');
    // A minute is more than the whole countdown and far more than the half second a circle waits,
    // so progress in either would show.
    await wait(60);
    expect([...cameras(), game.waves.ctTime, shop.paid.melee]).toEqual([false, false, ctTime, 0]);
    await press('closeBtn');
    await until(() => !game.mgr.GamePause);
    expect(cameras()).toEqual([true, true]);
  });

  test('the first finger steers at full speed, and the camera follows up to the edge of the floor', async () => {
    const { game, courier } = await begin();
    courier.y = 40;
    const finger = await new Finger().down(point(200, 300));
    await finger.by(300, 0);
    // A second finger that pulls the other way must not slow the courier: she still covers 250 in
    // one second.
    const other = await new Finger(2).down(point(600, 300));
    await other.by(-100, 0);
    await other.up();
    const before = courier.x;
    await wait(1);
    expect(courier.x - before).toBeCloseTo(250);
    // The knob stops 100 from the centre although the finger is 300 away.
    expect([seen('joystickBtn')!.x, seen('playerSp')!.scaleX, seen('hintNode')]).toEqual([100, -1, null]);
    await wait(2);
    expect([courier.x, game.miniGame44Camera.node.worldPosition]).toEqual([410, courier.worldPosition]);
    await finger.lose();
    expect(seen('joystickBtn')).toBeNull();
  });

  test('the courier slides along a counter, and a table holds her only until it breaks', async () => {
    const { game, courier } = await begin();
    courier.setPosition(150, 100);
    const finger = await new Finger().down(point(200, 300));
    await finger.by(50, 50);
    // Full speed on a diagonal is 250 / √2, about 177 on each axis. Sideways that takes her from
    // 150 to 327, so the counter stops the upward part and slows nothing else.
    await wait(1);
    expect(courier.y).toBeLessThan(125);
    expect(courier.x).toBeGreaterThan(320);

    courier.setPosition(0, 0);
    await finger.move(point(200, 200));
    await until(() => !game.tableNode.children[TABLE_BY_THE_DOOR].active, 2);
    expect(courier.y).toBeGreaterThan(-70);
    // At 250 per second this is 75 more, enough to pass the spot once the table has stopped
    // blocking it.
    await wait(0.3);
    expect(courier.y).toBeLessThan(-120);
    await finger.up();
  });

  test('a table breaks on the third hit, pays the current level, and is back whole 15 seconds later', async () => {
    const { game, courier, shop } = await begin();
    const table = game.tableNode.children[TABLE_BY_THE_DOOR].getComponent(MiniGame44Table)!;
    const hits = vi.spyOn(table, 'shouji');
    shop.curPackLevel = 1;
    courier.setPosition(0, 10);
    await until(() => !table.node.active, 2);
    courier.y = 100;
    // The food is shown at the third hit but reaches the shop later, when the label reads 3.
    expect([hits.mock.calls.length, read('Label'), shop.myFood]).toEqual([3, '+3', 0]);
    await wait(14.9);
    expect([read('foodLab'), table.node.active]).toEqual(['3', false]);
    await wait(0.4);
    expect([table.node.active, table.node.scale, table.hp]).toEqual([true, 1, 3]);
  });

  test('a circle waits half a second, takes what food there is, and keeps it towards the price', async () => {
    const { game, courier, shop, standOn, prices } = await begin();
    expect(prices()).toEqual(['200', '5', '5', '100']);
    shop.myFood = 3;
    standOn('melee');
    await wait(0.55);
    expect(shop.myFood).toBe(3);
    await wait(2);
    courier.x = 0;
    // The payment that is already due finds no food.
    await wait(0.2);
    expect([shop.myFood, prices()[1]]).toEqual([0, '2']);

    shop.myFood = 200;
    standOn('up');
    await until(() => shop.curUpLevel === 1, 2);
    // The 3 paid before the upgrade still count: the new price of 10 is shown as 7, and 7 more
    // food hires the defender.
    expect(prices()).toEqual(['400', '7', '10', '100']);
    standOn('melee');
    await wait(0.2);
    shop.myFood = 7;
    await wait(2);
    expect([...game.defenders.members].map(({ data, hp }) => [data.id, hp])).toEqual([[2, 360]]);
  });

  test('walking straight across the circles costs nothing', async () => {
    const { courier, shop } = await begin();
    shop.myFood = 3;
    courier.x = -400;
    const finger = await new Finger().down(point(200, 300));
    await finger.by(100, 0);
    // She crosses 800 at 250 per second and so stays on no circle for the half second after which
    // payment begins.
    await until(() => courier.x > 400, 5);
    await finger.up();
    await wait(0.2);
    expect(shop.myFood).toBe(3);
  });

  test('a packing level replaces the goods and the spatulas, of which four always hit', async () => {
    const { game, courier, shop, standOn } = await begin();
    const knives = () => game.playerNode.knifeNode.children;
    // Every second spatula of 8 and every third of 12 can hit, which keeps the number at four.
    const hitting = () => knives().flatMap((knife, i) => (knife.getComponent(Collider)!.enabled ? i : []));
    shop.myFood = 600;
    standOn('pack');
    await until(() => shop.curPackLevel === 1, 2);
    expect([knives().length, hitting()]).toEqual([8, [0, 2, 4, 6]]);
    await until(() => shop.curPackLevel === 2, 2);
    await wait(0.5);
    expect([knives().length, hitting()]).toEqual([12, [0, 3, 6, 9]]);
    expect(knives()[0].getComponentInChildren(Sprite)!.path).toMatch(/chanzi_2$/);
    expect(game.tableNode.getComponentInChildren(MiniGame44Table)!.figure.animation).toBe('waimai_2');

    const gapTo = (other: Node) => distance(knives()[0], other);
    expect([gapTo(courier), gapTo(knives()[6])].map(Math.round)).toEqual([85, 170]);
    game.playerNode.changeKnife(2);
    await wait(0.1);
    const before = knives()[0].angle;
    await wait(0.5);
    // The angle falls as the ring turns and may wrap: from 30 to 300 gives (30 - 300 + 360) % 360
    // = 90, a quarter turn in half a second.
    expect((before - knives()[0].angle + 360) % 360).toBeCloseTo(90);
  });

  test('the shop never takes more than the price, nor anything at the highest level', () => {
    const shop = new Game44Shop();
    shop.curUpLevel = 2;
    shop.curPackLevel = 19;
    shop.myFood = 100;
    // The eighth payment completes the price, and all eight together take 15 of the 100. At the
    // top packing level pay() refuses and takes nothing, so 85 remain.
    const purchases = Array.from({ length: 8 }, () => shop.pay('long'));
    expect([purchases.indexOf(true), shop.pay('pack'), shop.myFood]).toEqual([7, false, 85]);
  });

  test.each([
    [2, 2],
    [7, 5],
  ])('a barrage on %i defenders drops %i fireballs, which spare the enemies', async (count, fireballs) => {
    const { game, shop, send } = await begin();
    game.waves.startWave(9);
    shop.curUpLevel = 19;
    const defenders = Array.from({ length: count }, (_, i) => {
      const defender = game.createOwner();
      // The fight line is measured inside enemyNode and the defender lies inside ownerNode, so the
      // offset between the two is added.
      defender.node.setPosition(i * 300, FIGHT_LINE_Y + game.enemyNode.y - game.ownerNode.y);
      return defender;
    });
    const enemy = send(11);
    // Stops the roles' own updates, so that the damage counted below comes from the fireballs.
    vi.spyOn(MiNiGamePlayer.prototype, 'update').mockImplementation(() => {});
    showFire();
    await wait(2);
    // Summed, as it does not matter which defenders are hit: seven of them lose 5 * 180 = 900 in
    // total.
    const damage = defenders.reduce((sum, { hp, stats }) => sum + stats.hp - hp, 0);
    expect([damage, enemy.hp, game.bullectNode.children]).toEqual([fireballs * 180, 350, []]);
  });
});
