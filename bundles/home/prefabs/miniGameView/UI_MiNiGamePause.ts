/*
 * Gives the shared pause layout its name and view class.
 */
import { UI_MiNiGamePause } from '@/liveops/hub/UI_MiNiGamePause';
import { sidePausePopup } from '../../sideGameKit';

export default sidePausePopup('UI_MiNiGamePause', UI_MiNiGamePause);
