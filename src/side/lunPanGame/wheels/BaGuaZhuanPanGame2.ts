/*
 * Runs a pointer wheel on which HP can be spent on refreshes and won back with heal kits.
 * beginTurn allows slot moves and offers the refresh, closeBoard withdraws both, and the special
 * slot fires its prize once the reel has ended. moveChain reads the wave's row to decide whether
 * the chain evolves, rages or does both before it moves. The fazhenEff node doubles as state:
 * openSpecial switches it on, bulletPrefab reads it and moveChain switches it off.
 */
import { Node, Skeleton } from '@/engine';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { HealthBar } from '../HealthBar';
import { HpPurchase } from '../HpPurchase';
import { Dealer, healKitChance, rollPercent, skillChance } from '../icons/Dealer';
import { HEAL_SECONDS, type RefreshRange } from '../icons/IconMode';
import { isBasic, isHealKit, type LunPanBulletData } from '../icons/LunPanBulletData';
import { controlRow, levelRows } from '../icons/tables';
import type { Volley } from '../icons/volley';
import { LINE_SKILLS } from '../shots/skills';
import { DragonAtkL } from './DragonAtkL';
import { JingXiZhuan } from './JingXiZhuan';
import { drawOnLaterWheel } from './pointerDraws';
import { POINTER_PARTS, PointerWheel } from './PointerWheel';
import { drawSurprise } from './surprise';

export class BaGuaZhuanPanGame2_UIBindings extends bindings({
  ...POINTER_PARTS,
  playerHealth: HealthBar,
  shuaxinBtn: HpPurchase,
  jingXiZhuan: JingXiZhuan,
  dragonAtkL: DragonAtkL,
  /** The chain's rage. */
  upAtkEff: Skeleton,
  /** Shines around the nurse while she fires a surprise. */
  fazhenEff: Node,
}) {}

const RAGE_SECONDS = 1.5;
const STAGE_TOASTS: Readonly<Record<number, string>> = { 2: '怪物变异，二阶段', 3: '怪物变异，三阶段' };

/**
 * The second eight-slot wheel. Skills and heal kits are dealt like bullets, the special slot runs a prize reel, and the
 * chain rages and evolves in the waves that its table names.
 */
export class BaGuaZhuanPanGame2 extends PointerWheel<BaGuaZhuanPanGame2_UIBindings> {
  readonly controlData = controlRow(Excel.zhibobagua2_all);

  /** The chain's stage, from 1. */
  curDragonLevel = 1;
  /**
   * Each rage replaces this factor and it stays in force afterwards: with a dragonatk of 10, rages
   * of 2 and then 3 give 20 and then 30.
   */
  curDragonAtkScale = 1;

  protected readonly chainRows = levelRows(Excel.zhibobagualevel2_all);
  protected readonly dealer = new Dealer(Excel.zhibobaguabullet2_all, Excel.zhibobaguabulletweight2_all);
  protected readonly sounds = { shot: 'atk', miss: 'sx_kong' };
  /**
   * The explicit string type lets a subclass name another sound; without it, the readonly field
   * would have the literal type 'mugun'.
   */
  protected readonly spinSound: string = 'mugun';
  /** By stage. */
  protected readonly biteSounds = ['siyao', 'shuiliu', 'siyao'];
  protected readonly shotPrefab: string = 'bullet_3_2';
  protected readonly draw = drawOnLaterWheel;
  protected override readonly music: string = 'bgm2';
  protected override readonly skills = LINE_SKILLS;
  protected override readonly heavyTiers = [
    { level: 1024, factor: 6 },
    { level: 4096, factor: 12 },
    { level: 8192, factor: 24 },
    { level: 16384, factor: 36 },
  ];

  private get wave() {
    return this.dealer.waveRow(this.boshuId);
  }

  private get dragonAtk(): number {
    return this.controlData.dragonatk * this.curDragonAtkScale;
  }

  protected override initData(): void {
    super.initData();
    this.auto_ui.dragonAtkL.init(this.dragonAtk);
  }

  protected override beginTurn(): void {
    super.beginTurn();
    const { zhuanPanNode, shuaxinBtn, playerHealth } = this.auto_ui;
    // A percentage of 0 counts as 1. The price is rounded down: 5 percent of 250 HP is 12.5, so it
    // costs 12.
    const percent = this.wave.shuaxinHP || 1;
    zhuanPanNode.allowMoves(true);
    shuaxinBtn.offer({
      price: Math.floor((percent * playerHealth.maxHp) / 100),
      caption: `-${percent}%`,
      limit: this.controlData.shuaxincount,
      onBought: () => this.refresh(),
    });
  }

  protected override closeBoard(): void {
    super.closeBoard();
    this.auto_ui.zhuanPanNode.allowMoves(false);
    this.auto_ui.shuaxinBtn.node.active = false;
  }

