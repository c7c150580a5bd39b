import { abnormalType, BuffType as T } from '@/battle/Const_Game';
import type { BuffRow } from '@/battle/contracts';
import type { Flight, Report } from '../report';

/** Fires often enough to tell probabilities apart. */
export const ROLE = { _cd: 2.9, crit: 0.1 };

/** A perk's measured and expected effect. `by` is the relative tolerance. */
export type Measure = [found: number, expected: number, by?: number];
/** `before` is the same weapon with only this perk's prerequisites. */
export type Promised = (now: Report, before: Report, buff: BuffRow) => Measure;
export type Promises = Partial<Record<T, Promised>>;

/** The relative tolerance for random effects. */
export const CHANCE = 0.2;

export const atLeast = (found: number, least: number): Measure => [Math.min(found, least), least];
export const mean = (all: readonly number[]) => all.reduce((sum, one) => sum + one, 0) / all.length;

/** The completed flights of a bullet, by default the weapon's own. */
export const flightsOf = (report: Report, bulletId = report.range.weapon.skilldata.attackstate[0]) =>
  report.flights.filter((flight) => flight.bulletId === bulletId && flight.isOver);
export const meanOf = (report: Report, measure: (flight: Flight) => number, bulletId?: number) =>
  mean(flightsOf(report, bulletId).map(measure));
export const blowsOf = (report: Report, bulletId: number) =>
  report.blows.filter((blow) => blow.bulletId === bulletId);
/** Bullets fired by the weapon itself, and bullets that split from those. */
export const bullets = (report: Report) => report.launched.filter(({ args }) => !args.isFenLie).length;
const splinters = (report: Report) => report.launched.length - bullets(report);

const plainHarm = (report: Report) => report.plainHarm / (report.hits - report.crits);
const critHarm = (report: Report) => report.critHarm / report.crits;
const anyHarm = (report: Report) => (report.plainHarm + report.critHarm) / report.hits;
/** The largest number of shots within any window of this many seconds. */
export const mostWithin = ({ shots }: Report, seconds: number) =>
  Math.max(...shots.map((from) => shots.filter((at) => at >= from && at < from + seconds).length));

const cooldown = ({ range }: Report) => range.weapon.getSkillCd();
const spread = ({ launched }: Report) => {
  const angles = launched.filter(({ shot }) => shot === 1).map(({ args }) => args.angle!);
  return Math.max(...angles) - Math.min(...angles);
};
/** The mean interval between shots, in seconds. */
const meanGap = ({ shots }: Report) => (shots.at(-1)! - shots[0]) / (shots.length - 1);
/** A slow weapon hits too rarely to show its crit chance, so its damage is rolled separately. */
const critShare = ({ range: { weapon } }: Report) => {
  const plain = Math.min(...Array.from({ length: 50 }, () => weapon.getSkillAttack().attack));
  return mean(Array.from({ length: 4000 }, () => Number(weapon.getSkillAttack().attack > plain)));
};
/** Adds enough damage rolls to the report for statistics. */
const rolled = (report: Report) => (critShare(report), report);
/** The first two consecutive non-critical hits of a flight. */
const firstTwo = ({ flights }: Report) =>
  flights.find(({ blows: [a, b] }) => b && !a.isCrit && !b.isCrit)?.blows ?? [];
/** The usual interval between two hits of a flight on the same segment, in seconds. */
const rhythm = (report: Report) => {
  const gaps = flightsOf(report).flatMap(({ blows }) => {
    const times = blows.filter(({ segment }) => segment === blows[0].segment).map(({ at }) => at);
    return times.slice(1).map((at, i) => at - times[i]);
  });
  return gaps.sort((a, b) => a - b)[gaps.length >> 1];
};
/** For perks that apply a damage-over-time status. */
const ticks =
  (kind: abnormalType): Promised =>
  (now) =>
    atLeast(now.blows.filter((blow) => blow.kind === kind).length, 1);

/** A cooldown ends on an update, and the time by which it overshoots is dropped. */
export const inWholeUpdates = (seconds: number): number => Math.ceil(seconds * 60 - 1e-4) / 60;

