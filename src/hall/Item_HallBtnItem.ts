/*
 * Draws one tab button and decides what a tap on it does. `StartSet` ties the button to a tab and
 * must come first, since the look, the lock and the click all read `moduleData`. A tap on an open
 * tab only reports to the callback; the selected look changes when the owner calls `SwitchToggle`.
 * The lock is worked out from the save on each use, and the level events merely redraw it.
 */
import { Button, Label, Node, Size, Sprite, stopTweens, tween, type Numbers } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { UITools } from '@/ui/UITools';
import { hallModuleData, ModuleIndexs, type HallModuleData } from './Const_Module';
import { lockTint } from './looks';
import { RedPointItem } from './RedPointItem';
import { isModuleUnlocked } from './unlocks';

/** Button width, icon placement and red point position of the two states. */
export const TAB_LOOKS = {
  plain: { width: 132, icon: { y: 0, scale: 0.76 }, dot: { x: 48, y: 44 } },
  selected: { width: 172, icon: { y: 54, scale: 1 }, dot: { x: 68, y: 78 } },
} as const;

/**
 * Length of the move between the two looks when a switch is animated.
 */
const SWITCH_SECONDS = 0.25;

export class item_hallBtnItem_UIBindings extends bindings({
  bgNode: Node,
  isCheckNode: Node,
  iconSprite: Sprite,
  labelNode: Label,
  suoNode: Node,
  redPoint: RedPointItem,
}) {}

/** One button of the tab bar. A locked tab is greyed out and explains itself when tapped. */
export class Item_HallBtnItem extends ResKeeper {
  declare readonly auto_ui: item_hallBtnItem_UIBindings;
  moduleData: HallModuleData = hallModuleData[ModuleIndexs.Fighting];
  isCheck = false;
  /**
   * Does nothing until `StartSet` supplies the real callback.
   */
  private clickCallBack: (index: ModuleIndexs, instant: boolean) => void = () => {};

  override onLoad(): void {
    UITools.addClickEvent(this.getComponent(Button), this.OnClick, this, 0);
  }

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.Player_Level_Change, this.ChangeBtnState, this);
    EventMgr.addEventListener(EVENT_TYPE.ShowNewLevel, this.ChangeBtnState, this);
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.Player_Level_Change, this.ChangeBtnState, this);
    EventMgr.rmEventListener(EVENT_TYPE.ShowNewLevel, this.ChangeBtnState, this);
  }

  /**
   * Ends with `ChangeBtnState`, which needs the `moduleData` assigned above it to find the lock of
   * the right tab.
   */
  StartSet(index: ModuleIndexs, callBack: (index: ModuleIndexs, instant: boolean) => void): void {
    const { iconSprite, labelNode, redPoint } = this.auto_ui;
    const { name, icon, redPoints } = (this.moduleData = hallModuleData[index]);
    this.clickCallBack = callBack;
    this.node.name = `tab${ModuleIndexs[index]}`;
    iconSprite.path = `${BundleNames.Home}/res/ui_hall/${icon}`;
    labelNode.string = name;
    redPoint.node.active = redPoints.length > 0;
    redPoint.SetRedPoint(redPoints);
    this.ChangeBtnState();
  }

  SwitchToggle(selected: boolean, instant: boolean): void {
    // An instant call passes even when the state is unchanged, so it can lay out a fresh button,
    // whose `isCheck` is already false, and cut short a running animation.
    if (selected === this.isCheck && !instant) return;
    this.isCheck = selected;
    const { bgNode, isCheckNode, iconSprite, labelNode, redPoint } = this.auto_ui;
    const { width, icon, dot } = selected ? TAB_LOOKS.selected : TAB_LOOKS.plain;
    bgNode.active = !selected;
    isCheckNode.active = labelNode.node.active = selected;
    // The label grows from nothing each time; the last moves below bring it and the check mark
    // back to full scale.
    labelNode.node.scale = 0;
    if (selected) isCheckNode.scale = 0.8;

    // Stops the old tween first, otherwise it would go on pulling the target towards the previous
    // look. When a tab is selected, the width runs from 132 to 172 in a quarter of a second, and
    // `backOut` overshoots slightly before settling; an instant switch writes 172 at once.
    const move = <T extends Node | Size>(target: T, to: Numbers<T>): void => {
      stopTweens(target);
      if (instant) Object.assign(target, to);
      else tween(target, this).to(SWITCH_SECONDS, to, { easing: 'backOut' }).start();
    };
    // The width belongs to the `Size` component, so this tween targets that component and not the
    // node.
    move(this.getComponent(Size)!, { width });
    move(iconSprite.node, icon);
    move(redPoint.node, dot);
    move(labelNode.node, { scale: 1 });
    move(isCheckNode, { scale: 1 });
  }

  private ChangeBtnState(): void {
    const { suoNode, iconSprite } = this.auto_ui;
    suoNode.active = this.isLocked;
    // Takes the opposite of the lock icon's state, so it has to follow the line that sets it.
    iconSprite.color = lockTint(!suoNode.active);
  }

  /** The role tab unlocks by chapter, any other tab by role level. */
  private get isLocked(): boolean {
    const { index, viewName } = this.moduleData;
    if (index === ModuleIndexs.UpLevel) return !isModuleUnlocked(viewName);
    // The required level itself is enough: with a requirement of 5, level 4 is locked and level 5
    // is open.
    return PlayerDataMgr.playerLevel < Logic_GameDataSearch.GetViewUnLockLevel(viewName);
  }

  /** Opens the tab, or says what unlocks it. */
  OnClick(): void {
    const { index, name, viewName } = this.moduleData;
    // Tests the lock at the moment of the tap, not the state last drawn. `false` asks for an
    // animated switch.
    if (!this.isLocked) this.clickCallBack(index, false);
    else if (index === ModuleIndexs.UpLevel) {
      // The tab's name fills `{1}` and the chapter `{2}`; the other tabs name a role level
      // instead, in line with the two branches of `isLocked`.
      const text = composed(
        '<outline color=#000000 width = 3 > <color=#8df94d >{1}系统</color>需要通关 <color=#8df94d >第{2}章</color>解锁</outline >',
        [name, Logic_GameDataSearch.getModuleUnLockLevel(viewName)],
      );
      TipMgr.showToast(text, true);
    } else {
      const level = Logic_GameDataSearch.GetViewUnLockLevel(viewName);
      TipMgr.showToast(composed('{1}需要达到{2}级解锁', [name, level]));
    }
  }
}
