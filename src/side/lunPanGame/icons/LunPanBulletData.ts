import type { Row } from '@/excel';

/** The column `type` of the bullet tables. Every other value is one kind of skill. */
const BASIC_BULLET = 1;
const HEAL_KIT = 7;

/** One dealt bullet, skill or heal kit. Icons never share a record, because a merge changes it in place. */
export interface LunPanBulletData {
  /** The row of the bullet table. */
  readonly bulletId: number;
  readonly type: number;
  level: number;
  /** The damage of one shot or hit, or the HP that a heal kit restores per level. */
  readonly atk: number;
}

export type BulletRow = Row<'zhibodaqiangbullet'>;

export const recordOf = ({ id, type, level, atk }: BulletRow): LunPanBulletData => ({
  bulletId: id,
  type,
  level,
  atk,
});

export const isBasic = ({ type }: { readonly type: number }): boolean => type === BASIC_BULLET;
export const isHealKit = ({ type }: { readonly type: number }): boolean => type === HEAL_KIT;
export const isSkill = (item: { readonly type: number }): boolean => !isBasic(item) && !isHealKit(item);

/** The first of the records with the highest level. */
export const highest = (records: readonly LunPanBulletData[]): LunPanBulletData | undefined =>
  records.reduce<LunPanBulletData | undefined>(
    (best, one) => (best && best.level >= one.level ? best : one),
    undefined,
  );
