/* Pooled bullets and the battle's singleton are reused; nothing may carry over from one use to the next. */
import { expect, test } from 'vitest';
import { Excel } from '@/excel';
import type { BaseBullet } from '@/battle/bullets/BaseBullet';
import { abnormalType } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { openBattle } from './screen';
import { Stand } from './stand';

/**
 * Asking for the damage counts as a hit, so each call moves a damage ramp on by one step.
 */
const damageOf = (bullet: BaseBullet) => bullet.getBulletAttack(abnormalType.normal, '1_0', true).attack;

/** Recycles a bullet and fires the same instance again. */
async function refire(stand: Stand, bullet: BaseBullet): Promise<void> {
  bullet.isCleanBullet();
  // A fresh instance would carry nothing over, and the checks after a refire would then prove
  // nothing.
  expect((await stand.fire(bullet.bulletId)) === bullet, 'the pool returns the same bullet').toBe(true);
}

test("a reused bullet's damage ramp starts again", async () => {
  const stand = await Stand.open({ weapon: 1 });
  stand.range.weapon.addSkillBuff(Excel.dragonbuff(151));
  const bullet = await stand.fire(1);
  const first = damageOf(bullet);
  const nextHits = () => [damageOf(bullet), damageOf(bullet)].map((hit) => Math.round((100 * hit) / first));
  // The call for the first damage used up the 100% step, so 120 and 140 follow; after the refire,
  // 100 comes first again.
  expect(nextHits()).toEqual([120, 140]);
  await refire(stand, bullet);
  expect(nextHits()).toEqual([100, 120]);
});

test('the spinning blades deal fivefold damage only during a thrust', async () => {
  const stand = await Stand.open({ weapon: 23 });
  for (const buff of [194, 228]) stand.range.weapon.addSkillBuff(Excel.dragonbuff(buff));
  const blades = await stand.fire(38);
  const plain = damageOf(blades);
  const factors: number[] = [];
  // The blades circle for 3 s and thrust for 1.5 s.
  for (const seconds of [3.5, 1.5, 3]) {
    await stand.run(seconds);
    // The readings fall at 3.5, 5 and 8 s: in the first thrust (3 to 4.5 s), the second circling
    // and the second thrust (7.5 to 9 s). The refire thus comes in mid-thrust, when a leftover
    // factor would show.
    factors.push(damageOf(blades) / plain);
  }
  await refire(stand, blades);
  expect([...factors, damageOf(blades) / plain]).toEqual([5, 1, 5, 1]);
});

test('every battle reports its progress from zero', async () => {
  const reported: number[] = [];
  // The second battle destroys fewer segments, so progress kept from the first would fail the last
  // check.
  for (const destroyed of [69, 55]) {
    const { chains } = await openBattle(1);
    for (const segment of chains[0].fenduanObject.slice(0, destroyed)) segment.isDie = true;
    Logic_Game.SendProgress();
    reported.push(Logic_Game.lastSendProgress);
  }
  expect(reported[1]).toBeGreaterThan(0);
  expect(reported[1]).toBeLessThan(reported[0]);
});
