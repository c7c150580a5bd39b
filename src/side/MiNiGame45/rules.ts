/* The rules for the store's offer, for merging plants and for selling them. */
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel, type Row } from '@/excel';

/** A kind of defender or monster. */
export type Role = Row<'zhibozhongjiangshijs'>;
/** A row of the store: a seed, a stick, or turning speed. */
export type Goods = Row<'zhibozhongjiangshibuff'>;

export interface Plant {
  readonly role: Role;
  readonly starLevel: number;
}

/** The game state that the store's offer depends on. */
export interface Progress {
  /** Counted from 1. */
  readonly wave: number;
  /** The sticks on all rods together. */
  readonly sticks: number;
  readonly speedPurchases: number;
}

export const MAX_STARS = 4;
const RANGED = 2;
const SALE_SHARE = 0.5;

export const isRanged = (role: Role): boolean => role.guaiwutype === RANGED;
export const isStick = (goods: Goods): boolean => goods.Entryname === '棍子';
export const isSpeed = (goods: Goods): boolean => goods.Entryname === '转速';

/** A seed's row in the store has the id of its role. */
export const seedOf = (role: Role): Goods => Excel.zhibozhongjiangshibuff(role.id)!;
/** Null for sticks and turning speed. */
export const roleOf = (goods: Goods): Role | null =>
  goods.roleId > 0 ? Excel.zhibozhongjiangshijs(goods.roleId) : null;

export function goodsOnOffer({ wave, sticks, speedPurchases }: Progress): Goods[] {
  const isExhausted = (goods: Goods) =>
    (isStick(goods) && sticks > goods.shuaxinMax) || (isSpeed(goods) && speedPurchases >= goods.shuaxinMax);
  return [...Excel.zhibozhongjiangshibuff_all.values()].filter(
    (goods) => goods.Wavesappear <= wave && !isExhausted(goods),
  );
}

export const KEEP_SEED_MONEY = '先留够买种子的金币';

export const dearestSeed = (progress: Progress): number =>
  Math.max(...goodsOnOffer(progress).map((goods) => (roleOf(goods) ? goods.price : 0)));

/** Draws one slot's goods by weight. */
export function curWeight(progress: Progress): Goods {
  const offer = goodsOnOffer(progress);
  return offer[ArrayUtils.getWeightRandom(offer.map(({ Weight }) => Weight))];
}

/** A seed upgrades a one-star plant of its own kind. */
export const acceptsSeed = (plant: Plant, goods: Goods): boolean =>
  plant.role.id === goods.roleId && plant.starLevel === 1;

/** The message that says why two plants can't merge, or null if they can. */
export function mergeRefusal(source: Plant, target: Plant): string | null {
  if (source.starLevel !== target.starLevel) return '等级不一致';
  if (source.role.id !== target.role.id) return '不是同类型';
  return target.starLevel >= MAX_STARS ? '已满级' : null;
}

/** Half the price of the seeds that went into the plant. */
export const saleGain = ({ role, starLevel }: Plant): number =>
  Math.floor(SALE_SHARE * seedOf(role).price * 2 ** (starLevel - 1));
