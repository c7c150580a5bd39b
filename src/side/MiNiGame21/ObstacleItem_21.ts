import { Component, Digits, Label, Node, Sprite, stopTweens, tween } from '@/engine';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { isRifle, isRock, type ItemKind } from './GunStats';
import { MiNiGameMgr21 as mgr } from './MiNiGameMgr21';

/** The boxes that the drill bit is tested against. */
export const ROCK_SIZE = { w: 224, h: 100 } as const;
const PICKUP_SIZE = { w: 92, h: 92 } as const;
const SHAKE_ANGLES = [-5, 0, 5, 0];
const SHAKE_STEP = 0.035;

/** Shows one rock or pickup. Its state is in `ObstacleField`, because only the items in view have a node. */
export class ObstacleItem_21 extends withParts(Component, {
  /** Shakes in place of the item's node, whose box must stay upright. */
  body: Node,
  LightImg: Node,
  ItemImg: Sprite,
  NameLabel: Label,
  HpLabel: Digits,
}) {
  static spawn(kind: ItemKind, parent: Node, x: number, y: number): ObstacleItem_21 {
    const item = mgr.spawn('ObstacleItem', parent, x, y).getComponent(ObstacleItem_21)!;
    item.setData(kind);
    return item;
  }

  showHp(hp: number): void {
    this.HpLabel.string = String(hp);
  }

  setShaking(isShaking: boolean): void {
    stopTweens(this.body);
    this.body.angle = 0;
    if (!isShaking) return;
    const shake = tween(this.body);
    for (const angle of SHAKE_ANGLES) shake.to(SHAKE_STEP, { angle });
    shake.forever().start();
  }

  /** Flies a collected pickup to a sibling node, and recycles it there. */
  PlayAni(target: Node, kind: ItemKind, onArrive: () => void): void {
    tween(this.node)
      .to(0.1, { scale: 1.5 })
      .delay(0.2)
      .call(() => (isRifle(kind) ? mgr.playCue('拾取枪械') : mgr.playCue('拾取buff')))
      .to(0.4, { x: target.x, y: target.y, scale: 0.5 })
      .call(() => {
        mgr.recycle(this.node);
        onArrive();
      })
      .start();
  }

  private setData(kind: ItemKind): void {
    const isPickup = !isRock(kind);
    const { w, h } = isPickup ? PICKUP_SIZE : ROCK_SIZE;
    sizeOf(this.node).setSize(w, h);
    this.node.scale = 1;
    this.body.angle = 0;
    this.ItemImg.path = `${mgr.bundle}/res/ObstacleItem/${kind.ImgName}`;
    this.LightImg.active = this.NameLabel.node.active = isPickup;
    this.HpLabel.node.active = !isPickup;
    if (!isPickup) return;
    this.NameLabel.string = kind.desc;
    const [glow, rifleGlow] = this.LightImg.children;
    rifleGlow.active = isRifle(kind);
    glow.active = !rifleGlow.active;
  }
}
