/*
 * Runs the ice-wall shooter through its buffs, falling blocks, waves and bosses, mostly in
 * simulated time. The tests call begin either without a wave, for a normal start with the heroes
 * firing, or with one, for a chosen wave in which damage comes from the test itself. They then act
 * on the live game objects and wait for a state or a result to appear. In this game curWave counts
 * from 0, while begin counts from 1.
 */
import { describe, expect, test } from 'vitest';
import { Digits, Size, Skeleton } from '@/engine';
import { buffOf } from '@/side/MiNiGame33/buffs';
import { Game33Ice } from '@/side/MiNiGame33/Game33Ice';
import { MiNiGame33 } from '@/side/MiNiGame33/MiNiGame33';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read } from '../eyes';
import { Finger } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

checkSideGame('ice-wall');

describe('the ice-wall shooter', { timeout: 120_000 }, () => {
  useSideStage();

  /** With `wave`, counted from 1, the game starts there and the heroes hold their fire. */
  async function begin(wave?: number) {
    const round = await Round.begin({ game: 'ice-wall', seed: 1, idle: true });
    const game = round.root.getComponent(MiNiGame33)!;
    if (wave) {
      // The timers set at the normal start go first, so they cannot interfere with the chosen
      // wave. Called after startWave, this would cancel that wave's own timers too.
      game.unscheduleAll();
      game.heroes.volley.stop();
      game.startWave(wave - 1);
    }
    const blocks = () => game.IceNode.getComponentsInChildren(Game33Ice);
    return { round, game, heroes: game.heroes, blocks };
  }

  test('names its unlock level, and fires one bullet every half second', async () => {
    const { game } = await begin();
    // Long enough for the shots at 0.5 and 1.0 seconds but not for the one at 1.5, hence two
    // bullets.
    await wait(1.1);
    expect([read('unlockLabel'), game.bullectNode.children.map(({ x }) => x)]).toEqual([
      '通关第五关解锁此玩法',
      [0, 0],
    ]);
  });

  test('buffs stop at eight bullets, three heroes and a tenth of a second', async () => {
    const { game, heroes } = await begin();
    // The amounts overshoot on purpose: 1 + 4 + 4 bullets are cut to 8, and 1 + 1 + 5 heroes to 3.
    for (const [kind, amount] of [
      [2, 4],
      [2, 4],
      [23, 1],
      [23, 5],
      [3, 5000],
      [4, 25],
      [5, 2],
    ])
      buffOf(kind, amount).apply();
    // One interval of 0.1 has passed and the second has not, so the field holds a single volley of
    // 8 x 3 = 24 bullets.
    await wait(0.12);
    expect([heroes.attack, heroes.volley.interval, game.bullectNode.children.length]).toEqual([70, 0.1, 24]);
  });

  test('a block returns harder when it is broken, and as it was when it reaches the pit', async () => {
    const { heroes, blocks } = await begin(1);
    const [first, second] = blocks();
    // 100 breaks the first block, which grants a bullet and comes back at the end of the row with
    // level 1. The second block survives its 110 with 40 HP left.
    first.onHit(100);
    second.onHit(110);
    expect([heroes.bulletCount, blocks().at(-1)!.state]).toMatchObject([
      2,
      { row: { id: 1 }, level: 1, hp: 5000 },
    ]);
    // By now the damaged block has dropped into the pit. It is back at the end with the same level
    // and its remaining 40 HP, so the pit neither heals nor hardens it.
    await until(() => blocks()[0].state.row.id === 3);
    expect([blocks().length, blocks().at(-1)!.state]).toMatchObject([
      10,
      { row: { id: 2 }, level: 0, hp: 40 },
    ]);
  });

  test('a volley that overkills a block grants its buff once', async () => {
    const { heroes, blocks } = await begin(1);
    heroes.addBullets(3);
    heroes.node.x = -270;
    heroes.arm(100, 1);
    await until(() => blocks()[0].state.row.id === 2);
    // The volley has 1 + 3 bullets and one of them is enough for the block. A count of 5 means one
    // grant, and 10 blocks mean that it was put back once.
    expect([heroes.bulletCount, blocks().length]).toEqual([5, 10]);
  });

  test.each([
    ['fireballs', 7, 800],
    ['thunder', 11, 1200],
    ['the flash', 15, 1000],
    ['the tornado', 19, 500],
  ])('%s hurts by its table row, and leaves nothing on the field', async (_, kind, damage) => {
    const { game } = await begin(7);
    // Waits until a monster has come past the middle, so that the effect has something to hit.
    await until(() => game.monsters.some(({ node }) => node.y < 0));
    const hp = () => game.monsters.filter(({ isVisible }) => isVisible).map((monster) => 50_000 - monster.hp);
    buffOf(kind, 1).apply();
    await wait(5.5);
    // The heroes hold their fire, so each loss must be a whole multiple of the buff's damage. The
    // length check comes first because an empty list would pass the remainder check.
    const losses = hp().filter((loss) => loss > 0);
    expect(losses.length).toBeGreaterThan(0);
    expect(losses.filter((loss) => loss % damage !== 0)).toEqual([]);
    expect([game.bullectNode.children, game.hitNode.children, game.tornadoNode.node.active]).toEqual([
      [],
      [],
      false,
    ]);
  });

  test('a pause does not shorten the gap between two waves', async () => {
    const { game } = await begin(1);
    await until(() => game.monsters.length === 10 && game.monsters.every(({ isVisible }) => isVisible));
    await press('pauseBtn');
    await wait(20);
    await press('closeBtn');
    expect([game.curWave, game.monsters.length]).toEqual([0, 10]);
    // until returns the seconds it waited. Had the gap run on during the 20 seconds of pause, the
    // next wave would start at once.
    expect(await until(() => game.curWave === 1)).toBeGreaterThan(3);
  });

  test('each arriving walker costs ten life', async () => {
    const { game } = await begin(1);
    await until(() => game.hp < 100);
    expect(game.hp).toBe(90);
  });

  test("the first boss's stick locks the drag for two seconds", async () => {
    const { game, heroes } = await begin(6);
    heroes.node.x = 105;
    await until(() => game.mgr.faintState);
    await (await (await new Finger().down({ x: 300, y: 200 })).by(-50, 0)).up();
    expect(heroes.node.x).toBe(105);
    // The drag attempt has used up a little of the two seconds, so about 1.95 remain.
    expect(await until(() => !game.mgr.faintState)).toBeCloseTo(1.95, 1);
  });

  test('a boss that was killed in mid-throw walks again in its next life', async () => {
    const { game } = await begin(6);
    await until(() => game.hostNode.find('MosterSp')?.getComponent(Skeleton)!.animation === 'gongji2');
    const [boss] = game.monsters;
    boss.onHit(boss.hp);
    // With the timers cancelled no other wave begins, and the field can empty before wave 24 is
    // started by hand.
    game.unscheduleAll();
    await until(() => game.monsters.length === 0);
    game.startWave(23);
    // boss is still the object from the first life, so this passes only if the pool hands it out
    // again and the interrupted throw has left nothing that holds it back.
    await until(() => boss.isVisible && !boss.isDead, 12);
  });

  test('a skull ends the game', async () => {
    const { round, game } = await begin(15);
    await until(() => round.result);
    expect([round.result, game.hp, game.monsters[0].node.y > 0]).toEqual(['fail', 0, true]);
  });

  test('a boss that dies while it bites still ends the game', async () => {
    const { round, game } = await begin(6);
    await until(() => game.mgr.IsGameOver);
    // The game is already over but the result is not yet out. Killing the biter in between must
    // not hold the result up.
    game.monsters[0].onHit(Infinity);
    await until(() => round.result, 2);
    expect(round.result).toBe('fail');
  });

  test('the last boss shows its HP in full, and only its death wins, however long that takes', async () => {
    const { round, game } = await begin(27);
    game.heroes.node.find('Player')!.active = false;
    // Asks for the win while the boss is alive, which must have no effect even after 22 seconds.
    game.gameWin();
    await wait(22);
    const label = game.hostNode.find('bloodLab')!;
    expect([round.result, game.curWave, label.getComponent(Digits)!.string]).toEqual([
      undefined,
      26,
      '50000000000000000',
    ]);
    // Both widths are in the parent's units only after the label's scale is applied. All 17 digits
    // must fit.
    expect(label.getComponent(Size)!.width * label.scale).toBeLessThan(
      label.parent!.getComponent(Size)!.width,
    );
    game.monsters[0].onHit(5e16);
    await until(() => round.result, 2);
    expect(round.result).toBe('win');
  });
});
