/*
 * Plays a turn in which the result is drawn first and the wheel is then turned to match it. launch
 * picks a slot and spins to its angle, onStop marks a hit, and after a short pause fireSlot passes
 * the slot's record to the volley. Subclasses change the dealing, the prefab or the boost without
 * touching the spin.
 */
import { Node, Skeleton } from '@/engine';
import { Excel, type Row } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { anyOf, Dealer, rollPercent } from '../icons/Dealer';
import { ICON_PARTS, IconMode } from '../icons/IconMode';
import type { LunPanBulletData } from '../icons/LunPanBulletData';
import { Slot } from '../icons/Slot';
import { controlRow, levelRows } from '../icons/tables';
import type { Volley } from '../icons/volley';
import { spinSeconds, spinTo } from './spin';

export const SIX_SLOT_PARTS = {
  ...ICON_PARTS,
  /** The wheel. Turning it by 60 i degrees brings slot i under the pointer. */
  zhuanPanNode: Node,
  chouzhongEffect: Skeleton,
} as const;

export class LunPanGame_UIBindings extends bindings(SIX_SLOT_PARTS) {}

const SLOT_ANGLE = 60;
/** Seconds between the wheel's stop and the volley. */
const REVEAL_SECONDS = 0.8;

/** The six-slot wheel: the slot that stops under the pointer fires. Empty slots come up more often with every wave. */
export class LunPanGame<U extends LunPanGame_UIBindings = LunPanGame_UIBindings> extends IconMode<U> {
  readonly controlData: Row<'zhibodaqiang'> = controlRow(Excel.zhibodaqiang_all);

  protected readonly chainRows = levelRows(Excel.zhibodaqianglevel_all);
  protected readonly dealer: Dealer = new Dealer(
    Excel.zhibodaqiangbullet_all,
    Excel.zhibodaqiangbulletweight_all,
  );
  protected readonly sounds = { shot: 'zp_atk', miss: 'zp_kong' };
  protected override readonly music = 'zp_bgm';
  protected override readonly secondLookId = 3;

  get slots(): Slot[] {
    return this.auto_ui.zhuanPanNode.getComponentsInChildren(Slot);
  }

  protected override beginTurn(): void {
    // The reset has to precede keepUpright, which derives the slots' angles from the wheel's.
    this.auto_ui.zhuanPanNode.angle = 0;
    this.keepUpright(this.slots);
    super.beginTurn();
  }

  protected drawRecord(): LunPanBulletData {
    return this.dealer.basicOrSkill(this.controlData, this.boshuId);
  }

  protected bulletPrefab(_volley: Volley): string {
    return 'bullet_1';
  }

  protected launch(): void {
    const { slots } = this;
    const picked = this.drawSlot();
    // The position in `slots` gives the angle, so index 2 stops at 120 degrees.
    const angle = SLOT_ANGLE * slots.indexOf(picked);
    this.mgr.playCue(isDungeon() ? 'zp_zp' : 'zp_zp1');
    spinTo(
      this.auto_ui.zhuanPanNode,
      angle,
      spinSeconds(),
      () => this.onStop(picked),
      () => this.keepUpright(slots),
    );
  }

  /**
   * An empty slot passes a null record on, so the volley is still called on a miss.
   */
  protected fireSlot({ icon }: Slot, boost = 1): void {
    this.fireVolley([icon?.bulletData ?? null], boost);
  }

  /**
   * Chooses between filled and empty slots first, then takes one of that kind. With firstgl 90,
   * xuanzhonggl 2 and xuanzhongmax 30, the hit chance is 80 in wave 5 and 60 from wave 15 on. A
   * full wheel can't miss.
   */
  private drawSlot(): Slot {
    const { firstgl, xuanzhonggl, xuanzhongmax } = this.controlData;
    const empty = this.slots.filter(({ icon }) => !icon);
    const isHit = rollPercent() < firstgl - Math.min(this.boshuId * xuanzhonggl, xuanzhongmax);
    return anyOf(isHit || empty.length === 0 ? this.slots.filter(({ icon }) => icon) : empty);
  }

  private onStop(picked: Slot): void {
    if (picked.icon) {
      this.mgr.playCue('zp_xuanzhong');
      playOnce(this.auto_ui.chouzhongEffect);
    }
    this.scheduleOnce(() => this.fireSlot(picked), REVEAL_SECONDS);
  }

  /**
   * Cancels the wheel's rotation: at 60 degrees each slot is set to -60, so its content stays
   * level.
   */
  private keepUpright(slots: readonly Slot[]): void {
    for (const { node } of slots) node.angle = -this.auto_ui.zhuanPanNode.angle;
  }
}
