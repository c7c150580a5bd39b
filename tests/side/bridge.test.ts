/*
 * Plays real rounds of the bridge shooter and pins the numbers of its opening, gates, props, waves
 * and defeat. `open` begins a seeded round and hands out live objects; `fight` builds on it, gets
 * past the opening and swaps in the chosen wave rows. The tests then set fields of the squad
 * directly, let game time pass with `wait` and `until`, and compare fields and visible labels.
 * After `fight`, assigning the volley interval is what makes the squad fire again.
 */
import { describe, expect, test } from 'vitest';
import { physics } from '@/engine';
import { Excel } from '@/excel';
import { itemData } from '@/excel/itemData';
import { Game48EntryNode } from '@/side/MiNiGame48/Game48EntryNode';
import { Game48Ice } from '@/side/MiNiGame48/Game48Ice';
import { Game48Monster } from '@/side/MiNiGame48/Game48Monster';
import { applyProp } from '@/side/MiNiGame48/Game48Prop';
import { GATE_STATS } from '@/side/MiNiGame48/gateStats';
import { MiNiGame48 } from '@/side/MiNiGame48/MiNiGame48';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { checkSideGame, useSideStage } from './checks';

// `idleLoses` keeps its default, so an untouched round must end in defeat. The pause comparison
// splits the 45 seconds into seven stretches of about 6.4 s.
checkSideGame('bridge', { pausedSeconds: 45 });

