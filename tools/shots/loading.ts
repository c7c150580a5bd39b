/*
 * Shows the loading cover, waits until its component exists and lets it run for 0.9 seconds.
 */
import { LoadingMgr } from '@/ui/LoadingMgr';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

const loading: Shot = async (setting) => {
  await openStage(setting);
  LoadingMgr.show();
  await runUntil(() => LoadingMgr.loadingComp !== null, setting.skip);
  await setting.skip(0.9);
};
export default loading;
