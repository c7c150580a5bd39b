import { Digits, ProgressBar, Skeleton, type Node } from '@/engine';
import { TipMgr } from '@/ui/TipMgr';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Item_Hurt_MiNi2 } from './Item_Hurt_MiNi';
import { LunPanMgr } from './LunPanMgr';
import { PlayerHealth } from './PlayerHealth';
import { Recycler } from './Recycler';

/** Seconds until the head's lunge lands. */
const BITE_DELAY = 0.32;

/** The player's HP in the later wheels, where they show, can be healed and pay for extras. */
export class HealthBar extends withParts(PlayerHealth, {
  playerHpProgress: ProgressBar,
  hpProL: Digits,
  xueEff: Skeleton,
}) {
  /** Set by the prefab: the percentage. Only a bar whose maximum can grow has one. */
  hpProL2: Digits | null = null;
  numItem!: Node;
  /** The effect of a bite, by the chain's stage. */
  atkEffects!: readonly Skeleton[];

  private numbers!: Recycler<Item_Hurt_MiNi2>;

  override onLoad(): void {
    this.numbers = new Recycler(this.numItem, Item_Hurt_MiNi2);
  }

  /** `stage` counts from 1. */
  override bite(damage: number, stage = 1, sound = 'siyao'): void {
    this.scheduleOnce(() => {
      playOnce(this.atkEffects[stage - 1]);
      LunPanMgr.playCue(sound);
      this.lose(damage);
    }, BITE_DELAY);
  }

  /** With `raisesMax`, healing beyond the maximum raises it. */
  addPlayerHp(amount: number, raisesMax = false): void {
    if (raisesMax) this.maxHp = Math.max(this.maxHp, this.hp + amount);
    playOnce(this.xueEff);
    LunPanMgr.playCue('HP');
    this.lose(-amount);
  }

  /** Refuses a price that would leave no HP, and says so. */
  pay(price: number): boolean {
    const canAfford = this.hp > price;
    if (canAfford) this.lose(price);
    else TipMgr.showToast('血量不足');
    return canAfford;
  }

  protected override setHp(hp: number): void {
    super.setHp(hp);
    const share = this.hp / this.maxHp;
    this.playerHpProgress.progress = share;
    this.hpProL.string = String(this.hp);
    if (this.hpProL2) this.hpProL2.string = `${Math.floor(100 * share)}%`;
  }

  private lose(amount: number): void {
    this.numbers.take(this.node).init(this.playerHpProgress.node, amount, this.numbers.put);
    this.setHp(this.hp - amount);
  }
}
