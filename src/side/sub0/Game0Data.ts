import { Excel, type Row } from '@/excel';

export type PlayerData = Row<'bouncePlayer'>;
export type WallData = Row<'bounceWall'>;
/** One wave. */
export type MonsterData = Row<'bounceMonster'>;
export type BuffData = Row<'bounceBuff'>;

/** The game's design tables. The lists are fresh copies in id order. */
export const Game0Data = {
  playerData: (): PlayerData => Excel.bouncePlayer(1)!,
  wallData: (): WallData[] => [...Excel.bounceWall_all.values()],
  monsterData: (): MonsterData[] => [...Excel.bounceMonster_all.values()],
  buffData: (id: number): BuffData => Excel.bounceBuff(id)!,
};
