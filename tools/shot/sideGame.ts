import { Round } from '../side/Round';
import { openStage } from './screens';
import type { Shot } from './shot';

/**
 * A screenshot of a side game, by its name in `npm run side`. Its bot plays for `seconds`, or for the value of
 * `--at`; `prepare` may change the game first.
 */
export const sideShot =
  (game: string, seconds: number, prepare?: (round: Round) => void | Promise<void>): Shot =>
  async (setting) => {
    await openStage(setting);
    const round = await Round.begin({ game, seed: 1 });
    await prepare?.(round);
    await round.play(setting.numbers?.('at')?.[0] ?? seconds);
  };