export const PROMISES: Promises = {
  [T.伤害加成]: (now, before, { value: [more] }) => [plainHarm(now) / plainHarm(before), 1 + more / 100],
  // The extra wait of a slot, for its bullet or from its table row, is not shortened.
  [T.攻击速度]: (now, before, { value: [more] }) => [
    meanGap(before) - meanGap(now),
    inWholeUpdates(cooldown(before)) - inWholeUpdates(cooldown(before) / (1 + more / 100 / ROLE._cd)),
    CHANCE,
  ],
  [T.暴击几率]: (now, _, { value: [more] }) => [critShare(now), ROLE.crit + more / 100, 0.1],
  [T.暴击伤害]: (now, before, { value: [more] }) => [
    critHarm(rolled(now)) / critHarm(rolled(before)),
    1 + more / 200,
  ],
  [T.攻击必定暴击]: (now) => [now.crits, now.hits],
  [T.概率爆伤]: (now, before, { value: [more], probability: [chance] }) => [
    anyHarm(rolled(now)) / anyHarm(rolled(before)),
    1 + (chance / 100) * (more / 100 - 1),
    0.1,
  ],
  [T.攻击伤害递增]: (now, _, { value: [step] }) => {
    const [first, second] = firstTwo(now);
    return [second?.harm / first?.harm, 1 + step / 100];
  },
  [T.触发hp比值伤害]: (now, _, { value: [percent] }) => {
    const blow = now.blows.find(({ lost, harm }) => lost > harm + 1);
    return [blow ? (blow.lost - blow.harm) / blow.segment.fenduanHp : 0, percent / 100, 0.01];
  },
  [T.连续攻击]: (now, _, { value: [more], valuetime: [gap] }) => [
    mostWithin(now, more * gap + 0.05),
    1 + more,
  ],
  [T.无cd状态]: (now, _, { valuetime: [lasts, gap] }) => [mostWithin(now, lasts + gap), 1 + lasts / gap],
  [T.获得一个新攻击]: (now, _, { value: [bulletId] }) => atLeast(blowsOf(now, bulletId).length, 1),
  [T.子弹数量增加]: (now, before, { value: [more] }) => [
    bullets(now) / now.shots.length,
    bullets(before) / before.shots.length + more,
  ],
  [T.子弹散射]: (now, _, { value: [degrees] }) => [spread(now), degrees],
  [T.穿透次数]: (now, before, { value: [more] }) => {
    const pierced = ({ flights }: Report) =>
      Math.max(...flights.map(({ isFenLie, blows }) => (isFenLie ? 0 : blows.length)));
    return [pierced(now), pierced(before) + more];
  },
  [T.子弹击中分裂效果]: (now, _, { value: [pieces] }) => [splinters(now) / now.shots.length, pieces, 0.05],
  [T.增加子弹分裂数量]: (now, before, { value: [more] }) => [
    splinters(now) / bullets(now),
    splinters(before) / bullets(before) + more,
    0.05,
  ],
  [T.子弹击中减速效果]: (now, _, { value: [percent] }) => [now.slowed, percent / 100],
  [T.子弹速度加成]: (now, before, { value: [more] }) => {
    const speed = (report: Report) => meanOf(report, ({ way, seconds }) => way / seconds);
    return [speed(now) / speed(before), 1 + more / 100, 0.05];
  },
  [T.攻击体积变大]: (now, before, { value: [more] }) => {
    const largest = (report: Report) => Math.max(...flightsOf(report).map(({ scale }) => scale));
    return [largest(now) - largest(before), more, 0.05];
  },
  [T.增加武器持续时间]: (now, before, { value: [more] }) => {
    const life = (report: Report) => meanOf(report, ({ seconds }) => seconds);
    return [life(now) - life(before), more, 0.1];
  },
  [T.缩短武器间隔伤害时间]: (now, before, { value: [less] }) => [
    rhythm(now) / rhythm(before),
    1 - less / 100,
    0.08,
  ],
  [T.燃烧效果]: ticks(abnormalType.burn),
  [T.击中后腐蚀效果]: ticks(abnormalType.fushi),
  [T.流血效果]: ticks(abnormalType.bleedHp),
  [T.击中易伤效果]: (now, _, { value: [more] }) => [
    Math.max(...now.blows.map(({ lost, harm }) => lost / harm)),
    1 + more / 100,
    0.02,
  ],
};
