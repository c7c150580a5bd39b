import { step } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { loadOf, updateOf } from '../battle/measures';
import { FULL, Siege } from '../battle/Siege';
import type { Row } from '../row';

/** Those that hit most often: the flood, the seal, the storm, the tablets and the tornados. */
const ULTIMATES = [48, 46, 44, 45, 50];

/** Answers what sends each of them again as soon as it is over, in the name of the hero's first weapon. */
async function endlessUltimates({ fight: { screen } }: Siege): Promise<() => void> {
  const [weapon] = screen.gamePlayer.instanceMap.values();
  const pools = ULTIMATES.map((id) => Excel.dragonbullet(id)!.attackres);
  for (const name of pools) void BulletFactory.prepare(name);
  while (!pools.every((name) => NodePoolMgr.has(name))) await step();

  const running: BaseBullet[] = [];
  return () => {
    for (let i = 0; i < ULTIMATES.length; i++) {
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
    const siege = await Siege.begin(FULL);
    const ultimates = await endlessUltimates(siege);
    const update = await updateOf(siege, ultimates);
    const { hits } = await loadOf(siege, ultimates);
    siege.end();
    return [{ what: 'hits a second', value: hits, unit: '', least: 2000 }, ...update];
  },
} satisfies Row;
