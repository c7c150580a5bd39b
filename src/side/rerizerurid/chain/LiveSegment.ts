import { Digits, type Point } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { SegmentCore } from '@/battle/chains/SegmentCore';
import type { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Rider } from '@/battle/items/Rider';
import { Logic_Math } from '@/battle/Logic_Math';
import type { BulletRow } from '../Const_FuBenGui_Game';
import type { LiveChain } from './LiveChain';

/** The code in the column `boxinfo` of a segment without a chest. */
const NO_BOX = 1;

/** One HP segment of the marble battle's chain. */
export class LiveSegment extends SegmentCore {
  /** May be below zero while the death waits for its turn. */
  hp = 0;
  readonly hasBox: boolean;

  /** The HP label and the chest. They are taken from their pools when the segment starts to enter. */
  private riders: Rider[] = [];
  private hpLabel: Digits | null = null;
  private shownHp = NaN;

  constructor(
    readonly nowParent: LiveChain,
    readonly nowIndex: number,
  ) {
    super();
    const { hp, boxinfo } = nowParent.battle.tables.chain;
    this.hp = hp[nowIndex];
    this.hasBox = (boxinfo[nowIndex] ?? NO_BOX) !== NO_BOX;
  }

  /** A segment that has not entered completely ignores the hit. */
  onBeHit(bullet: BulletRow, at: Readonly<Point> | null = null): void {
    if (this.isDie || !this.isLoadSuccess()) return;
    const chain = this.nowParent;
    const { attack, attacktype } = chain.battle.buffs.getAttackValue(bullet);
    this.hp -= attack;
    this.flyHarm(attack, attacktype);
    this.beHitAni(at);
    if (this.hp > 0) chain.rush();
    else this.onDie();
  }

  /** The label is rewritten here, because a segment can take hundreds of hits in one update. */
  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    for (const rider of this.riders) rider.onUpdate();
    if (!this.hpLabel || this.shownHp === this.hp) return;
    this.shownHp = this.hp;
    this.hpLabel.string = this.hp > 0 ? Logic_Math.formatBigNumber(this.hp) : '';
  }

  protected moveRiders(): void {
    if (!this.hpLabel) this.addRiders();
    for (const rider of this.riders) rider.updateTagNode(this.nowTagNode, this.isLoadSuccess());
  }

  protected onDie(): void {
    const { battle } = this.nowParent;
    if (this.hp > 0 || !battle.claimDeath()) return;
    battle.burst(this.leaveChain());
    for (const { node } of this.riders) battle.mgr.recycle(node);
    this.riders = [];
    this.hpLabel = null;
    AudioMgr.playEffect('death');
    this.nowParent.afterDeath();
    battle.onSegmentDeath(this);
  }

  private addRiders(): void {
    const { battle, dragonBox } = this.nowParent;
    const label = battle.mgr.spawn('item_Hp', battle.hpNode);
    const nodes = this.hasBox ? [label, battle.mgr.spawn('item_box', dragonBox)] : [label];
    this.riders = nodes.map((node) => node.getComponent(Rider)!);
    this.hpLabel = label.getComponentInChildren(Digits);
  }

  protected takeNumber(): Item_Hurt | null {
    return this.nowParent.battle.takeNumber();
  }
}
