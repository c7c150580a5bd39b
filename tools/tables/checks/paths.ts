/*
 * Checks that level rows and path files agree, and that the length of a lone path stays within
 * limits. Rows of both level tables are first brought to one shape, then each is matched with its
 * file; a second pass goes over the files themselves.
 */
import { lengthOf } from '../paths/curve';
import { foundPoints } from '../paths/sample';
import { allLevels } from '../rules/levels';
import type { Loaded, Problem } from './problem';

/** The allowed path length in a level with a single chain. */
const SHORTEST = 3900;
const LONGEST = 5800;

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
      // A missing speed entry gives undefined and is skipped below, so a row may leave out points
      // for some paths.
      const points = [level.startstopspeed[i], level.stopaddspeed[i], level.twaddspeed[i]?.[0]];
      for (const point of points)
        if (point !== undefined && !found[point])
          problems.push({ place, what: `the battle can't find point ${point} of path ${i + 1}` });
    });
  }
  // Going over files rather than rows reports a length once, even if several rows share the file.
  // Both limits are themselves allowed.
  for (const [file, own] of paths) {
    const place = `level${file}.json`;
    const length = lengthOf(own[0]);
    if (own.length === 1 && (length < SHORTEST || length > LONGEST))
      problems.push({ place, what: `is ${Math.round(length)} long` });
  }
  return problems;
}
