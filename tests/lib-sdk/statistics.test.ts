/*
 * Drives the SDK's statistics and its video-button tracking, and checks what reaches the host
 * bridge. `enterGame` loads the SDK for Android, enters game G and reads the two entry events
 * away, so each test sees just what its own calls cause. Reading events consumes them, so the
 * order of the `events()` and `names()` calls matters. Time comes from the engine's clock: the
 * statistics tests advance it by seconds, the button tests step frame by frame.
 */
import { describe, expect, test } from 'vitest';
import { EActivityType, EDevelopType, EItemType1, PAUSE_STATE } from '@/lib-sdk/statistics/enums';
import { loadSdk } from './sdk';

/**
 * Readiness of videos is preset to true. `first` holds the events of entering G and has to be read
 * before the function returns, otherwise they would show up in a test's first `events()`.
 */
async function enterGame() {
  const sdk = await loadSdk('Android', { results: { isVideoReadyStatic: true } });
  const statistics = sdk.GameHelper.GameStatistics;
  /** The events since the last look, as [name, fields]. */
  const events = () =>
    sdk
      .calls()
      .filter(([method]) => method === 'onNewEvent')
      .map(([, , name, data]) => (data === undefined ? [name] : [name, JSON.parse(String(data))]));
  statistics.EnterGame('G');
  const first = events();
  const seconds = (count: number) => sdk.engine.clock.advance(count * 1000);
  return { ...sdk, statistics, events, first, seconds, names: () => events().map(([name]) => name) };
}

const G = { game_name: 'G' };

test('a game is new once per device, and a start names the game before it', async () => {
  const { statistics, events, first } = await enterGame();
  expect(first).toEqual([
    ['start_first', { ...G, game_total: 1 }],
    ['start', G],
  ]);
  // The first G is the game already running, so it reports nothing. H is new to the device and
  // raises the total to 2. The last G is known by then and gets a plain start that names H.
  for (const name of ['G', 'H', 'G']) statistics.EnterGame(name);
  expect(events()).toEqual([
    ['start_first', { game_name: 'H', game_total: 2 }],
    ['start', { game_name: 'H', game_name_last: 'G' }],
    ['start', { ...G, game_name_last: 'H' }],
  ]);
});

test('play time goes out every minute and when the game is hidden, but not from home or after `destroy`', async () => {
  const { statistics, events, seconds, engine } = await enterGame();
  // 85 seconds split into 60 at the full minute and the remaining 25 when the game is hidden. The
  // 100 seconds at home add nothing, and after `destroy` even entering H stays silent.
  seconds(85);
  engine.hostEvents.emit('hide');
  engine.hostEvents.emit('show');
  statistics.EnterHome();
  seconds(100);
  statistics.destroy();
  statistics.EnterGame('H');
  expect(events()).toEqual([60, 25].map((_duration) => ['gaming', { ...G, _duration }]));
});

test('a level counts only unpaused time, keeps its best score, and continues from its stored time', async () => {
  const { statistics, events, names, seconds } = await enterGame();
  // The level 3.7 is reported as 3. Of the extra fields `own` passes through, but `game_name`
  // can't replace the name of the running game.
  statistics.StartGame(3.7, 'M', { game_name: 'ignored', own: 1 });
  const level = { ...G, mode_name: 'M', mode_level: 3 };
  expect(events()).toEqual([
    ['mode_start', { ...G, mode_name: 'M' }],
    ['game_start', { ...level, own: 1 }],
  ]);
  // Two pauses overlap here. The second one and the end of the ad pause send nothing, because the
  // first pause still holds, so the 20 seconds in between don't count.
  seconds(7);
  statistics.PauseGame(7);
  statistics.PauseGame(-1, PAUSE_STATE.ADS);
  seconds(20);
  statistics.ContinueGame(3, '', PAUSE_STATE.ADS);
  expect(names()).toEqual(['game_pause', 'level_gaming']);
  statistics.ContinueGame(3);
  seconds(2);
  statistics.QuitGame(5);
  const scores = { mode_maxscore: 7, mode_level_score: 5 };
  // `slice(1)` skips the event sent before the quit. The quit carries the level's total of 7 + 2 =
  // 9 seconds, while `level_gaming` carries only the 2 since its last report. The best score stays
  // 7 although the level ends with 5.
  expect(events().slice(1)).toEqual([
    ['game_quit', { ...level, ...scores, _duration: 9 }],
    ['level_gaming', { ...level, ...scores, _duration: 2 }],
  ]);
  // Continuing the level that was quit picks up its 9 seconds. Once it has succeeded, a pause has
  // no level to act on and sends nothing.
  statistics.ContinueGame(3, '', PAUSE_STATE.PROGRESS);
  statistics.SuccessGame();
  statistics.PauseGame();
  expect(events().map(([name, { _duration }]) => [name, _duration])).toEqual([
    ['game_continue', 9],
    ['game_complete', 9],
  ]);
});

