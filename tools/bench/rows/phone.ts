import { BODIES, USUAL } from '../battle/Siege';
import { causesIn } from '../causes';
import type { BrowserRow, Figure } from '../row';
import { benchSite, withBattles } from '../site';

const SLOWDOWN = 6;
const FRAMES = 150;
/** The quietest one counts. */
const ROUNDS = 3;
const CAUSES = 3;

export default {
  title: `a phone's frame: ${USUAL.chains} chains of ${BODIES} on the screen, ${SLOWDOWN} times slower`,
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      const battle = await page.evaluateHandle(() => window.battles!.usual());
      const play = (count: number) => battle.evaluate((frames, count) => frames(count), count);
      const devtools = await page.context().newCDPSession(page);
      await devtools.send('Profiler.enable');
      await devtools.send('Profiler.setSamplingInterval', { interval: 200 });
      await devtools.send('Profiler.start');
      await play(2 * FRAMES);
      const { profile } = await devtools.send('Profiler.stop');
      await devtools.send('Profiler.disable');

      await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      const rounds = [];
      for (let i = 0; i < ROUNDS; i++) rounds.push(await play(FRAMES));
      const [{ frame, update, bullets }] = rounds.sort((a, b) => a.frame - b.frame);
      return [
        { what: 'bullets in the air', value: bullets, unit: '', least: 0.9 * USUAL.bullets },
        { what: 'update and drawing', value: frame, unit: 'ms', most: 14 },
        { what: 'the update alone', value: update, unit: 'ms' },
        ...causesIn(profile)
          .slice(0, CAUSES)
          .map(({ cause, share }): Figure => ({ what: `of it in ${cause}`, value: share, unit: '%' })),
      ];
    }),
} satisfies BrowserRow;
