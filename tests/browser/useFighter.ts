import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import type { BrowserHost, PageOptions } from '../../tools/browser';
import { Fighter } from './Fighter';
import { hostSite } from './game';

/**
 * Serves the built game for a suite, and returns a function that starts a new player on it. After each test the
 * player's page is closed, and an error in its console fails the test.
 */
export function useFighter(site: 'game' | 'developer' = 'game'): (options?: PageOptions) => Promise<Fighter> {
  let host: BrowserHost;
  let player: Fighter;

  beforeAll(async () => {
    host = await hostSite(site);
  });

  afterEach(async () => {
    await player.page.close();
    expect(player.errors).toEqual([]);
  });

  afterAll(() => host?.close());

  return async (options) => (player = await Fighter.arrive(host, options));
}
