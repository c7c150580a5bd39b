/* One player, two devices, a cloud archive and a store: see "Tests" in `tests/README.md` for longer runs. */
import { afterAll, expect, test, vi } from 'vitest';
import { preparePlayer, Round, type Player } from './round';

const { SEED = 1, ROUNDS = 20 } = process.env;
const seeds = Array.from({ length: Number(ROUNDS) }, (_, i) => Number(SEED) + i);

let players: [owner: Player, guest: Player] | undefined;

afterAll(() => void vi.useRealTimers());

test.each(seeds)('nothing that was earned or bought is lost in round %i', async (seed) => {
  players ??= [await preparePlayer('owner', 5000), await preparePlayer('guest', 900)];
  const round = new Round(seed, ...players);
  await round.play();
  if (round.losses.length > 0)
    expect.fail(['', ...round.steps, ...round.losses, `Repeat with SEED=${seed} ROUNDS=1.`].join('\n'));
});