describe('the bridge shooter', { timeout: 120_000 }, () => {
  useSideStage();

  async function open() {
    const round = await Round.begin({ game: 'bridge', seed: 1, idle: true });
    const game = round.root.getComponent(MiNiGame48)!;
    const monsters = () => game.hostNode.getComponentsInChildren(Game48Monster);
    return { round, game, squad: game.squad, monsters };
  }

  /** Skips the opening. The fight has only these rows of the wave table, and the squad holds its fire. */
  async function fight(...rowIds: number[]) {
    const scene = await open();
    const { game, squad } = scene;
    await until(() => squad.node.active);
    squad.volley.stop();
    // Gates left from the opening would come first in `buffNode`, where a test looks for its gate
    // at `children[0]`.
    game.mgr.recycleChildren(game.buffNode);
    game.waves.begin(rowIds.map((id) => Excel.zhiboweikongbc(id)!));
    return scene;
  }

  // The swipe goes 100 left, then 150 right, and ends 50 right of its start. The expected gates
  // belong to that final place, not to the first direction.
  test.each([
    ['without a swipe', [], 6, 0.5],
    ['with a swipe that ends on the right', [-100, 150], 4, 1],
  ])('the opening, %s, takes the gates of one side', async (_, moves, attack, interval) => {
    const { squad } = await open();
    const finger = await new Finger().down({ x: 375, y: 300 });
    for (const x of moves) await finger.by(x, 0);
    await finger.up();
    await until(() => squad.node.active);
    expect([squad.attack, squad.volley.interval, physics.fixedStep]).toEqual([attack, interval, 1 / 30]);
  });

  test('the opening shows its gates until the first touch', async () => {
    const { squad } = await open();
    await wait(9);
    expect([squad.attack, read('hint')]).toEqual([1, '左右滑动选择']);
    await tap({ x: 375, y: 300 });
    await until(() => squad.node.active, 7);
  });

  test('bullets fly in seven columns, from fourteen roles at most', async () => {
    const { game, squad } = await fight(25);
    // Set above the limit on purpose: it reads back as 20, of which 14 fire, two to a column.
    squad.curRole = 25;
    squad.volley.interval = 1;
    // Long enough for one volley at an interval of 1 s, too short for a second, which would double
    // the list.
    await wait(1.05);
    // From the centre outwards, 18 apart, left before right. `toEqual` compares the order too.
    const columns = [0, -18, 18, -36, 36, -54, 54];
    expect([squad.curRole, game.bullectNode.children.map(({ x }) => x)]).toEqual([
      20,
      [...columns, ...columns],
    ]);
  });

  test('a gate rises with every hit up to its cap, and is applied when the squad walks through', async () => {
    const { game, squad } = await fight(24);
    const gate = game.buffNode.children[0].getComponent(Game48EntryNode)!;
    // The last step lies between 144 and 145 hits; 999 hits add nothing to X3.
    expect([0, 127, 144, 145, 999].map((hits) => GATE_STATS[3].text(gate.valueAfter(hits)))).toEqual([
      '÷20',
      'X0',
      'X2',
      'X3',
      'X3',
    ]);
    // A single role needs 145 shots to reach the cap, about 7.3 s at this rate. The attack of 6
    // from the opening then becomes 6 × 3 = 18.
    squad.volley.interval = 0.05;
    await until(() => read('tipsLabel') === '攻击X3');
    expect([squad.attack, game.buffNode.children]).toEqual([18, []]);
  });

  test('a gate that the squad avoids changes nothing', async () => {
    const { game, squad } = await fight(24);
    squad.node.x = 270;
    await until(() => game.buffNode.children.length === 0);
    expect(squad.attack).toBe(6);
  });

  test('gates at the edges of their range', async () => {
    const { squad } = await fight(25);
    // Key, gate value and expected stats, from an attack of 100 and an interval of 0.1. Negative
    // values divide: -3.9 acts as 3, and 100 / 3 = 33.3 ends as 34. Attack bottoms out at 1,
    // `comb` at 0, and the interval stays within 0.02 and 5: a value of 10 would give 0.01.
    const cases = [
      [3, 0.5, { attack: 1 }],
      [3, -0.5, { attack: 100 }],
      [3, -3.9, { attack: 34 }],
      [1, -108, { attack: 1 }],
      [2, 0.5, { volley: { interval: 5 } }],
      [2, -0.5, { volley: { interval: 0.1 } }],
      [2, -2, { volley: { interval: 0.2 } }],
      [2, 10, { volley: { interval: 0.02 } }],
      [4, 12.6, { comb: 12.6 }],
      [4, -23, { comb: 0 }],
    ] as const;
    for (const [key, value, expected] of cases) {
      // `apply` changes the squad in place, so without this reset the cases would build on each
      // other.
      Object.assign(squad, { attack: 100, comb: 0 });
      squad.volley.interval = 0.1;
      GATE_STATS[key].apply(squad, value);
      const { attack, comb, volley } = squad;
      // Key and value are compared only so that a failure names its case.
      expect({ key, value, attack, comb, volley: { interval: volley.interval } }).toMatchObject({
        key,
        value,
        ...expected,
      });
    }
  });

  test('the ice column hands out every prop, and the dragon leaves no pellet behind', async () => {
    const { game, squad } = await fight(24);
    const breakLowest = () => game.IceNode.getComponentInChildren(Game48Ice)!.onHit(Infinity);
    squad.node.x = 270;
    breakLowest();
    await until(() => read('tipsLabel') === '人数+5');
    expect(squad.curRole).toBe(6);
    while (game.IceNode.children.length > 0) {
      await wait(0.6);
      breakLowest();
    }
    // The bullet node must be empty at the end, which a firing squad would prevent.
    squad.volley.stop();
    await until(() => game.bullectNode.find('Pellet'));
    const { curRole, attack, bite, bullet } = squad;
    // The attack is 1896 only in this order: doubled, raised by 580, then tripled. Adding 580
    // before doubling would give 3636.
    expect({ curRole, attack, bite, bullet }).toEqual({
      curRole: 10,
      attack: (26 * 2 + 580) * 3,
      bite: 2,
      bullet: 'Bullet2',
    });
    await wait(4);
    expect([game.bullectNode.children, game.holyNode.active]).toEqual([[], false]);
  });

  test.each([
    ['is still above the screen', 0, 1],
    ['has armed the next one', 8, 2],
  ])(
    'the bell stops the teams, and neither repeats nor loses a wave while one %s',
    async (_, seconds, waves) => {
      const { game, monsters } = await fight(25, 27);
      await wait(seconds);
      applyProp(new itemData(6, 1));
      const [team] = game.hostNode.children;
      const { y } = team;
      // The first wave has 12 monsters. At 4.9 s the team must still stand where it was; at 9.2 s
      // a repeated wave would show as 24 in the first case, and a lost one as 12 in the second.
      await wait(4.9);
      expect([team.y, monsters().length]).toEqual([y, 12]);
      await wait(4.3);
      expect(monsters()).toHaveLength(12 * waves);
    },
  );

  test.each([
    [0.1, '病菌冲到了护栏边！'],
    [5, '攻速太慢，没挡住病菌！'],
  ])(
    'a boss at the railing takes four roles a second, but none during a pause; volleys every %d s',
    async (interval, cause) => {
      const { round, squad } = await fight(40);
      // Eleven roles fall to 7, then to 3, so the bite after the pause is the last.
      squad.curRole = 11;
      await until(() => squad.curRole === 7);
      // `until` yields the seconds it waited; the bites must lie one second apart, within 0.05.
      expect(await until(() => squad.curRole === 3)).toBeCloseTo(1, 1);
      await press('pauseBtn');
      await wait(10);
      expect([squad.curRole, round.result]).toEqual([3, undefined]);
      // Assigned during the pause, so that it is in force when the round is lost and the cause is
      // chosen.
      squad.volley.interval = interval;
      await press('closeBtn');
      await until(() => round.result, 2.5);
      await until(() => read('cause'), 1);
      expect([round.result, read('cause')]).toEqual(['fail', cause]);
    },
  );

  test('a wave that dies before the arming line is followed by the next, and the last death wins', async () => {
    const { round, monsters } = await fight(25, 40);
    for (const count of [12, 1]) {
      await until(() => monsters().length === count, 6);
      // Killing all 12 of the first wave must not win while the boss is still to come.
      expect(round.result).toBeUndefined();
      for (const monster of monsters()) monster.onHit(Infinity);
    }
    await until(() => round.result, 2);
    expect(round.result).toBe('win');
  });
});
