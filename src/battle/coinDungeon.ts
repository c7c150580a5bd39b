import { Excel, type Row } from '@/excel';
import type { LevelRow } from './contracts';

/** The coin dungeon's levels are its difficulties, counted from 1. */
export type CoinLevel = Row<'dragonjinzhulevel'>;

/** Its kind among the side modes. */
const KIND = 5;
/** What a segment pays that its level says nothing about. */
const USUAL_COINS = 5;

export const isCoinLevel = (level: LevelRow): level is CoinLevel => 'dragoncoin' in level;

const dungeon = () => [...Excel.dragonenewmodule_all.values()].find(({ fubenres }) => fubenres === KIND);

/** What the hit points of its chains are multiplied by. */
export const coinHpFactor = ({ id }: CoinLevel): number => dungeon()?.fubennandu[id - 1] ?? 1;

export const segmentCoins = ({ dragoncoin }: CoinLevel, index: number): number =>
  dragoncoin[index] || USUAL_COINS;

/** The dungeon's own gold, shared out over the segments. */
export function bonusCoins({ id, dragoncoin }: CoinLevel): number {
  const row = dungeon();
  if (!row) return 0;
  const rewards = [row.fubenaward1, row.fubenaward2, row.fubenaward3, row.fubenaward4, row.fubenaward5];
  return (rewards[id - 1]?.[0]?.[1] ?? 0) / dragoncoin.length;
}
