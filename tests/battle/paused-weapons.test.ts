import { expect, test, vi } from 'vitest';
import { random } from '@/engine';
import { Excel } from '@/excel';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { until, wait } from '../time';
import { openBattle } from './screen';

/** The pause in seconds, longer than any weapon animation. */
const POPUP = 4;
const ROUNDS = 9;
const ROUND = 0.9;

/** The hits, round by round, of a weapon with all its perks against a stationary chain. */
async function blowsOf(weapon: number, pause: number) {
  const { screen, chains } = await openBattle(1, { power: 1e-9 });
  await until(() => Logic_Game.isScopeBody(600));
  for (const chain of chains) chain.getMoveSpeed = () => 0;
  Logic_BuffControl.addSkillIds(Excel.dragonskill(weapon)!);
  Logic_BuffControl.addWords(Logic_BuffControl.getMyAllWords(weapon));
  // The muzzle moves with the hero's idle animation even under a popup, so shots start from a fixed node.
  for (const one of screen.gamePlayer.instanceMap.values()) one.sendNode = screen.gamePlayer.node;
  let blows = 0;
  for (const segment of chains[0].fenduanObject)
    vi.spyOn(segment, 'beHitBy').mockImplementation(() => blows++);
  const fought: number[] = [];
  let unseen = 0;
  for (let i = 0; i < ROUNDS; i++) {
    // Reseeded so that other users of the random source can't affect the round.
    random.seed(i + 1);
    await wait(ROUND);
    const before = blows;
    fought.push(blows);
    screen.SetGameStatus(GameStatus.pause);
    await wait(pause);
    screen.SetGameStatus(GameStatus.playing);
    unseen += blows - before;
  }
  return { fought, unseen };
}

test.each([
  ['tablets', 3],
  ['towers', 4],
  ['thunder', 6],
  ['spurs', 7],
  ['tadpoles', 8],
  ['plasters', 22],
  ['the swatter', 25],
  ['the roulette', 27],
])('%s loses no hit to a popup, and deals none while it is open', async (_, weapon) => {
  const { fought } = await blowsOf(weapon, 0);
  expect(fought.at(-1)).toBeGreaterThan(0);
  const paused = await blowsOf(weapon, POPUP);
  expect(paused.unseen).toBe(0);
  expect(paused.fought).toEqual(fought);
});
