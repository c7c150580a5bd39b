/*
 * Plays whole battles with the simulated player and checks what should hold whatever the level: no
 * problems, the same course for the same seed, and sounds requested in time. The battles come from
 * `playBattle`, or from `playOut` where a test needs to begin the fight itself. Some tests hook
 * into a running battle through a callback or by spying on the input and sound output.
 */
import { expect, test, vi } from 'vitest';
import { clock, Node, step, touches, type SoundClip } from '@/engine';
import { output } from '@/engine/sound';
import { LogMgr } from '@/core/LogMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import type { ChainHead } from '@/battle/contracts';
import { Logic_Game } from '@/battle/Logic_Game';
import { PoolType } from '@/battle/PoolType';
import { AudioMgr } from '@/ui/AudioMgr';
import { Fight } from '../../tools/battle/Fight';
import { playBattle, playOut } from '../../tools/battle/play';
import { randomBattle } from '../../tools/battle/randomBattle';
import { pathProgress } from '../../tools/battle/pathProgress';
import { clearStage } from '../../tools/battle/stage';

/** A battle that is lost quickly. */
const HOPELESS = { seed: 1, power: 0.01 };

test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])('random battle %d ends without problems', async (seed) => {
  expect((await playBattle(await randomBattle(seed))).problems).toEqual([]);
});

test('the same seed gives the same battle, whatever was played in between', async () => {
  // `cost` is overwritten after the spread, so it takes no part in the comparisons.
  const play = async (level: number, seed: number) => ({
    ...(await playBattle({ level, seed })),
    cost: null,
  });
  const first = await play(1, 7);
  await play(13, 8);
  // Guards against comparing two nearly empty battles, which would match too easily.
  expect(first.killed.length).toBeGreaterThan(40);
  expect(await play(1, 7)).toEqual(first);
  expect((await play(1, 8)).killed).not.toEqual(first.killed);
});

test('a seeded battle is the same to the last hit, whenever it begins', async () => {
  const play = async (updatesBefore: number) => {
    await clearStage();
    const hp: number[] = [];
    const begin = async () => {
      // Shifts the start of the battle in engine time, to show that no result depends on the
      // absolute clock.
      for (let i = 0; i < updatesBefore; i++) await step();
      // Periodic hits, and fireballs from the tips of a spinning swab.
      return Fight.begin({ level: 5, seed: 7, weapons: [7, 8, 9, 10], perks: 'all', power: 3 });
    };
    await playOut(begin, () => void hp.push(...Logic_Game.getAllFenDuan().map((segment) => segment.hp)));
    return hp;
  };
  const first = await play(0);
  expect(first.length).toBeGreaterThan(5000);
  expect(await play(0)).toEqual(first);
  expect(await play(5000)).toEqual(first);
});

test('warnings and leaked nodes count as errors', async () => {
  // Acts only in a short window, and two errors are expected: the warning, and the `item_hurt`
  // node that is taken from its pool and never returned.
  const { errors, problems } = await playBattle({ level: 1, ...HOPELESS }, ({ seconds }) => {
    if (seconds < 5 || seconds > 5.1) return;
    LogMgr.warn('mind the step');
    NodePoolMgr.get(PoolType.item_Hurt);
  });
  expect([errors, problems]).toEqual([
    2,
    [expect.stringContaining('step'), expect.stringContaining('item_hurt')],
  ]);
});

test.each([
  ['drags', 1, 1],
  ['aims', 7, 0.5],
])('the bot %s no faster than its finger speed', async (_, level, hand) => {
  const feed = vi.spyOn(touches, 'feed');
  await playBattle({ level, hand, ...HOPELESS });
  const { calls } = feed.mock;
  // `slice(1)` shifts the index by one, so `calls[i]` is the call before the one being mapped.
  const moves = calls.slice(1).map(([, , x, y], i) => Math.hypot(x - calls[i][2], y - calls[i][3]));
  feed.mockRestore();
  // The longest move per update times 60 is the speed per second: 500 for a hand of 1, 250 for
  // 0.5. The bot must reach that speed as well as not exceed it.
  expect(Math.max(...moves) * 60).toBeCloseTo(500 * hand, 0);
});

test.each([
  ['at the start', 0, 0, 0],
  ['among the close points', 1, 25, 0.05],
  ['early on the long last stretch', 3, 125, 0.25],
  ['late on it', 3, 450, 0.9],
  ['at the end', 4, 500, 1],
])('the progress of a head %s is measured by length', (_, moveIndex, x, share) => {
  // The path is 500 long, so x = 125 is 0.25 and x = 450 is 0.9. Counting points would give both
  // the same progress, since both have `moveIndex` 3.
  const pathdata = [0, 50, 100, 500].map((along) => ({ x: along, y: 0 }));
  const head = { moveIndex, node: Object.assign(new Node('head'), { x }) } as ChainHead;
  expect(pathProgress({ head, pathdata })).toBeCloseTo(share);
});

test('every effect is downloaded before it is first heard, so a slow connection silences none', async () => {
  await AudioMgr.init();
  const requested = new Map<SoundClip, number>();
  const late = new Set<string>();
  const { play, fetch } = output.speaker;
  vi.spyOn(output.speaker, 'fetch').mockImplementation((clip) => {
    // Keeps the time of the first request; later ones must not make a clip look late.
    if (!requested.has(clip)) requested.set(clip, clock.monotonic());
    return fetch(clip);
  });
  vi.spyOn(output.speaker, 'play').mockImplementation((clip, options, ended) => {
    const isMusic = clip.marks !== null;
    // A clip that was never requested counts from Infinity, which makes the difference negative
    // infinity and so marks it as late.
    if (!isMusic && clock.monotonic() - (requested.get(clip) ?? Infinity) < 400) late.add(clip.name);
    return play(clip, options, ended);
  });
  await playBattle({ level: 1, seed: 1 });
  expect(requested.size).toBeGreaterThan(20);
  expect([...late]).toEqual([]);
});
