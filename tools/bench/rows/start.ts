import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { CDPSession } from 'playwright-core';
import type { Language } from '@/engine';
import type { BrowserHost } from '../../browser';
import { releaseSite } from '../../releaseSite';
import { atRest } from '../atRest';
import type { BrowserRow, Figure } from '../row';

const SITE = '.cache/bench-site';
const PHONE = { width: 390, height: 844 };
const VISITS = 3;
/** Their fonts and pictures differ. */
const LANGUAGES = { en: 'English', zh: 'Chinese' } as const;
/** Milliseconds: a slow start is a figure too. */
const PATIENCE = 120_000;
/** Seconds of play whose files count too: the first shots, the warning, the first hits. */
const FIRST_SECONDS = 3;

/** As a server that compresses sends it. */
function bytesOf(address: string): number {
  const file = readFileSync(SITE + new URL(address).pathname.replace(/\/$/, '/index.html'));
  return Math.min(file.length, gzipSync(file).length);
}

/** A new player's, with an empty cache. Nobody waits for the music. */
async function visit(
  host: BrowserHost,
  language: Language,
): Promise<{ seconds: number; busy: number; bytes: number }> {
  const files = new Set<string>();
  let devtools!: CDPSession;
  const { page, errors } = await host.open('', {
    ...PHONE,
    async prepare(fresh) {
      fresh.on('request', (request) => files.add(request.url()));
      fresh.setDefaultTimeout(PATIENCE);
      devtools = await fresh.context().newCDPSession(fresh);
      await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
      await fresh.addInitScript((picked) => localStorage.setItem('local_key', picked), language);
      await atRest(fresh);
    },
  });
  // Not the wait's own end: that would count the way to this process.
  const arrival = await page.waitForFunction(
    () => window.hook?.find('game_UI_Game') && !window.hook.find('resouce_UI_Entry') && performance.now(),
  );
  const seconds = Number(await arrival.jsonValue()) / 1000;
  const { metrics } = await devtools.send('Performance.getMetrics');
  const busy = metrics.find(({ name }) => name === 'TaskDuration')!.value;
  for (let i = 0; i < FIRST_SECONDS; i++) {
    await page.evaluate(() => window.hook!.skip(1));
    await page.waitForTimeout(100);
  }
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  const counted = [...files].filter((address) => address.startsWith('http') && !address.includes('_bgm'));
  return { seconds, busy, bytes: counted.reduce((sum, address) => sum + bytesOf(address), 0) };
}

async function figuresIn(host: BrowserHost, language: keyof typeof LANGUAGES): Promise<Figure[]> {
  const visits = [];
  for (let i = 0; i < VISITS; i++) visits.push(await visit(host, language));
  const bytes = Math.max(...visits.map((one) => one.bytes));
  const { seconds, busy } = visits.sort((a, b) => a.seconds - b.seconds)[VISITS >> 1];
  const name = LANGUAGES[language];
  return [
    {
      what: `over the network in ${name}, its first seconds included`,
      value: bytes / 1e6,
      unit: 'MB',
      most: 2,
    },
    { what: `until it can be played in ${name}`, value: seconds, unit: 's', most: 2 },
    // The rest is waiting: above all for the drawing, which the processor does here in place of a graphics chip.
    { what: `of that the page's own work in ${name}`, value: busy, unit: 's' },
  ];
}

export default {
  title: 'from the address of the built site to the first battle',
  site: () => releaseSite(SITE),
  measureIn: async (host) => [...(await figuresIn(host, 'en')), ...(await figuresIn(host, 'zh'))],
} satisfies BrowserRow;
