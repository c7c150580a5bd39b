/*
 * Declares a launch reward popup covering two sources, sidebar first, then desktop.
 */
import { LaunchSource } from '@/liveops/gifts/launchRewards';
import { launchPopup } from '../../giftsKit';

export default launchPopup('UI_AddTableAndSidebar', '启动有礼', [LaunchSource.Sidebar, LaunchSource.Desktop]);
