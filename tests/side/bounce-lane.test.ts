/*
 * Checks the lane of the bounce-ball battle: how waves arrive and walk, how the player's shots
 * pick and hurt monsters, and how skills are cast from their queue. Cases get a fresh battle from
 * begin, place monsters with spawn at a chosen distance and hp (1000 by default), and then grant
 * ammunition or add skills by id. Bullets and skill nodes both hang under battle.skillParent, so
 * an empty parent tells that a cast or a burst is over. Damage is read back from the hp that the
 * monsters have left.
 */
import { describe, expect, test, vi } from 'vitest';
import { Animation, Digits } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { BallState } from '@/side/sub0/board/Ball';
import { Game0 } from '@/side/sub0/Game0';
import { Game0Data } from '@/side/sub0/Game0Data';
import { Ammo } from '@/side/sub0/lane/Ammo';
import { read, seen } from '../eyes';
import { steps, until, wait } from '../time';
import { begin, BUFF, SKILL, wave } from './bounce';
import { useSideStage } from './checks';

describe('the bounce-ball battle', { timeout: 120_000 }, () => {
  useSideStage();

  describe('the lane', () => {
    test('sends its waves while the ball rests, but monsters walk only while the game is playing', async () => {
      const { battle, ball, launch } = await begin({ hasWaves: true });
      const [first] = battle.monsterArr;
      const start = first.node.position;
      await wait(31);
      // The waves have gone on to the fourth, while the first monster has not moved.
      expect([battle.monsterArr.length, read('waveLabel'), first.node.position]).toEqual([
        35,
        '第4波',
        start,
      ]);
      await launch(200, 0);
      await until(() => ball.ballState === BallState.Idle);
      const walked = distance(first.node, start);
      await wait(5);
      // The first value rules out a monster that never set off, for which equal distances would
      // prove nothing.
      expect([walked > 3, distance(first.node, start)]).toEqual([true, walked]);
    });

    test('is shot from the left, once a second, while there is ammunition', async () => {
      const { player, spawn } = await begin();
      const monsters = [spawn(400, 5), spawn(300, 2)];
      // Three seconds without ammunition must not cost any hp, or the next check would find less
      // than 5 and 1.
      await wait(3);
      player.addAmmo(3);
      await wait(0.5);
      expect(monsters.map(({ hp }) => hp)).toEqual([5, 1]);
      await wait(5);
      // The second shot kills the near monster, and the third goes to the far one: 5 becomes 4.
      expect([...monsters.map(({ hp }) => hp), player.ammoCount]).toEqual([4, 0, 0]);
    });

    test('wastes no shot on a monster that is as good as dead', async () => {
      const { player, spawn } = await begin();
      player.upgrade(Game0Data.buffData(19));
      const monsters = [spawn(500, 1), spawn(600, 1)];
      player.addAmmo(10);
      await wait(2);
      // One shot is enough for each monster, so two of the ten are spent. A monster whose deadly
      // bullet is still on its way must not be shot at again.
      expect([monsters.map((monster) => monster.isDie()), player.ammoCount]).toEqual([[true, true], 8]);
    });

    test('fires again at a monster that a hit has left alive, whatever is still in flight', async () => {
      const { spawn } = await begin();
      const monster = spawn(300, 10);
      // Books damage that is still in flight, here as much as the monster's whole hp. The real hit
      // takes 5 of 10, so the monster has to become a target again.
      monster.preDamage(10);
      monster.damage({ damage: 5, isCrit: false });
      expect(monster.isPreDie()).toBe(false);
    });

    test('bursts a hit into bullets that hurt one monster each, but not a bullet whose target has died', async () => {
      const { battle, player, spawn } = await begin();
      const bullets = () =>
        battle.skillParent.getComponentsInChildren(Ammo).map(({ node }) => node.angle + 90);
      for (const buff of [BUFF.burst, BUFF.burst]) player.upgrade(Game0Data.buffData(buff));
      const doomed = spawn(300);
      player.addAmmo(1);
      await until(() => bullets().length);
      // Kills the target while the bullet is in flight. The bullet then vanishes without a burst.
      doomed.damage({ damage: 1000, isCrit: false });
      await steps(2);
      expect(bullets()).toEqual([]);

      const monsters = [spawn(300, 1), spawn(400), spawn(500)];
      player.addAmmo(1);
      await wait(3);
      // Two burst buffs give six bullets, 16 degrees apart. Three of them take 1 each from the
      // second monster. They are still flying afterwards, yet the third monster stays unhurt, as a
      // bullet is spent after one victim.
      expect([bullets(), monsters.map(({ hp }) => hp)]).toEqual([
        [32, 16, 0, -16, -32, -48],
        [0, 997, 1000],
      ]);
      await wait(4);
      expect(bullets()).toEqual([]);
    });

    test('shows a hit as a number that fits, and the first look for an unknown monster type', async () => {
      const { battle } = await begin();
      const error = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
      const monster = battle.createMonster({ ...wave(), type: 31 });
      expect([monster.sp.data === monster.spArr[0], error.mock.calls]).toEqual([
        true,
        [['怪物类型错误', 31]],
      ]);
      // JavaScript writes 1e16 with all its 17 digits, which makes the label too wide at full
      // scale.
      monster.damage({ damage: 1e16, isCrit: true });
      monster.damage({ damage: 55, isCrit: false });
      const clips = battle.numberParent.getComponentsInChildren(Animation).map(({ clip }) => clip);
      expect(clips).toEqual(['doubleDamage', 'damage']);
      const label = battle.numberParent.getComponentInChildren(Digits)!;
      expect([label.string, label.node.scale < 1]).toEqual(['-10000000000000000', true]);
    });
  });

  describe('skills', () => {
    // The near monster is the front one; the far one is out of reach of the swab and the hair.
    test.each([
      ['scalpel', 10, 5],
      ['laser', 11, 11],
      ['swab', 10, 0],
      ['hair', 5, 0],
    ] as const)(
      'the %s takes %i from a near monster and %i from a far one, each time',
      async (name, near, far) => {
        const { game, battle, spawn } = await begin();
        const monsters = [spawn(150), spawn(500)];
        // The second round starts when the first cast is over. The totals must double exactly, say
        // from 10 and 5 to 20 and 10 for the scalpel, so nothing left from the first cast may
        // block or add hits.
        for (const casts of [1, 2]) {
          game.skills.addSkill(SKILL[name]);
          await until(() => battle.skillParent.children.length === 0, 6);
          expect(monsters.map(({ hp }) => 1000 - hp)).toEqual([near * casts, far * casts]);
        }
      },
    );

    test.each([
      ['scalpel', 20],
      ['laser', 22],
      ['swab', 20],
      ['hair', 10],
    ] as const)(
      'the %s takes %i when it is queued twice, and reuses its node at once',
      async (name, total) => {
        const { game, battle, spawn } = await begin();
        const monster = spawn(150);
        // The second cast follows without a gap. Each total is twice the near damage of a single
        // cast, such as 2 * 11 for the laser.
        for (const id of [SKILL[name], SKILL[name]]) game.skills.addSkill(id);
        await until(() => battle.skillParent.children.length === 0, 12);
        expect(1000 - monster.hp).toBe(total);
      },
    );

    test('the lightning throws twenty bolts, each of which points at its monster', async () => {
      const { game, battle, spawn } = await begin();
      const monsters = [spawn(300, 1000, 300), spawn(400, 1000, -400)];
      game.skills.addSkill(SKILL.lightning);
      // Read straight after the cast, with no wait between: the bolts and their damage are there
      // at once.
      const bolts = battle.skillParent.children.filter(({ name }) => name === 'bolt');
      const hits = [45, -45].map((angle) => bolts.filter((bolt) => Math.round(bolt.angle) === angle).length);
      // How the bolts are shared out is left open. What must hold is that the bolts at an angle
      // match the hp lost by the monster there, at 5 a bolt.
      expect([bolts.length, hits]).toEqual([20, monsters.map(({ hp }) => (1000 - hp) / 5)]);
    });

    test('play one at a time in the chosen order, and neither an unknown id nor an empty lane blocks the queue', async () => {
      const { game, battle } = await begin();
      // With no monster in the lane, the lightning, the swab and the hair are passed over, as is
      // the unknown id 5. The laser (Skill2) and the scalpel (Skill0) still play.
      for (const id of [SKILL.lightning, 5, SKILL.laser, SKILL.swab, SKILL.hair, SKILL.scalpel, SKILL.laser])
        game.skills.addSkill(id);
      const casts: string[] = [];
      await until(() => {
        const playing = battle.skillParent.children.map(({ name }) => name).join();
        // Records changes only. Two skills at the same time would show up as a joined name such as
        // "Skill2,Skill0".
        if (playing !== casts.at(-1)) casts.push(playing);
        return playing === '';
      });
      expect(casts).toEqual(['Skill2', 'Skill0', 'Skill2', '']);
    });

    test('a skill that is cut off by a replay does not block the next game', async () => {
      const { round, game, spawn } = await begin();
      spawn(300);
      game.skills.addSkill(SKILL.hair);
      // Stops in the middle of the cast, so that the replay cuts it off.
      await wait(0.6);
      const next = (await round.replay()).root.getComponent(Game0)!;
      next.skills.addSkill(SKILL.laser);
      expect(seen('Skill2')).not.toBeNull();
    });
  });
});
