import { readFileSync } from 'node:fs';
import type { Profiler } from 'node:inspector';
import { PAGES_FOLDER } from './site';

/** What the profiler counts while the page waits. */
const WAITING = ['(idle)', '(program)'];

/** The built pages mark where each source file begins. */
const MARK = /^\/\/ \S+\.(ts|m?js)$/;

function sourceOf({ url, lineNumber }: Profiler.ProfileNode['callFrame']): string {
  const lines = readFileSync(PAGES_FOLDER + new URL(url).pathname, 'utf8').split('\n', lineNumber);
  const file = lines.findLast((line) => MARK.test(line))?.slice('// '.length) ?? url;
  return file.includes('/pixi.js/') ? 'PixiJS' : file;
}

/** Where a page's time went, by source file and dearest first, in percent. */
export function causesIn({ nodes }: Profiler.Profile): { cause: string; share: number }[] {
  const samples = new Map<string, number>();
  let all = 0;
  for (const { callFrame, hitCount } of nodes) {
    if (!hitCount || WAITING.includes(callFrame.functionName)) continue;
    const cause = callFrame.url.startsWith('http') ? sourceOf(callFrame) : callFrame.functionName;
    samples.set(cause, (samples.get(cause) ?? 0) + hitCount);
    all += hitCount;
  }
  return [...samples]
    .map(([cause, count]) => ({ cause, share: (100 * count) / all }))
    .sort((a, b) => b.share - a.share);
}
