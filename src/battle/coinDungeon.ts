import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import type { LevelRow } from './contracts';

/** The coin dungeon's levels are its difficulties, counted from 1. */
export type CoinLevel = Row<'dragonjinzhulevel'>;

/** The coin dungeon's value in the column `fubenres`. */
const KIND = 5;
/** The coins for a segment that the level doesn't list. */
const USUAL_COINS = 5;

export const isCoinLevel = (level: LevelRow): level is CoinLevel => 'dragoncoin' in level;

const dungeon = () => [...Excel.dragonenewmodule_all.values()].find(({ fubenres }) => fubenres === KIND);

/** The multiplier for the chains' hit points. */
export const coinHpFactor = ({ id }: CoinLevel): number => dungeon()?.fubennandu[id - 1] ?? 1;

export const segmentCoins = ({ dragoncoin }: CoinLevel, index: number): number =>
  dragoncoin[index] || USUAL_COINS;

/** A level's listed rewards, as [item, amount] pairs. */
export function dungeonAwards(levelId: number): readonly (readonly number[])[] {
  const row = dungeon();
  if (!row) return [];
  return (
    [row.fubenaward1, row.fubenaward2, row.fubenaward3, row.fubenaward4, row.fubenaward5][levelId - 1] ?? []
  );
}

/** The dungeon's listed gold, divided among the segments. */
export const bonusCoins = ({ id, dragoncoin }: CoinLevel): number =>
  (dungeonAwards(id)[0]?.[1] ?? 0) / dragoncoin.length;

export function openNextCoinLevel(won: number): void {
  const row = dungeon();
  if (row) HallMgr.setFubenNandU(row.id, won + 1);
}
