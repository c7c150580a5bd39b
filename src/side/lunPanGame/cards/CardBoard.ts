import { Component, instantiate, Node, RichText, tween } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { BAD_NUMBER, colored, GOOD_NUMBER } from './cardLooks';
import { PerkCard } from './PerkCard';
import { isPerk, NEGATIVE, POSITIVE, type CardData, type Side } from './perks';

/** The delay between the diagonals of a deal's pop-in. */
const DEAL_STAGGER = 0.03;

/** The square grid of dealt cards, with the counters of the perks that are still covered. */
export class CardBoard extends withParts(Component, {
  /** The hidden card template. */
  CardNodeItem: Node,
  /** The counters. */
  typeDes1: RichText,
  typeDes2: RichText,
}) {
  /** Set by the prefab: the space between cards. */
  gap!: number;

  /** In dealt order. */
  cards: readonly PerkCard[] = [];

  deal(deck: readonly CardData[]): void {
    this.node.destroyAllChildren();
    const columns = Math.ceil(Math.sqrt(deck.length));
    const middle = (columns - 1) / 2;
    const { width, height } = sizeOf(this.CardNodeItem);
    this.cards = deck.map((data, i) => {
      const [column, row] = [i % columns, Math.floor(i / columns)];
      const node = this.node.addChild(instantiate(this.CardNodeItem));
      node.setPosition((column - middle) * (width + this.gap), (middle - row) * (height + this.gap));
      node.active = true;
      node.scale = 0;
      tween(node)
        .delay((column + row) * DEAL_STAGGER)
        .to(0.2, { scale: 1 }, { easing: 'backOut' })
        .start();
      const card = node.getComponent(PerkCard)!;
      card.setData(data, i);
      return card;
    });
    this.showCounts();
  }

  coveredCount(side: Side): number {
    return this.cards.filter(({ isOpen, data }) => !isOpen && isPerk(data) && data.typeDes === side).length;
  }

  showCounts(): void {
    const show = (label: RichText, key: string, count: number, color: string) =>
      label.say(() => getI18NText(key) + colored(count, color));
    show(this.typeDes1, '正面加成X', this.coveredCount(POSITIVE), GOOD_NUMBER);
    show(this.typeDes2, '负面加成X', this.coveredCount(NEGATIVE), BAD_NUMBER);
  }
}
