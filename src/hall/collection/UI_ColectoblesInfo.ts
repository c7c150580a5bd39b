/*
 * Shows one collectible in a popup and sells its further levels. _show draws what stays the same
 * at every level, while ResetLabel draws the rest, on opening and again after each purchase. A
 * purchase sets isUpLevel, which makes the closing click run the opener's callback once, however
 * many levels were bought.
 */
import { Button, Label, Node, ProgressBar, Skeleton, Sprite, type Prefab } from '@/engine';
import { qualityNames } from '@/core/Const_Common';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { qualityInk } from '@/ui/tones';
import { UIView } from '@/ui/UIView';
import { playOnce, showValue } from '../effects';
import { fillRows } from '../rows';
import { showShards } from '../shardBar';
import {
  attributeChanges,
  iconOf,
  levelUpCollectible,
  progressOf,
  type Collectible,
} from './collectibleLevels';
import { Item_ColeInfoCiTiaoItem } from './Item_ColeInfoCiTiaoItem';

declare module '@/ui/Views' {
  interface Views {
    UI_ColectoblesInfo: UI_ColectoblesInfo;
  }
}

export interface CollectibleInfoArgs {
  readonly collectiblesData: Collectible;
  /** Runs on closing, if the collectible has gained a level. */
  readonly upLevelCallBack?: () => void;
}

export class UI_ColectoblesInfo_UIBindings extends bindings({
  titleSprite: Sprite,
  qualityLabel: Label,
  frameSprite: Sprite,
  iconSprite: Sprite,
  goodsNameLabel: Label,
  countProgress: ProgressBar,
  countLabel: Label,
  currStartLabel: Label,
  nextStartLabel: Label,
  citiaoFather: Node,
  upLevelBtn: Button,
  closeBtn: Button,
  upLevelAni: Skeleton,
}) {}

/** A collectible's details, where the player levels it up. Its first level is bought on its tile. */
export class UI_ColectoblesInfo extends UIView<UI_ColectoblesInfo_UIBindings> {
  declare readonly ciTiaoPfb: Prefab;
  /**
   * Only the id is kept, because level and shards are looked up afresh for each redraw.
   */
  private collectibleId = 0;
  private upLevelCallBack?: () => void;
  private isUpLevel = false;

  override _show({ collectiblesData, upLevelCallBack }: CollectibleInfoArgs): void {
    const ui = this.auto_ui;
    const { id, quality, goodsname } = collectiblesData;
    this.collectibleId = id;
    this.upLevelCallBack = upLevelCallBack;
    ui.titleSprite.path = `home/res/title/banner_${quality}`;
    ui.qualityLabel.string = qualityNames[quality - 1];
    ui.qualityLabel.outline = qualityInk(quality);
    ui.frameSprite.path = `common/res/prop/propQuality_${quality}`;
    ui.iconSprite.path = iconOf(id);
    ui.goodsNameLabel.string = goodsname;
    this.ResetLabel();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.upLevelBtn) return this.UpLevel();
    // Without a purchase the opener has nothing to redraw, so its callback is skipped.
    if (this.isUpLevel) this.upLevelCallBack?.();
    this._close();
  }

  private ResetLabel(): void {
    const ui = this.auto_ui;
    const { level, shards } = progressOf(this.collectibleId);
    showValue(ui.currStartLabel, `X${level}`);
    // At level 3 the labels read X3 and X4. At the maximum level `shards` is null, and both show
    // the same level.
    ui.nextStartLabel.string = `X${shards ? level + 1 : level}`;
    showShards(ui.countProgress, ui.countLabel, shards);
    // Hidden at level 0, which is left to the tile, and at the maximum level, where nothing
    // remains to buy.
    ui.upLevelBtn.node.active = level > 0 && shards !== null;
    fillRows(ui.citiaoFather, this.ciTiaoPfb, attributeChanges(this.collectibleId), (row, change) =>
      row.getComponent(Item_ColeInfoCiTiaoItem)!.StartSet(change.attributeId, change.current, change.next),
    );
  }

  private UpLevel(): void {
    // levelUpCollectible also returns false at the maximum level, but the button is hidden there,
    // so a refusal here means too few shards.
    if (!levelUpCollectible(this.collectibleId)) return TipMgr.showToast('碎片不足');
    this.isUpLevel = true;
    // Must follow the purchase, since it reads the new level and the remaining shards from the
    // player's data.
    this.ResetLabel();
    playOnce(this.auto_ui.upLevelAni);
    AudioMgr.playEffect('level_up');
  }
}
