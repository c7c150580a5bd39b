/*
 * Opens the shop page, presses a chest button and waits for the chest view, then skips on to the
 * wanted moment. The save is changed in the callback handed to openHallPage, and the purchase runs
 * through the button's own click event.
 */
import { PropId } from '@/core/Const_Common';
import { ModuleIndexs } from '@/hall/Const_Module';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { BoxCounter } from '@/shop/tab/BoxCounter';
import { UIManager } from '@/ui/UIManager';
import { openHallPage } from '../shot/hallPage';
import { runUntil } from '../shot/screens';
import type { Shot } from '../shot/shot';

/** Opening a chest, for `--frames`. A new player buys one normal chest and a veteran ten fine ones. */
export default (async (setting) => {
  const isVeteran = setting.player === 'veteran';
  await openHallPage(setting, ModuleIndexs.Shop, () => {
    // Both players get this before the purchase below.
    PlayerDataMgr.AddPropById(PropId.钻石, 3000);
    if (isVeteran) HallMgr.hallData.boxLevel = 3;
  });
  const { gjTenBuyBtn, ptBuyBtn } = UIManager.getUIRoot().getComponentsInChildren(BoxCounter)[0].auto_ui;
  const button = isVeteran ? gjTenBuyBtn : ptBuyBtn;
  button.node.emit('click', button);
  await runUntil(() => Boolean(UIManager.getViewByName('home', 'UI_OpenBox')), setting.skip);
  // Counted from the moment the view exists; without an `at` number it is 0.1.
  await setting.skip(setting.numbers?.('at')?.[0] ?? 0.1);
}) satisfies Shot;
