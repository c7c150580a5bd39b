import { pagesArrived } from '@/engine/draw/textures';
import { Excel } from '@/excel';
import { clearStage } from '../../battle/stage';
import { override } from './override';
import { Playthrough } from './Playthrough';

/** Played in rotation. The last level is lost, the others are won. */
const LEVELS = [1, 2, 3, 4, 5];
const WEAPONS = [1, 2, 13, 9, 6];
/** Short, fast chains keep the battles brief but still drop chests. */
const SEGMENTS = 12;
const WON = { hp: 10, speed: 3 };
const LOST = { hp: 1e7, speed: 20 };
const UPDATES_PER_FRAME = 15;

/** Returns a function that plays `count` more battles and resolves to the names of all buttons tapped so far. */
export async function battleSeries(draw: () => void) {
  await clearStage();
  let played = 0;
  const tapped = new Set<string>();
  return async (count: number): Promise<string[]> => {
    for (let i = 0; i < count; i++) {
      const level = LEVELS[played++ % LEVELS.length];
      const restore = shorten(level, level === LEVELS.at(-1) ? LOST : WON);
      const playthrough = await Playthrough.begin({ level, seed: played, weapons: WEAPONS });
      for (let updates = 0; !playthrough.isOver; updates++) {
        await playthrough.step();
        if (updates % UPDATES_PER_FRAME === 0) draw();
        await pagesArrived();
      }
      for (const name of playthrough.tapped) tapped.add(name);
      for (const undo of restore.toReversed()) undo();
    }
    return [...tapped];
  };
}

function shorten(level: number, { hp, speed }: typeof WON): (() => void)[] {
  return Excel.dragonlevel(level)!.dragonId.map((id) => {
    const row = Excel.dragoninfo(id)!;
    return override(row, { allbody: SEGMENTS * row.cutbody, hp: row.hp.map(() => hp), bodyspeed: speed });
  });
}
