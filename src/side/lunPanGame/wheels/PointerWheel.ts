import { Node, Skeleton } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { pulse } from '@/hall/effects';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { ICON_PARTS, IconMode, type IconControl } from '../icons/IconMode';
import type { LunPanBulletData } from '../icons/LunPanBulletData';
import type { Slot } from '../icons/Slot';
import { Odds, type Draw, type OddsColumns, type WheelState } from './pointerDraws';
import { SpecialMarkers } from './SpecialMarkers';
import { spinSeconds, spinTo } from './spin';

export const POINTER_PARTS = {
  ...ICON_PARTS,
  /** Holds the eight slots, clockwise from the top, and the two special markers. */
  zhuanPanNode: SpecialMarkers,
  /** The pointer. */
  sheNode: Node,
  chouzhongEffect: Skeleton,
  /** One mark per slot, for the slots drawn in a turn of several spins. */
  pickMarks: Node,
} as const;

export class PointerWheel_UIBindings extends bindings(POINTER_PARTS) {}

const SLOT_ANGLE = -45;
const EXTRA_SPINS = 3;
/** Seconds from the pointer's stop to the landing's chime, and from there to an extra spin. */
const LANDING_SECONDS = 0.4;
const RESPIN_DELAY = 1;

/** An eight-slot wheel. A pointer picks the slot; one slot grants three more spins, and another is special. */
export abstract class PointerWheel<
  U extends PointerWheel_UIBindings = PointerWheel_UIBindings,
> extends IconMode<U> {
  abstract override readonly controlData: IconControl & OddsColumns;
  /** The sound of a full-length spin in the hub. */
  protected abstract readonly spinSound: string;

  /** The slots drawn in this turn, in order. */
  readonly pickBulletIndexs: number[] = [];

  private odds!: Odds;
  private testedSkills = 0;

  protected abstract draw(wheel: WheelState, odds: Odds): Draw;
  /** The pointer has picked the special slot. Passes on the record that it fires. */
  protected abstract openSpecial(fire: (record: LunPanBulletData) => void): void;

  get slots(): Slot[] {
    const { curIndex0, curIndex4, slots } = this.auto_ui.zhuanPanNode;
    return slots.filter((_, i) => i !== curIndex0 && i !== curIndex4);
  }

  protected override initData(): void {
    super.initData();
    this.odds = new Odds(this.controlData);
  }

  protected override beginTurn(): void {
    this.auto_ui.sheNode.angle = 0;
    super.beginTurn();
  }

  /** Casts each skill in turn. */
  protected override ontestBtn(): void {
    const { skills } = this.dealer;
    const { id, atk } = skills[this.testedSkills++ % skills.length];
    this.auto_ui.cannon.cast(this.skills[id]!, atk);
  }

  protected launch(): void {
    this.pickBulletIndexs.length = 0;
    this.ZhuanLunPan();
    this.odds.raise();
  }

  private ZhuanLunPan(): void {
    const { pickBulletIndexs: picks, auto_ui } = this;
    const { curIndex0: againSlot, curIndex4: specialSlot, slots } = auto_ui.zhuanPanNode;
    const records = slots.map(({ icon }) => icon?.bulletData ?? null);
    const draw = this.draw({ records, againSlot, specialSlot, picks }, this.odds);
    const isExtra = picks.length > 0;
    picks.push(draw.slot);
    this.mgr.playCue(isDungeon() || isExtra ? 'zp_zp' : this.spinSound);
    spinTo(auto_ui.sheNode, SLOT_ANGLE * draw.slot, spinSeconds() / (isExtra ? 2 : 1), () => {
      pulse(auto_ui.sheNode);
      this.scheduleOnce(() => this.land(draw), LANDING_SECONDS);
    });
  }

  private land({ slot, isCelebrated }: Draw): void {
    const { zhuanPanNode: wheel, chouzhongEffect, pickMarks } = this.auto_ui;
    const picks = this.pickBulletIndexs;
    const { node, icon } = wheel.slots[slot];
    if (isCelebrated) {
      pulse(node);
      this.mgr.playCue('zp_xuanzhong');
      chouzhongEffect.node.worldPosition = node.worldPosition;
      playOnce(chouzhongEffect);
    }
    const hasExtraSpins = picks[0] === wheel.curIndex0;
    if (hasExtraSpins) pickMarks.children[slot].active = icon !== null || wheel.isSpecial(slot);
    if (hasExtraSpins && picks.length <= EXTRA_SPINS) this.scheduleOnce(this.ZhuanLunPan, RESPIN_DELAY);
    else if (picks.includes(wheel.curIndex4)) this.openSpecial((record) => this.firePicks([record]));
    else this.firePicks([]);
  }

  private firePicks(special: readonly LunPanBulletData[]): void {
    const { zhuanPanNode: wheel, pickMarks } = this.auto_ui;
    for (const mark of pickMarks.children) mark.active = false;
    const regular = this.pickBulletIndexs.filter((slot) => !wheel.isSpecial(slot));
    this.fireVolley([...special, ...regular.map((slot) => wheel.slots[slot].icon?.bulletData ?? null)]);
  }
}
