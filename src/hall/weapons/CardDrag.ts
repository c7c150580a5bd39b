import { Component, Node, stopTweens, tween, type Point, type Prefab, type Touch } from '@/engine';
import { withParts } from '@/ui/withParts';
import { fillRows } from '../rows';
import { cardData, Item_CardItem } from './Item_CardItem';
import { isSlotFixed } from './loadout';
import { Logic_ChildMoveEvent } from './Logic_ChildMoveEvent';

/** A drop this near a slot's centre counts for that slot. */
const DROP_RADIUS = 100;

/** The warehouse's drag mode: the player drags a weapon onto the slot it should take, or taps that slot. */
export class CardDrag extends withParts(Component, {
  /** Carries the dragged card. It rests at its parent's origin. */
  dargFather: Node,
  /** Covers the slots, so that a tap on one places the weapon instead of opening its details. */
  clickCarcNode: Node,
}) {
  declare readonly card: Prefab;
  declare readonly slots: Node;

  private onDrop: ((slot: number) => void) | null = null;

  override onLoad(): void {
    const follow = ({ position }: Touch) => (this.dargFather.worldPosition = position);
    const release = (touch: Touch) => this.release(touch);
    this.dargFather.getComponent(Logic_ChildMoveEvent)!.StartSet(follow, follow, release);
    this.clickCarcNode.getComponent(Logic_ChildMoveEvent)!.StartSet(undefined, undefined, release);
  }

  /** The mode lasts until `end`, so a refused drop can be tried again. */
  begin(weaponId: number, onDrop: (slot: number) => void): void {
    this.onDrop = onDrop;
    fillRows(this.dargFather, this.card, [cardData(weaponId)], (card, data) =>
      card.getComponent(Item_CardItem)!.StartSet(data, false),
    );
    this.node.active = true;
    for (const card of this.restSlots())
      tween(card).to(1, { scale: 1.03 }).to(1, { scale: 0.97 }).forever().start();
  }

  end(): void {
    if (!this.node.active) return;
    this.node.active = false;
    this.restSlots();
  }

  /** Stops the pulse of the slots that accept a drop, and returns them. */
  private restSlots(): Node[] {
    const cards = this.slots.children.filter((_, slot) => !isSlotFixed(slot));
    for (const card of cards) {
      stopTweens(card);
      card.scale = 1;
    }
    return cards;
  }

  private release({ kind, position }: Touch): void {
    this.dargFather.setPosition(0, 0);
    // A touch that the system took away is not the player's choice of a slot.
    const slot = kind === 'end' ? this.slotAt(position) : -1;
    if (slot >= 0) this.onDrop?.(slot);
  }

  private slotAt(position: Point): number {
    const { x, y } = this.slots.toLocal(position);
    return this.slots.children.findIndex(
      (card, slot) => !isSlotFixed(slot) && Math.hypot(card.x - x, card.y - y) < DROP_RADIUS,
    );
  }
}
