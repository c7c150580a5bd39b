import { BuffType } from '@/battle/Const_Game';
import type { Loaded, Problem } from './problem';

const T = BuffType;

/** The buff types that every weapon reads. */
const COMMON = [
  ...[T.伤害加成, T.指定武器增伤, T.攻击伤害递增, T.触发hp比值伤害],
  ...[T.暴击几率, T.暴击伤害, T.攻击必定暴击, T.概率爆伤],
  ...[T.攻击速度, T.连续攻击, T.无cd状态, T.获得一个新攻击],
];

const TIMED = [T.增加武器持续时间, T.缩短武器间隔伤害时间];

/** The other buff types that each weapon and its bullets read. A perk of any other type would do nothing. */
const BY_WEAPON: Record<number, readonly BuffType[]> = {
  1: [T.子弹数量增加, T.子弹散射, T.穿透次数, T.子弹击中分裂效果, T.子弹击中减速效果],
  2: [T.子弹击中分裂效果, T.攻击释放其他攻击, T.击中后腐蚀效果],
  3: [T.对燃烧效果加成, T.攻击体积变大],
  4: TIMED,
  5: [T.指定子弹连续攻击, T.攻击表现播放多次, T.攻击体积变大],
  6: [T.增加武器持续时间, T.同一目标增伤],
  7: [...TIMED, T.攻击体积变大, T.爆炸碎裂],
  8: [T.子弹速度加成, T.攻击体积变大],
  9: [T.增加武器持续时间, T.攻击体积变大, T.棉签圆形斩, T.棉签火球],
  10: [T.子弹数量增加, T.攻击体积变大, T.增加武器持续时间],
  11: [T.同一目标增伤],
  13: [T.增加子弹分裂数量, T.子弹弹射效果, T.穿透次数],
  14: [T.子弹弹射效果, T.击中出毒水, T.击中出毒漩涡, T.增加武器持续时间, T.子弹速度加成],
  15: [T.子弹数量增加, T.增加武器持续时间, T.命中爆炸效果, T.击中易伤效果],
  16: [T.攻击体积变大, T.击中后腐蚀效果],
  17: [T.击退效果],
  18: [T.穿透次数, T.穿透伤害衰减值缩减, T.击中易伤效果],
  19: [T.反方向后退, T.攻击体积变大],
  21: [T.子弹数量增加, T.攻击旋转一圈攻击],
  22: [T.增加武器持续时间, T.创口贴变红, T.击中易伤效果],
  23: [T.子弹数量增加, T.刀旋转速度, T.手术刀变红, T.给旋转红刀加攻击, T.攻击体积变大],
  24: [...TIMED, T.攻击体积变大, T.子弹速度加成],
  25: [T.蚊拍二次伤害, T.攻击体积变大],
  26: [T.子弹数量增加, T.寒冰塔新增, T.子弹击中减速效果, ...TIMED],
  27: [T.轮盘蓝色换紫色, T.轮盘蓝色换橙色, T.提高橙色概率],
};

/** The buff types that perks for all weapons can have. */
const GLOBAL = [T.攻击速度, T.伤害加成, T.击杀额外词条获得, T.减速, T.减少冲刺效果, T.高品质概率];

/** Fires one volley at fixed targets, so burst perks don't apply. */
const LASER_SCALPEL = 11;
/** Orbits the player permanently, so fire rate perks don't apply. */
const DAGGERS = 23;

const isRead = (weapon: number, kind: BuffType): boolean => {
  if (weapon === -1) return GLOBAL.includes(kind);
  if (kind === T.连续攻击 && (weapon === LASER_SCALPEL || weapon === DAGGERS)) return false;
  if (kind === T.攻击速度 && weapon === DAGGERS) return false;
  return COMMON.includes(kind) || (BY_WEAPON[weapon] ?? []).includes(kind);
};

export function checkPerks({ dragonword, dragonbuff, dragonskill }: Loaded): Problem[] {
  const problems: Problem[] = [];
  for (const word of dragonword.values())
    for (const id of word.citiaoshuzhitype) {
      const kind = dragonbuff.get(id)?.valuetype;
      if (kind !== undefined && !isRead(word.weaponId, kind))
        problems.push({
          place: `dragonword ${word.id}`,
          what: `${T[kind]} does nothing for ${dragonskill.get(word.weaponId)?.skillname ?? 'all weapons'}, according to tools/tables/checks/perks.ts`,
        });
    }
  return problems;
}
