/*
 * Runs the table tools from the command line: `--check` prints the problems and `--paths` draws
 * the levels' paths. Both may be given in one run.
 */
import { checkTables } from '.';
import { readOptions, refuse, text } from '../options';
import { lengthOf } from './paths/curve';
import { drawSheet } from './paths/sheet';
import { allLevels } from './rules/levels';

const { values } = readOptions({
  usage: 'node tools/run.mjs tables',
  about: 'Examines the design tables. See tools/tables/README.md.',
  options: {
    check: { help: 'validates cells, references, translations, paths and perks' },
    paths: { takes: text, example: 'sheet.png', help: 'draws the paths of all levels into this file' },
  },
});

if (!values.check && !values.paths) refuse('Choose --check or --paths.');

if (values.check) {
  const problems = checkTables();
  for (const { place, what } of problems) console.log(`${place}: ${what}`);
  console.log(problems.length === 0 ? 'The tables are valid.' : `${problems.length} problems.`);
  // Setting the exit code instead of exiting lets the drawing below still run after a failed
  // check.
  if (problems.length > 0) process.exitCode = 1;
}

if (values.paths) {
  // Levels that borrow another level's path file are left out, so no path is drawn twice.
  const own = allLevels().filter(({ id, pathFile }) => id === pathFile);
  // Equal rounded lengths appear once in a caption: lanes of 4000, 3800 and 3800 give "4000 3800".
  await drawSheet(
    values.paths,
    own.map(({ id, track }) => ({
      name: `${id}: ${[...new Set(track.paths.map((path) => Math.round(lengthOf(path))))].join(' ')}`,
      track,
    })),
  );
}
