import { BundleNames } from '@/core/BundleNames';
import { Excel } from '@/excel';
import type { WeaponRow } from '../../contracts';
import type { WordRow } from '../../offers';

/** The content of a perk or weapon card. */
export interface Face {
  /** The label at the top, such as the name of the perk's weapon. */
  readonly tag: string;
  readonly title: string;
  readonly desc: string;
  /** Sprite path as "bundle/path". */
  readonly icon: string;
  /** 1 to 4. */
  readonly quality: number;
}

export const wordFace = (word: WordRow): Face => ({
  tag: Excel.dragonskill(word.weaponId)?.skillname ?? '全部武器',
  title: word.citiaobiaoti,
  desc: word.citiaomiaoshu,
  icon: `${BundleNames.Common}/res/gameWord/${word.icon}`,
  quality: word.quality,
});

export const weaponFace = (weapon: WeaponRow): Face => ({
  tag: '新武器',
  title: weapon.skillname,
  desc: weapon.skilldescitiao,
  icon: `${BundleNames.Common}/res/prop/wuqi_${weapon.id}`,
  quality: weapon.quality,
});
