/*
 * Checks the perks that apply to all weapons, using weapon 1 as the sample. For each buff type,
 * `PROMISES` pairs a measurement, run once with the perk and once without, with the factor
 * expected between the two results. A last test covers how the critical damage of role and weapon
 * combine.
 */
import { expect, test, vi } from 'vitest';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { BuffType as T } from '@/battle/Const_Game';
import type { BuffRow } from '@/battle/contracts';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { ChainRush } from '@/battle/ui/ChainRush';
import { Range } from '../range';
import { inWholeUpdates } from './promises';

/** How to measure a buff type, and the factor by which a buff row should change that measurement. */
type Promised = [seen: (perks: number[]) => Promise<number>, factor: (buff: BuffRow) => number];

/**
 * A value of 20 gives a factor of 1.2 here and 0.8 in `less`.
 */
const more = ({ value: [percent] }: BuffRow) => 1 + percent / 100;
const less = ({ value: [percent] }: BuffRow) => 1 - percent / 100;
const pills = (perks: number[]) => Range.open({ weapon: 1, perks, speed: 2 });

const PROMISES: Partial<Record<T, Promised>> = {
  [T.伤害加成]: [async (perks) => (await Range.watch(3, { weapon: 1, perks })).blows[0].lost, more],
  [T.攻击速度]: [
    async (perks) => {
      const { shots } = await Range.watch(12, { weapon: 1, perks });
      // Shots per second from the first to the last shot; n shots span n - 1 gaps.
      return (shots.length - 1) / (shots.at(-1)! - shots[0]);
    },
    (buff) => {
      const { skillcd } = Excel.dragonskill(1)!;
      // Cooldowns last whole updates, so the gain differs from the plain percentage. For example,
      // 0.5 s is 30 updates; 10 percent more speed needs 27.3, rounded up to 28, and the factor is
      // 30 / 28 = 1.07.
      return inWholeUpdates(skillcd) / inWholeUpdates(skillcd / more(buff));
    },
  ],
  [T.减速]: [async (perks) => (await pills(perks)).chain.getMoveSpeed(), less],
  [T.减少冲刺效果]: [
    async (perks) => {
      const { chain } = await pills(perks);
      // The rush ends at the last row of the range.
      new ChainRush({ ...Excel.dragonlevel(1)!, startstopspeed: [20] }, [chain]).dragonSpeed(0);
      return chain.addspeed;
    },
    less,
  ],
  [T.高品质概率]: [
    async (perks) => {
      // Opened only for its effect on the battle state, from which the choices are then drawn up.
      await pills(perks);
      const words = Logic_BuffControl.getCiTiaoArray(0, 0);
      const weightOf = (quality: number) => words.find(({ item }) => item.quality === quality)!.weight;
      // Taken relative to quality 1, so a change that scales all weights alike would not show.
      return weightOf(3) / weightOf(1);
    },
    more,
  ],
  // The number of extra choices that a kill opens.
  [T.击杀额外词条获得]: [
    async (perks) => {
      // Many trials keep chance within the tolerance: at 5 percent, the share over 2000 kills has
      // a standard deviation of about 0.005, against an allowed 0.02.
      const segments = 2000;
      const { chain } = await Range.open({ weapon: 1, perks, segments, bodies: 3 });
      const heard = vi.spyOn(EventMgr, 'dispatchEvent');
      for (const segment of chain.fenduanObject) segment.cleanFenDuan();
      const choices = heard.mock.calls.filter(([event]) => event === EVENT_TYPE.Game_Word).length;
      heard.mockRestore();
      // The added 1 keeps the measurement without the perk from being zero, since it becomes the
      // divisor. A chance of 5 percent then reads as 1.05 / 1.
      return 1 + choices / chain.fenduanObject.length;
    },
    ({ probability: [chance] }) => 1 + chance / 100,
  ],
};

test.each(Logic_BuffControl.getMyAllWords(-1))(
  'for all weapons, $id $citiaobiaoti: $citiaomiaoshu',
  async ({ id, citiaoshuzhitype }) => {
    for (const buff of citiaoshuzhitype.map((one) => Excel.dragonbuff(one)!)) {
      const kind: T = buff.valuetype;
      const promised = PROMISES[kind];
      if (!promised) throw new Error(`PROMISES in this file doesn't say what ${T[kind]} must change`);
      const [seen, factor] = promised;
      const found = (await seen([id])) / (await seen([]));
      // The tolerance is absolute here: a factor of 1.2 accepts results between 1.18 and 1.22.
      expect(Math.abs(found - factor(buff)), `${T[kind]} gives ${found}`).toBeLessThan(0.02);
    }
  },
);

test("a critical hit multiplies by the role's and the weapon's crit damage", async () => {
  const { weapon } = await Range.open({ weapon: 1, role: { critDamage: 2.5 } });
  const plain = weapon.getSkillAttack().attack;
  expect(weapon.getSkillAttack(true).attack / plain).toBe(2.5);
  // The two bonuses add up, 2.5 + 0.5 = 3. The row is copied, so the change doesn't reach other
  // users of the original object.
  weapon.skilldata = { ...weapon.skilldata, skillcriticalharm: 0.5 };
  expect(weapon.getSkillAttack(true).attack / plain).toBe(3);
});
