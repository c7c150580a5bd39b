import { Component, fault, RADIANS, random, type Node } from '@/engine';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { BaseBullet, SLACK } from '../bullets/BaseBullet';
import { Buffs, happens } from '../Buffs';
import { BuffType, HurtType } from '../Const_Game';
import type { Attack, BuffRow, LaunchArgs, Weapon, WeaponRow } from '../contracts';
import { BulletFactory } from '../factories/BulletFactory';
import { Logic_Game } from '../Logic_Game';
import { Logic_BuffControl } from '../Logic_BuffControl';

/**
 * A weapon starts firing once a segment is within this vertical distance of the player, checked every third
 * update.
 */
const WAKE = 2000;
const LOOK = 3;
/** The shortest cooldown, in seconds. */
const FASTEST = 0.1;

/** Rate limit for hit sparks: the burst size and the refill per second. More would hide the chains. */
const SPARKS = 3;
const SPARK_RATE = 12;

/** The firing state of one of a weapon's bullets. */
export interface FireSlot {
  readonly bulletId: number;
  /** Seconds on top of the weapon's cooldown. */
  readonly dealytime: number;
  cdtime: number;
  /** Shots left of a burst, and the seconds between them. */
  continuecount: number;
  continuetime: number;
  /** The slot is waiting for its bullet to be recycled. */
  stopCd: boolean;
}

/** Assets that a weapon needs besides the bullets in its table rows. */
export interface Supplies {
  /** Bullets that the weapon's bullets launch. */
  readonly bullets?: readonly number[];
  /** Those of `bullets` whose images the weapon loads itself, shortly before it fires them. */
  readonly late?: readonly number[];
  readonly effects?: readonly number[];
  readonly sounds?: readonly string[];
}

/**
 * The base of all weapons: a row of "dragonskill" with its fire slots and perks. By default it fires one
 * bullet at a time along the aim; other weapons override `onAttack`.
 */
export abstract class BaseSkill extends Component implements Weapon {
  static readonly supplies: Supplies = {};

  skillId = 0;
  skilldata!: WeaponRow;
  sendNode!: Node;
  readonly skillbuffs = new Buffs();
  readonly skillbullets: FireSlot[] = [];
  /** The number of hits per segment key, for bullets that count them. */
  readonly atkonetag = new Map<string, number>();

  private isTag = false;
  private frameCount = 0;
  private sparks = SPARKS;
  /** The damage of a normal hit, before perks. */
  private strength = 0;
  private readonly hit: Attack = { attack: 0, attacktype: HurtType.normal };

  init(skillId: number, sendNode: Node): void {
    this.skillId = skillId;
    this.skilldata = Excel.dragonskill(skillId)!;
    this.sendNode = sendNode;
    const { attack } = HallMgr.playerBaseAttribute!;
    const level = Logic_GameDataSearch.GetWaiBuJiaCheng(skillId);
    this.strength = ((attack * this.skilldata.skillAttack) / 100) * (1 + level / 100);
    for (const bulletId of this.skilldata.attackstate) this.addBullets(bulletId);
  }

  addBullets(bulletId: number): void {
    const row = Excel.dragonbullet(bulletId);
    if (!row || this.slot(bulletId)) return;
    this.skillbullets.push({
      bulletId,
      dealytime: row.attackdealy,
      cdtime: 0,
      continuecount: 0,
      continuetime: FASTEST,
      stopCd: false,
    });
  }

  addSkillBuff(row: BuffRow | null): void {
    if (!row) return;
    this.skillbuffs.add(row);
    if (row.valuetype === BuffType.获得一个新攻击) this.addBullets(row.value[0]);
  }

  private slot(bulletId: number): FireSlot | undefined {
    return this.skillbullets.find((slot) => slot.bulletId === bulletId);
  }

  // --- when it fires

  onUpdate(dt: number): void {
    if (!this.isTag) {
      this.frameCount = (this.frameCount + 1) % LOOK;
      this.isTag = this.frameCount === 0 && Logic_Game.isScopeBody(WAKE);
      return;
    }
    this.sparks = Math.min(SPARKS, this.sparks + SPARK_RATE * dt);
    for (const slot of this.skillbullets) {
      if (slot.stopCd) continue;
      slot.cdtime -= dt;
      if (slot.cdtime > SLACK) continue;
      this.reload(slot);
      if (this.getBulletScope(slot.bulletId)) void this.fire(slot.bulletId);
    }
  }

  private reload(slot: FireSlot): void {
    if (slot.continuecount > 0) slot.continuecount--;
    // Bullets that a perk has added never fire in bursts.
    else if (this.skilldata.attackstate.includes(slot.bulletId)) this.beginBurst(slot);
    slot.cdtime = slot.continuecount > 0 ? slot.continuetime : this.getSkillCd() + slot.dealytime;
  }

