/*
 * Shows the loading cover, waits until its component exists, and captures it shortly after it
 * starts to hide.
 */
import { LoadingMgr } from '@/ui/LoadingMgr';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The iris, half closed over the screen. */
const iris: Shot = async (setting) => {
  await openStage(setting);
  LoadingMgr.show(false);
  await runUntil(() => LoadingMgr.loadingComp !== null, setting.skip);
  await setting.skip(0.6);
  LoadingMgr.hide(false);
  // The half-closed state depends on this short wait; a longer one shows more of the screen.
  await setting.skip(0.07);
};
export default iris;
