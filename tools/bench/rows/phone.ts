/*
 * Plays the usual battle in a browser page and compares its frame time with that of a plain PixiJS
 * scene. The battle is first profiled at full speed, then the CPU is throttled and both scenes
 * take turns for 15 short rounds. The figures are medians over those rounds, followed by a few
 * causes taken from the profile.
 */
import { BODIES, USUAL } from '../battle/StressBattle';
import { causesIn } from '../causes';
import type { BrowserRow, Figure } from '../row';
import { benchSite, withBattles } from '../site';
import { median } from '../timing';

const SLOWDOWN = 6;
const PROFILED_FRAMES = 300;
/** Short alternating rounds, so that a change in the machine's load affects both scenes alike. */
const ROUNDS = 15;
const FRAMES_PER_ROUND = 30;
const CAUSES = 3;

export default {
  title: `a phone's frame: ${USUAL.chains} chains of ${BODIES} on the screen, ${SLOWDOWN} times slower`,
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      const battle = await page.evaluateHandle(() => window.battles!.usual());
      const playOurs = (frames: number) => battle.evaluate((usual, count) => usual.playOurs(count), frames);
      const playPlain = (frames: number) => battle.evaluate((usual, count) => usual.playPlain(count), frames);
      const devtools = await page.context().newCDPSession(page);
      await devtools.send('Profiler.enable');
      // The interval is in microseconds, so 200 allows up to 5,000 samples a second. It has to be
      // set before the profiler starts.
      await devtools.send('Profiler.setSamplingInterval', { interval: 200 });
      await devtools.send('Profiler.start');
      await playOurs(PROFILED_FRAMES);
      const { profile } = await devtools.send('Profiler.stop');
      await devtools.send('Profiler.disable');
      await playPlain(PROFILED_FRAMES); // Warms the baseline up just as long.

      // Throttling begins only after profiling and warm-up, so the profile shows full speed while
      // the times below are slowed down.
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      const rounds = [];
      for (let i = 0; i < ROUNDS; i++)
        rounds.push({ ...(await playOurs(FRAMES_PER_ROUND)), plain: await playPlain(FRAMES_PER_ROUND) });
      // The ratio is the median of each round's own ratio, not a ratio of two medians, so a round
      // slowed by the machine largely cancels out.
      return [
        {
          what: 'bullets in the air',
          value: median(rounds.map((round) => round.bullets)),
          unit: '',
          least: 0.9 * USUAL.bullets,
        },
        {
          what: 'update and drawing (aim: 14 ms)',
          value: median(rounds.map((round) => round.frame)),
          unit: 'ms',
        },
        { what: 'the update alone', value: median(rounds.map((round) => round.update)), unit: 'ms' },
        {
          what: 'moving and drawing as much in plain PixiJS',
          value: median(rounds.map((round) => round.plain)),
          unit: 'ms',
        },
        {
          what: 'ratio to plain PixiJS',
          value: median(rounds.map((round) => round.frame / round.plain)),
          unit: 'x',
          most: 2,
        },
        ...causesIn(profile)
          .slice(0, CAUSES)
          .map(({ cause, share }): Figure => ({ what: `of it in ${cause}`, value: share, unit: '%' })),
      ];
    }),
} satisfies BrowserRow;