  /**
   * Rolls separately for the kit and the skill, so the skill's chance applies only to what the kit
   * leaves: chances of 10 and 20 give 10% kits, 18% skills and 72% basic bullets.
   */
  protected drawRecord(): LunPanBulletData {
    const { controlData, boshuId, dealer } = this;
    if (rollPercent() < healKitChance(controlData, boshuId)) return this.atWaveLevel(dealer.healKit());
    return rollPercent() < skillChance(controlData, boshuId)
      ? this.atWaveLevel(dealer.skill())
      : dealer.basic(boshuId);
  }

  protected override refreshRange(): RefreshRange {
    return this.wave;
  }

  /**
   * Skills and heal kits are fitted to the current wave's bounds, while basic bullets follow the
   * base class's rule.
   */
  protected override copyForRefresh(best: LunPanBulletData): LunPanBulletData {
    return isBasic(best) ? super.copyForRefresh(best) : this.atWaveLevel(best);
  }

  protected override mergeRefusal(dragged: LunPanBulletData, target: LunPanBulletData): string | null {
    const { skillmaxlevel, zhiliamaxlevel } = this.controlData;
    // A cap of 0 means no cap. With a cap of 5, levels 5 and 1 of one type are refused, while 4
    // and 4 go on to the base class's check.
    const cap = isHealKit(dragged) ? zhiliamaxlevel : skillmaxlevel;
    const hasCap = cap > 0 && !isBasic(dragged) && dragged.type === target.type;
    return hasCap && Math.max(dragged.level, target.level) >= cap
      ? '已满级'
      : super.mergeRefusal(dragged, target);
  }

  protected openSpecial(fire: (record: LunPanBulletData) => void): void {
    // The prize is settled before the reel appears, so the reel only displays it. The shine must
    // be on before fire runs, because bulletPrefab picks the surprise shot by it.
    const prize = drawSurprise(this.slotted, this.controlData);
    this.auto_ui.jingXiZhuan.show(prize, this.controlData.BoxMagnification, () => {
      this.auto_ui.fazhenEff.active = true;
      fire(prize.record);
    });
  }

  /**
   * Factors above 12 share the prefab of 12: a factor of 6 gives bullet_3_2_6, and both 24 and 36
   * give bullet_3_2_12.
   */
  protected bulletPrefab({ factor }: Volley): string {
    if (this.auto_ui.fazhenEff.active) return 'bullet_3_2_jingxi';
    return factor === 1 ? this.shotPrefab : `${this.shotPrefab}_${Math.min(factor, 12)}`;
  }

  protected override fire(record: LunPanBulletData | null, boost: number): number {
    if (!record || !isHealKit(record)) return super.fire(record, boost);
    this.auto_ui.playerHealth.addPlayerHp(record.atk * record.level, true);
    return HEAL_SECONDS;
  }

  protected override HitPlayer(): void {
    this.auto_ui.playerHealth.bite(
      this.dragonAtk,
      this.curDragonLevel,
      this.biteSounds[this.curDragonLevel - 1],
    );
  }

  protected override moveChain(): number {
    const { specialeffectTime, dragonatkUP, dragonevolve } = this.wave;
    // Fixed before curDragonLevel changes, because the delayed move still needs it for the toast.
    // A stage already reached, or 0, changes nothing.
    const evolves = dragonevolve > this.curDragonLevel;
    const move = () => {
      if (evolves) TipMgr.showToast(STAGE_TOASTS[dragonevolve]);
      return super.moveChain();
    };
    this.auto_ui.fazhenEff.active = false;
    if (evolves) {
      this.curDragonLevel = dragonevolve;
      this.chain.setLook(dragonevolve - 1);
      // A raging chain skips this cue, since rage plays its own.
      if (!specialeffectTime) this.mgr.playCue('jinhua');
    }
    if (!specialeffectTime) return move();
    this.rage(dragonatkUP);
    this.scheduleOnce(move, RAGE_SECONDS);
    // Includes the pause before the move, so that the caller gets the whole duration.
    return RAGE_SECONDS + this.chain.moveSeconds;
  }

  private rage(attackScale: number): void {
    const { upAtkEff, dragonAtkL } = this.auto_ui;
    // Must come before changeAtk, whose argument is computed from this scale.
    this.curDragonAtkScale = attackScale;
    upAtkEff.node.worldPosition = this.chain.head.node.worldPosition;
    playOnce(upAtkEff);
    dragonAtkL.changeAtk(this.dragonAtk);
    this.mgr.playCue('guaiUP');
    TipMgr.showToast('怪物狂暴伤害提升');
  }

  /** Copies a skill or heal kit with its level inside the wave's bounds. A bound of 0 doesn't apply. */
  private atWaveLevel(record: LunPanBulletData): LunPanBulletData {
    // With bounds of 3 and 0, level 1 becomes 3 and level 7 stays 7.
    const { xuebaomin, xuebaomax, skillmin, skillmax } = this.wave;
    const [min, max] = isHealKit(record) ? [xuebaomin, xuebaomax] : [skillmin, skillmax];
    return { ...record, level: clamp(record.level, min, max || Infinity) };
  }
}
