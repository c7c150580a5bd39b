import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { Excel } from '@/excel';
import type { LevelRow } from '@/battle/contracts';
import type { BattleOptions } from './Fight';
import { loadGame } from './stage';

/** The total HP of a level's chains. */
function toughness(level: LevelRow, difficulty: number): number {
  const points = level.dragonId.flatMap((id) => Excel.dragoninfo(id)!.hp).reduce((sum, hp) => sum + hp);
  return points * [level.dragonhp, level.dragonhpkunnan, level.dragonhpdiyu][difficulty];
}

/**
 * Picks a level, difficulty, weapons and perks from a seed. The player's power scales with the level, because
 * an instant loss would test nothing.
 */
export async function randomBattle(seed: number): Promise<BattleOptions> {
  await loadGame();
  random.seed(seed);
  const coins = CommonUtils.limitInteger(1, 10) === 1;
  const levels: LevelRow[] = [...(coins ? Excel.dragonjinzhulevel_all : Excel.dragonlevel_all).values()];
  const level = ArrayUtils.randomArrayOne(levels)!;
  const difficulty = coins ? 0 : CommonUtils.limitInteger(0, 2);
  const all = [...Excel.dragonskill_all.values()].flatMap(({ id, skilllogic }) => (skilllogic ? id : []));
  const even = toughness(level, difficulty) / toughness(Excel.dragonlevel(1)!, 0);
  return {
    seed,
    level: level.id,
    difficulty,
    coins,
    weapons: ArrayUtils.shuffle(all).slice(0, CommonUtils.limitInteger(3, 8)),
    weaponLevel: CommonUtils.limitInteger(0, 9),
    power: even * 20 ** -random.next(),
    picks: 'random',
    perks: CommonUtils.limitInteger(1, 4) === 1 ? 'all' : undefined,
  };
}
