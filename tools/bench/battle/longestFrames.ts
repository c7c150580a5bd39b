/*
 * Plays one battle frame by frame and keeps the worst time seen under each phase name. Only the
 * step and its drawing are timed; acting, texture uploads and the wait for the GPU stay outside
 * the clock. Whenever the set of carried weapons changes size, a burst of frames is measured under
 * its own name and its file requests are noted. At the end the ultimate is granted directly
 * instead of being chosen.
 */
import { step, UPDATE } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import { Excel } from '@/excel';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { clearStage } from '../../battle/stage';
import { gpuIdle } from './canvas';
import { Playthrough } from './Playthrough';

const WEAPONS = [1, 6, 13, 9];
/** The lightning weapon and the perk that unlocks its ultimate. */
const ULTIMATE = { weapon: 6, perk: 77 };
const PHASE_UPDATES = 2 / UPDATE;
const UPDATES_BEFORE_ULTIMATE = 30 / UPDATE;

const requestedFiles = () =>
  performance.getEntriesByType('resource').map(({ name }) => name.split('/').at(-1)!);

/**
 * Plays a new player's first battle with cold code. Returns the longest frame of each phase in milliseconds, and
 * the files that were requested only after a newly chosen weapon had started firing.
 */
export async function longestFrames(draw: () => void) {
  await clearStage();
  const playthrough = await Playthrough.begin({ level: 1, seed: 7, weapons: WEAPONS });
  const { instanceMap: carried } = playthrough.fight.screen.gamePlayer;
  const longest: Record<string, number> = {};
  async function frame(phase: string): Promise<void> {
    playthrough.act();
    const start = performance.now();
    await step();
    draw();
    // Read after the step, so a frame whose own step opens a popup already counts for the popup.
    const name = Logic_Game.status === GameStatus.pause ? 'while a popup is open' : phase;
    longest[name] = Math.max(longest[name] ?? 0, performance.now() - start);
    await pagesArrived();
    await gpuIdle();
  }
  async function frames(phase: string): Promise<void> {
    for (let i = 0; i < PHASE_UPDATES; i++) await frame(phase);
  }

  await frame('in the first frame, which the loading screen covers');
  await frames("at the battle's start");
  let count = carried.size;
  const late: string[] = [];
  // Frames of the bursts below do not advance `i`, and the loop runs on until two weapons are
  // carried.
  for (let i = 0; i < UPDATES_BEFORE_ULTIMATE || count < 2; i++) {
    await frame('in the fight');
    // While the game is paused `count` stays old, so the change is still noticed in the first
    // playing frame after the popup.
    if (carried.size === count || Logic_Game.status !== GameStatus.playing) continue;
    count = carried.size;
    const requested = requestedFiles();
    await frames("at a weapon's first shots");
    late.push(...requestedFiles().slice(requested.length));
  }
  Logic_BuffControl.addSkillIds([Excel.dragonskill(ULTIMATE.weapon)!]);
  Logic_BuffControl.addWords([Excel.dragonword(ULTIMATE.perk)!]);
  await frames('at an ultimate');
  return { longest, late };
}
