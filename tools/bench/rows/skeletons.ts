/*
 * Times an engine update with 2,100 skeletons that share one set of data but stand at different
 * points of the same animation. The bodies are removed from the world before the figures are
 * returned.
 */
import { Node, Skeleton, type SkeletonData, update, world } from '@/engine';
import figures from '../../../bundles/game/ani/figures';
import type { Row } from '../row';
import { timing } from '../timing';

const BODIES = 5 * 420;

export default {
  title: `skeletons of ${BODIES} bodies in one skin`,
  /** One update in which every pose is read. */
  measure() {
    const data: SkeletonData = figures['ani/body/st_01'];
    const chain = world.addChild(new Node('chain'));
    const bodies = Array.from({ length: BODIES }, (_, i) => {
      const body = chain.addChild(new Node('body')).addComponent(Skeleton);
      body.data = data;
      // Staggers the bodies: the first is 0 behind, the last 2,099 × 0.05 = 104.95.
      body.behind = i * 0.05;
      body.setAnimation('daiji');
      return body;
    });
    const { median, p99 } = timing(() => {
      update();
      for (const body of bodies) body.pose();
    });
    // Fewer than ten distinct poses would make the timing meaningless, so the row fails instead of
    // reporting it.
    if (new Set(bodies.map((body) => body.pose())).size < 10) throw new Error('The bodies are not animated.');
    chain.destroy();
    return [
      { what: 'an update', value: median, unit: 'ref', most: 0.5 },
      { what: 'at the 99th percentile', value: p99, unit: 'ref' },
    ];
  },
} satisfies Row;
