import { UPDATE } from '@/engine';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { Logic_Game } from '@/battle/Logic_Game';
import { allocation } from '../allocation';
import { loadOf, updateOf } from '../battle/measures';
import { BODIES, FULL, Siege } from '../battle/Siege';
import type { Figure, Row } from '../row';
import { heap } from '../timing';

/** Updates. */
const TEN_SECONDS = 10 / UPDATE;
/** The smallest object. Less than that for each hit or body means that none is made for it. */
const OBJECT = 24;

async function allocationIn(siege: Siege): Promise<Figure[]> {
  const before = heap();
  const anUpdate = await allocation(() => siege.update(), TEN_SECONDS);
  const kept = heap() / before - 1;

  const segments = Logic_Game.getAllFenDuan();
  const bullet = siege.fight.screen.node.getComponentInChildren(BaseBullet)!;
  const hitAll = () => segments.forEach((segment) => segment.beHitBy(bullet));
  const aHit = (await allocation(hitAll, TEN_SECONDS)) / segments.length;
  const crawl = () => Logic_Game.dragonView.forEach((chain) => chain.onUpdate(UPDATE));
  const aBody = (await allocation(crawl, TEN_SECONDS)) / siege.bodies;
  return [
    { what: 'allocated for a hit', value: aHit, unit: 'B', most: OBJECT },
    { what: "allocated for a body's step", value: aBody, unit: 'B', most: OBJECT },
    { what: 'allocated in an update, with its shots and their promises', value: anUpdate / 1000, unit: 'KB' },
    { what: 'more memory after ten seconds', value: 100 * kept, unit: '%', most: 2 },
  ];
}

export default {
  title: `the full battle: ${FULL.chains} chains of ${BODIES} on the real screen, ${FULL.weapons.length} weapons with all perks`,
  async measure() {
    const siege = await Siege.begin(FULL);
    const update = await updateOf(siege);
    const { hits, bullets, numbers } = await loadOf(siege);
    const figures: Figure[] = [
      { what: 'bodies', value: siege.bodies, unit: '', least: FULL.chains * BODIES },
      { what: 'bullets in the air', value: bullets, unit: '', least: 0.9 * FULL.bullets },
      { what: 'labels of hit points', value: siege.labels, unit: '', least: 350 },
      { what: 'damage numbers', value: numbers, unit: '', least: 45 },
      { what: 'hits a second', value: hits, unit: '', least: 1000 },
      ...update,
      ...(await allocationIn(siege)),
    ];
    siege.end();
    return figures;
  },
} satisfies Row;
