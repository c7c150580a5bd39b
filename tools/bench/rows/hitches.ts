import type { BrowserHost } from '../../browser';
import type { BrowserRow, Figure } from '../row';
import { benchSite, withBattles } from '../site';
import { median } from '../timing';

/** Popups and new weapons may take longer: a pause covers the former, and the latter's code is cold. */
const IN_THE_FIGHT = 'in the fight';
/** The same battle in a fresh page each time. The middle one counts: the quietest could hide a stutter. */
const ROUNDS = 3;

const playOnce = (host: BrowserHost) =>
  withBattles(host, async (page) => ({
    ...(await page.evaluate(() => window.battles!.longestFrames())),
    unit: await page.evaluate(() => window.referenceTime()),
  }));

export default {
  title: "the longest frames of a new player's first battle",
  site: benchSite,
  async measureIn(host) {
    const rounds: Awaited<ReturnType<typeof playOnce>>[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push(await playOnce(host));
    const unit = median(rounds.map((round) => round.unit));
    const late = new Set(rounds.flatMap((round) => round.late));
    return [
      ...Object.keys(rounds[0].longest).map((what): Figure => ({
        what,
        value: median(rounds.map(({ longest }) => longest[what])) / unit,
        unit: 'ref',
        most: what === IN_THE_FIGHT ? 22 : undefined,
      })),
      {
        what: ['files that a new weapon waits for', ...late].join(', '),
        value: late.size,
        unit: '',
        most: 0,
      },
    ];
  },
} satisfies BrowserRow;
