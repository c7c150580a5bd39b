/* Lookups in "dragonenewmodule", shared by the hall, the coin battle and the side modes. */
import { Excel, type Row } from '@/excel';
import { rewardOf, type Reward } from './rewards';

export type Dungeon = Row<'dragonenewmodule'>;

/** The column `fubenres`: the mode that runs a dungeon. */
export enum DungeonKind {
  LiveStream = 1,
  Wheel = 2,
  ShellGame = 3,
  EightSlotWheel = 4,
  Coins = 5,
}

export const getDrragonenewmodule = (kind: DungeonKind): Dungeon | undefined =>
  [...Excel.dragonenewmodule_all.values()].find(({ fubenres }) => fubenres === kind);

/** The reward that the table lists for a difficulty, counted from 1. */
export function listedReward(row: Dungeon, difficulty: number): Reward {
  const columns = [row.fubenaward1, row.fubenaward2, row.fubenaward3, row.fubenaward4, row.fubenaward5];
  return rewardOf(columns[difficulty - 1] ?? []);
}
