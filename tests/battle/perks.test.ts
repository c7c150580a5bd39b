/*
 * Observes each listed weapon on a range for a fixed time, once without perks as a baseline and
 * once per perk, and compares the two reports. `promises` maps a buff type to a function that
 * derives a found and an expected number from both reports and the buff row; the test then checks
 * their ratio. One more run with all perks together compares the requested bullets, effects and
 * sounds with what `suppliesOf` announces. The tests of a weapon share its baseline, which
 * therefore has to be taken first.
 */
import { afterAll, afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import { faults } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { Excel } from '@/excel';
import { BuffType as T } from '@/battle/Const_Game';
import type { BuffRow } from '@/battle/contracts';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { EffectFactory } from '@/battle/factories/EffectFactory';
import { suppliesOf } from '@/battle/skills';
import { Range, type RangeOptions, type Report } from './range';

/** The weapons whose perks must do what they say. A new weapon adds its id. */
const WEAPONS = [1, 13];

/**
 * Every run here has this length, so shot counts of two reports compare directly, and dividing it
 * by a count gives the mean time per shot.
 */
const SECONDS = 60;
/** Enough shots to tell chances apart. */
const role: RangeOptions['role'] = { _cd: 3, crit: 0.1 };

type Promised = (
  now: Report,
  before: Report,
  buff: BuffRow,
) => [found: number, expected: number, by?: number];

/**
 * For results that depend on chance. As a relative tolerance, it lets an expected share of 0.3
 * come out between 0.24 and 0.36.
 */
const CHANCE = 0.2;
const plainHarm = (report: Report) => report.plainHarm / (report.hits - report.crits);
const critHarm = (report: Report) => report.critHarm / report.crits;
const anyHarm = (report: Report) => (report.plainHarm + report.critHarm) / report.hits;
const bullets = (report: Report) => report.launched.filter(({ args }) => !args.isFenLie).length;
const splinters = (report: Report) => report.launched.length - bullets(report);
/** The most shots that begin within so many seconds. */
const mostWithin = ({ shots }: Report, seconds: number) =>
  Math.max(...shots.map((from) => shots.filter((at) => at >= from && at < from + seconds).length));
/**
 * Only the first shot counts, because angles of later shots could widen the range without any
 * scatter.
 */
const spread = ({ launched }: Report) => {
  const angles = launched.filter(({ shot }) => shot === 1).map(({ args }) => args.angle!);
  return Math.max(...angles) - Math.min(...angles);
};

/**
 * What can be seen of a perk, and what that should be; `by` is how far off it may be, as a share. Of perks that are
 * not here it is only asked that the chain loses more.
 */
const promises: Partial<Record<T, Promised>> = {
  [T.伤害加成]: (now, before, { value: [more] }) => [plainHarm(now) / plainHarm(before), 1 + more / 100],
  // The bonus is added to the role's `_cd` of 3 and so counts for a third: a value of 30 gives 1 +
  // 0.3 / 3 = 1.1 times the shots.
  [T.攻击速度]: (now, before, { value: [more] }) => [
    now.shots.length / before.shots.length,
    1 + more / 100 / role._cd!,
    0.02,
  ],
  [T.暴击几率]: (now, _, { value: [more] }) => [now.crits / now.hits, role.crit! + more / 100, CHANCE],
  // Divides by 200 because a critical hit already doubles the damage: 50 points raise the factor
  // from 2 to 2.5, which is 1.25 times as much.
  [T.暴击伤害]: (now, before, { value: [more] }) => [critHarm(now) / critHarm(before), 1 + more / 200],
  [T.攻击必定暴击]: (now) => [now.crits, now.hits],
  // The mean over lucky and normal hits: a chance of 20 for 300 percent damage gives 1 + 0.2 * 2 =
  // 1.4.
  [T.概率爆伤]: (now, before, { value: [more], probability: [chance] }) => [
    anyHarm(now) / anyHarm(before),
    1 + (chance / 100) * (more / 100 - 1),
    CHANCE,
  ],
  // A burst lengthens the cycle by its own gaps. With a cooldown of 3 s and two extra shots 0.5 s
  // apart, 3 shots take 4 s, which makes 45 in 60 s.
  [T.连续攻击]: (now, before, { value: [more], valuetime: [gap] }) => {
    const cooldown = SECONDS / before.shots.length;
    return [now.shots.length, ((1 + more) * SECONDS) / (cooldown + more * gap), 0.02];
  },
  // Shots at both ends of the period count: 2 s with a gap of 0.5 s hold 1 + 4 = 5 shots.
  [T.无cd状态]: (now, _, { valuetime: [lasts, gap] }) => [mostWithin(now, lasts + gap), 1 + lasts / gap],
  // Capped at 1, so one launch satisfies the promise and more do no harm.
  [T.获得一个新攻击]: (now, _, { value: [bulletId] }) => [
    Math.min(1, now.launched.filter((one) => one.bulletId === bulletId).length),
    1,
  ],
  [T.子弹数量增加]: (now, before, { value: [more] }) => [
    bullets(now) / now.shots.length,
    bullets(before) / before.shots.length + more,
  ],
  [T.子弹散射]: (now, _, { value: [degrees] }) => [spread(now), degrees],
  [T.穿透次数]: (now, before, { value: [more] }) => [
    now.hits / bullets(now),
    before.hits / bullets(before) + more,
    0.05,
  ],
  [T.子弹击中分裂效果]: (now, _, { value: [pieces] }) => [splinters(now) / now.shots.length, pieces, 0.05],
  [T.增加子弹分裂数量]: (now, before, { value: [more] }) => [
    splinters(now) / bullets(now),
    splinters(before) / bullets(before) + more,
    0.05,
  ],
  [T.子弹击中减速效果]: (now, _, { value: [percent] }) => [now.slowed, percent / 100],
};

describe.each(WEAPONS)('weapon %i', (weapon) => {
  let before: Report;
  beforeAll(async () => {
    // Reset per weapon, so that the final check counts only the faults since this point.
    faults.count = 0;
    before = await Range.watch(SECONDS, { weapon, role });
  });
  afterEach(() => vi.restoreAllMocks());
  afterAll(() => expect(faults.count).toBe(0));

  test('needs nothing that it has not announced', async () => {
    const fired = vi.spyOn(BulletFactory, 'getBullet');
    const shown = vi.spyOn(EffectFactory, 'getEffect');
    const heard = vi.spyOn(AudioMgr, 'playEffect');
    // `words` is declared further down, but it is set by now, because the whole describe body runs
    // before its tests start.
    await Range.watch(SECONDS, { weapon, role, perks: words.map(({ id }) => id) });
    const used = [fired, shown, heard].map(({ mock }) => new Set(mock.calls.map(([what]) => what)));
    const { bullets, effects, sounds } = suppliesOf(weapon);
    // Equality works both ways: an announced asset that is never used fails just like an
    // unannounced one.
    expect(used.map((one) => [...one].sort())).toEqual(
      [bullets, effects, sounds].map((one) => [...one].sort()),
    );
  });

  const words = [...Excel.dragonword_all.values()].filter((word) => word.weaponId === weapon);
  test.each(words)('$id $citiaobiaoti: $citiaomiaoshu', async ({ id, citiaoshuzhitype }) => {
    const now = await Range.watch(SECONDS, { weapon, role, perks: [id] });
    for (const buffId of citiaoshuzhitype) {
      const buff = Excel.dragonbuff(buffId)!;
      const kind: T = buff.valuetype;
      // Without a promise, the loss has to grow by about 5 percent. A ratio of 1.3 is capped to
      // 1.05 and passes, while 1.02 is almost 3 percent short and fails.
      const [found, expected, by = 1e-3] = promises[kind]?.(now, before, buff) ?? [
        Math.min(now.lost / before.lost, 1.05),
        1.05,
      ];
      const off = Math.abs(found / expected - 1);
      expect(off, `${T[kind]} gives ${found} for ${expected}`).toBeLessThanOrEqual(by);
    }
  });
});
