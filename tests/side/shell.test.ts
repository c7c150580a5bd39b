/* What the side games' shared root shows around the game itself. */
import { describe, expect, onTestFinished, test } from 'vitest';
import { platform, setPlatform } from '@/engine';
import { MiNiGame33 } from '@/side/MiNiGame33/MiNiGame33';
import { Round } from '../../tools/side/Round';
import { press } from '../battle/popupStage';
import { read, seen } from '../eyes';
import { wait } from '../time';
import { useSideStage } from './checks';

const begin = (game: string) => Round.begin({ game, seed: 1, idle: true });

describe('a side game', { timeout: 120_000 }, () => {
  useSideStage();

  test.each([
    { game: 'drill', chapter: '六' },
    { game: 'boss', chapter: '七' },
    { game: 'lanes', chapter: null },
  ])('names chapter $chapter for $game, which the hub has no row for', async ({ game, chapter }) => {
    await begin(game);
    // For a game without a chapter, `chapter &&` yields null, which matches the null that `seen`
    // gives for a hidden tag. Otherwise the label's whole text is compared.
    expect(seen('unlockTag') && read('unlockLabel')).toBe(chapter && `通关第${chapter}关解锁此玩法`);
  });

  test('has a pause without a popup and skill buttons for developers only', async () => {
    await begin('ice-wall');
    expect(seen('developerButtons')).toBeNull();

    setPlatform({ ...platform, devTools: true });
    // Runs whether the test passes or fails, so later tests do not inherit the developer platform.
    // The flag is spelled out because the object spread here may be the changed one.
    onTestFinished(() => setPlatform({ ...platform, devTools: false }));
    const game = (await begin('ice-wall')).root.getComponent(MiNiGame33)!;
    await press('pause');
    const count = game.monsters.length;
    await wait(5);
    expect([game.mgr.GamePause, game.monsters.length]).toEqual([true, count]);
    await press('test2');
    await press('pause');
    await wait(0.5);
    // A skill pressed during the pause must be dropped rather than saved up, so the laser stays
    // off after the game resumes. The same button works once the pause is over.
    expect(game.laser.node.active).toBe(false);
    await press('test2');
    await wait(0.1);
    expect([game.mgr.GamePause, game.laser.node.active]).toEqual([false, true]);
  });
});
