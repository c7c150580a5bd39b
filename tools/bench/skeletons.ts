import { Node, Skeleton, type SkeletonData, update, world } from '@/engine';
import figures from '../../bundles/game/ani/figures';

const BODIES = 2100;

/** The bodies of five chains in one skin: an update in which every one of them is looked at. */
export function skeletons(): () => void {
  const data: SkeletonData = figures['ani/body/st_01'];
  const chain = world.addChild(new Node('chain'));
  const bodies = Array.from({ length: BODIES }, (_, i) => {
    const body = chain.addChild(new Node('body')).addComponent(Skeleton);
    body.data = data;
    body.behind = i * 0.05;
    body.setAnimation('daiji');
    return body;
  });
  return () => {
    update();
    for (const body of bodies) body.pose();
  };
}
