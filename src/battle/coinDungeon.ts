import type { Row } from '@/excel';
import { DungeonKind, getDrragonenewmodule, listedReward } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import type { Reward } from '@/save/rewards';
import type { LevelRow } from './contracts';

/** The coin dungeon's levels are its difficulties, counted from 1. */
export type CoinLevel = Row<'dragonjinzhulevel'>;

/** The coins for a segment that the level's row doesn't list. */
const USUAL_COINS = 5;

export const isCoinLevel = (level: LevelRow): level is CoinLevel => 'dragoncoin' in level;

const dungeon = () => getDrragonenewmodule(DungeonKind.Coins);

/** The HP multiplier for the level's chains. */
export const coinHpFactor = ({ id }: CoinLevel): number => dungeon()?.fubennandu[id - 1] ?? 1;

export const segmentCoins = ({ dragoncoin }: CoinLevel, index: number): number =>
  dragoncoin[index] || USUAL_COINS;

export function dungeonAwards(levelId: number): Reward {
  const row = dungeon();
  return row ? listedReward(row, levelId) : [];
}

/** The dungeon's gold reward, divided among the segments. */
export const bonusCoins = ({ id, dragoncoin }: CoinLevel): number =>
  (dungeonAwards(id)[0]?.count ?? 0) / dragoncoin.length;

export function openNextCoinLevel(won: number): void {
  const row = dungeon();
  if (row) HallMgr.setFubenNandU(row.id, won + 1);
}
