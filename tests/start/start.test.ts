/*
 * Runs complete starts of the game, from launch to the first screen, each on the fresh modules
 * that install returns. A returning player is made by letting one copy of the game write its
 * records and handing the disk to a second copy. Failures are set up before start is called, by
 * replacing a loader or a save method on that copy. All waiting is done in game time, and until
 * needs the exact list of open screens, in order.
 */
import { describe, expect, test, vi } from 'vitest';
import type { MemoryDisk } from '@/engine/storage';
import { install, type Game } from './game';

const LEVELS = 'hallSaveData-release-levelData';
const PLAYER = 'playerData-release-global';

/**
 * Copies the storage into a plain object by walking the key indexes from 0 to length - 1, so that
 * an untouched storage compares equal to {}.
 */
const contentsOf = (disk: MemoryDisk) =>
  Object.fromEntries(
    Array.from({ length: disk.length }, (_, i) => [disk.key(i), disk.getItem(disk.key(i)!)]),
  );

/** The storage left behind by these actions. */
async function diskAfter(actions: (game: Game) => void): Promise<MemoryDisk> {
  const game = await install();
  // The load is started first and awaited only after some game time has passed, because nothing
  // else here advances the clock while it is pending.
  const tables = game.ExcelLoader.loadAll();
  await game.play(0.1);
  await tables;
  await game.PlayerDataMgr.init();
  await game.HallMgr.init();
  actions(game);
  // Lets saving that is delayed by the game clock reach the disk before the disk is handed on.
  await game.play(0.1);
  return game.disk;
}

describe('the first screen', () => {
  // One trace of earlier play is enough to start in the hall: a guide index, progress in level 1,
  // or having reached level 2. Without any of them the game goes straight into the battle.
  test.each<[string, string, (game: Game) => void]>([
    ['has done nothing', 'UI_Game', () => {}],
    ['has seen the guide', 'UI_Hall', (game) => game.PlayerDataMgr.SetGuideIndex('gamePlay' as never, 1)],
    ['has hit something', 'UI_Hall', (game) => game.HallMgr.updateLevelPro(1, 0, 3)],
    ['has reached level 2', 'UI_Hall', (game) => game.HallMgr.addLevel(2)],
  ])('of a player who %s is %s', async (_, screen, actions) => {
    const game = await install(await diskAfter(actions));
    await game.start();
    await game.until(screen);
    expect([game.errors, game.faults.count]).toEqual([[], 0]);
  });

  test('opens after a bar that never falls, with config and texts loaded and the first stage reported', async () => {
    const game = await install();
    const reported = vi.spyOn(game.TdanalyticsMgr, 'track_stage_start');
    game.setPlatform({ language: 'en-us' });
    const shown: number[] = [];
    // Samples the percentage about 60 times per second of game time. While the label does not
    // exist, parseInt('') gives NaN, which is filtered out below; a text such as "40%" would give
    // 40.
    game.clock.every(1000 / 60, () => shown.push(parseInt(game.labelOf('lab_progress') ?? '')));
    await game.start();
    await game.until('UI_Game');
    const percents = shown.filter((one) => !Number.isNaN(one));
    // Comparing with a sorted copy allows the bar to stand still but not to fall: 10, 10, 30
    // passes, 10, 30, 20 does not.
    expect(percents).toEqual(percents.toSorted((a, b) => a - b));
    expect([percents[0], percents.at(-1)]).toEqual([0, 100]);
    expect(game.GameGlobalVariable.config).toMatchObject({
      addPowerTime: 20,
      feedGameIds: [1001, 1002, 2003],
    });
    expect(game.labelOf('levelLb')).toContain('Ch. 1');
    // The length of the list is compared as well, so a second report of the same stage would fail
    // the test.
    expect(reported.mock.calls).toMatchObject([[{ stage_id: 1, is_first: true }]]);
  });

  test('opens even if the level record is damaged', async () => {
    const game = await install();
    game.disk.setItem(LEVELS, '{"levelInfo":');
    await game.start();
    await game.until('UI_Game');
    // The damaged text must survive somewhere in the storage. The search goes by value, which
    // leaves open under which key it is kept.
    expect(Object.values(contentsOf(game.disk))).toContain('{"levelInfo":');
  });

  test('the hall leads into the furthest level, and the battle back to the hall', async () => {
    const game = await install(await diskAfter(({ HallMgr }) => HallMgr.addLevel(2)));
    // Imported after install, which resets the module registry; a copy imported at the top of the
    // file would not be the one that this game runs on.
    const { LoadingMgr } = await import('@/ui/LoadingMgr');
    const { Logic_Game } = await import('@/battle/Logic_Game');
    await game.start();
    await game.until('UI_Hall');
    await game.play(0.5);
    expect(game.labelOf('chapterLabel')).toContain('第2章');
    expect(game.GameStatistics.MaxLevel).toBe(2);
    game.tap('startBtn');
    await game.until('UI_Game');
    await game.play(3);
    expect([Logic_Game.levelId, game.sound.music?.name]).toEqual([2, 'fight_bgm']);
    Logic_Game.backHome();
    await game.until('UI_Hall');
    await game.play(1);
    expect([LoadingMgr.loadingComp!.node.active, game.sound.music?.name]).toEqual([false, 'dt_bgm']);
    expect([game.errors, game.faults.count]).toEqual([[], 0]);
  });
});

