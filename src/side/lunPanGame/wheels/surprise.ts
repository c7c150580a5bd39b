import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { anyOf } from '../icons/Dealer';
import { highest, isBasic, isHealKit, isSkill, type LunPanBulletData } from '../icons/LunPanBulletData';

export interface SurpriseColumns {
  /** The weights of a basic bullet, a skill and a heal kit. */
  readonly typeweight: readonly number[];
  /** The multipliers, and their weights. */
  readonly BoxMagnification: readonly number[];
  readonly Boxweight: readonly number[];
}

export interface Prize {
  /** A new record, whose level is already multiplied. */
  readonly record: LunPanBulletData;
  /** The level before the multiplier. */
  readonly baseLevel: number;
  /** An index into the multipliers. */
  readonly tier: number;
}

/** A kind that the wheel doesn't hold passes its weight on: heal kits to skills, and skills to bullets. */
function drawItem(
  onWheel: readonly LunPanBulletData[],
  [bullet, skill, healKit]: readonly number[],
): LunPanBulletData {
  const types = new Set(onWheel.map(({ type }) => type));
  const best = [...types].map((type) => highest(onWheel.filter((one) => one.type === type))!);
  for (;;) {
    const roll = (bullet + skill + healKit) * random.next();
    const kind = [roll < healKit && isHealKit, roll < healKit + skill && isSkill, isBasic].find(
      (test) => test && best.some(test),
    );
    if (kind) return anyOf(best.filter(kind));
  }
}

/** Draws one of the best items on the wheel, which must not be empty, and a multiplier for its level. */
export function drawSurprise(onWheel: readonly LunPanBulletData[], columns: SurpriseColumns): Prize {
  const { typeweight, BoxMagnification: multipliers, Boxweight } = columns;
  const item = drawItem(onWheel, typeweight);
  const usable = [...multipliers.keys()].filter((i) => multipliers[i] * item.level >= 1);
  const drawn = ArrayUtils.getWeightRandom(Boxweight);
  const tier = usable.includes(drawn) ? drawn : anyOf(usable);
  return {
    record: { ...item, level: Math.floor(item.level * multipliers[tier]) },
    baseLevel: item.level,
    tier,
  };
}
