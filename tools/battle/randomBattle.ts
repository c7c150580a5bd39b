import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel } from '@/excel';
import type { LevelRow } from '@/battle/contracts';
import type { BattleOptions } from './Fight';
import { loadGame } from './stage';

const below = (count: number) => Math.floor(random.next() * count);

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
  const coins = below(10) === 0;
  const levels: LevelRow[] = [...(coins ? Excel.dragonjinzhulevel_all : Excel.dragonlevel_all).values()];
  const level = levels[below(levels.length)];
  const difficulty = coins ? 0 : below(3);
  const all = [...Excel.dragonskill_all.values()].flatMap(({ id, skilllogic }) => (skilllogic ? id : []));
  const even = toughness(level, difficulty) / toughness(Excel.dragonlevel(1)!, 0);
  return {
    seed,
    level: level.id,
    difficulty,
    coins,
    weapons: ArrayUtils.shuffle(all).slice(0, 3 + below(6)),
    weaponLevel: below(10),
    power: even * 20 ** -random.next(),
    picks: 'random',
    perks: below(4) === 0 ? 'all' : undefined,
  };
}
