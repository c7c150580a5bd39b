import { Button, type Node } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { TipMgr } from '@/ui/TipMgr';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { AREA_SKILLS, type Skills } from '../shots/skills';
import { TURN_PARTS, TurnMode, type TurnControl } from '../TurnMode';
import type { Dealer } from './Dealer';
import { IconTray } from './IconTray';
import { highest, isBasic, type LunPanBulletData } from './LunPanBulletData';
import { RefreshButton } from './RefreshButton';
import type { Slot } from './Slot';
import { planVolley, type HeavyTier, type Volley } from './volley';

/** The parts that `turnGame` and `iconControls` lay out. */
export const ICON_PARTS = {
  ...TURN_PARTS,
  bulletPoolNode: IconTray,
  openGameBtn: Button,
  resetBtn: RefreshButton,
} as const;

export class IconMode_UIBindings extends bindings(ICON_PARTS) {}

/** The bounds of the level of a bullet that a refresh copies. */
export interface RefreshRange {
  readonly shuaxinmin: number;
  readonly shuaxinmax: number;
}

export interface IconControl extends TurnControl, RefreshRange {
  readonly maxLevel: number;
  /** Icons per deal. */
  readonly bulletCount: number;
  /** Seconds between the rounds of a volley. */
  readonly playercd: number;
  readonly skillscale: number;
  readonly shuaxincount: number;
}

export interface IconSounds {
  readonly shot: string;
  readonly miss: string;
}

/** The pause after a volley's last shot, and after a miss. */
export const VOLLEY_TAIL = 1;
/** The pause after a heal kit. */
export const HEAL_SECONDS = 2;

/** A mode in which the player arranges dealt icons on slots, and a wheel, pointer or bowl picks which of them fire. */
export abstract class IconMode<U extends IconMode_UIBindings = IconMode_UIBindings> extends TurnMode<U> {
  abstract override readonly controlData: IconControl;
  protected abstract readonly dealer: Dealer;
  protected abstract readonly sounds: IconSounds;
  protected override readonly openingSounds = [
    'sound/zp_tuodong',
    'sound/zp_fangru',
    'sound/zp_hecheng',
    'sound/zp_xuanzhong',
    'sound/death',
  ];
  protected readonly skills: Skills = AREA_SKILLS;
  protected readonly heavyTiers: readonly HeavyTier[] = [];
  /** Whether an icon dropped on a different one takes its slot. */
  protected readonly canReplace: boolean = false;

  /** The slots whose icons can fire. */
  abstract get slots(): readonly Slot[];
  protected abstract drawRecord(): LunPanBulletData;
  protected abstract bulletPrefab(volley: Volley): string;
  /** Spins or shuffles, and ends with `fireVolley`. The view is locked and the tray empty. */
  protected abstract launch(): void;

  get tray(): IconTray {
    return this.auto_ui.bulletPoolNode;
  }

  /** The records on the slots, in slot order. */
  protected get slotted(): LunPanBulletData[] {
    return this.slots.flatMap(({ icon }) => icon?.bulletData ?? []);
  }

  protected override initData(): void {
    super.initData();
    const { maxLevel, shuaxincount } = this.controlData;
    this.tray.rules = {
      maxLevel,
      canReplace: this.canReplace,
      dropTargets: () => this.dropTargets(),
      mergeRefusal: (dragged, target) => this.mergeRefusal(dragged, target),
      onArranged: () => greyOut(this.auto_ui.openGameBtn, this.slotted.length === 0),
    };
    this.auto_ui.openGameBtn.node.on('click', this.onOpenGame, this);
    this.auto_ui.resetBtn.init(shuaxincount, () => this.refresh());
  }

  protected beginTurn(): void {
    this.ShowBullet([]);
    this.auto_ui.openGameBtn.node.active = true;
    if (isDungeon()) this.auto_ui.resetBtn.show();
  }

  protected override rewindChain(): void {
    super.rewindChain();
    this.closeBoard();
  }

  protected closeBoard(): void {
    this.isLocked = true;
    this.tray.close();
    this.auto_ui.openGameBtn.node.active = false;
    this.auto_ui.resetBtn.node.active = false;
  }

