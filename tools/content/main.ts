// `npm run content`: builds what is out of date. With `--check` it then lists what is missing.
import { fileURLToPath } from 'node:url';
import { isMainThread, workerData } from 'node:worker_threads';
import { build, type Job, runJob } from './build';

if (isMainThread) {
  const start = performance.now();
  const built = await build(fileURLToPath(import.meta.url));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  if (built.length > 0) console.log(`Content: ${built.length} parts built in ${seconds} s.`);
} else {
  await runJob(workerData as Job);
}
