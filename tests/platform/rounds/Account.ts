import { IapShopId } from '@/core/Const_Common';
import type { ScriptedHost } from '../../lib-sdk/scriptedHost';
import type { Copy } from './Copy';

/** What players recognise each product by. */
export const PRODUCTS = {
  'game.vessiron.main.diamondpack1': { offer: IapShopId.钻石礼包1, diamonds: 250, cards: 0, funds: 0 },
  'game.vessiron.main.primemonthlyplan': { offer: IapShopId.小月卡, diamonds: 600, cards: 1, funds: 0 },
  'game.vessiron.main.fund': { offer: IapShopId.基金, diamonds: 0, cards: 0, funds: 1 },
};
export type Product = keyof typeof PRODUCTS;

/** What the host and the store keep for a player, whichever device they use. */
export class Account {
  /** The paid orders that have not been confirmed. */
  orders: ScriptedHost['orders'] = [];
  /** Confirmed orders whose goods have not reached the archive. */
  readonly unsafe = new Set<string>();
  /** All orders by id. */
  readonly bought = new Map<string, Product>();

  archive: string;
  /** What the archive must hold. */
  copy: Copy;

  constructor(
    readonly name: string,
    { archive, copy }: { archive: string; copy: Copy },
  ) {
    this.archive = archive;
    this.copy = structuredClone(copy);
  }

  pay(product: Product): string {
    const orderNo = `${this.name}'s order ${this.bought.size + 1}`;
    this.bought.set(orderNo, product);
    this.orders = [...this.orders, { orderNo, prodId: product }];
    return orderNo;
  }

  store(text: string, copy: Copy): void {
    this.archive = text;
    this.copy = copy;
    for (const order of copy.orders) this.unsafe.delete(order);
  }

  confirm(orderId: string): void {
    this.orders = this.orders.filter(({ orderNo }) => orderNo !== orderId);
    if (!this.copy.orders.has(orderId)) this.unsafe.add(orderId);
  }

  /** The goods of these orders, in the form of `goodsIn`. */
  goodsOf(orders: Iterable<string>): string {
    const sum = { diamonds: 0, cards: 0, funds: 0 };
    for (const order of orders) {
      const { diamonds, cards, funds } = PRODUCTS[this.bought.get(order)!];
      sum.diamonds += diamonds;
      sum.cards += cards;
      sum.funds += funds;
    }
    return describeGoods(sum);
  }
}

export const describeGoods = (goods: { diamonds: number; cards: number; funds: number }): string =>
  `${goods.diamonds} diamonds, ${goods.cards} month cards, ${goods.funds} funds`;
