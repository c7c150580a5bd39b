import { Component, Digits, Label, point, Sprite, stopTweens, type Node, type Point } from '@/engine';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import { isRanged, roleOf, type Goods } from './rules';

export const ICON_HOME = point(0, 25);
const SPECIAL_FRAME = 3;
const TOO_DEAR = '#FF9A94';

/** A slot of the store. Its own sprite is the frame. */
export class MiNIGame45StoreItem extends Component {
  /** Null once the slot is sold out. */
  data: Goods | null = null;

  get icon(): Node {
    return this.part('icon');
  }

  initData(goods: Goods): void {
    this.data = goods;
    const role = roleOf(goods);
    for (const child of this.node.children) child.active = true;
    mgr.loadIcon(this.frame, `store_${role?.Starlevel ?? SPECIAL_FRAME}`);
    mgr.loadIcon(this.icon.getComponent(Sprite)!, goods.storeImg);
    this.priceLab.string = String(goods.price);

    const tip = this.part('tipNode');
    const name = this.part('nameTag');
    tip.active = role !== null;
    name.active = role === null;
    if (role) {
      mgr.loadIcon(tip.getComponent(Sprite)!, isRanged(role) ? 'tip_1' : 'tip_2');
      tip.getComponentInChildren(Label)!.string = isRanged(role) ? '远程' : '近战';
    } else name.getComponentInChildren(Label)!.string = goods.Entryname;

    this.putBack();
    stopTweens(this.icon);
    springIn(this.icon, 0.5, 0.2);
  }

  /** Marks a price that the player can't pay. */
  showPrice(coins: number): void {
    if (this.data) this.priceLab.color = this.data.price > coins ? TOO_DEAR : '#FFFFFF';
  }

  /** Holds the icon at a world position, in front of the other slots. */
  lift(to: Point): void {
    this.node.siblingIndex = Infinity;
    this.icon.worldPosition = to;
    this.frame.grey = true;
  }

  putBack(): void {
    this.icon.position = ICON_HOME;
    this.frame.grey = this.data === null;
  }

  /** Pays for the goods and empties the slot. Returns false, with a message, if the coins don't suffice. */
  buy(): boolean {
    const goods = this.data!;
    if (!mgr.Instance.pay(goods.price, roleOf(goods) ? 0 : undefined)) return false;
    this.data = null;
    this.putBack();
    for (const child of this.node.children) child.active = false;
    return true;
  }

  private get frame(): Sprite {
    return this.getComponent(Sprite)!;
  }

  private get priceLab(): Digits {
    return this.part('priceLab').getComponent(Digits)!;
  }

  private part(name: string): Node {
    return this.node.find(name)!;
  }
}
