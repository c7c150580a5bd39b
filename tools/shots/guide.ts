/*
 * Opens the sample dialog, then lays a guide over it that takes its position and size from the
 * confirm button.
 */
import { Size } from '@/engine';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { UIManager } from '@/ui/UIManager';
import { runUntil, screenShot } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** A tutorial step that highlights a dialog's button. */
const guide: Shot = async (setting) => {
  await screenShot('UI_Dialog')(setting);
  // The dialog must already be open here, since the lookup is asserted to be non-null.
  const { node } = UIManager.getViewByName('resouce', 'UI_Dialog')!.auto_ui.btn_confirm;
  const shown = GuideCtrl.ShowGuide({
    wPos: node.worldPosition,
    size: node.getComponent(Size)!,
    sayStr: '集齐碎片，可以升级这件武器。',
    sayNodePos: { x: 0, y: 400 },
    showTipNode: true,
  });
  // The condition never holds; the promise from `ShowGuide` is what the wait depends on.
  await runUntil(() => false, setting.skip, shown);
  await setting.skip(1.1);
};
export default guide;
