import { random } from '@/engine';
import { Excel } from '@/excel';
import { BaseEffect, type EffectArgs } from '../effects/BaseEffect';
import { Buffs, happens, sumOf } from '../Buffs';
import { abnormalType, BuffType, EffectType, HurtType } from '../Const_Game';
import type { Attack, Bullet, BuffRow, BulletRow, Hitter, Segment } from '../contracts';
import { EffectFactory } from '../factories/EffectFactory';
import { Logic_Game } from '../Logic_Game';
import type { BaseSkill } from '../skills/BaseSkill';

/**
 * The state of a bullet's flight that determines its damage. It is kept apart from the bullet, because every
 * hit reads it, and property access on dozens of bullet classes is slow and allocates.
 */
export interface Shot {
  readonly skill: BaseSkill;
  readonly bulletData: BulletRow;
  /** The buffs of the bullet's own row, as opposed to its weapon's. */
  readonly bulletBuffs: Buffs;
  /** A damage multiplier; splinters deal less. */
  strength: number;
  /** The number of hits so far, for perks that ramp up the damage. */
  addAtkCount: number;
}

/** A cache: the buffs of a bullet's own row never change. */
const ownBuffs = new Map<BulletRow, Buffs>();

function buffsOf(row: BulletRow): Buffs {
  let buffs = ownBuffs.get(row);
  if (!buffs) {
    ownBuffs.set(row, (buffs = new Buffs()));
    for (const id of row.cumbuff) {
      const buff = Excel.dragonbuff(id);
      if (buff) buffs.add(buff);
    }
  }
  return buffs;
}

/** The state at the start of a flight. */
export function shotOf(skill: BaseSkill, bulletData: BulletRow): Shot {
  return { skill, bulletData, bulletBuffs: buffsOf(bulletData), strength: 1, addAtkCount: 0 };
}

interface Status {
  readonly kind: abnormalType;
  /** The buff that applies the status on a hit. */
  readonly buff: BuffType;
  /** Its row in "dragoneffect". */
  readonly effect: number;
  /** Whether the status deals periodic damage. `more` is added to its buff's percentage. */
  readonly ticks: boolean;
  readonly more: number;
}

const STATUSES: readonly Status[] = [
  { kind: abnormalType.burn, buff: BuffType.燃烧效果, effect: 1, ticks: true, more: 0 },
  { kind: abnormalType.fushi, buff: BuffType.击中后腐蚀效果, effect: 4, ticks: true, more: 0 },
  { kind: abnormalType.armor, buff: BuffType.击中易伤效果, effect: 3, ticks: false, more: 0 },
  { kind: abnormalType.zhongshang, buff: BuffType.击中重伤效果, effect: 5, ticks: false, more: 100 },
  { kind: abnormalType.bleedHp, buff: BuffType.流血效果, effect: 8, ticks: true, more: 100 },
];

const STATUS_OF = new Map(STATUSES.map((status) => [status.kind, status]));

/** The effect id of the status that this kind of buff applies. */
export const effectOf = (buff: BuffType): number | undefined =>
  STATUSES.find((status) => status.buff === buff)?.effect;

/** The bullet's own buff of that kind, or else its weapon's. */
export function hitBuff({ bulletBuffs, skill }: Shot, kind: BuffType): BuffRow | undefined {
  return bulletBuffs.first(kind) ?? skill.skillbuffs.first(kind);
}

