/*
 * Fills one battle to its maximum and takes all figures from it in a fixed order: the speed of an
 * update, the load, then the allocations. The counts of bodies, bullets, labels, numbers and hits
 * have minimum budgets, so a fast result from a battle that was too empty still fails the row. The
 * allocation figures come last because they call hits and movement directly, outside the normal
 * course of an update.
 */
import { UPDATE } from '@/engine';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { Logic_Game } from '@/battle/Logic_Game';
import { allocation } from '../allocation';
import { measureLoad, measureUpdate } from '../battle/measures';
import { BODIES, FULL, StressBattle } from '../battle/StressBattle';
import type { Figure, Row } from '../row';
import { heap } from '../timing';

/** In updates. */
const TEN_SECONDS = 10 / UPDATE;
/** Allocating less than this per hit or per body means that not even a number is stored outside its object. */
const SMALLEST_OBJECT_BYTES = 16;

async function measureAllocation(battle: StressBattle): Promise<Figure[]> {
  // The heap is compared around the plain updates only, before the artificial hits and moves below
  // can add to it. A ratio of 1.02 is reported as 2 %.
  const before = heap();
  const perUpdate = await allocation(() => battle.update(), TEN_SECONDS);
  const kept = heap() / before - 1;

  const segments = Logic_Game.getAllFenDuan();
  // One bullet serves for all hits. The battle must have at least one in its screen at this point,
  // or `bullet` would be null.
  const bullet = battle.fight.screen.node.getComponentInChildren(BaseBullet)!;
  const hitAll = () => segments.forEach((segment) => segment.beHitBy(bullet));
  // One call hits every segment once, so the bytes per call are divided by the number of segments:
  // 800 bytes over 100 segments would be 8 per hit.
  const perHit = (await allocation(hitAll, TEN_SECONDS)) / segments.length;
  const crawl = () => Logic_Game.dragonView.forEach((chain) => chain.onUpdate(UPDATE));
  const perBody = (await allocation(crawl, TEN_SECONDS)) / battle.bodies;
  return [
    { what: 'allocated per hit', value: perHit, unit: 'B', most: SMALLEST_OBJECT_BYTES },
    { what: 'allocated per body and update', value: perBody, unit: 'B', most: SMALLEST_OBJECT_BYTES },
    { what: 'allocated per update, including shots and their promises', value: perUpdate / 1000, unit: 'KB' },
    { what: 'heap growth in ten seconds', value: 100 * kept, unit: '%', most: 2 },
  ];
}

export default {
  title: `the full battle: ${FULL.chains} chains of ${BODIES} on the real screen, ${FULL.weapons.length} weapons with all perks`,
  async measure() {
    const battle = await StressBattle.begin(FULL);
    const update = await measureUpdate(battle);
    const { hits, bullets, numbers } = await measureLoad(battle);
    // The elements are evaluated from top to bottom, so the bodies and labels are counted before
    // `measureAllocation` hits every segment.
    const figures: Figure[] = [
      { what: 'bodies', value: battle.bodies, unit: '', least: FULL.chains * BODIES },
      { what: 'bullets in the air', value: bullets, unit: '', least: 0.9 * FULL.bullets },
      { what: 'HP labels', value: battle.labels, unit: '', least: 350 },
      { what: 'damage numbers', value: numbers, unit: '', least: 45 },
      { what: 'hits a second', value: hits, unit: '', least: 1000 },
      ...update,
      ...(await measureAllocation(battle)),
    ];
    battle.end();
    return figures;
  },
} satisfies Row;
