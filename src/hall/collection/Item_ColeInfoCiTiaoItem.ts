import { Label, Node, Sprite } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { bindings } from '@/ui/BaseUIBindings';
import { attributeName } from '../role/attributeLevels';

export class item_coleInfoCiTiaoItem_UIBindings extends bindings({
  iconSprite: Sprite,
  nameLabel: Label,
  currValueLabel: Label,
  nextNode: Node,
  nextValueLabel: Label,
}) {}

/** An attribute that a collectible gives, now and at its next level. */
export class Item_ColeInfoCiTiaoItem extends ResKeeper {
  declare readonly auto_ui: item_coleInfoCiTiaoItem_UIBindings;

  /** `next` is null at the maximum level. */
  StartSet(attributeId: number, current: number, next: number | null): void {
    const ui = this.auto_ui;
    ui.iconSprite.path = `common/res/attributeType/shuxing_${attributeId}_xiao`;
    ui.nameLabel.string = attributeName(attributeId);
    ui.currValueLabel.string = String(current);
    ui.nextNode.active = next !== null;
    ui.nextValueLabel.string = String(next ?? '');
  }
}
