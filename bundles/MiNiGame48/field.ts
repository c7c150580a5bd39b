/* The parts of the scenery that both the fight and the opening show. */
import { BACKDROP } from '../kit/side';
import { picture } from '../kit/ui';

export const deck = picture('deck', 'MiNiGame48/res/deck');
export const ward = picture('ward', 'MiNiGame48/res/ward', { x: 21, y: BACKDROP.h / 2, anchorY: 1 });
