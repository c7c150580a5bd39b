/*
 * Declares the side mode's pause popup by passing its view to the shared layout.
 */
import { UI_FuBenGamePause } from '@/hall/sidemode/UI_FuBenGamePause';
import { sidePausePopup } from '../../sideGameKit';

export default sidePausePopup('UI_FuBenGamePause', UI_FuBenGamePause);
