import { Collider, Component, Sprite, stopTweens, tween } from '@/engine';
import type { itemData } from '@/excel/itemData';
import { GateBoard } from '@/side/MiNiGameCommon/GateBoard';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { amountText, BOARD_KINDS, type BoardKind } from './boards';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

const PULSE_SCALE = 1.2;

/** One board of a gate. It stops every bullet, and its amount rises with the hits. */
export class MiNiGame47EntryBuff extends Component {
  /** `key` is the kind, `value` the starting amount, and `extent` is 1 if the amount is a factor. */
  buff!: itemData;
  amount = 0;

  /** A hit has just been counted, so the next ones aren't. */
  private isHit = false;

  get kind(): BoardKind {
    return BOARD_KINDS[this.buff.key];
  }

  get isFactor(): boolean {
    return this.buff.extent === 1;
  }

  private get isGood(): boolean {
    return this.kind.isGift ?? this.amount > 0;
  }

  private get iconNode(): Sprite {
    return this.node.getChildByName('iconNode')!.getComponent(Sprite)!;
  }

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) => {
      mgr.Instance.consume(StraightBullet.of(other)!);
      if (!this.isHit) this.raise();
    });
  }

  initData(buff: itemData): void {
    this.buff = buff;
    this.amount = buff.value;
    this.isHit = false;
    this.iconNode.node.scale = 1;
    mgr.loadIcon(this.iconNode, this.kind.icon);
    this.showAmount();
  }

  apply(): void {
    const { hero } = mgr.Instance;
    this.kind.apply(hero, this.amount, this.isFactor);
    hero.showChange(this.isGood);
  }

  private raise(): void {
    this.isHit = true;
    this.scheduleOnce(() => (this.isHit = false), mgr.Instance.gameData.Buffcd);
    mgr.playSound('冰块受击');
    // The amount skips 0.
    this.amount = Math.min(this.amount + 1 || 1, this.kind.cap ?? Infinity);
    this.showAmount();
    this.getComponent(GateBoard)!.pop(PULSE_SCALE);
    const icon = this.iconNode.node;
    stopTweens(icon);
    tween(icon).set({ scale: 1 }).to(0.2, { scale: PULSE_SCALE }).set({ scale: 1 }).start();
  }

  private showAmount(): void {
    this.getComponent(GateBoard)!.show(this.kind.name, amountText(this.amount, this.isFactor), this.isGood);
  }
}
