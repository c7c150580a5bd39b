/*
 * Registers a full screen without child nodes; the registered name and the view's class name are
 * spelled differently.
 */
import { UI_FenBenGame } from '@/hall/sidemode/UI_FenBenGame';
import { screen } from '../../kit/ui';

export default screen('UI_FuBenGame', { view: UI_FenBenGame, isFull: true });
