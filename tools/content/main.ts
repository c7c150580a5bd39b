import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { isMainThread } from 'node:worker_threads';
import { readOptions } from '../options';

/** Stores the source hash of the last successful build. If it still matches, the build is skipped. */
const BUILT = '.content/.built';
const sources = process.env.SOURCES ?? '';

async function buildAll(): Promise<void> {
  const start = performance.now();
  if (!existsSync(BUILT)) console.log('Content: the first build has begun. It takes about a minute.');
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
  const [{ runJob }, { serveJobs }] = await Promise.all([import('./build'), import('./threads')]);
  serveJobs(runJob);
} else {
  const { values } = readOptions({
    usage: 'npm run content --',
    about: 'Builds the images, sounds, fonts and tables that have changed. See tools/content/README.md.',
    options: { check: { help: 'then lists content that is referenced but missing or wrong' } },
  });
  try {
    if (!isBuilt()) await buildAll();
    // The check loads bundles as the game does, so it must be bundled after the content is built.
    if (values.check) {
      const check = spawnSync(process.execPath, ['tools/run.mjs', 'content/check'], { stdio: 'inherit' });
      process.exitCode = check.status ?? 1;
    }
  } catch (error) {
    // A content error names its file; any other error needs its stack trace.
    const { name, message, stack } = error as Error;
    console.error(`Content: ${name === 'ContentError' ? message : stack}`);
    process.exitCode = 1;
  }
}
