import { Component, Digits, point, Sprite } from '@/engine';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import type { Goods } from './Game44Shop';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { pulse } from './motions';

/** The courier can cross a circle within this time without paying. */
const STANDING_SECONDS = 0.5;
const PAYMENT_SECONDS = 0.1;

/** A purchase circle on the floor, named after its goods. It takes instalments while the courier stands on it. */
export class MiNiGame44Cicrle extends Component {
  /** A payment is due, even if the courier steps off before it is made. */
  private isArmed = false;
  private armedSeconds = 0;
  private standingSeconds = 0;
  private readonly feet = point();

  get goods(): Goods {
    return this.node.name as Goods;
  }

  /** Shows the food that is still to pay, and fills the ring by the share that has been paid. */
  setQuan(): void {
    const { shop } = mgr.Instance;
    const price = shop.priceOf(this.goods);
    const paid = shop.paid[this.goods];
    this.node.find('price')!.active = price !== undefined;
    this.node.find('maxLab')!.active = price === undefined;
    this.node.find('quan_1')!.getComponent(Sprite)!.filled = price ? paid / price : 1;
    if (price) this.node.find('numLab')!.getComponent(Digits)!.string = String(price - paid);
  }

  override update(dt: number): void {
    if (mgr.isHalted || !mgr.Instance.isReady) return;
    if (this.isArmed && (this.armedSeconds += dt) > PAYMENT_SECONDS) {
      this.isArmed = false;
      this.armedSeconds = 0;
      this.pay();
    }
    if (!this.hasCourier) this.standingSeconds = 0;
    else if (!this.isArmed) this.isArmed = (this.standingSeconds += dt) >= STANDING_SECONDS;
  }

  private get hasCourier(): boolean {
    const { x, y, width } = sizeOf(mgr.Instance.playerNode.node).worldBounds;
    this.feet.x = x + width / 2;
    this.feet.y = y;
    return sizeOf(this.node).worldBounds.contains(this.feet);
  }

  private pay(): void {
    const root = mgr.Instance;
    if (root.shop.pay(this.goods)) {
      root.deliver(this.goods);
      pulse(this.node.find('pad')!, 1.15);
    }
    this.setQuan();
  }
}
