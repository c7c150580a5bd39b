// `npm run content -- --check`: lists missing content by kind.
import { allFiles } from '@/excel';
import type { Check, Gap } from './checks/gap';

const checks = import.meta.glob<Check>(['./checks/*.ts', '!./checks/gap.ts'], {
  eager: true,
  import: 'default',
});

function print(title: string, gaps: Gap[]): void {
  console.log(`${title}: ${gaps.length}`);
  for (const { what, place } of gaps) console.log(`  ${what}  (${place})`);
}

const missing = (await Promise.all(Object.values(checks).map((check) => check()))).flat();

for (const kind of new Set(missing.map((gap) => gap.kind))) {
  print(
    `Missing ${kind}`,
    missing.filter((gap) => gap.kind === kind),
  );
}
if (missing.length > 0) process.exitCode = 1;
else console.log(`Nothing is missing in the code, the bundles and the ${allFiles.length} tables.`);
