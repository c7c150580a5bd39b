/* Opens every screen of the catalogue with its screenshot sample from `tools/shots/screens/`. */
import { expect, test, vi } from 'vitest';
import { screenNames } from '../../tools/shot/screenNames';
import { install } from '../start/game';

/** Returns a function that lists the subscriptions made since, and not removed, that have no living owner. */
async function watchListeners(): Promise<() => string[]> {
  // Imported only now, after install has reset the modules, so that the spies sit on the copy that
  // the game uses.
  const { EventMgr } = await import('@/core/EventMgr');
  const added = vi.spyOn(EventMgr, 'addEventListener');
  const removed = vi.spyOn(EventMgr, 'rmEventListener');
  // Owners are judged when the returned function is called, thus after the screen has closed. A
  // subscription counts as removed only if event, callback and owner are all the same.
  return () =>
    added.mock.calls
      .filter(([, , owner]) => !owner || ('isValid' in owner && !owner.isValid))
      .filter((call) => !removed.mock.calls.some((other) => [0, 1, 2].every((i) => call[i] === other[i])))
      .map(([event]) => event);
}

test.each(screenNames)('%s opens, follows a language switch and closes cleanly', async (name) => {
  const game = await install();
  const { prepareScreen } = await import('../../tools/shot/screens');
  const { setLocal } = await import('@/core/LocalizationManager');
  const { notInEnglish } = await import('../eyes');
  const faults: string[] = [];
  game.faults.sink = (message, error) =>
    faults.push(`${message} ${error instanceof Error ? error.stack : error}`);
  // Loaded in advance, so that the later switch from Japanese finds its pictures ready.
  await game.loadBundle('en');
  const open = await prepareScreen(name, { lang: 'ja', player: 'veteran', skip: game.play });
  // Placed between preparing and opening, so that subscriptions made by the preparation are not
  // held against the screen.
  const leakedListeners = await watchListeners();

  const screen = await open();
  expect(screen?.node.isValid).toBe(true);

  setLocal('en');
  await game.play(0.5);
  expect(notInEnglish(screen!.node)).toEqual([]);

  screen!._close();
  // Gives the closing time to finish and to destroy the nodes that own subscriptions.
  await game.play(1);
  expect(leakedListeners()).toEqual([]);
  expect([...faults, ...game.errors]).toEqual([]);
});