test('a kept activity marks level events until it ends; items and videos carry their own', async () => {
  const { statistics, events } = await enterGame();
  // The last argument keeps the activity, so the foul carries its name and its old step, but not
  // the new one. The success ends it, and the load event after it is free of activity fields.
  statistics.HandleActivity(EActivityType.START, 'fair', '', 1, 2, '', true);
  statistics.FoulGame();
  statistics.HandleActivity(EActivityType.SUCCESS, 'fair');
  statistics.GameLoadResOver(4);
  // Two calls for the same item are merged: the name stays that of the first, and the second adds
  // the mode and the step.
  statistics.addActivityToItemParam(9, 'first');
  statistics.addActivityToItemParam(9, 'second', 'm', 3);
  statistics.UseItem(9, EItemType1.EItemType1_PROP);
  // The own field `develop_lv: 8` wins over the level 2 passed as an argument, and a cost of 0 is
  // still sent.
  statistics.HandleDevelop(EDevelopType.LEVELUP, 'hp', 2, 0, '', 'x', { develop_lv: 8 });
  const fair = { ...G, activity_name: 'fair', activity_mode: '' };
  expect(events()).toEqual([
    ['activity_start', { ...fair, activity_step_old: 1, activity_step_new: 2 }],
    ['game_foul', { ...fair, activity_step_old: 1, _duration: 0 }],
    ['activity_success', fair],
    ['game_loadover', { ...G, _duration: 0, mode_level: 4 }],
    [
      'item_use',
      {
        ...G,
        item_id: 9,
        item_type1: 1,
        item_game: 'public',
        activity_name: 'first',
        activity_mode: 'm',
        activity_step_old: 3,
      },
    ],
    ['develop_levelup', { ...G, develop_type: 'hp', develop_lv: 8, develop_cost: 0, develop_type3: 'x' }],
  ]);
});

test('custom events go out unchanged; events whose conditions are not met are dropped', async () => {
  const { statistics, events } = await enterGame();
  // Three calls give two events: the object arrives with its fields, and neither number arrives as
  // data.
  for (const payload of [{ a: 1 }, 0, 5]) statistics.reportEvent('own', payload);
  statistics.ClickPay('only on iOS');
  statistics.GuideStart();
  statistics.foreground();
  expect(events()).toEqual([['own', { a: 1 }], ['own']]);
});

describe('a video button', () => {
  async function withButton() {
    const game = await enterGame();
    const { Node, Size, world, step } = game.engine;
    const videos = game.GameHelper.AdsVideoManager;
    // Buttons are children of a list so that a test can move or hide them through their parent, as
    // scrolling does.
    const list = world.addChild(new Node());
    function addButton(name: string) {
      const node = list.addChild(new Node());
      node.addComponent(Size).setSize(100, 100);
      videos.addVideoNode(node, name);
      return node;
    }
    /** What is reported within the next 1.1 s. */
    async function reports(eachUpdate = () => {}) {
      // 66 steps at 60 per second are just over the one second a button has to rest. The
      // replacement strips the method names and the data, which leaves the arguments `1` and `2`
      // of the static tracking and the bare event names.
      for (let i = 0; i < 66; i++) {
        eachUpdate();
        await step();
      }
      return game
        .called(/track|Event/)
        .map((call) => call.replace(/ {.*|trackVideoStatic |onNewEvent /g, ''));
    }
    return { ...game, videos, list, addButton, reports };
  }

  test('is counted a second after it stops moving, and again after it has left the screen', async () => {
    const { addButton, list, reports } = await withButton();
    const button = addButton('v');
    // Moving the parent in each frame keeps restarting the wait. Shrinking the button doesn't
    // count as movement, so the next line gets its report in spite of it.
    expect(await reports(() => list.x++)).toEqual([]);
    expect(await reports(() => (button.scale *= 0.999))).toEqual(['1', '2']);
    // The scale goes back to 1 so that the button is exactly 100 wide again. Half of that is the
    // limit: at -50 it still counts as on the screen, at -51 it's gone. The move to -50 alone
    // reports nothing, because the button has been counted already.
    button.scale = 1;
    list.x = -50;
    expect(await reports()).toEqual([]);
    list.x = -51;
    expect(await reports()).toEqual(['video_unable']);
    list.x = 0;
    expect(await reports()).toEqual(['1', '2']);
    // Hiding the parent has the same effect as moving the button off the screen.
    list.active = false;
    expect(await reports()).toEqual(['video_unable']);
  });

  test("keeps its point when an older button of the same name closes, and moves it when it's renamed", async () => {
    const { addButton, videos, reports } = await withButton();
    // The second button takes over the name, so closing the first one must not remove the entry
    // that now belongs to the second.
    const [older, newer] = [addButton('v'), addButton('v')];
    older.destroy();
    expect(await reports()).toEqual(['1', '2']);
    // Registering a node again under another name moves its entry along with the status, so `w` is
    // already shown and `v` no longer exists.
    videos.addVideoNode(newer, 'w');
    expect([videos.getVideo('v'), videos.getVideo('w')?.curStatus]).toEqual([undefined, true]);
    newer.destroy();
    expect(videos.getVideo('w')).toBeUndefined();
  });

  test('reports nothing while videos are free', async () => {
    const { addButton, videos, reports } = await withButton();
    videos.free = true;
    addButton('v');
    expect(await reports()).toEqual([]);
  });
});
