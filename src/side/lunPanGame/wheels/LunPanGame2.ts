/*
 * Adds an HP economy to the six-slot wheel: refreshes and an advanced slot are paid for in HP, and
 * heal kits give some back. beginTurn clears the previous choice and opens both offers, and buying
 * the slot leads to askForSlot, which stores the answer in advancedSlot. fireSlot compares the
 * stopped slot with it and passes the boost down to fire, where it strengthens healing as well.
 */
import { Node, tween } from '@/engine';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { opacityOf } from '@/ui/opacityOf';
import { HealthBar } from '../HealthBar';
import { HpPurchase } from '../HpPurchase';
import { Dealer, healKitChance, rollPercent, skillChance } from '../icons/Dealer';
import { HEAL_SECONDS, type RefreshRange } from '../icons/IconMode';
import { isHealKit, type LunPanBulletData } from '../icons/LunPanBulletData';
import type { Slot } from '../icons/Slot';
import { controlRow, levelRows } from '../icons/tables';
import type { Volley } from '../icons/volley';
import { LunPanGame, SIX_SLOT_PARTS } from './LunPanGame';
import { SlotPrompt } from './SlotPrompt';

export class LunPanGame2_UIBindings extends bindings({
  ...SIX_SLOT_PARTS,
  playerHealth: HealthBar,
  shuaxinBtn: HpPurchase,
  /** Buys an advanced slot, which fires twice as strong for one spin. */
  gjcw: HpPurchase,
  /** Asks for that slot. */
  changeCW: SlotPrompt,
  /** The mark on the advanced slot. */
  advancedMark: Node,
  atkTipNode: Node,
}) {}

const ADVANCED_BOOST = 2;

/** The second six-slot wheel. The player has 100 HP, and spends them on refreshes and advanced slots. */
export class LunPanGame2 extends LunPanGame<LunPanGame2_UIBindings> {
  override readonly controlData = controlRow(Excel.zhibodaqiang2_all);

  protected override readonly chainRows = levelRows(Excel.zhibodaqianglevel2_all);
  protected override readonly dealer = new Dealer(
    Excel.zhibodaqiangbullet2_all,
    Excel.zhibodaqiangbulletweight2_all,
  );
  protected override readonly heavyTiers = [{ level: 1024, factor: 6 }];

  /**
   * Null until the player has picked a slot. beginTurn clears it, which limits the boost to one
   * turn.
   */
  private advancedSlot: Slot | null = null;

  protected override beginTurn(): void {
    super.beginTurn();
    const { shuaxinBtn, gjcw, advancedMark } = this.auto_ui;
    const { shuaxinHP, caoweiHP } = this.dealer.waveRow(this.boshuId);
    // A table value of 0 still costs 1 HP, and the caption shows the same figure as the price.
    const costing = (hp: number) => ({ price: hp || 1, caption: `-${hp || 1}` });
    this.advancedSlot = null;
    advancedMark.active = false;
    shuaxinBtn.offer({
      ...costing(shuaxinHP),
      limit: this.controlData.shuaxincount,
      onBought: () => this.refresh(),
    });
    gjcw.offer({ ...costing(caoweiHP), limit: 1, onBought: () => this.askForSlot() });
  }

  protected override closeBoard(): void {
    super.closeBoard();
    const { shuaxinBtn, gjcw, changeCW } = this.auto_ui;
    // The prompt goes too, so no slot can be chosen once the board is closed.
    shuaxinBtn.node.active = gjcw.node.active = changeCW.node.active = false;
  }

  /** One roll decides: the heal kit takes its first slice, so skills come only where their chance is the higher. */
  protected override drawRecord(): LunPanBulletData {
    const { controlData, boshuId, dealer } = this;
    // With chances of 10 for kits and 30 for skills, rolls below 10 give a kit, those from 10 to
    // below 30 a skill, and the rest a basic bullet.
    const roll = rollPercent();
    if (roll < healKitChance(controlData, boshuId)) return dealer.healKit();
    return roll < skillChance(controlData, boshuId) ? dealer.skill() : dealer.basic(boshuId);
  }

  protected override refreshRange(): RefreshRange {
    return this.dealer.waveRow(this.boshuId);
  }

  protected override bulletPrefab({ factor }: Volley): string {
    return factor > 1 ? 'bullet_1_10' : 'bullet_1';
  }

  protected override fireSlot(slot: Slot): void {
    // An advanced slot without an icon gets neither the tip nor the boost.
    const isBoosted = slot === this.advancedSlot && slot.icon !== null;
    if (isBoosted) this.showAtkTip();
    super.fireSlot(slot, isBoosted ? ADVANCED_BOOST : 1);
  }

  protected override fire(record: LunPanBulletData | null, boost: number): number {
    if (!record || !isHealKit(record)) return super.fire(record, boost);
    // A kit with atk 5 at level 2 heals 10, or 20 from the advanced slot.
    this.auto_ui.playerHealth.addPlayerHp(record.atk * record.level * boost);
    return HEAL_SECONDS;
  }

  protected override HitPlayer(): void {
    this.auto_ui.playerHealth.bite(this.controlData.dragonatk);
  }

  private askForSlot(): void {
    // Without a dismiss callback, taps beside the slots are ignored and the question stays open.
    this.auto_ui.changeCW.ask(this.slots, (slot) => {
      this.advancedSlot = slot;
      // The single mark moves under the chosen slot's node, so it travels with the wheel.
      slot.node.addChild(this.auto_ui.advancedMark).active = true;
      this.tray.flashAt(slot.node);
    });
  }

  private showAtkTip(): void {
    const { atkTipNode: tip } = this.auto_ui;
    tip.scale = 0;
    tween(tip).to(0.5, { scale: 1 }, { easing: 'backOut' }).start();
    // Runs alongside the scaling: the tip grows for 0.5 seconds, stays until 1.5 and has faded out
    // at 2.
    tween(opacityOf(tip, 255)).delay(1.5).to(0.5, { opacity: 0 }).start();
  }
}
