import { parseArgs } from 'node:util';
import { buildTables } from '.';
import { lengthOf } from './paths/curve';
import { drawSheet } from './paths/sheet';
import { allLevels } from './rules/levels';

/** `node tools/run.mjs tables [--paths sheet.png]` */
const { values } = parseArgs({ options: { out: { type: 'string' }, paths: { type: 'string' } } });

buildTables(values.out ?? '.content');

if (values.paths) {
  const own = allLevels().filter(({ id, pathFile }) => id === pathFile);
  await drawSheet(
    values.paths,
    own.map(({ id, course, paths }) => ({
      name: `${id}: ${paths.map((path) => Math.round(lengthOf(path))).join(' ')}`,
      course,
      paths,
    })),
  );
}
