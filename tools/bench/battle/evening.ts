import { pagesArrived } from '@/engine/draw/textures';
import { Excel } from '@/excel';
import { clearStage } from '../../battle/stage';
import { change } from './change';
import { Visit } from './Visit';

/** They come round and round. The last one is lost. */
const LEVELS = [1, 2, 3, 4, 5];
const WEAPONS = [1, 2, 13, 9, 6];
/** Short and quick chains make short battles, with boxes all the same. */
const SEGMENTS = 12;
const WON = { hp: 10, speed: 3 };
const LOST = { hp: 1e7, speed: 20 };
/** Updates from picture to picture. */
const DRAWN = 15;

/** Answers what plays so many more battles in a row, and tells all that was tapped in them. */
export async function evening(draw: () => void) {
  await clearStage();
  let played = 0;
  const tapped = new Set<string>();
  return async (count: number): Promise<string[]> => {
    for (let i = 0; i < count; i++) {
      const level = LEVELS[played++ % LEVELS.length];
      const restore = shorten(level, level === LEVELS.at(-1) ? LOST : WON);
      const visit = await Visit.begin({ level, seed: played, weapons: WEAPONS });
      for (let updates = 0; !visit.isOver; updates++) {
        await visit.step();
        if (updates % DRAWN === 0) draw();
        await pagesArrived();
      }
      for (const name of visit.tapped) tapped.add(name);
      for (const undo of restore.toReversed()) undo();
    }
    return [...tapped];
  };
}

function shorten(level: number, { hp, speed }: typeof WON): (() => void)[] {
  return Excel.dragonlevel(level)!.dragonId.map((id) => {
    const row = Excel.dragoninfo(id)!;
    return change(row, { allbody: SEGMENTS * row.cutbody, hp: row.hp.map(() => hp), bodyspeed: speed });
  });
}
