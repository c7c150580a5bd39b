/*
 * Opens the stage, writes level lines, an object and an error to the debug log, and waits until
 * the tips layer has a child before the capture.
 */
import { setPlatform } from '@/engine';
import { DebugMgr } from '@/start/DebugMgr';
import { UIManager } from '@/ui/UIManager';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The debug panel with more lines than fit. */
const debug: Shot = async (setting) => {
  await openStage(setting);
  // The developer tools are switched on before the first line is logged.
  setPlatform({ devTools: true });
  // The times are made up from the level: 40 ms for level 1, up to 61 ms for level 8.
  for (let level = 1; level <= 8; level++) DebugMgr.addLog(`level ${level} loaded in ${37 + level * 3} ms`);
  DebugMgr.addLog({ chains: 2, segments: 840, bullets: 96 });
  DebugMgr.addLog(
    new Error('The archive did not answer in time; the copy on this device is used in its place'),
  );
  await runUntil(() => UIManager.getUITips().children.length > 0, setting.skip);
  await setting.skip(0.2);
};
export default debug;
