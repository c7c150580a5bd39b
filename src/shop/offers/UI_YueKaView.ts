/*
 * Builds one row for each card from listedCards(), hands the row its card and the feed flag, and
 * on closing offers a feed subscription to a player who holds a card.
 */
import { Button, Node, type Prefab } from '@/engine';
import { DingYueTypeId } from '@/core/Const_Common';
import { fillRows, popInRows } from '@/hall/rows';
import { offerFeedSubscription } from '@/platform/feedSubscription';
import { bindings } from '@/ui/BaseUIBindings';
import { allCards, isHeld, listedCards } from './cards';
import { Item_YueKaItem } from './Item_YueKaItem';
import { OfferScreen } from './OfferScreen';

declare module '@/ui/Views' {
  interface Views {
    UI_YueKaView: UI_YueKaView;
  }
}

export class UI_YueKaView_UIBindings extends bindings({ itemFather: Node, closeBtn: Button }) {}

/** Lists the month cards and the lifetime card. */
export class UI_YueKaView extends OfferScreen<UI_YueKaView_UIBindings> {
  declare readonly row: Prefab;

  /** After a launch from the host's feed, the cards point out today's rewards. */
  override _show({ isFeed = false }: { isFeed?: boolean } = {}): void {
    const { itemFather } = this.auto_ui;
    fillRows(itemFather, this.row, listedCards(), (row, card) =>
      row.getComponent(Item_YueKaItem)!.StartSet(card, isFeed),
    );
    popInRows(itemFather.children);
  }

  override _clickListener(): void {
    // closeBtn is the only button bound here, so the clicked button needs no check.
    this._close();
  }

  override onClose(): void {
    // This asks allCards() rather than listedCards(), so a held card that the table keeps off the
    // screen still counts.
    if (allCards().some(isHeld)) offerFeedSubscription(DingYueTypeId.月卡);
  }
}
