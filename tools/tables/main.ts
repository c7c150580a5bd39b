import { parseArgs } from 'node:util';
import { checkTables } from '.';
import { lengthOf } from './paths/curve';
import { drawSheet } from './paths/sheet';
import { allLevels } from './rules/levels';

/** `node tools/run.mjs tables [--check] [--paths sheet.png]` */
const { values } = parseArgs({ options: { check: { type: 'boolean' }, paths: { type: 'string' } } });

if (values.check) {
  const problems = checkTables();
  for (const { place, what } of problems) console.log(`${place}: ${what}`);
  console.log(problems.length === 0 ? 'The tables are valid.' : `${problems.length} problems.`);
  if (problems.length > 0) process.exitCode = 1;
}

if (values.paths) {
  const own = allLevels().filter(({ id, pathFile }) => id === pathFile);
  await drawSheet(
    values.paths,
    own.map(({ id, track }) => ({
      name: `${id}: ${[...new Set(track.paths.map((path) => Math.round(lengthOf(path))))].join(' ')}`,
      track,
    })),
  );
}
