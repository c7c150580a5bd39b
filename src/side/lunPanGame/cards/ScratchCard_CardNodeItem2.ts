import { Digits, Node, Opacity, Sprite, stopTweens, tween } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { withParts } from '@/ui/withParts';
import { anyOf } from '../icons/Dealer';
import { LunPanMgr } from '../LunPanMgr';
import { PerkCard } from './PerkCard';
import type { CardData } from './perks';

declare module '@/core/EVENT_TYPE' {
  interface EventArgs {
    /** The player has poked a card. `ScratchCard_Open` follows when its cover has faded. */
    ShowCardListMask: [data: CardData];
  }
}

const FADE_SECONDS = 1;

/** A numbered blister that is poked open. */
export class ScratchCard_CardNodeItem2 extends withParts(PerkCard, {
  /** The cover. */
  card_mask: Opacity,
  blister: Sprite,
  CountLabel: Digits,
  /** The burst of a poke. */
  pokeEffect: Node,
}) {
  /** Set by the prefab: the images to choose the cover from. */
  covers!: readonly string[];

  /** Set by the mode. */
  canPoke!: () => boolean;
  isPoked = false;

  override onLoad(): void {
    this.node.on('click', this.OnClick, this);
  }

  /** Ends a running fade at once, which opens the card. */
  finishFade(): void {
    if (!this.isPoked || this.isOpen) return;
    stopTweens(this.card_mask);
    this.card_mask.node.active = false;
    this.open();
  }

  protected showCover(index: number): void {
    this.blister.path = anyOf(this.covers);
    this.CountLabel.string = String(index + 1);
  }

  private OnClick(): void {
    if (this.isPoked || !this.canPoke()) return;
    this.isPoked = true;
    LunPanMgr.playCue('ddl_chuokai');
    EventMgr.dispatchEvent('ShowCardListMask', this.data);
    // The burst reaches over the neighbouring cards.
    this.node.siblingIndex = Infinity;
    this.pokeEffect.active = true;
    tween(this.pokeEffect).to(0.3, { scale: 1, angle: -20 }, { easing: 'backOut' }).start();
    tween(this.card_mask)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => this.finishFade())
      .start();
  }
}
