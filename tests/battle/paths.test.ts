/*
 * Loads the paths of the normal and the coin dungeon levels once and checks their geometry. The
 * hook flattens them into the shared list `all`, one entry per chain. Each test filters that list
 * for entries that break its rule and expects no names to remain, so a failure lists all offenders
 * of that rule at once.
 */
import { beforeAll, expect, test } from 'vitest';
import { DESIGN, step, type Point } from '@/engine';
import { Excel } from '@/excel';
import { PlayerMode } from '@/battle/Const_Game';
import type { LevelRow } from '@/battle/contracts';
import { Logic_Game } from '@/battle/Logic_Game';
import { Logic_Math } from '@/battle/Logic_Math';
import { clearStage } from '../../tools/battle/stage';

/** Every path of every level, as the battle loads it. */
const all: { name: string; level: LevelRow; chain: number; path: Point[] }[] = [];

beforeAll(async () => {
  await clearStage();
  for (const [model, levels] of [Excel.dragonlevel_all, Excel.dragonjinzhulevel_all].entries()) {
    for (const level of levels.values()) {
      Logic_Game.choose({ levelId: level.id, isCoinDungeon: model === 1 });
      // The promise is kept instead of awaited here, so that the two engine steps can run while
      // the load is pending.
      const loading = Logic_Game.getLevelPathData();
      await step();
      await step();
      const paths = (await loading)!;
      expect(paths).toHaveLength(level.dragonId.length);
      paths.forEach((path, chain) =>
        all.push({ name: `${model}: ${level.id}.${chain}`, level, chain, path }),
      );
    }
  }
});

const namesOf = (is: (one: (typeof all)[number]) => boolean) => all.filter(is).map(({ name }) => name);

test('every point that a level refers to is on its path', () => {
  const lost = namesOf(({ level, chain, path }) => {
    const { originalIndices } = Logic_Math.MathPath(path);
    const named = [level.startstopspeed[chain], level.stopaddspeed[chain], level.twaddspeed[chain]?.[0]];
    // A column without a value for this chain is skipped. A falsy index fails like a missing one,
    // so a point mapped to index 0 counts as lost too.
    return named.some((point) => point !== undefined && !originalIndices.get(point));
  });
  // The count guards against an empty list, with which the filter would find nothing and pass.
  expect([lost, all.length > 116]).toEqual([[], true]);
});

test('chains start off screen, enter soon and stay on screen', () => {
  const hidden = namesOf(({ level: { LevelScale }, path }) => {
    // Coordinates are relative to the centre, and a smaller LevelScale widens the visible area. A
    // positive margin demands distance inside the edge, while -74 also accepts points up to 74
    // outside it.
    const isSeen = ({ x, y }: Point, margin: number) =>
      Math.abs(x) + margin < DESIGN.width / 2 / LevelScale &&
      Math.abs(y) + margin < DESIGN.height / 2 / LevelScale;
    const { points } = Logic_Math.MathPath(path);
    return isSeen(points[0], -74) || !points.slice(4).every((point) => isSeen(point, 30));
  });
  expect(hidden).toEqual([]);
});

test('paths keep clear of the player until their last stretch', () => {
  const crowded = namesOf(({ level, path }) => {
    const lane = Logic_Math.MathPath(path).points.slice(0, -10);
    const moves = level.dragonmode === PlayerMode.moves;
    // In the moves mode only the height counts; otherwise the player's surroundings are a circle
    // of radius 140 around the origin.
    return lane.some(({ x, y }) => (moves ? y < -330 : Math.hypot(x, y) < 140));
  });
  expect(crowded).toEqual([]);
});
