/*
 * Draws the tile of one collectible and answers its tap. StartSet stores the collectible and a
 * callback, and ResetThis draws the tile from the player's current progress. A tap either buys
 * level 1 and runs the callback, or opens the details popup and hands it the same callback. After
 * a purchase the tile does not redraw itself, but leaves that to the callback.
 */
import { Label, Node, ProgressBar, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResKeeper } from '@/core/ResKeeper';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { qualityInk, TONES } from '@/ui/tones';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { isEnough, showShards } from '../shardBar';
import { iconOf, levelUpCollectible, progressOf, type Collectible } from './collectibleLevels';

export class item_colectoblesItem_UIBindings extends bindings({
  qualitySprite: Sprite,
  iconSprite: Sprite,
  canUnlockNode: Node,
  nameLabel: Label,
  countProgress: ProgressBar,
  expMaxNode: Node,
  countLabel: Label,
  levelBadge: Node,
  levelLabel: Label,
}) {}

const COUNT_OUTLINE = { short: '#8C4A14', enough: '#466D14' };

/** A collectible's tile. A tap unlocks it if the shards suffice, and otherwise opens its details. */
export class Item_ColectoblesItem extends ResKeeper {
  declare readonly auto_ui: item_colectoblesItem_UIBindings;
  private collectiblesData: Collectible | null = null;
  private ResetCallBack = () => {};

  override onLoad(): void {
    this.node.on('touchend', this.onTap, this);
  }

  override onEnable(): void {
    this.ResetThis();
  }

  /** `onChange` runs after the collectible has gained a level. */
  StartSet(collectible: Collectible, onChange: () => void): void {
    this.collectiblesData = collectible;
    this.ResetCallBack = onChange;
    this.ResetThis();
  }

  private ResetThis(): void {
    // The tile can be enabled before StartSet has given it a collectible. Later enables pass this
    // check and pick up shards gained in the meantime.
    if (!this.collectiblesData) return;
    const ui = this.auto_ui;
    const { id, quality, goodsname } = this.collectiblesData;
    const { level, shards } = progressOf(id);
    const owned = level > 0;
    const isReady = isEnough(shards);
    ui.qualitySprite.path = `common/ui/weapon_${owned ? `q${quality}` : 'lock'}`;
    ui.iconSprite.path = iconOf(id);
    ui.iconSprite.grey = !owned;
    ui.nameLabel.string = goodsname;
    ui.nameLabel.outline = owned ? qualityInk(quality) : TONES.lock[3];
    ui.levelBadge.active = owned;
    ui.levelLabel.string = String(level);
    ui.expMaxNode.active = isReady;
    // With enough shards, a tile at level 0 shows both markers, while one at level 2 shows only
    // expMaxNode.
    ui.canUnlockNode.active = isReady && !owned;
    ui.countProgress.node.active = !owned;
    showShards(ui.countProgress, ui.countLabel, shards);
    // At the maximum level `shards` is null, and the label then takes the "enough" colour too.
    ui.countLabel.outline = isReady || !shards ? COUNT_OUTLINE.enough : COUNT_OUTLINE.short;
  }

  private onTap(): void {
    const { collectiblesData, ResetCallBack: upLevelCallBack } = this;
    if (!collectiblesData) return;
    // The level is tested first because levelUpCollectible spends shards: an owned collectible
    // must not be levelled up by a mere tap. At level 0 with too few shards it returns false, and
    // the details open instead.
    if (progressOf(collectiblesData.id).level === 0 && levelUpCollectible(collectiblesData.id)) {
      AudioMgr.playEffect('Unlock');
      return upLevelCallBack();
    }
    const args = { collectiblesData, upLevelCallBack };
    void UIManager.open(BundleNames.Home, UIView_Home.UI_ColectoblesInfo, true, args);
  }
}
