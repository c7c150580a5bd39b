import type { Point } from '@/engine';
import { lengthOf } from '../paths/curve';
import { foundPoints } from '../paths/sample';
import { allLevels } from '../rules/levels';
import type { Loaded, Problem } from './problem';

/** Bodies are 72 wide, and the numbers on them want to be read. */
const CLOSEST = 88;

/** How close a path comes to itself or to another one, near neighbours aside. */
function closest(paths: readonly (readonly Point[])[]): number {
  let least = Infinity;
  paths.forEach((path, i) => {
    // The last steps lead to the player, where all paths meet.
    for (let a = 0; a < path.length - 3; a++)
      for (let j = i; j < paths.length; j++)
        for (let b = j === i ? a + 8 : 0; b < paths[j].length - 3; b++)
          least = Math.min(least, Math.hypot(path[a].x - paths[j][b].x, path[a].y - paths[j][b].y));
  });
  return least;
}

export function checkPaths(tables: Loaded): Problem[] {
  const problems: Problem[] = [];
  const paths = new Map(allLevels().map((level) => [level.pathFile, level.paths]));
  const levels = [
    ...[...tables.dragonlevel.values()].map((row) => ({
      ...row,
      name: 'dragonlevel',
      file: row.dragonJsonId,
    })),
    ...[...tables.dragonjinzhulevel.values()].map((row) => ({
      ...row,
      name: 'dragonjinzhulevel',
      file: row.levelmap,
    })),
  ];
  for (const level of levels) {
    const place = `${level.name} ${level.id}`;
    const own = paths.get(level.file);
    if (!own) {
      problems.push({ place, what: `there is no path file ${level.file}` });
      continue;
    }
    if (own.length !== level.dragonId.length)
      problems.push({ place, what: `has ${level.dragonId.length} chains for ${own.length} paths` });
    own.forEach((path, i) => {
      const found = foundPoints(path);
      const points = [level.startstopspeed[i], level.stopaddspeed[i], level.twaddspeed[i]?.[0]];
      for (const point of points)
        if (point !== undefined && !found[point])
          problems.push({ place, what: `the battle can't find point ${point} of path ${i + 1}` });
    });
  }
  for (const [file, own] of paths) {
    const place = `level${file}.json`;
    const gap = closest(own);
    if (gap < CLOSEST) problems.push({ place, what: `lanes come as close as ${Math.round(gap)}` });
    const length = lengthOf(own[0]);
    if (own.length === 1 && (length < 4500 || length > 5500))
      problems.push({ place, what: `is ${Math.round(length)} long` });
  }
  return problems;
}
