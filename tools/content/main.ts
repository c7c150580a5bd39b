// `npm run content`: builds what is out of date. With `--check` it then lists what is missing.
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { isMainThread, workerData } from 'node:worker_threads';

/** The sources of the last build that went well; with the same ones there is nothing to do. */
const BUILT = '.content/.built';
const sources = process.env.SOURCES ?? '';

async function buildAll(): Promise<void> {
  const start = performance.now();
  const { build } = await import('./build');
  const built = await build(fileURLToPath(import.meta.url));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  if (built.length > 0) console.log(`Content: ${built.length} parts built in ${seconds} s.`);
  writeFileSync(BUILT, sources);
}

function isBuilt(): boolean {
  try {
    return sources !== '' && readFileSync(BUILT, 'utf8') === sources;
  } catch {
    return false;
  }
}

if (!isMainThread) {
  const { runJob } = await import('./build');
  await runJob(workerData);
} else {
  try {
    if (!isBuilt()) await buildAll();
  } catch (error) {
    console.error(`Content: ${(error as Error).message}`);
    process.exitCode = 1;
  }
}
