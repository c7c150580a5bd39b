import { Digits, Label, Node, Sprite, stopTweens, tween } from '@/engine';
import { Excel, type Row } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { EffectRank } from '@/ui/EffectGate';
import { Logic_Math } from '@/battle/Logic_Math';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { captionOf, Game48Prop } from './Game48Prop';
import { Game48Target } from './Game48Target';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const EMPTY_BOX = 9;
const SLIDE_SECONDS = 0.5;
/** From this slot on, a block is too small to be read, and shows only its prop's icon. */
const FIRST_FAR_SLOT = 5;
/** From this slot on, a block is inside the tunnel. */
const FIRST_HIDDEN_SLOT = 9;
/** Where the icon stands on a near and on a far block. */
const ICON_PLACES = { near: { x: -52, y: 14, scale: 1 }, far: { x: 0, y: 4, scale: 1.5 } } as const;

/** Slot 0 is the lowest. The blocks shrink into the distance, and from slot 10 on they are out of sight. */
const placeOf = (slot: number, block: Node) => ({
  x: -20 * slot,
  y: -360 + slot * sizeOf(block).height,
  scale: Math.max(0, 1 - 0.1 * slot),
});

export function createIceColumn(rows: readonly Row<'zhiboweikongbc'>[]): void {
  rows.forEach(({ buff, multiplier_hp }, slot) => {
    const block = mgr.spawn('Ice', mgr.Instance.IceNode);
    Object.assign(block, placeOf(slot, block));
    const ice = block.getComponent(Game48Ice)!;
    ice.initData(buff[0], multiplier_hp);
    ice.showFrom(slot);
  });
}

function sortIce(): void {
  mgr.Instance.IceNode.children.forEach((block, slot) => {
    stopTweens(block);
    tween(block).to(SLIDE_SECONDS, placeOf(slot, block)).start();
    block.getComponent(Game48Ice)!.showFrom(slot);
  });
}

/** A block of the ice column. When it breaks, its prop flies to the squad and the column slides down. */
export class Game48Ice extends withParts(Game48Target, {
  /** The block's body. */
  jiaoziNode: Node,
  /** The icon's base. */
  daoju_di: Node,
  iceSprite: Sprite,
  vL: Label,
  hpL: Digits,
}) {
  /** `key` is the prop's row in "zhiboweikongct", `value` its amount. */
  prop!: itemData;

  protected readonly critStyle = { heights: [0, 50], rise: 40 };

  private get isEmpty(): boolean {
    return this.prop.key === EMPTY_BOX;
  }

  protected get body(): Node {
    return this.jiaoziNode;
  }

  initData(prop: itemData, hp: number): void {
    const { Img } = Excel.zhiboweikongct(prop.key)!;
    this.prop = prop;
    this.revive(hp);
    this.hpL.string = Logic_Math.formatBigNumber(hp);
    this.daoju_di.active = !this.isEmpty;
    this.hpL.node.setPosition(this.isEmpty ? 0 : 26, this.isEmpty ? -4 : 10);
    if (!this.isEmpty) this.vL.say(captionOf(prop));
    if (Img) mgr.loadIcon(this.iceSprite, Img);
  }

  /** Shows what can be made out of the block in that slot. */
  showFrom(slot: number): void {
    const isNear = slot < FIRST_FAR_SLOT;
    this.jiaoziNode.active = slot < FIRST_HIDDEN_SLOT;
    this.hpL.node.active = isNear;
    this.vL.node.active = isNear && !this.isEmpty;
    Object.assign(this.daoju_di, ICON_PLACES[isNear ? 'near' : 'far']);
  }

  protected onDamaged(): void {
    this.hpL.string = Logic_Math.formatBigNumber(this.hp);
    if (!this.isDead) return;
    const { effects, effectNode } = mgr.Instance;
    mgr.playSound('po', EffectRank.BigHit);
    effects.play('bingkuaiposui', this.node.world);
    if (!this.isEmpty)
      mgr.spawnAt('flyProp', effectNode, this.node.world).getComponent(Game48Prop)!.initData(this.prop);
    mgr.recycle(this.node);
    sortIce();
  }
}
