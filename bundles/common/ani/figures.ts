import { skeletons, under } from '../../kit/figures';
import { guideHand } from '../../kit/guide-hand';

/** This bundle's skeletons: `has(Skeleton, { data: figures.GuideShou, autoplay: 'animation' })`. */
export const figures = skeletons('common', { GuideShou: guideHand });

export default under('ani/', figures);
