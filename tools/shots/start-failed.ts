/*
 * Opens the loading screen with a chain whose single task always rejects, then waits for the
 * resulting dialog.
 */
import { StartFailure } from '@/start/TaskChain';
import { UIManager } from '@/ui/UIManager';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The loading screen with its longest error message. */
export default (async (setting) => {
  await openStage(setting);
  const tables = 'dragonconfig, dragonlevel, dragonskill, ...';
  const run = () => Promise.reject(new StartFailure('游戏数据（{1}）加载失败，请检查网络后重试', [tables]));
  // The opening is not awaited; the loop below watches for the dialog instead, which appears only
  // after the task has failed.
  void UIManager.open('resouce', 'UI_Entry', false, { chains: [[{ weight: 1, run }]], last: [] });
  await runUntil(() => UIManager.getViewByName('resouce', 'UI_Dialog') !== null, setting.skip);
  await setting.skip(1);
}) satisfies Shot;
