/*
 * Declares the launch reward popup for starts from the desktop.
 */
import { LaunchSource } from '@/liveops/gifts/launchRewards';
import { launchPopup } from '../giftsKit';

export default launchPopup('UI_QiDongYouLi', '启动有礼', [LaunchSource.Desktop]);
