import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable } from 'node:stream';
import { findOnPath } from '../browser';

/** On Linux, Firefox offers WebGL only where there is a display, although it runs headless. */
const needsDisplay = process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY;

/** The Firefox on PATH; null if there is none, or if it couldn't draw the game. */
export const findFirefox = (): string | null =>
  needsDisplay && !findOnPath(['Xvfb']) ? null : findOnPath(['firefox', 'firefox-esr']);

/** Starts Firefox with a new profile. `address` is where it accepts BiDi sessions. */
export async function launchFirefox(): Promise<{ address: string; close(): Promise<void> }> {
  const profile = mkdtempSync(join(tmpdir(), 'firefox-'));
  // By default Firefox offers no WebGL without a GPU.
  writeFileSync(join(profile, 'user.js'), 'user_pref("webgl.force-enabled", true);');
  const env = { ...process.env };
  const running: ChildProcess[] = [];
  const start = (command: string, ...options: string[]): ChildProcess => {
    const program = spawn(command, options, { env, stdio: ['ignore', 'ignore', 'pipe', 'pipe'] });
    running.unshift(program);
    return program;
  };
  const close = async () => {
    for (const program of running) {
      const exit = once(program, 'exit');
      if (program.kill()) await exit;
    }
    rmSync(profile, { recursive: true, force: true });
  };
  try {
    if (needsDisplay) env.DISPLAY = `:${await printed(start('Xvfb', '-displayfd', '3').stdio[3], /(\d+)\n/)}`;
    const options = ['--headless', '--no-remote', '--remote-debugging-port=0', '--profile', profile];
    return { address: await printed(start(findFirefox()!, ...options).stderr, /(ws:\S+)\n/), close };
  } catch (error) {
    await close();
    throw error;
  }
}

/** Both programs choose their address themselves and print it. */
function printed(output: unknown, address: RegExp): Promise<string> {
  let text = '';
  return new Promise((resolve, reject) => {
    (output as Readable)
      .on('data', (part) => {
        text += String(part);
        const [, found] = address.exec(text) ?? [];
        if (found) resolve(found);
      })
      .on('end', () => reject(new Error(`A program for the Firefox test has ended early. ${text}`)));
  });
}
