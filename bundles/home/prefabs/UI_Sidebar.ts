/*
 * Declares the launch reward popup for starts from the sidebar.
 */
import { LaunchSource } from '@/liveops/gifts/launchRewards';
import { launchPopup } from '../giftsKit';

export default launchPopup('UI_Sidebar', '侧边栏奖励', [LaunchSource.Sidebar]);
