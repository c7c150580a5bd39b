import { Fight, type BattleOptions } from '../battle/Fight';
import { openStage } from '../shot/screens';
import type { Setting, Shot } from '../shot/shot';

/** Lets a bot play a level for so many seconds; `--at` and `--weapons` overrule the scene. */
export async function fight(
  setting: Setting,
  level: number,
  seconds: number,
  options: Partial<BattleOptions> = {},
): Promise<Fight> {
  await openStage(setting);
  const weapons = setting.numbers?.('weapons') ?? options.weapons;
  const battle = await Fight.begin({ level, seed: 7, ...options, weapons });
  await battle.play(setting.numbers?.('at')?.[0] ?? seconds);
  return battle;
}

/** The first level in full fire. */
export default (async (setting) => void (await fight(setting, 1, 118, { power: 0.75 }))) satisfies Shot;
