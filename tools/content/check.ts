// `npm run content -- --check`: lists missing and wrong content by kind.
import { combine, idleChecks, type Check } from './findings';

const checks = import.meta.glob<Check>('./checks/*.ts', { eager: true, import: 'default' });

/**
 * All checks start together, and one that throws ends the run before any report is printed.
 */
const findings = combine(await Promise.all(Object.values(checks).map((check) => check())));
const gaps = [...findings.gaps, ...idleChecks(findings)];

for (const kind of new Set(gaps.map((gap) => gap.kind))) {
  const own = gaps.filter((gap) => gap.kind === kind);
  console.log(`Missing or wrong ${kind}: ${own.length}`);
  for (const { what, place } of own) console.log(`  ${what}  (${place})`);
}
// Setting the exit code, rather than exiting at once, lets the lines already logged be written
// before the process ends with status 1.
if (gaps.length > 0) process.exitCode = 1;
else {
  const counts = Object.entries(findings.checked).map(([category, count]) => `${count} ${category}`);
  console.log(`Nothing is missing: checked ${counts.join(', ')}.`);
}
