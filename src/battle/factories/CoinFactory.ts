import { point, random, type Node, type Point } from '@/engine';
import { Item_jinbi } from '../items/Item_jinbi';
import { BaseFactory } from './BaseFactory';

/** The maximum distance that a coin hops out of its segment, and the last coin's delay in seconds. */
const HOP = 120;
const STAGGER = 0.2;

/** The coins of the coin dungeon. */
class Coins extends BaseFactory {
  protected override readonly folder = 'prefabs/item/';

  /** Flies coins worth `amount` in total between two points in the layer's space. */
  async playGold(layer: Node, from: Point, to: Point, count: number, amount: number): Promise<void> {
    for (let i = 0; i < count; i++) {
      const coin = await this.take('item_jinbi');
      if (!coin || !layer.isValid) return;
      layer.addChild(coin).position = from;
      const hop = () => (random.next() * 2 - 1) * HOP;
      coin.getComponent(Item_jinbi)!.init(random.next() * STAGGER, point(hop(), hop()), to, amount / count);
    }
  }
}

export const CoinFactory = Coins.getInstance();
