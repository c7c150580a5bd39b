import type { BrowserHost } from '../../browser';
import { browserIdle } from '../browserIdle';
import type { BrowserRow, Figure } from '../row';
import { benchSite, LISTS_PAGE } from '../site';
import { median } from '../timing';
import type { ListFrames, ListTarget } from './page';

const LONGEST_FRAME = 33;
/** Each round uses a fresh page, so code and labels are cold every time. The quietest round counts. */
const ROUNDS = 5;

async function measureOnce(host: BrowserHost, target: ListTarget): Promise<ListFrames & { unit: number }> {
  const { page, errors } = await host.open(LISTS_PAGE, { ratio: 2, prepare: browserIdle });
  await page.waitForFunction(() => window.measureList);
  const frames = await page.evaluate((one) => window.measureList!(one), target);
  const unit = await page.evaluate(() => window.referenceTime());
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return { ...frames, unit };
}

/**
 * A row for the budget of the hall's tabs, popups and lists: no long frame while one opens over a veteran's hall, or
 * while its vertical list is flicked to the end. `targets` are keyed by the name to print. A screen is opened with
 * its sample from `tools/shots/screens/`.
 */
export const listRow = (title: string, targets: Readonly<Record<string, ListTarget>>): BrowserRow => ({
  title,
  site: benchSite,
  async measureIn(host) {
    const figures: Figure[] = [];
    for (const [name, target] of Object.entries(targets)) {
      const rounds = [];
      for (let i = 0; i < ROUNDS; i++) rounds.push(await measureOnce(host, target));
      const unit = median(rounds.map((round) => round.unit));
      for (const phase of ['opening', 'scrolling'] as const) {
        const times = rounds.flatMap((round) => round[phase] ?? []);
        if (times.length === 0) continue;
        const what = `${name}: longest frame while ${phase}`;
        figures.push({ what, value: Math.min(...times) / unit, unit: 'ref', most: LONGEST_FRAME });
      }
    }
    return figures;
  },
});
