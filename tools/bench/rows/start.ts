/*
 * Measures how much a first visit downloads and how long it takes until the game can be played, in
 * two languages. Each visit is followed by a start of a plain page, whose time serves as the
 * yardstick for the machine's speed. The release site is the one under test, while the plain page
 * comes from a second site that this row opens and closes itself.
 */
import type { CDPSession } from 'playwright-core';
import type { BrowserHost } from '../../browser';
import type { Site } from '../../builtSite';
import { FIRST_BATTLE_MAX_BYTES, firstVisit, PHONE } from '../../firstVisit';
import { releaseSite } from '../../releaseSite';
import { browserIdle } from '../browserIdle';
import type { BrowserRow, Figure } from '../row';
import { benchSite, START_PAGE } from '../site';
import { median } from '../timing';

const SITE = '.cache/bench-site';
const VISITS = 3;
/** The lightest start and one with large fonts. The tests check the bytes of every language. */
const LANGUAGES = { en: 'English', zh: 'Chinese' } as const;

/**
 * The two callbacks share the session: prepare opens it before inspect reads the metrics from it.
 */
async function visit(host: BrowserHost, language: keyof typeof LANGUAGES) {
  let devtools: CDPSession;
  let busySeconds = 0;
  const result = await firstVisit(host, SITE, language, {
    async prepare(page) {
      devtools = await page.context().newCDPSession(page);
      // Thread ticks count the time a thread really runs, so waiting is left out of the task
      // duration.
      await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
      await browserIdle(page);
    },
    async inspect() {
      const { metrics } = await devtools.send('Performance.getMetrics');
      busySeconds = metrics.find(({ name }) => name === 'TaskDuration')!.value;
    },
  });
  return { ...result, busySeconds };
}

/** Milliseconds until the plain page has started. */
async function plainStart(host: BrowserHost, { address }: Site): Promise<number> {
  const { page } = await host.open(address + START_PAGE, { ...PHONE, prepare: browserIdle });
  await page.waitForFunction(() => window.plainStart);
  const milliseconds = await page.evaluate(() => window.plainStart!);
  await page.close();
  return milliseconds;
}

async function measureLanguage(
  host: BrowserHost,
  plain: Site,
  language: keyof typeof LANGUAGES,
): Promise<Figure[]> {
  const visits = [];
  const baseline: number[] = [];
  // Alternates the two kinds of start, so that a change in the machine's load affects both.
  for (let i = 0; i < VISITS; i++) {
    visits.push(await visit(host, language));
    baseline.push(await plainStart(host, plain));
  }
  // Takes the largest download, so that a single heavy visit is enough to exceed the limit.
  const bytes = Math.max(...visits.map((one) => one.bytes));
  // Sorts by time and takes index 3 >> 1 = 1, the middle visit. Its main-thread work is reported
  // with it and is not a median of its own.
  const { seconds, busySeconds } = visits.sort((a, b) => a.seconds - b.seconds)[VISITS >> 1];
  const name = LANGUAGES[language];
  return [
    {
      what: `download in ${name}, first seconds of play included`,
      value: bytes / 1e6,
      unit: 'MB',
      most: FIRST_BATTLE_MAX_BYTES / 1e6,
    },
    { what: `time until playable in ${name}`, value: seconds, unit: 's' },
    {
      what: `the same in ${name}, as a ratio to a plain page's start`,
      value: (1000 * seconds) / median(baseline),
      unit: 'x',
      most: 2.2,
    },
    // Most of the remaining time is spent waiting for software rendering.
    { what: `main-thread work in ${name}, first seconds of play included`, value: busySeconds, unit: 's' },
  ];
}

export default {
  title: 'from opening the built site to the first battle',
  site: () => releaseSite(SITE),
  async measureIn(host) {
    const plain = await benchSite();
    try {
      return [...(await measureLanguage(host, plain, 'en')), ...(await measureLanguage(host, plain, 'zh'))];
    } finally {
      // Runs even when a measurement throws, so the second site does not stay open.
      await plain.close();
    }
  },
} satisfies BrowserRow;
