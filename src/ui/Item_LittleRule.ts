/*
 * Fills one reusable bubble and keeps its panel inside the screen. `StartSet` stores the callback
 * that takes the bubble back, then picks the text panel when `viewType` is 0 or absent, otherwise
 * the icon panel, whose texts `tell` looks up by `id`. The panel is placed before `showIcon`
 * awaits its prefab, so text appears without waiting for the picture.
 */
import { Button, Label, Layout, Node, Prefab, Size, view, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { composed } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import { ResUtil } from '@/core/ResUtil';
import { Excel } from '@/excel';
import type { LittleRuleOpenData } from '@/save/Const_Hall';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from './BaseUIBindings';
import { Item_IconItem } from './Item_IconItem';

export class item_littleRule_UIBindings extends bindings({
  strNode: Node,
  strNodeLabel: Label,
  strNodeTitleLabel: Label,
  iconNode: Node,
  iconNodeLabel: Label,
  iconNodeTitleLabel: Label,
  iconFather: Node,
  haveCountLabel: Label,
  closeBtn: Button,
}) {}

/** The minimum distance between a panel and the screen's edges. */
const MARGIN = 16;

/** A tooltip bubble that explains a rule, an item or a weapon. */
export class Item_LittleRule extends ResKeeper {
  declare readonly auto_ui: item_littleRule_UIBindings;
  takeBackFunc: ((node: Node) => void) | null = null;
  private iconPfb: Prefab | null = null;

  override onLoad(): void {
    // Reads `takeBackFunc` at click time, so this single listener serves whichever callback the
    // latest `StartSet` stored.
    this.auto_ui.closeBtn.node.on('click', () => this.takeBackFunc?.(this.node));
  }

  /** What it points at has moved. */
  override onResize(): void {
    this.takeBackFunc?.(this.node);
  }

  async StartSet(data: LittleRuleOpenData, takeBack: (node: Node) => void): Promise<void> {
    const ui = this.auto_ui;
    this.takeBackFunc = takeBack;
    // A reused bubble still holds its previous icon and count; weapons and unknown ids never set
    // the count again.
    for (const icon of ui.iconFather.children) icon.active = false;
    ui.haveCountLabel.string = '';
    const isRule = !data.viewType;
    ui.strNode.active = isRule;
    ui.iconNode.active = !isRule;
    if (isRule) {
      ui.strNodeTitleLabel.string = data.titleStr ?? '';
      ui.strNodeLabel.string = data.infoStr ?? '';
    } else this.tell(data);
    this.LimitXpos(data.viewType ?? 0, data.wpos ?? { x: 0, y: 0 });
    if (!isRule) await this.showIcon(data);
  }

  /** Puts the tip at a world position, and the panel above it, fully on screen. */
  LimitXpos(viewType: number, wpos: Point): void {
    this.node.worldPosition = wpos;
    const panel = viewType === 0 ? this.auto_ui.strNode : this.auto_ui.iconNode;
    // The texts have just changed, so the layout must run before the width is read.
    panel.getComponent(Layout)?.updateLayout();
    const half = panel.getComponent(Size)!.width / 2;
    const right = this.node.x + half;
    const left = this.node.x - half;
    const bound = view.width / 2 - MARGIN;
    // Shifts the panel, not the node, which stays on its target. With a view 750 wide, `bound` is
    // 359; a panel 300 wide at x 300 ends at 450 and moves by -91, while at -300 it moves by 91.
    // The left edge wins if both overflow.
    const x = left < -bound ? -left - bound : Math.min(0, bound - right);
    panel.setPosition(x, 5);
  }

  private tell({ type, id = 0 }: LittleRuleOpenData): void {
    const { iconNodeTitleLabel, iconNodeLabel, haveCountLabel } = this.auto_ui;
    if (type === 1) {
      const weapon = Excel.dragonskill(id);
      iconNodeTitleLabel.string = weapon?.skillname ?? '';
      iconNodeLabel.string = weapon?.skilldesc ?? '';
      return;
    }
    const item = Excel.gameProp(id);
    iconNodeTitleLabel.string = item?.name ?? '';
    iconNodeLabel.string = item?.des ?? '';
    if (item) haveCountLabel.say(composed('拥有数量：{1}', [PlayerDataMgr.GetPropById(id)]));
  }

  private async showIcon(data: LittleRuleOpenData): Promise<void> {
    const { iconFather } = this.auto_ui;
    this.iconPfb ??= await this._loadRes(BundleNames.Home, 'item/item_iconItem', Prefab);
    // The node may have been destroyed during the await.
    if (!this.iconPfb || !this.isValid) return;
    const icon = iconFather.children[0] ?? iconFather.addChild(ResUtil.instantiate(this.iconPfb));
    icon.active = true;
    icon.setPosition(0, 0);
    icon.getComponent(Item_IconItem)!.init(data.id ?? -1, data.count, false, data.type !== 1);
  }
}
