// Runs one of our TypeScript tools: `node tools/run.mjs content --check` runs tools/content/main.ts.
// It is bundled for Node first: hot code runs several times slower through a module loader.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { install } from './install.mjs';

const [name, ...args] = process.argv.slice(2);
install();

const entry = [`tools/${name}/main.ts`, `tools/${name}.ts`].find((file) => existsSync(file));
if (!entry) {
  console.error(`There is no tool "${name}".`);
  process.exit(2);
}
const outDir = `.cache/tools/${name}`;
const { build } = await import('vite');
await build({
  logLevel: 'warn',
  build: {
    ssr: true,
    outDir,
    emptyOutDir: true,
    minify: false,
    target: 'node20',
    sourcemap: 'inline',
    rolldownOptions: { input: { main: entry } },
  },
});
const done = spawnSync(
  process.execPath,
  ['--enable-source-maps', '--expose-gc', `${outDir}/main.js`, ...args],
  {
    stdio: 'inherit',
  },
);
process.exit(done.status ?? 1);
