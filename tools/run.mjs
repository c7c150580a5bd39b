// Runs one of our TypeScript tools: `node tools/run.mjs content --check` runs tools/content/main.ts.
// It is bundled for Node first: hot code runs several times slower through a module loader.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { install, tool } from './install.mjs';

const [name, ...args] = process.argv.slice(2);
install();

const entry = [`tools/${name}/main.ts`, `tools/${name}.ts`].find((file) => existsSync(file));
if (!entry) {
  console.error(`There is no tool "${name}".`);
  process.exit(2);
}
const makesContent = name === 'content';
// The help needs no content.
if (!makesContent && !args.includes('--help') && !existsSync('.content/.built')) tool('content');

const outDir = `.cache/tools/${name}`;
// A tool is only rebundled when the sources change. It receives their hash in the variable SOURCES.
const mark = `${outDir}/sources`;
const sources = hashSources();
if (!existsSync(mark) || readFileSync(mark, 'utf8') !== sources) {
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
  writeFileSync(mark, sources);
}
const done = spawnSync(
  process.execPath,
  ['--enable-source-maps', '--expose-gc', `${outDir}/main.js`, ...args],
  { stdio: 'inherit', env: { ...process.env, SOURCES: sources } },
);
process.exit(done.status ?? 1);

function hashSources() {
  const hash = createHash('sha256');
  const add = (path) => hash.update(path).update(readFileSync(path));
  // The other tools read built content, and the bench borrows scenes from the tests.
  const folders = ['src', 'bundles', 'tools', ...(makesContent ? [] : ['.content', 'tests'])];
  for (const folder of folders.filter(existsSync)) {
    const files = readdirSync(folder, { recursive: true }).filter((file) => /\.(ts|json|csv)$/.test(file));
    for (const file of files) add(`${folder}/${file}`);
  }
  for (const file of ['package-lock.json', 'vite.config.ts']) add(file);
  return hash.digest('hex');
}
