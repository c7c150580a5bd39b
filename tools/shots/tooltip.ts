/*
 * Shows two tooltips at once and takes the shot shortly after both calls have finished.
 */
import { view } from '@/engine';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { openStage, runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** An item tooltip near the edge, and a rules tooltip below it. */
const tooltip: Shot = async (setting) => {
  await openStage(setting);
  // Placed from the right edge, so it stays 90 away from it at any view width.
  const item = { wpos: { x: view.width - 90, y: 800 }, viewType: 1, type: 0, id: 1002 };
  const rule = {
    wpos: { x: view.width / 2, y: 420 },
    viewType: 0,
    titleStr: '药丸',
    infoStr: '集齐碎片，可以升级这件武器。',
  };
  const shown = Promise.all([LittleRuleMgr.ShowOne(item), LittleRuleMgr.ShowOne(rule)]);
  // The condition never holds, so the wait can end only through the promise for both tooltips.
  await runUntil(() => false, setting.skip, shown);
  await setting.skip(0.5);
};
export default tooltip;
