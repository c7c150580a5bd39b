import { step, UPDATE } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import { Excel } from '@/excel';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { clearStage } from '../../battle/stage';
import { Visit } from './Visit';

const WEAPONS = [1, 6, 13, 9];
/** The thunder and its satellite. */
const ULTIMATE = { weapon: 6, perk: 77 };
/** Updates: how long a moment lasts, and how long the battle is played before the ultimate comes. */
const MOMENT = 2 / UPDATE;
const BEFORE = 30 / UPDATE;

const filesAsked = () => performance.getEntriesByType('resource').map(({ name }) => name.split('/').at(-1)!);

/**
 * A new player's first battle in code that has never run. Answers the longest frame of each kind of moment, in
 * milliseconds, and the files that came only when a weapon of a choice was already firing.
 */
export async function longestFrames(draw: () => void) {
  await clearStage();
  const visit = await Visit.begin({ level: 1, seed: 7, weapons: WEAPONS });
  const { instanceMap: carried } = visit.fight.screen.gamePlayer;
  const longest: Record<string, number> = {};
  async function frame(moment: string): Promise<void> {
    visit.act();
    const start = performance.now();
    await step();
    draw();
    const name = Logic_Game.status === GameStatus.pause ? 'while a popup comes, stands and goes' : moment;
    longest[name] = Math.max(longest[name] ?? 0, performance.now() - start);
    await Promise.all([pagesArrived(), new Promise((later) => setTimeout(later))]);
  }
  async function frames(moment: string): Promise<void> {
    for (let i = 0; i < MOMENT; i++) await frame(moment);
  }

  await frame('in the first picture, which the loading screen covers');
  await frames("at the battle's start");
  let count = carried.size;
  const late: string[] = [];
  for (let i = 0; i < BEFORE || count < 2; i++) {
    await frame('in the fight');
    if (carried.size === count || Logic_Game.status !== GameStatus.playing) continue;
    count = carried.size;
    const asked = filesAsked();
    await frames("at a weapon's first shots");
    late.push(...filesAsked().slice(asked.length));
  }
  Logic_BuffControl.addSkillIds([Excel.dragonskill(ULTIMATE.weapon)!]);
  Logic_BuffControl.addWords([Excel.dragonword(ULTIMATE.perk)!]);
  await frames('at an ultimate');
  return { longest, late };
}