test.each([
  ['the web release', false, 0],
  ['the developer profile', true, 1],
])('purchases in %s', async (_, devTools, expected) => {
  const game = await install();
  // Must precede the start, since the purchase setting is already checked when the entry screen
  // opens.
  game.setPlatform({ devTools });
  await game.start();
  await game.until('UI_Entry');
  expect(game.GameStatistics.purchase_Config).toBe(expected);
});

describe('a start that fails', () => {
  test('names the table, writes no record, and continues after a retry', async () => {
    const game = await install();
    // Only the first call reports a failed table. The retry reaches the real loader, which is why
    // one tap is enough to continue.
    vi.spyOn(game.ExcelLoader, 'loadAll').mockResolvedValueOnce(['dragonskill']);
    await game.start();
    await game.until('UI_Entry', 'UI_Dialog');
    expect(game.labelOf('txt_desc')).toContain('dragonskill');
    // The storage must still be empty at this point: nothing may be saved on the basis of
    // incomplete tables.
    expect(contentsOf(game.disk)).toEqual({});
    game.tap('btn_confirm');
    await game.until('UI_Game');
  });

  test('because a new release has replaced its files reloads the page at once', async () => {
    const game = await install();
    const refetch = vi.spyOn(game.ports, 'refetch');
    game.ports.needsRefetch = async () => true;
    vi.spyOn(game.ExcelLoader, 'loadAll').mockResolvedValueOnce(['dragonskill']);
    await game.start();
    await game.until('UI_Entry', 'UI_Dialog');
    // No button has been tapped, so the reload does not depend on the player's answer to the
    // dialog.
    expect(refetch).toHaveBeenCalledOnce();
  });

  test.each([
    ['when the other files have arrived', true, 0.5],
    ["soon if the other files don't arrive", false, 2],
  ])('reloads the page %s', async (_, isArriving, seconds) => {
    const game = await install();
    const refetch = vi.spyOn(game.ports, 'refetch');
    game.ports.needsRefetch = async () => true;
    const { ResLoader } = await import('@/core/ResLoader');
    const { loadBundle } = ResLoader;
    // A null result stands for a bundle that could not be loaded. The original is called with
    // ResLoader as its receiver, because taking it out of the object loses `this`.
    ResLoader.loadBundle = async (name) => (name === 'game' ? null : loadBundle.call(ResLoader, name));
    let arrive = () => {};
    // Keeps the tables pending until arrive is called, which resolves them with an empty list of
    // failures.
    const tables = new Promise<string[]>((resolve) => (arrive = () => resolve([])));
    vi.spyOn(game.ExcelLoader, 'loadAll').mockReturnValueOnce(tables as never);
    await game.start();
    await game.until('UI_Entry');
    await game.play(2);
    // The "game" bundle has failed by now, but the tables are still under way, so the reload has
    // to wait for them. If they arrive now, it follows within 0.5 s; if they never do, it comes
    // between 2 s and 4 s after the entry screen opened.
    expect(refetch).not.toHaveBeenCalled();
    if (isArriving) arrive();
    await game.play(seconds);
    expect(refetch).toHaveBeenCalledOnce();
  });

  test('never overwrites unreadable records, and reloads the page when a retry fails too', async () => {
    // The amount 777 is easy to recognise in the stored text, which proves below that there is a
    // real record to protect.
    const game = await install(await diskAfter(({ PlayerDataMgr }) => PlayerDataMgr.AddPropById(1001, 777)));
    const before = [game.disk.getItem(PLAYER), game.disk.getItem(LEVELS)];
    expect(before[0]).toContain('777');
    const refetch = vi.spyOn(game.ports, 'refetch');
    // Rejects on each call, not just once, so the retry fails as well. The first failure leads to
    // the dialog alone, the second also to a reload.
    vi.spyOn(game.HallMgr, '_load').mockRejectedValue(new Error('unreadable'));
    await game.start();
    await game.until('UI_Entry', 'UI_Dialog');
    expect(refetch).not.toHaveBeenCalled();
    game.tap('btn_confirm');
    await game.until('UI_Entry', 'UI_Dialog');
    expect(refetch).toHaveBeenCalledOnce();
    // Hiding the page and then letting 200 s pass gives both kinds of saving, on leaving and by
    // timer, the chance to overwrite the records.
    game.hostEvents.emit('hide');
    await game.play(200);
    expect([game.disk.getItem(PLAYER), game.disk.getItem(LEVELS)]).toEqual(before);
  });

  test('by stalling keeps the bar moving, then shows an error, and continues by itself when the download ends', async () => {
    const game = await install();
    let arrive = () => {};
    // Loaded before loadBundle is replaced, so that the slow promise can later deliver the real
    // bundle.
    const common = await game.loadBundle('common');
    const { ResLoader } = await import('@/core/ResLoader');
    const { loadBundle } = ResLoader;
    const slow = new Promise<typeof common>((resolve) => (arrive = () => resolve(common)));
    ResLoader.loadBundle = (name) => (name === 'common' ? slow : loadBundle.call(ResLoader, name));
    await game.start();
    await game.play(2);
    const early = parseInt(game.labelOf('lab_progress')!);
    await game.play(5);
    expect(parseInt(game.labelOf('lab_progress')!)).toBeGreaterThan(early);
    // On a slow line, another file may take any time.
    const { importing } = await import('@/engine/download');
    let end = () => {};
    // Registers another download that is still running. While it is pending, even 60 s without
    // progress on "common" must not bring up the dialog; once it ends, the dialog appears within a
    // second.
    void importing(new Promise<void>((resolve) => (end = resolve)));
    await game.play(60);
    expect(game.screens()).toEqual(['UI_Entry']);
    end();
    await game.play(1);
    expect(game.screens()).toEqual(['UI_Entry', 'UI_Dialog']);
    // Nothing is tapped from here on: the arrival of the bundle alone must remove the dialog and
    // lead into the game.
    arrive();
    await game.until('UI_Game');
  });

  test('while the page is hidden is retried silently', async () => {
    const game = await install();
    // The page is hidden before the failure is reported, and only this first call fails. As no
    // button is tapped, the retry has to come from the game itself.
    vi.spyOn(game.ExcelLoader, 'loadAll').mockImplementationOnce(async () => {
      game.hostEvents.emit('hide');
      return ['i18n'];
    });
    await game.start();
    await game.until('UI_Game');
  });
});
