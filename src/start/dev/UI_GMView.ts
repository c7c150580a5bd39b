/*
 * Offers shortcuts that grant items, clear levels, set a flag and reset stored data, chiefly
 * through the save managers. A click arrives in one listener, which compares the button with the
 * bound parts and either acts at once or hands over to a helper method. The constants hold the
 * amounts and difficulties that these actions use. Some actions close the panel, others leave it
 * open.
 */
import { Button, EditBox, Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { PropId, PropType } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { CacheMgr } from '@/save/CacheMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { ShowGetitemsView } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_GMView: UI_GMView;
  }
}

export class UI_GMView_UIBindings extends bindings({
  closeBtn: Button,
  btn1: Button,
  btn2: Button,
  skipNode: Node,
  btn3: Button,
  levelEditBox: EditBox,
  btn4: Button,
  btn5: Button,
  btn6: Button,
  btn7: Button,
  btn8: Button,
  btn9: Button,
  btn10: Button,
  collectionBtn: Button,
  collectibleShardsBtn: Button,
}) {}

/** The maximum granted of each chest. */
const CHESTS = [
  [PropId.绿色宝箱, 99],
  [PropId.蓝色宝箱, 9],
  [PropId.紫色宝箱, 9],
  [PropId.橙色宝箱, 9],
  [PropId.红色宝箱, 9],
] as const;
/**
 * `SkipLevel` passes each entry to `updateLevelPro` and the length, 3, to `SaveLevelNanDuData`, so
 * a new entry changes both.
 */
const DIFFICULTIES = [0, 1, 2];
const CLEARED = 1000;
const COLLECTIBLE_SHARDS = 100;
const PASS_POINTS = 100_000;

/** The developer's panel: its buttons change the save directly. */
export class UI_GMView extends UIView<UI_GMView_UIBindings> {
  /** The amount granted of each item; gold gets ten times as much. */
  readonly addRichCount = 100_000;

  override _show(): void {
    this.auto_ui.skipNode.active = true;
  }

  /**
   * The cases compare object identity, so a button added to the bindings does nothing until it
   * gets a case here.
   */
  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    switch (button) {
      case ui.btn1:
        return this.grantAll();
      case ui.btn2:
        return this.askToWipe();
      case ui.btn3:
        return this.SkipLevel();
      case ui.btn4:
        for (const { id, isshow } of Excel.dragonskill_all.values()) {
          // Rows with `isshow` -1 are left out. Any other value, 0 included, lets the weapon
          // through.
          if (isshow !== -1) PlayerDataMgr.AddWeapon(id);
        }
        return this.CloseView();
      case ui.btn5:
        for (const [chest, most] of CHESTS)
          PlayerDataMgr.AddPropById(chest, CommonUtils.limitInteger(0, most));
        HallMgr.SaveHallData();
        return this.CloseView();
      case ui.btn6:
        // Sets a flag in shared state that nothing in this class clears again. The panel stays
        // open.
        GameGlobalVariable.gmControlData.mustOuJinJIn = true;
        return;
      case ui.btn7:
        return PlayerDataMgr.ResetRich();
      case ui.btn8:
        return PlayerDataMgr.ResetIapGlobal();
      case ui.btn9:
        return PlayerDataMgr.setZhanLingPoint(PASS_POINTS);
      case ui.btn10:
        return HallMgr.ClearDayResetData();
      case ui.collectionBtn:
        return this.openCollection();
      case ui.collectibleShardsBtn:
        return this.grantCollectibleShards();
      case ui.closeBtn:
        return this.CloseView();
    }
  }

  ClearData(): void {
    void CacheMgr.clear();
  }

  /** Clears every level before the one that was entered, at all difficulties. */
  SkipLevel(): void {
    // An empty box gives 0, which passes the check below: the loop then clears nothing, but the
    // panel still closes.
    const wanted = Number(this.auto_ui.levelEditBox.string);
    if (Number.isNaN(wanted)) return TipMgr.showToast('请输入正确关卡数');
    HallMgr.wuYongMap.lastPickLevel = 0;
    HallMgr.SaveHallData();
    const levels = Excel.dragonlevel_all;
    // Entering 5 clears levels 1 to 4 and adds levels 2 to 5. The table's size serves as the last
    // id, so a larger number stops there.
    for (let id = 1; id < wanted && id <= levels.size; id++) {
      if (!levels.has(id)) continue;
      // Read before the updates, so that the save at the end of this pass writes the same pick
      // back.
      const { lastPick } = HallMgr.GetLevelNanDuData(id);
      for (const difficulty of DIFFICULTIES) HallMgr.updateLevelPro(id, difficulty, CLEARED);
      // The last level has no successor to add.
      if (id < levels.size) HallMgr.addLevel(id + 1);
      HallMgr.SaveLevelNanDuData(id, lastPick, DIFFICULTIES.length);
    }
    // Sent after the loop, so that listeners find all levels already updated.
    EventMgr.dispatchEvent(EVENT_TYPE.ShowNewLevel);
    this.CloseView();
  }

  private grantAll(): void {
    // Chests and collectible shards are left out because other buttons grant them. Gold comes to
    // 1,000,000, everything else to 100,000.
    const reward = [...Excel.gameProp_all.values()]
      .filter(({ type }) => type !== PropType.宝箱 && type !== PropType.藏品碎片)
      .map(({ id }) => ({ id, count: this.addRichCount * (id === PropId.金币 ? 10 : 1) }));
    ShowGetitemsView(reward);
  }

  /** No tab leads to the collection. Any tab button leads back from it. */
  private openCollection(): void {
    // If the hall isn't found, no page is shown, but the panel closes all the same.
    void UIManager.getViewByName('home', 'UI_Hall')?.showPageWithoutTab('Module_NewModule');
    this.CloseView();
  }

  private grantCollectibleShards(): void {
    const shards = [...Excel.gameProp_all.values()].filter(({ type }) => type === PropType.藏品碎片);
    ShowGetitemsView(shards.map(({ id }) => ({ id, count: COLLECTIBLE_SHARDS })));
  }

  private askToWipe(): void {
    TipMgr.showDialog({
      title: '提示',
      content: '是否重置数据',
      // Nothing is reset until the player confirms.
      confirm: () => {
        PlayerDataMgr.ResetIapGlobal();
        this.ClearData();
      },
    });
  }
}