  private beginBurst(slot: FireSlot): void {
    const frenzy = this.skillbuffs.first(BuffType.无cd状态);
    if (frenzy && happens(frenzy)) {
      const [lasts, gap] = frenzy.valuetime;
      slot.continuetime = this.burstGap(gap);
      slot.continuecount = lasts / slot.continuetime;
    } else this.getContinueCount(slot);
  }

  /** Begins a burst if a perk gives one. */
  protected getContinueCount(slot: FireSlot): void {
    const more = this.skillbuffs.first(BuffType.连续攻击);
    if (!more) return;
    slot.continuecount = this.skillbuffs.sum(BuffType.连续攻击);
    slot.continuetime = this.burstGap(more.valuetime[0]);
  }

  /** The seconds between a burst's shots. A burst must be faster than the weapon's regular shots, or it gains nothing. */
  private burstGap(usual: number): number {
    return Math.min(usual, this.getSkillCd() / 2);
  }

  getSkillCd(): number {
    const perks =
      this.skillbuffs.sum(BuffType.攻击速度) + Logic_BuffControl.publisBuffs.sum(BuffType.攻击速度);
    return Math.max(FASTEST, this.skilldata.skillcd / (HallMgr.playerBaseAttribute!.cd + perks / 100));
  }

  /** Whether a segment is near enough for that bullet. */
  getBulletScope(bulletId: number): boolean {
    return Logic_Game.isScopeBody(Excel.dragonbullet(bulletId)!.attackscope);
  }

  /** A failed attack must not block its slot for the rest of the battle. */
  private async fire(bulletId: number): Promise<void> {
    try {
      await this.onAttack(bulletId);
    } catch (error) {
      this.stopCd(bulletId);
      fault(error, `The attack with bullet ${bulletId}`, this.node);
    }
  }

  stopCd(bulletId: number, wait = false): void {
    const slot = this.slot(bulletId);
    if (slot) slot.stopCd = wait && Excel.dragonbullet(bulletId)!.iswaitCd !== 1;
  }

  resetCd(): void {
    for (const slot of this.skillbullets) slot.cdtime = 0;
  }

  // --- what it fires

  /** Where the player aims, in degrees. */
  get aim(): number {
    return Logic_Game.gamePlayer!.touchAngle / RADIANS;
  }

  /** One bullet along the aim. */
  async onAttack(bulletId: number): Promise<void> {
    this.stopCd(bulletId, true);
    Logic_Game.gamePlayer!.playerAttack('gongji');
    await this.sendBullet(bulletId, { angle: this.aim });
  }

  /**
   * Launches a bullet, within this update if its prefab is loaded. Splitting bullets call this too. It
   * needn't be awaited.
   */
  async sendBullet<A extends LaunchArgs>(bulletId: number, args: A): Promise<void> {
    const node = await BulletFactory.getBullet(bulletId);
    if (!this.isValid) {
      // The battle, and with it the pool, ended during the await.
      node?.destroy();
      return;
    }
    if (!node) {
      this.stopCd(bulletId);
      return;
    }
    const bullet = node.getComponent(BaseBullet)!;
    Logic_Game.renderView!.addBullet(node, Excel.dragonbullet(bulletId)!.isAni === 2, bullet.layer);
    bullet.init(bulletId, this.sendNode, this, args);
  }

  /** Whether one more hit may show its spark. */
  takeSpark(): boolean {
    if (this.sparks < 1) return false;
    this.sparks--;
    return true;
  }

  // --- how hard it hits

  /** Rolls a critical hit for every call. The result is reused by the next call. */
  getSkillAttack(forceCrit = false): Attack {
    const { skillbuffs: perks, skilldata, hit } = this;
    const more = Logic_BuffControl.publisBuffs.sum(BuffType.伤害加成);
    hit.attack = this.strength * (1 + perks.sum(BuffType.伤害加成) / 100) * (1 + more / 100);
    hit.attacktype = HurtType.normal;
    const { crit, critDamage } = HallMgr.playerBaseAttribute!;
    const chance = perks.has(BuffType.攻击必定暴击)
      ? 1
      : skilldata.skillcriticalchance + crit + perks.sum(BuffType.暴击几率) / 100;
    if (forceCrit || random.next() <= chance) {
      hit.attack *= critDamage + skilldata.skillcriticalharm + perks.sum(BuffType.暴击伤害) / 100;
      hit.attacktype = HurtType.critical;
    }
    const jackpot = perks.first(BuffType.概率爆伤);
    if (jackpot && happens(jackpot)) hit.attack *= jackpot.value[0] / 100;
    return hit;
  }
}
