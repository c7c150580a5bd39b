import { Digits } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { SegmentCore } from '@/battle/chains/SegmentCore';
import type { HurtType } from '@/battle/Const_Game';
import { Rider } from '@/battle/items/Rider';
import type { BulletRow } from '../Const_FuBenGui_Game';
import type { LiveChain } from './LiveChain';

/** The code in the column `boxinfo` of a segment without a chest. */
const NO_BOX = 1;
/** The minimum seconds between two damage numbers of one segment. */
const NUMBER_GAP = 0.1;

/** One HP segment of the marble battle's chain. */
export class LiveSegment extends SegmentCore {
  /** May be below zero while the death waits for its turn. */
  hp: number;
  readonly hasBox: boolean;

  /** The HP label and the chest. They are taken from their pools when the segment starts to enter. */
  private riders: Rider[] = [];
  private hpLabel: Digits | null = null;
  private shownHp = NaN;
  /** Seconds until the next damage number. */
  private untilNumber = 0;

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
  onBeHit(bullet: BulletRow): void {
    if (this.isDie || !this.isLoadSuccess()) return;
    const chain = this.nowParent;
    const { attack, attacktype } = chain.battle.buffs.getAttackValue(bullet);
    this.hp -= attack;
    this.flyHarm(attack, attacktype);
    this.beHitAni();
    if (this.hp > 0) chain.rush();
    else this.onDie();
  }

  /** The label is rewritten here, because a segment can take hundreds of hits in one update. */
  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.untilNumber -= dt;
    for (const rider of this.riders) rider.onUpdate();
    if (!this.hpLabel || this.shownHp === this.hp) return;
    this.shownHp = this.hp;
    this.hpLabel.string = String(Math.floor(this.hp));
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
    const { battle, hpNode, dragonBox } = this.nowParent;
    const label = battle.mgr.spawn('item_Hp', hpNode);
    const nodes = this.hasBox ? [label, battle.mgr.spawn('item_box', dragonBox)] : [label];
    this.riders = nodes.map((node) => node.getComponent(Rider)!);
    this.hpLabel = label.getComponentInChildren(Digits);
  }

  private flyHarm(amount: number, kind: HurtType): void {
    if (this.untilNumber > 0) return;
    this.untilNumber = NUMBER_GAP;
    this.nowParent.battle.showHurt(this.nowTagNode!, amount, kind);
  }
}
