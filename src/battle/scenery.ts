import type { LevelRow } from './contracts';

/** The prefabs of a level's floor and walls, in the bundle "game". */
export function sceneryOf({ Levelbg }: LevelRow, difficulty: number): [floor: string, wall: string] {
  const ground = Levelbg[difficulty];
  return [`prefabs/bg/bg_${ground}`, `prefabs/bg/wall${ground}`];
}
