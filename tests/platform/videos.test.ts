/* Rewarded videos from the host's report to what the player gets, on real providers. */
import { expect, test } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { startApp } from './startApp';
import { startMiniGame } from './startMiniGame';

/**
 * Both entries reduce their host to the same two functions, so the test body needs no branch per
 * host: `report` sends the message that earns the reward, and `videos` counts the videos shown
 * since the start.
 */
const HOSTS = {
  async app() {
    const app = await startApp();
    const report = () => app.host.reply('afterVideo', { result: 0 });
    return { ...app, report, videos: () => app.called('showVideoStatic').length };
  },

  async 'mini-game host'() {
    const game = await startMiniGame('wx');
    // The listener comes from the first `onClose` call for every report, so one registration has
    // to keep working for later videos too.
    const report = () => game.ad.onClose.mock.calls[0][0]({ isEnded: true });
    return { ...game, report, videos: () => game.ad.show.mock.calls.length };
  },
};

/** Starts the marble battle, whose restart button asks for a video. */
async function startMarbles(name: keyof typeof HOSTS) {
  const game = await HOSTS[name]();
  const { tap } = await import('../finger');
  const { seen } = await import('../eyes');
  const { until } = await import('../time');
  const { UIManager } = game;
  UIManager.closeAll();
  void UIManager.open('home', 'UI_MoreGame');
  await until(() => UIManager.getViewByName('home', 'UI_MoreGame'));
  void UIManager.getViewByName('home', 'UI_MoreGame')!.ShowLittleGame(1);
  await until(() => seen('resetGameBtn'));

  let battle = seen('zhibogame');

  /** The second tap of a double tap arrives just before the video covers the game. */
  async function pressRestart(): Promise<void> {
    // A restart puts a new `zhibogame` node in place of the old one, so the current node is noted
    // right before the tap and `isRestarted` compares identities.
    battle = seen('zhibogame');
    const button = seen('resetGameBtn')!;
    const { x, y } = button.worldPosition;
    await tap(button);
    await game.settle();
    // A start and an end make one whole tap. The position was read before the first tap, so it
    // does not depend on what that tap did to the button.
    for (const kind of ['start', 'end'] as const) game.touches.feed(kind, 1, x, y);
  }

  async function isRestarted(): Promise<boolean> {
    await game.play(1);
    return seen('zhibogame') !== battle;
  }

  return { ...game, pressRestart, isRestarted };
}

test.each([
  ['app', true],
  ['app', false],
  ['mini-game host', true],
  ['mini-game host', false],
] as const)(
  'a video restarts the marble battle, and after a lost report the next tap counts (%s, hides the game: %s)',
  async (name, hides) => {
    const game = await startMarbles(name);
    const { hostEvents, pressRestart, report, isRestarted } = game;

    async function watch(reportInVideo?: () => void): Promise<void> {
      if (hides) hostEvents.emit('hide');
      else await game.play(30);
      reportInVideo?.();
      await game.settle();
      if (hides) hostEvents.emit('show');
    }

    await pressRestart();
    await watch(report);
    expect(await isRestarted(), 'reported before the return').toBe(true);

    await pressRestart();
    await watch();
    // The game is already running again when this report arrives, and it still has to count.
    await game.play(0.1);
    report();
    expect(await isRestarted(), 'reported after the return').toBe(true);

    await pressRestart();
    await watch();
    // Without a report the battle stays the same node. Three double taps gave 3 videos, so the
    // second tap of a pair opened none.
    expect([await isRestarted(), game.videos()]).toEqual([false, 3]);
    await pressRestart();
    expect(game.videos()).toBe(4);
    await watch(report);
    expect([await isRestarted(), game.PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([true, 0]);
  },
);
