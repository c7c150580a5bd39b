import { Button, Component, Label, Node, type Prefab } from '@/engine';
import { fillRows } from '@/hall/rows';
import type { Reward, RewardItem } from '@/save/rewards';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { opacityOf } from '@/ui/opacityOf';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';

export type ClaimState = 'locked' | 'ready' | 'claimed';

export interface SlotContent {
  readonly caption: string;
  /** An item with a count of 0 stands for the weapon with that id. */
  readonly reward: Reward;
  readonly state: ClaimState;
  readonly claim: () => void;
}

const CLAIMED_OPACITY = 110;
const TOOLTIP_ANCHOR = { x: 0, y: 50 };

/** A reward with its caption and state. A tap claims it if it is ready, and otherwise explains the tapped item. */
export class RewardSlot extends withParts(Component, {
  slotCaption: Label,
  slotIcons: Node,
  readyMark: Node,
  claimedMark: Node,
}) {
  declare readonly icon: Prefab;

  show({ caption, reward, state, claim }: SlotContent): void {
    const isReady = state === 'ready';
    this.slotCaption.string = caption;
    this.readyMark.active = isReady;
    this.claimedMark.active = state === 'claimed';
    opacityOf(this.slotIcons, state === 'claimed' ? CLAIMED_OPACITY : 255);
    fillRows(this.slotIcons, this.icon, reward, (node, item) =>
      node
        .getComponent(Item_IconItem)!
        .init(item.id, item.count, !isReady, item.count > 0, () => explain(item, node)),
    );
    const button = this.getComponent(Button)!;
    button.enabled = isReady;
    UITools.addClickEvent(button, claim, this);
  }

  /** Tooltips are in another layer, so they would outlive the screen. */
  override onDestroy(): void {
    LittleRuleMgr.HideAll();
  }
}

function explain({ id, count }: RewardItem, icon: Node): void {
  const wpos = icon.toWorld(TOOLTIP_ANCHOR);
  void LittleRuleMgr.ShowOne({ viewType: 1, type: count > 0 ? 0 : 1, id, count, wpos });
}

export function showSlots(holder: Node, slot: Prefab, contents: readonly SlotContent[]): void {
  fillRows(holder, slot, contents, (node, content) => node.getComponent(RewardSlot)!.show(content));
}
