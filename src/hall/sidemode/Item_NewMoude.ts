/*
 * Draws one dungeon row and decides what a tap on it does. Two separate conditions are combined:
 * whether the player has unlocked the dungeon, and whether it has a playable mode. The background,
 * the go mark and the red dot need both, while the lock, the picture's tint and the tap depend on
 * the unlock alone.
 */
import { Button, Component, Label, Node, Sprite, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { composed } from '@/core/LocalizationManager';
import { listedReward, type Dungeon } from '@/save/dungeonTable';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { UITools } from '@/ui/UITools';
import { showRewardIcons } from '../rewardIcons';
import { isPlayable } from './dungeonModes';
import { isDungeonUnlocked, runsLeft, runsOffered } from './dungeons';

const ART = `${BundleNames.Home}/res/fubenUi`;

export const dungeonImage = ({ fubenres }: Dungeon): string => `${ART}/tu_${fubenres}`;

export class Item_NewMoude_UIBindings extends bindings({
  bg: Sprite,
  modeSprite: Sprite,
  itemname: Label,
  itemcount: Label,
  itemNode: Node,
  goMark: Node,
  lockNode: Node,
  levellb: Label,
  hongdian: Node,
}) {}

/** One dungeon in the list: its name, the kinds of its rewards, today's runs and its lock. */
export class Item_NewMoude extends Component {
  declare readonly auto_ui: Item_NewMoude_UIBindings;
  declare readonly icon: Prefab;

  init(dungeon: Dungeon, open: () => void): void {
    const ui = this.auto_ui;
    const isUnlocked = isDungeonUnlocked(dungeon);
    const hasMode = isPlayable(dungeon);
    const isOpen = isUnlocked && hasMode;
    const runs = runsOffered(dungeon);
    // The shape of a closed row is the grey one of the coming-soon row.
    ui.bg.path = `${ART}/kuang_${isOpen ? dungeon.fubenres : 0}`;
    ui.modeSprite.path = hasMode ? dungeonImage(dungeon) : '';
    ui.modeSprite.color = isUnlocked ? '#FFFFFF' : '#8C8C8C';
    ui.itemname.string = dungeon.fubenname;
    ui.itemcount.say(hasMode ? composed('剩余挑战次数:{1}', [runs]) : '功能未开放');
    // An unlimited dungeon offers `Infinity` runs and hides the counter. Without a mode the label
    // stays visible, because it then carries the not-open text instead of a number.
    ui.itemcount.node.active = !hasMode || runs < Infinity;
    ui.levellb.say(composed('{1}章', [dungeon.fubenjiesuo]));
    ui.lockNode.active = !isUnlocked;
    ui.goMark.active = isOpen;
    // It also invites to the first run that a video pays.
    ui.hongdian.active = isOpen && runs > 0 && runsLeft(dungeon) >= 0;
    // Only the ids of the first difficulty's rewards are kept. The amounts are set to 0 because
    // the row tells which kinds can be won, not how many.
    const kinds = listedReward(dungeon, 1).map(({ id }) => ({ id, count: 0 }));
    showRewardIcons(ui.itemNode, this.icon, kinds);

    const refuse = () => TipMgr.showToast(composed('请通关{1}关卡后再试', [dungeon.fubenjiesuo]));
    // A locked row stays tappable and answers with the chapter that must be cleared. The choice
    // ignores `hasMode`, so `open` is also called for an unlocked dungeon without a mode.
    UITools.addClickEvent(this.getComponent(Button), isUnlocked ? open : refuse, this);
  }
}
