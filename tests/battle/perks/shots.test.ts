/*
 * Runs the common weapon tests for weapons that mostly fire or throw things, and supplies promises
 * where the general measurement doesn't fit. Each override reads flights, blows or shot times from
 * the reports and returns a found and an expected number. Where a perk must meet a second
 * condition, the found number becomes 0 if that fails, which no tolerance here accepts. Chain
 * lengths and observation times are adjusted so that the effects can occur.
 */
import { expect, test } from 'vitest';
import { abnormalType, BuffType as T } from '@/battle/Const_Game';
import { Range } from '../range';
import type { Report } from '../report';
import { describeWeapon } from './describeWeapon';
import {
  atLeast,
  blowsOf,
  bullets,
  flightsOf,
  mean,
  meanOf,
  mostWithin,
  ROLE,
  type Measure,
  type Promised,
} from './promises';

const way = (report: Report) => meanOf(report, (flight) => flight.way);

describeWeapon(1);

test('a burst still adds shots when the weapon already fires faster than bursts usually do', async () => {
  // A `_cd` of 5 makes the weapon fast from the start; the perk still has to add more than a
  // quarter to the shots.
  const shots = async (perks: number[]) =>
    (await Range.watch(6, { weapon: 1, role: { _cd: 5 }, perks })).shots.length;
  expect(await shots([10])).toBeGreaterThan(1.25 * (await shots([])));
});

const BOLT = 3;
/** How many bullets of that kind each shard throws. The last shards have not finished yet. */
const thrown =
  (bulletId: number): Promised =>
  (now, _, { value: [pieces] }) => {
    // Divides the finished split bullets of this kind by the bullets that the weapon fired itself.
    const perShard = flightsOf(now, bulletId).filter(({ isFenLie }) => isFenLie).length / bullets(now);
    return [perShard, pieces, 0.2];
  };
describeWeapon(2, {
  chain: { segments: 24 },
  seconds: 90,
  promises: { [T.子弹击中分裂效果]: thrown(2), [T.攻击释放其他攻击]: thrown(BOLT) },
});

const burns = (report: Report) => report.blows.filter(({ kind }) => kind === abnormalType.burn);
const lightest = (report: Report) => Math.min(...burns(report).map(({ harm }) => harm));
describeWeapon(3, {
  // Long enough to come within the ring's range.
  chain: { segments: 32 },
  promises: {
    [T.对燃烧效果加成]: (now, before, { value: [more] }) => {
      // The perk has to do two things: give over 20 percent more burn ticks and make the lightest
      // tick stronger by its value.
      const isLonger = burns(now).length > 1.2 * burns(before).length;
      return [isLonger ? lightest(now) / lightest(before) : 0, 1 + more / 100];
    },
    [T.连续攻击]: (now, _, { valuetime: [gap] }) => {
      const [first, second] = flightsOf(now);
      // The pause between the end of one flight and the start of the next: a flight from 1 s
      // lasting 0.8 s and a second one at 2.3 s are 0.5 s apart.
      return [second.from - first.from - first.seconds, gap, 0.2];
    },
  },
});

describeWeapon(9, {
  chain: { segments: 20 },
  promises: {
    [T.棉签圆形斩]: (now, before) => {
      // Counts distinct segments in the first flight, so repeated hits on one segment don't pass
      // for a wider slash.
      const struck = (report: Report) =>
        new Set(flightsOf(report)[0].blows.map(({ segment }) => segment)).size;
      return atLeast(struck(now), struck(before) + 2);
    },
    [T.棉签火球]: (now) => {
      // The fireballs must start in pairs, with the next pair one second later, and at least one
      // has to hit.
      const [one, other, next] = flightsOf(now, 39);
      const isPair = one.from === other.from && blowsOf(now, 39).length > 0;
      return [isPair ? next.from - one.from : 0, 1, 0.05];
    },
  },
});

describeWeapon(13, {
  promises: {
    // The box deals no damage itself; its needles do.
    [T.获得一个新攻击]: (now, before) => atLeast(blowsOf(now, 23).length / blowsOf(before, 23).length, 1.2),
    [T.子弹弹射效果]: (now, before) => atLeast(way(now) / way(before), 1.3),
  },
});

/** Hits that land after the burst animation has ended. */
const lingers = (now: Report): Measure => {
  // Counts the hits in the last 4 s of each flight. A flight from 10 s that lasts 9 s contributes
  // its hits after 15 s.
  const late = flightsOf(now).map(({ from, seconds, blows }) =>
    blows.filter(({ at }) => at > from + seconds - 4),
  );
  return atLeast(mean(late.map((blows) => blows.length)), 7);
};
describeWeapon(14, {
  // The chain fills the field, so a puddle touches it wherever the bubble bursts.
  chain: { segments: 34 },
  promises: {
    [T.击中出毒水]: lingers,
    [T.击中出毒漩涡]: lingers,
    [T.子弹弹射效果]: (now, before) => atLeast(way(now) / way(before), 1.2),
  },
});

describeWeapon(15, {
  keeps: ['bullet_longtou', 'item_trail_lv'],
  seconds: 45,
  promises: {
    // Only flights that hit something count.
    [T.子弹数量增加]: (now, _, { value: [more] }) => [
      now.flights.filter(({ blows }) => blows.length).length,
      1 + more,
    ],
    // A blow without a flight shows that the explosion itself deals damage. Only then are the
    // effects counted per hit of the first flight.
    [T.命中爆炸效果]: (now, _, { probability: [chance] }) => [
      now.blows.some(({ flight }) => !flight) ? now.effects.length / now.flights[0].blows.length : 0,
      chance / 100,
      0.4,
    ],
    // The second shot waits for the first to finish, so the longer life shows as a later second
    // shot.
    [T.增加武器持续时间]: ({ shots }, before, { value: [more] }) => [shots[1] - before.shots[1], more, 0.1],
    // The return flight varies by more than the perk saves.
    [T.攻击速度]: (now, before) => atLeast(before.shots[1] - now.shots[1], 0.04),
  },
});

describeWeapon(16, {
  chain: { segments: 36 },
  promises: {
    // The first three shots are one series of scratches, so the gap from index 2 to 3 is the wait
    // for the next series. A value of 29 should shorten it by a factor of 1 + 0.29 / 2.9 = 1.1.
    [T.攻击速度]: (now, before, { value: [more] }) => [
      (before.shots[3] - before.shots[2]) / (now.shots[3] - now.shots[2]),
      1 + more / 100 / ROLE._cd,
      0.02,
    ],
    // The weapon scratches three times even without perks.
    [T.连续攻击]: (now, _, { value: [more], valuetime: [gap] }) => [
      mostWithin(now, (more + 3) * gap),
      3 + more,
    ],
  },
});

describeWeapon(17, {
  seconds: 300,
  promises: {
    // Few blows make the share noisy even over 300 s: with a chance of 10 percent, anything from 3
    // to 17 percent passes.
    [T.击退效果]: (now, _, { probability: [chance] }) => [now.knocks / now.blows.length, chance / 100, 0.7],
  },
});

// Going back should nearly double the distance covered.
describeWeapon(19, {
  promises: { [T.反方向后退]: (now, before) => atLeast(way(now) / way(before), 1.9) },
});
