/*
 * Draws one card of the weapons tab from a BagEquipShowData record. StartSet picks the face and
 * passes a real weapon on to showWeapon, which adds level and shards only if the weapon is owned.
 * The record is kept in openData, so that ResetThis can redraw the card after a level-up in the
 * details popup that OpenInfo opens.
 */
import { Button, Label, Node, ProgressBar, Sprite, stopTweens, tween } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { SkillId } from '@/core/Const_Common';
import { composed } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { BagEquipShowData } from '@/save/Const_Hall';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { qualityInk, TONES } from '@/ui/tones';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { showShards } from '../shardBar';
import { EMPTY_SLOT, LOCKED_SLOT } from './loadout';
import { unlockHints } from './unlockHints';
import { canLevelUp, isOwned, shardProgress, type Weapon } from './weaponLevels';

export class item_cardItem_UIBindings extends bindings({
  lockedFace: Node,
  unLockInfo: Label,
  emptyFace: Node,
  weaponFace: Node,
  firstCao: Node,
  bgSprite: Sprite,
  iconSprite: Sprite,
  nameLabel: Label,
  lockNode: Node,
  lockLabel: Label,
  unLockView: Node,
  levelLabel: Label,
  expProgress: ProgressBar,
  suiPianCountLabel: Label,
  readyIcon: Node,
  infoBtn: Button,
}) {}

const BOUNCE = { height: 5, seconds: 0.5 };

/**
 * The second argument matters only for a locked slot, whose text names the level that opens it.
 */
export const cardData = (weaponId: number, unLockChar = 0): BagEquipShowData => ({
  weaponId,
  unLockChar,
  justLook: false,
});

/** A card of the weapons tab: a locked slot, an empty slot or a weapon. */
export class Item_CardItem extends ResKeeper {
  declare readonly auto_ui: item_cardItem_UIBindings;
  openData = new BagEquipShowData();

  override onLoad(): void {
    this.auto_ui.addClickListener(() => this.OpenInfo(), this);
  }

  /**
   * Can be called again on the same card with other data. CardDrag passes false for canClick, so
   * that the card being dragged doesn't react to its button.
   */
  StartSet(data: BagEquipShowData, canClick = true): void {
    const ui = this.auto_ui;
    const { weaponId, unLockChar } = data;
    // LOCKED_SLOT and EMPTY_SLOT take the place of a weapon id. The weapon face depends on a table
    // row being found, not on the id being something else.
    const weapon = Excel.dragonskill(weaponId);
    this.openData = data;
    ui.infoBtn.enabled = canClick;
    ui.lockedFace.active = weaponId === LOCKED_SLOT;
    ui.emptyFace.active = weaponId === EMPTY_SLOT;
    ui.weaponFace.active = weapon !== null;
    if (weapon) this.showWeapon(weapon);
    else ui.unLockInfo.say(composed('{1}级解锁', [unLockChar]));
  }

  ResetThis(): void {
    this.StartSet(this.openData);
  }

  /**
   * Opens the details of the card's weapon. The card follows every level-up made there. `clickCallBack` runs when the
   * player closes the details.
   */
  OpenInfo(clickCallBack?: () => void): void {
    // Locked and empty slots have no details, so nothing opens and clickCallBack isn't handed on.
    if (!this.auto_ui.weaponFace.active) return;
    const args = { openData: this.openData, upLevelReset: () => this.ResetThis(), clickCallBack };
    void UIManager.open(BundleNames.Home, UIView_Home.UI_EquipInfo, true, args);
  }

  private showWeapon(weapon: Weapon): void {
    const ui = this.auto_ui;
    const { id, quality } = weapon;
    const owned = isOwned(id);
    ui.firstCao.active = id === SkillId.小爱心;
    // An owned weapon of quality 3 gets weapon_q3, and one that isn't owned gets weapon_lock
    // whatever its quality.
    ui.bgSprite.path = `common/ui/weapon_${owned ? `q${quality}` : 'lock'}`;
    ui.iconSprite.path = `common/res/prop/wuqi_${id}`;
    ui.iconSprite.grey = !owned;
    ui.nameLabel.string = weapon.skillname;
    ui.nameLabel.outline = ui.levelLabel.outline = owned ? qualityInk(quality) : TONES.lock[3];
    ui.lockNode.active = !owned;
    ui.unLockView.active = owned;
    if (owned) this.ResetLevelAndExp(id);
    else ui.lockLabel.say(unlockHints(weapon).card);
  }

  private ResetLevelAndExp(weaponId: number): void {
    const { levelLabel, expProgress, suiPianCountLabel, readyIcon } = this.auto_ui;
    // The saved level counts from 0, so a stored 4 is shown as Lv.5.
    levelLabel.say(composed('Lv.{1}', [PlayerDataMgr.GetEquipDataById(weaponId).level + 1]));
    // A maximum level of 0 is only logged; the card is still drawn.
    if (Logic_GameDataSearch.GetWaiBuMaxLevel(weaponId) === 0) LogMgr.error('有武器没配外部表', weaponId);
    const shards = shardProgress(weaponId);
    // Null means there is no shard progress to show, so the bar is hidden.
    expProgress.node.active = shards !== null;
    showShards(expProgress, suiPianCountLabel, shards);

    // The bounce runs forever and this method runs on every redraw, so the old tween must stop
    // before another starts. It may stop halfway up, which is why y goes back to 0.
    stopTweens(readyIcon);
    readyIcon.y = 0;
    readyIcon.active = canLevelUp(weaponId);
    if (readyIcon.active)
      tween(readyIcon)
        .to(BOUNCE.seconds, { y: BOUNCE.height })
        .to(BOUNCE.seconds, { y: 0 })
        .forever()
        .start();
  }
}
