// `npm run content -- --check`: lists missing content by kind.
import { allFiles } from '@/excel';
import type { Check, Gap } from './checks/gap';
import { UNBUILT } from './checks/unbuilt';

const checks = import.meta.glob<Check>(['./checks/*.ts', '!./checks/{gap,unbuilt}.ts'], {
  eager: true,
  import: 'default',
});

function print(title: string, gaps: Gap[]): void {
  console.log(`${title}: ${gaps.length}`);
  for (const { what, place } of gaps) console.log(`  ${what}  (${place})`);
}

/** Prints known gaps, one line per folder. */
function printShort(title: string, gaps: Gap[]): void {
  const folderOf = ({ what }: Gap) => what.slice(0, what.lastIndexOf('/') + 1);
  console.log(`${title}: ${gaps.length}`);
  for (const folder of new Set(gaps.map(folderOf))) {
    const names = gaps.filter((gap) => folderOf(gap) === folder).map(({ what }) => what.slice(folder.length));
    console.log(`  ${folder} ${names.join(' ')}`);
  }
}

let left = (await Promise.all(Object.values(checks).map((check) => check()))).flat();

for (const [feature, belongs] of Object.entries(UNBUILT)) {
  const later = left.filter(({ what }) => belongs.test(what));
  left = left.filter((gap) => !later.includes(gap));
  if (later.length > 0) printShort(`Not built yet, ${feature}`, later);
  else console.log(`Nothing is missing for "${feature}": remove it from tools/content/checks/unbuilt.ts.`);
}
for (const kind of new Set(left.map((gap) => gap.kind))) {
  print(
    `Missing ${kind}`,
    left.filter((gap) => gap.kind === kind),
  );
}
if (left.length > 0) process.exitCode = 1;
else console.log(`Nothing else is missing in the code, the bundles and the ${allFiles.length} tables.`);
