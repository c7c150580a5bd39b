import type { Row } from '@/excel';

/** The column `bufftype` of the tile tables. The values of all collected tiles of one kind add up. */
export enum BuffTypeFuBenGui {
  /** Added to the attack. */
  加攻击 = 1,
  /** More shots in each volley. */
  加弹道 = 2,
  /** More volleys after each throw. */
  加连续攻击 = 3,
  /** Percent chance of a critical hit. */
  加暴击率 = 4,
  /** Percent added to a critical hit. */
  加暴击伤害 = 5,
  /** Percent by which a shot may slow the chain. */
  减速 = 6,
  /** A factor on the attack. */
  乘攻击 = 7,
  /** Further segments that a shot passes through. */
  子弹穿透 = 8,
}

export type TileRow = Row<'fuwanfaguidragonjichuvalue'>;
export type BulletRow = Row<'fuwanfaguidragonbullet'>;

/** The tables of one version of the battle. */
export interface LiveTables {
  readonly chain: Row<'fuwanfaguidragoninfo'>;
  readonly bullets: ReadonlyMap<number, BulletRow>;
  readonly tiles: ReadonlyMap<number, TileRow>;
}

/** The bullet row of the basic shot. All other rows are ultimates. */
export const BASIC_SHOT = 1;

/*
 * The game itself never uses the names below. They are for a host or a tool that follows the battle by its own names,
 * most of which stand for the main battle's values.
 */
export {
  EffectType as EffectTypeFuBenGui,
  GameResultType as GameResultTypeFuBenGui,
  GameStatus as GameStatusFuBenGui,
  HurtType as HurtTypeFuBenGui,
} from '@/battle/Const_Game';

/** The states of a chain. */
export enum abnormalTypeFuBenGui {
  /** Slowed. */
  jiansu = 1,
  normal = 2,
  /** Sped up. */
  jiasu = 3,
}

export const PoolTypeFuBenGui = { item_jianshu: 'item_jianshu' } as const;

/** A weapon's cooldown. */
export class playerSkill {
  skillId = 0;
  cdtime = 0;
}