  protected dropTargets(): readonly Slot[] {
    return this.slots;
  }

  protected mergeRefusal(dragged: LunPanBulletData, target: LunPanBulletData): string | null {
    if (Math.max(dragged.level, target.level) >= this.controlData.maxLevel) return '子弹已满级';
    return dragged.type === target.type && dragged.level === target.level ? null : '种类不符';
  }

  protected refreshRange(): RefreshRange {
    return this.controlData;
  }

  /** Deals again, starting with a copy of the player's best icon. Returns false if the board is closed. */
  protected refresh(): boolean {
    if (!this.tray.isOpen) return false;
    const best = highest([...this.slotted, ...this.tray.icons.map((icon) => icon.bulletData)]);
    this.ShowBullet(best ? [this.copyForRefresh(best)] : []);
    return true;
  }

  protected copyForRefresh(best: LunPanBulletData): LunPanBulletData {
    const { shuaxinmin, shuaxinmax } = this.refreshRange();
    return { ...best, level: isBasic(best) ? clamp(best.level, shuaxinmin, shuaxinmax) : best.level };
  }

  /** Fires the records one after another, then lets the chain step. Null stands for an empty slot. */
  protected fireVolley(records: readonly (LunPanBulletData | null)[], boost = 1): void {
    this.boshuId++;
    const waiting = [...records];
    const fireNext = () => {
      this.auto_ui.playerNode.rest();
      const record = waiting.shift();
      if (record === undefined || this.mgr.IsGameOver) this.endTurn();
      else this.scheduleOnce(fireNext, this.fire(record, boost));
    };
    fireNext();
  }

  /** Returns the seconds until the turn goes on. `boost` multiplies the damage. */
  protected fire(record: LunPanBulletData | null, boost: number): number {
    const { playerNode: hero, cannon } = this.auto_ui;
    if (!record) {
      hero.miss(this.sounds.miss);
      return VOLLEY_TAIL;
    }
    const { bulletId, level, atk } = record;
    const skill = this.skills[bulletId];
    if (!skill) return this.fireBullets(planVolley(level, this.heavyTiers), atk * boost);
    hero.attack();
    const skillScale = level > 1 && this.controlData.skillscale > 0 ? this.controlData.skillscale : 1;
    return cannon.cast(skill, atk * level * skillScale * boost);
  }

  /** The seconds from the start of a volley of several rounds to the chain's step. */
  protected volleySeconds({ rounds, isTriple }: Volley): number {
    return VOLLEY_TAIL + rounds * this.controlData.playercd * (isTriple ? 1.1 : 1);
  }

  /** The node that basic shots aim at. Without one they follow the line of fire. */
  protected aimAt?(): Node;

  private fireBullets(volley: Volley, atk: number): number {
    const { playerNode: hero, cannon } = this.auto_ui;
    const prefab = this.bulletPrefab(volley);
    let roundsLeft = volley.rounds;
    const fireRound = () => {
      for (const offset of volley.offsets) cannon.shoot(prefab, atk * volley.factor, offset, this.aimAt?.());
      this.mgr.playSound(this.sounds.shot);
      if (--roundsLeft > 0 && !this.mgr.IsGameOver) return;
      this.unschedule(fireRound);
      hero.ceaseFire();
    };
    hero.attack(volley.isTriple);
    if (volley.rounds === 1) {
      fireRound();
      return VOLLEY_TAIL;
    }
    this.schedule(fireRound, this.controlData.playercd);
    return this.volleySeconds(volley);
  }

  /** Deals `first`, and new records up to the number of icons per deal. */
  private ShowBullet(first: readonly LunPanBulletData[]): void {
    const length = this.controlData.bulletCount - first.length;
    this.tray.deal([...first, ...Array.from({ length }, () => this.drawRecord())]);
    TipMgr.showToast('装弹时间');
  }

  private onOpenGame(): void {
    if (this.isLocked) return;
    if (this.slotted.length === 0) return TipMgr.showToast('请选择子弹');
    this.closeBoard();
    this.launch();
  }
}
