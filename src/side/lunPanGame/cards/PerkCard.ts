import { Component, Node } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { withParts } from '@/ui/withParts';
import { CardFace } from './CardFace';
import type { CardData } from './perks';

declare module '@/core/EVENT_TYPE' {
  interface EventArgs {
    /** The player has uncovered a card. */
    ScratchCard_Open: [data: CardData, card: Node];
  }
}

/** A covered card on the board. A subclass decides how the player opens it. */
export abstract class PerkCard extends withParts(Component, {
  face: CardFace,
  /** Darkens a used card. */
  MaskNode: Node,
}) {
  data!: CardData;
  /** The cover is off, and the mode has been told. */
  isOpen = false;

  /** `index` is the card's position in the deck. */
  protected abstract showCover(index: number): void;

  setData(data: CardData, index: number): void {
    this.data = data;
    this.face.show(data);
    this.showCover(index);
  }

  /** Called for every card on the board when a volley starts. */
  onVolley(): void {
    this.MaskNode.active = this.isOpen;
  }

  protected open(): void {
    this.isOpen = true;
    EventMgr.dispatchEvent('ScratchCard_Open', this.data, this.node);
  }
}
