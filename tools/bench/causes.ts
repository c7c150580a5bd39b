import { readFileSync } from 'node:fs';
import type { Profiler } from 'node:inspector';
import { PAGES_FOLDER } from './site';

/** Profiler entries for time in which the page is idle. */
const IDLE_ENTRIES = ['(idle)', '(program)'];

/** The comment with which the unminified build starts each source file. */
const SOURCE_MARKER = /^\/\/ \S+\.(ts|m?js)$/;

function sourceOf({ url, lineNumber }: Profiler.ProfileNode['callFrame']): string {
  const lines = readFileSync(PAGES_FOLDER + new URL(url).pathname, 'utf8').split('\n', lineNumber);
  const file = lines.findLast((line) => SOURCE_MARKER.test(line))?.slice('// '.length) ?? url;
  return file.includes('/pixi.js/') ? 'PixiJS' : file;
}

/** The share of CPU time per source file in percent, largest first. */
export function causesIn({ nodes }: Profiler.Profile): { cause: string; share: number }[] {
  const samples = new Map<string, number>();
  let all = 0;
  for (const { callFrame, hitCount } of nodes) {
    if (!hitCount || IDLE_ENTRIES.includes(callFrame.functionName)) continue;
    const cause = callFrame.url.startsWith('http') ? sourceOf(callFrame) : callFrame.functionName;
    // The benchmark's own bookkeeping runs outside the measured frames.
    if (cause.startsWith('tools/bench/')) continue;
    samples.set(cause, (samples.get(cause) ?? 0) + hitCount);
    all += hitCount;
  }
  return [...samples]
    .map(([cause, count]) => ({ cause, share: (100 * count) / all }))
    .sort((a, b) => b.share - a.share);
}
