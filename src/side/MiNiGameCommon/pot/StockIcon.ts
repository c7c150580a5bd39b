import { Component, Digits, instantiate, Opacity, Sprite, type Node } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { pulse } from './motions';

const IN_STOCK = { color: '#FFFFFF', outline: '#2B1A52', opacity: 255 };
const SOLD_OUT = { color: '#F2314F', outline: '#FFFFFF', opacity: 150 };

/** A card of the stock panel: how many of one role or prop the player holds. */
export class StockIcon extends Component {
  /** The id of the role or prop. */
  id = 0;
  haveNum = 0;

  get sprite(): Sprite {
    return this.node.find('holder/sprite')!.getComponent(Sprite)!;
  }

  init(id: number): void {
    this.id = id;
    this.initNum();
  }

  addNum(delta: number): void {
    this.haveNum += delta;
    this.initNum();
    if (delta > 0) pulse(this.sprite.node.parent!);
  }

  /** Takes one for the pot, or tells the player that none is left. */
  take(): boolean {
    if (this.haveNum <= 0) {
      TipMgr.showToast('剩余数量不足');
      return false;
    }
    this.addNum(-1);
    return true;
  }

  /** Puts a copy of the icon's image on a layer, over the original. */
  copyImage(layer: Node): Node {
    const copy = layer.addChild(instantiate(this.sprite.node));
    copy.worldPosition = this.sprite.node.world;
    return copy;
  }

  private initNum(): void {
    const { color, outline, opacity } = this.haveNum > 0 ? IN_STOCK : SOLD_OUT;
    const numL = this.node.getChildByName('numL')!.getComponent(Digits)!;
    Object.assign(numL, { string: `x${this.haveNum}`, color, outline });
    this.sprite.node.parent!.getComponent(Opacity)!.opacity = opacity;
  }
}
