/*
 * Draws one row of the level reward preview: the level, its stretch of the progress line, the rank
 * emblem and the reward icons. Each render works everything out from the entry and the current
 * player level, and keeps the reward so that a later tap can open the matching tip.
 */
import { Button, Label, Node, Size, Sprite, type Prefab } from '@/engine';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { ScrollListItem } from '@/ui/ScrollListItem';
import { qualityInk } from '@/ui/tones';
import { fillRows } from '../rows';
import { LEVELS_PER_RANK, type LevelReward } from './levelRewards';
import { itemFaces, rankName, showRankTip, showRewardTip, unlockFaces } from './rewardDisplay';

export class item_previewItem_UIBindings extends bindings({
  tiao: Size,
  marker: Node,
  lineStart: Node,
  levelLabel: Label,
  tubiao: Button,
  jingYingLevel: Label,
  rewardDiBtn: Button,
  rewardDiSprite: Sprite,
  rewardFather: Node,
  getNode: Node,
}) {}

export const ROW_HEIGHT = 132;

/**
 * `previousLevel` has to be below `reward.level`, because their difference divides the row's
 * progress.
 */
export interface PreviewEntry {
  readonly reward: LevelReward;
  /** The level of the row below; 0 for the lowest row. */
  readonly previousLevel: number;
}

/** One reward level of the preview, with its segment of the progress line. */
export class Item_PreviewItem extends ScrollListItem<PreviewEntry> {
  declare readonly auto_ui: item_previewItem_UIBindings;
  declare readonly rewardItem: Prefab;
  private reward: LevelReward | null = null;

  override onLoad(): void {
    this.auto_ui.addClickListener(this.showTip, this);
  }

  override onItemRender({ reward, previousLevel }: PreviewEntry): void {
    const ui = this.auto_ui;
    const { level, propRewards, skillIds } = reward;
    this.reward = reward;
    ui.levelLabel.string = `Lv.${level}`;
    ui.lineStart.active = previousLevel === 0;

    const fraction = (PlayerDataMgr.playerLevel - previousLevel) / (level - previousLevel);
    ui.tiao.node.active = fraction > 0;
    ui.marker.active = fraction < 1;
    ui.marker.y = ui.tiao.height = ROW_HEIGHT * Math.max(0, Math.min(1, fraction));
    // A reached level with neither items nor skills gets no mark, since nothing was received
    // there.
    ui.getNode.active = fraction >= 1 && propRewards.length + skillIds.length > 0;

    ui.tubiao.node.active = level % LEVELS_PER_RANK === 0;
    if (ui.tubiao.node.active) ui.jingYingLevel.say(rankName(level / LEVELS_PER_RANK));
    this.showRewards(reward);
  }

  private showRewards(reward: LevelReward): void {
    const { rewardDiBtn, rewardDiSprite, rewardFather } = this.auto_ui;
    const faces = [...itemFaces(reward), ...unlockFaces(reward)];
    rewardDiBtn.node.active = faces.length > 0;
    if (faces.length === 0) return;
    rewardDiSprite.path = `home/res/rewardPreview/xiaodi_${reward.bgIndex}`;
    fillRows(rewardFather, this.rewardItem, faces, (slot, { icon, caption }) => {
      const label = slot.getComponentInChildren(Label)!;
      slot.getComponentInChildren(Sprite)!.path = icon;
      label.string = caption;
      label.outline = qualityInk(reward.bgIndex);
    });
  }

  private showTip(button: Button): void {
    const { tubiao, jingYingLevel } = this.auto_ui;
    // The rank tip reuses the text that the last render put on the emblem; any other button
    // explains the stored reward.
    if (button === tubiao) showRankTip(button.node, jingYingLevel.string);
    else if (this.reward) showRewardTip(button.node, this.reward);
  }
}
