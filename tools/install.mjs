// Installs the packages on a fresh clone, and again when the lock file changes.
import { spawnSync } from 'node:child_process';
import { existsSync, lstatSync, readFileSync } from 'node:fs';

const packagesOf = (lock) => (existsSync(lock) ? JSON.parse(readFileSync(lock, 'utf8')).packages : {});

/**
 * Lists locked packages that are missing or have another version. Packages for other platforms are ignored.
 */
function missingPackages() {
  const installed = packagesOf('node_modules/.package-lock.json');
  return Object.entries(packagesOf('package-lock.json'))
    .filter(([path, { version, optional }]) => {
      const found = installed[path];
      return path !== '' && (found ? found.version !== version : !optional);
    })
    .map(([path]) => path);
}

export function install() {
  const missing = missingPackages();
  if (missing.length === 0) return;
  // Installing empties node_modules, and a symlinked one belongs to another clone.
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) {
    console.warn(`node_modules is a link and lacks ${missing.join(', ')}: install where it leads.`);
  } else run('npm', ['ci', '--no-audit', '--no-fund']);
}

/** Runs a command with inherited output, and exits if it fails. */
export function run(command, args, env = {}) {
  const done = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  });
  if (done.status !== 0) process.exit(done.status ?? 1);
}

/** Runs an installed package's executable. */
export const bin = (name, args, env) => run('npx', ['--no-install', name, ...args], env);

/** Runs one of the project's tools. */
export const tool = (name, ...args) => run(process.execPath, ['tools/run.mjs', name, ...args]);
