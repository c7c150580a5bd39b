/*
 * Runs the full battle while five ultimates are kept going, and reports the hits a second along
 * with the update times. The bullet pools are ready before any measuring starts, so their loading
 * is not timed. The same refiring function drives both measurements, and the battle ends after the
 * second.
 */
import { step } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { measureLoad, measureUpdate } from '../battle/measures';
import { FULL, StressBattle } from '../battle/StressBattle';
import type { Row } from '../row';

/** The ultimates that hit most often: flood, seal, storm, tablets and tornados. */
const ULTIMATES = [48, 46, 44, 45, 50];

/** Returns a function that refires every finished ultimate on behalf of the hero's first weapon. */
async function endlessUltimates({ fight: { screen } }: StressBattle): Promise<() => void> {
  const [weapon] = screen.gamePlayer.instanceMap.values();
  // Keeps the order of ULTIMATES, because one index is used for both lists below.
  const pools = ULTIMATES.map((id) => Excel.dragonbullet(id)!.attackres);
  for (const name of pools) void BulletFactory.prepare(name);
  // Preparation is not awaited, so frames are stepped until every pool exists; a pool that never
  // arrives would keep this waiting.
  while (!pools.every((name) => NodePoolMgr.has(name))) await step();

  const running: BaseBullet[] = [];
  return () => {
    for (let i = 0; i < ULTIMATES.length; i++) {
      // On the first call there is no bullet yet, and undefined is not false, so every ultimate is
      // fired. Later only those still running are skipped.
      if (running[i]?.isclean === false) continue;
      const node = NodePoolMgr.get(pools[i])!;
      screen.gamerenderNode.addBullet(node);
      running[i] = node.getComponent(BaseBullet)!;
      running[i].init(ULTIMATES[i], null, weapon);
    }
  };
}

export default {
  title: `the full battle under ${ULTIMATES.length} ultimates at once, without a break`,
  async measure() {
    const battle = await StressBattle.begin(FULL);
    const ultimates = await endlessUltimates(battle);
    const update = await measureUpdate(battle, ultimates);
    const { hits } = await measureLoad(battle, ultimates);
    battle.end();
    return [{ what: 'hits a second', value: hits, unit: '', least: 2000 }, ...update];
  },
} satisfies Row;