/** The damage of a hit or of a status tick. The result is reused by the next call. */
export function harmOf(shot: Shot, kind: abnormalType, key: string, forceCrit: boolean): Attack {
  const { skill, bulletData, bulletBuffs: own } = shot;
  const { skillbuffs: perks } = skill;
  const hit = skill.getSkillAttack(forceCrit);
  if (kind !== abnormalType.normal) {
    const status = STATUS_OF.get(kind);
    const row = status && hitBuff(shot, status.buff);
    if (row) {
      hit.attack *= (status.more + row.value[0]) / 100;
      hit.attacktype = HurtType.burn;
    }
    if (kind === abnormalType.burn) hit.attack *= 1 + perks.sum(BuffType.对燃烧效果加成) / 100;
  }
  const rising = perks.first(BuffType.攻击伤害递增);
  if (rising) {
    const [step, most] = rising.value;
    hit.attack *= 1 + Math.min(step * shot.addAtkCount++, most) / 100;
  }
  if (perks.first(BuffType.指定武器增伤)?.value[1] === bulletData.id) {
    hit.attack *= 1 + perks.sum(BuffType.指定武器增伤) / 100;
  }
  const sameTarget = perks.get(BuffType.同一目标增伤);
  if (sameTarget) {
    const more = perks.sum(BuffType.同一目标增伤) * (skill.atkonetag.get(key) ?? 0);
    hit.attack *= 1 + Math.min(more, sumOf(sameTarget, 'value', 1)) / 100;
  }
  const chance = own.sum(BuffType.暴击几率) / 100;
  if (chance > 0 && random.next() <= chance) {
    hit.attack *= 1 + (own.has(BuffType.暴击伤害) ? own.sum(BuffType.暴击伤害) / 100 : 1);
    hit.attacktype = HurtType.critical;
  }
  hit.attack *= bulletData.attackmagnifictaion * shot.strength;
  return hit;
}

/** A snapshot for delayed hits, since the pooled bullet may be on another flight by then. */
export function snapshotOf(current: Shot): Hitter {
  const { skill, bulletData, bulletBuffs, strength, addAtkCount } = current;
  const shot: Shot = { skill, bulletData, bulletBuffs, strength, addAtkCount };
  return {
    skill,
    bulletId: bulletData.id,
    getBulletAttack: (kind = abnormalType.normal, key = '', crit = false) => harmOf(shot, kind, key, crit),
  };
}

/** Rolls for each status that the bullet can apply to the segment. */
export function leaveStatuses(bullet: Bullet, shot: Shot, segment: Segment): void {
  for (const status of STATUSES) {
    const row = hitBuff(shot, status.buff);
    if (row && happens(row)) void addHuoEffect(bullet, shot, segment, status, row);
  }
}

/** A segment has at most one status of each kind, which is neither refreshed nor stacked. */
async function addHuoEffect(
  bullet: Bullet,
  shot: Shot,
  segment: Segment,
  { kind, effect, ticks }: Status,
  { value: [value], valuetime: [lasts, interval] }: BuffRow,
): Promise<void> {
  if (segment.isDie || segment.isHaveAbnormal(kind)) return;
  // Set before the await, so that the next hit sees it.
  segment.addAbnormal(kind, { isjihuo: true, value });
  const hitter = snapshotOf(shot);
  const longer = kind === abnormalType.burn ? shot.skill.skillbuffs.get(BuffType.对燃烧效果加成) : [];
  const shown = await showEffect(bullet, effect, EffectType.continuous, {
    continuetime: lasts + sumOf(longer, 'valuetime', 0),
    dealytime: ticks ? interval + sumOf(longer, 'valuetime', 1) : 0,
    tagFenDuan: segment,
    abnormalType: kind,
    hitter,
  });
  if (!shown) segment.removeAbnormal(kind);
}

/**
 * Plays an effect at the bullet's position on its behalf. Resolves to false if the effect couldn't be
 * created.
 */
export async function showEffect(
  bullet: Bullet,
  effectId: number,
  type: EffectType,
  args: EffectArgs,
): Promise<boolean> {
  const at = bullet.node.worldPosition;
  const node = await EffectFactory.getEffect(effectId);
  if (!node) return false;
  if (!bullet.node.isValid) {
    // The battle, and with it the pool, ended during the await.
    node.destroy();
    return false;
  }
  Logic_Game.renderView!.addEffect(node);
  node.getComponent(BaseEffect)!.init(effectId, type, bullet, args);
  node.worldPosition = at;
  return true;
}
