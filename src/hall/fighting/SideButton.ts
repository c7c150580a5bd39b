import { Button, Label, Node, Skeleton, SkeletonData, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { composed } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import { TipMgr } from '@/ui/TipMgr';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';
import { RedPointItem } from '../RedPointItem';
import { isSideButtonUnlocked, type SideButtonRow } from './sideButtonRules';

/** A locked icon stays recognisable. */
const LOCKED_TINT = '#9AA6B0';

/** One button of the columns beside the fighting tab. */
export class SideButton extends withParts(ResKeeper, {
  sprite: Sprite,
  skeleton: Skeleton,
  label: Label,
  lock: Node,
  redPoint: RedPointItem,
}) {
  StartSet(row: SideButtonRow, action: () => void): void {
    const { spineName, iconName, showName, redpointType, unlock } = row;
    const isUnlocked = isSideButtonUnlocked(row);
    this.node.name = row.viewName ? `${row.viewName}_btn` : iconName;
    this.label.string = showName;
    this.lock.active = !isUnlocked;
    this.sprite.color = this.skeleton.color = isUnlocked ? '#FFFFFF' : LOCKED_TINT;
    this.sprite.node.active = !spineName;
    if (spineName) void this.loadSkeleton(spineName, isUnlocked);
    else this.sprite.path = `${BundleNames.Home}/res/fighting/hallIcon/${iconName}`;
    this.redPoint.node.active = redpointType > 0;
    if (redpointType > 0) this.redPoint.SetRedPoint([redpointType]);
    const onClick = () =>
      isSideButtonUnlocked(row) ? action() : TipMgr.showToast(composed('通关第{1}章解锁', [unlock]));
    UITools.addClickEvent(this.getComponent(Button), onClick, this);
  }

  private async loadSkeleton(name: string, isAnimated: boolean): Promise<void> {
    const data = await this._loadRes(BundleNames.Home, `res/fighting/hallSpineIcon/${name}`, SkeletonData);
    if (!data || !this.isValid) return;
    this.skeleton.data = data;
    if (isAnimated) this.skeleton.setAnimation('animation', true);
  }
}
