/*
 * Shows one toast, waits until the tips layer has a child, then skips 0.5 more so the toast is
 * past its first frame.
 */
import { TipMgr } from '@/ui/TipMgr';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';
import { UIManager } from '@/ui/UIManager';

const toast: Shot = async (setting) => {
  await openStage(setting);
  TipMgr.showToast('同样的虫虫，更大的脾气。奖励也更多！');
  await runUntil(() => UIManager.getUITips().children.length > 0, setting.skip);
  await setting.skip(0.5);
};
export default toast;
