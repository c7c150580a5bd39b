import { drawSector, type Level } from '@/battle/bullets/roulette/wheel';
import { BuffType as T } from '@/battle/Const_Game';
import type { Report } from '../report';
import { describeWeapon } from './describeWeapon';
import { atLeast, mean, meanOf, mostWithin, ROLE } from './promises';

const launchedOf = (report: Report, bulletId: number) =>
  report.launched.filter((one) => one.bulletId === bulletId).length;

/** Long enough to come within melee range. */
const NEAR = { segments: 34 };

const WAVE = 27;
describeWeapon(5, {
  chain: NEAR,
  promises: {
    [T.指定子弹连续攻击]: (now, _, { value: [more] }) => [
      launchedOf(now, WAVE) / now.shots.length,
      1 + more,
      0.05,
    ],
    [T.攻击表现播放多次]: (now, before, { value: [passes] }) => {
      const blows = (report: Report) => meanOf(report, (flight) => flight.blows.length);
      return [blows(now) / blows(before), passes, 0.05];
    },
  },
});

describeWeapon(8, {
  promises: {
    // Measured from one pair to the next.
    [T.攻击速度]: (now, before, { value: [more] }) => [
      (before.shots[2] - before.shots[1]) / (now.shots[2] - now.shots[1]),
      1 + more / 100 / ROLE._cd,
      0.01,
    ],
    // This weapon fires one more shot than others do.
    [T.连续攻击]: (now, _, { value: [more], valuetime: [gap] }) => [
      mostWithin(now, (more + 3) * gap),
      2 + more,
    ],
  },
});

describeWeapon(21, {
  chain: NEAR,
  // The hairs grow at random places.
  seconds: 120,
  promises: {
    [T.攻击旋转一圈攻击]: (now, before) => {
      const reached = (report: Report) => meanOf(report, ({ blows }) => blows.length);
      return atLeast(reached(now) / reached(before), 1.3);
    },
  },
});

/** Against a stationary chain, each dagger hits each segment once per revolution. */
const cuts = (now: Report, before: Report) => now.blows.length / before.blows.length;
const struck = ({ blows }: Report) => new Set(blows.map(({ segment }) => segment)).size;
const hardest = ({ blows }: Report) => Math.max(...blows.map(({ isCrit, harm }) => (isCrit ? 0 : harm)));
describeWeapon(23, {
  chain: NEAR,
  keeps: ['bullet_rotiondao', 'item_hurt'],
  promises: {
    [T.刀旋转速度]: (now, before, { value: [more] }) => [cuts(now, before), 1 + more / 100, 0.05],
    [T.子弹数量增加]: (now, before, { value: [more] }) => [cuts(now, before), 1 + more / 4, 0.05],
    [T.攻击体积变大]: (now, before) => atLeast(struck(now) - struck(before), 1),
    // Worth a damage card, even if the ring already reaches the chain.
    [T.手术刀变红]: (now, before) => atLeast(cuts(now, before), 1.3),
    [T.给旋转红刀加攻击]: (now, before, { value: [more] }) => [
      hardest(now) / hardest(before),
      1 + more / 100,
    ],
  },
});

/** The wheel spins too rarely to show its probabilities, so they are sampled separately. */
const shareOf = ({ range: { weapon } }: Report, level: Level) =>
  mean(Array.from({ length: 20_000 }, () => Number(drawSector(weapon.skillbuffs).level === level)));
const SECTOR = 1 / 6;
describeWeapon(27, {
  seconds: 90,
  promises: {
    [T.轮盘蓝色换紫色]: (now, before) => [shareOf(now, 2) - shareOf(before, 2), SECTOR, 0.1],
    [T.轮盘蓝色换橙色]: (now, before) => [shareOf(now, 3) - shareOf(before, 3), SECTOR, 0.1],
    [T.提高橙色概率]: (now, before, { value: [more] }) => [
      shareOf(now, 3) / shareOf(before, 3),
      1 + more / 100,
      0.05,
    ],
  },
});
