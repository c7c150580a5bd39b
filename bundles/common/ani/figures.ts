import { skeletons, under } from '../../kit/figures';
import { guideHand } from '../../kit/guide-hand';

/** The figures of this bundle: `has(Skeleton, { data: figures.GuideShou, autoplay: 'animation' })`. */
export const figures = skeletons('common', { GuideShou: guideHand });

export default under('ani/', figures);
