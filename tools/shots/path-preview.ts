/*
 * Chooses the first level and then places the path preview, which needs that choice to be made
 * beforehand.
 */
import { Logic_Game } from '@/battle/Logic_Game';
import { UIManager } from '@/ui/UIManager';
import { openStage, runUntil, put } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** The first level's path points, with the preview marker partway along. */
const pathPreview: Shot = async (setting) => {
  await openStage(setting);
  Logic_Game.choose({ levelId: 1 });
  const preview = await put(setting, 'dev', 'prefabs/PreviewPath', UIManager.getUIRoot());
  // Waits until at least two markers exist, so that the 20 seconds below start with the path under
  // construction or drawn.
  await runUntil(() => preview.find('markers')!.children.length > 1, setting.skip);
  await setting.skip(20);
};
export default pathPreview;
