import { BuffType as T } from '@/battle/Const_Game';
import type { Blow, Report } from '../report';
import { describeWeapon } from './describeWeapon';
import { blowsOf, CHANCE, flightsOf, mean, meanOf, type Promised } from './promises';

const JUMP = 28;
const SPLINTER = 41;
/** A path within range of the towers and the heavy slash. */
const NEAR = { path: [100, 0, -100, -200].flatMap((y) => [-340, 340].map((x) => ({ x, y }))) };

/** A hit's damage without the critical bonus. */
const plain = ({ lost, isCrit }: Blow) => lost / (isCrit ? 2 : 1);
const first = (report: Report, bulletId: number) => plain(blowsOf(report, bulletId)[0]);

/** The second hit on a segment is one step stronger, and the strongest has the full bonus of the perks. */
const sameTarget: Promised = ({ blows, range: { weapon } }) => {
  const harms = blows.filter(({ segment }) => segment === blows[0].segment).map(plain);
  const rows = weapon.skillbuffs.get(T.同一目标增伤)!;
  const [step, most] = [0, 1].map((i) => rows.reduce((sum, { value }) => sum + value[i], 0) / 100);
  return [mean(harms) / harms[0], mean(harms.map((_, i) => 1 + Math.min(step * i, most)))];
};

/** Seconds between the hits of the first tower that attacks. Its beams all hit at once. */
const beat = ({ flights }: Report) => {
  const [a, b] = new Set(flights.find(({ blows }) => blows.length > 9)!.blows.map(({ at }) => at));
  return b - a;
};

describeWeapon(4, {
  chain: NEAR,
  promises: {
    [T.触发hp比值伤害]: ({ blows }, _, { value: [percent], probability: [chance] }) => {
      const lucky = blows.filter(({ lost, harm }) => lost > harm + 1);
      const share = lucky[0].lost / lucky[0].segment.fenduanHp;
      return [(share * lucky.length) / blows.length, (percent * chance) / 1e4, CHANCE];
    },
    [T.缩短武器间隔伤害时间]: (now, before, { value: [less] }) => [
      beat(now) / beat(before),
      1 - less / 100,
      0.03,
    ],
  },
});

describeWeapon(6, {
  // Enough HP to survive the perk that removes a share of it with each strike.
  chain: { hp: 1e12 },
  promises: { [T.同一目标增伤]: sameTarget },
});

describeWeapon(7, {
  promises: {
    // A ring has 9 to 12 splinters.
    [T.爆炸碎裂]: (now) => [flightsOf(now, SPLINTER).length / flightsOf(now).length, 10.5, 0.15],
  },
});

describeWeapon(10);

describeWeapon(11, { chain: NEAR, promises: { [T.同一目标增伤]: sameTarget } });

describeWeapon(18, {
  promises: {
    [T.穿透次数]: (now, _, { value: [jumps] }) => [blowsOf(now, JUMP).length / flightsOf(now).length, jumps],
    [T.穿透伤害衰减值缩减]: (now, before, { value: [less] }) => {
      const loss = (report: Report) => 1 - first(report, JUMP) / first(report, 8);
      return [loss(now) / loss(before), 1 - less / 100];
    },
    [T.指定武器增伤]: (now, before, { value: [more] }) => {
      const full = first(before, 8) * 0.7;
      return [(first(now, JUMP) - first(before, JUMP)) / full, more / 100];
    },
  },
});

describeWeapon(22, {
  // This perk never triggers on a chain that can't die.
  without: [209],
  promises: {
    [T.创口贴变红]: (now, _, { value: [more] }) => [
      meanOf(now, ({ blows }) => plain(blows.at(-1)!)) / first(now, 36),
      1 + more / 100,
    ],
  },
});

describeWeapon(24);

describeWeapon(25, {
  promises: {
    [T.蚊拍二次伤害]: (now) => [meanOf(now, ({ blows }) => new Set(blows.map(({ at }) => at)).size), 2],
  },
});

describeWeapon(26, {
  promises: {
    [T.寒冰塔新增]: ({ launched, shots }) => [launched.length / shots.length, 2],
  },
});
