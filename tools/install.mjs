// Installs the packages of a fresh clone, or again when the lock file changed since.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

const LOCK = 'package-lock.json';
const INSTALLED = 'node_modules/.package-lock.json';

export function install() {
  if (existsSync(INSTALLED) && statSync(INSTALLED).mtimeMs >= statSync(LOCK).mtimeMs) return;
  run('npm', ['ci', '--no-audit', '--no-fund']);
}

/** Runs a command with our own output and ends with it when it fails. */
export function run(command, args, env = {}) {
  const done = spawnSync(command, args, {
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  });
  if (done.status !== 0) process.exit(done.status ?? 1);
}

/** A program of an installed package. */
export const bin = (name, args, env) => run('npx', ['--no-install', name, ...args], env);

/** One of our own tools. */
export const tool = (name, ...args) => run(process.execPath, ['tools/run.mjs', name, ...args]);
