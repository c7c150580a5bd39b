import { describe, expect, test } from 'vitest';
import { dismissUnlocks, HUB_GAMES, launch, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import type { Fighter } from './Fighter';
import { cantBrowse, soon } from './limits';
import { useFighter } from './useFighter';

const TIMEOUT_MS = 600_000;
/** In game time. An idle player loses every real-time game sooner. */
const MAX_IDLE_SECONDS = 600;
/** Only turn-based games have this button, and they wait for the player forever. Their turns have their own tests. */
const TURN_BUTTON = 'openGameBtn';

describe.skipIf(cantBrowse)('the side games in the built game', { timeout: TIMEOUT_MS }, () => {
  const arrive = useFighter();
  let player: Fighter;

  async function arriveAsVeteran(): Promise<void> {
    player = await arrive();
    await player.comeBackWith(UNLOCKED_SAVE);
    await dismissUnlocks(player.page);
  }

  /** The texts of the labels with that name in a list, from top to bottom. */
  async function titlesIn(list: string, label: string): Promise<string[]> {
    await player.notice(list);
    return player.page.evaluate(
      ([listName, labelName]) => {
        const hook = window.hook!;
        const { children } = hook.find(listName)!;
        return children.map((entry) => entry.find(labelName)!.getComponent(hook.engine.Text)!.string);
      },
      [list, label],
    );
  }

  /** Scrolls a list until the entry with that title is in view, and taps it. */
  async function choose(title: string): Promise<void> {
    await player.notice(title);
    await player.page.evaluate((text) => {
      const { engine } = window.hook!;
      const label = window.hook!.find(text)!;
      let list = label;
      while (!list.getComponent(engine.ScrollView)) list = list.parent!;
      const scroller = list.getComponent(engine.ScrollView)!;
      scroller.offset = { x: 0, y: scroller.offset.y + list.worldPosition.y - label.worldPosition.y };
    }, title);
    await player.press(title);
  }

  const nameOfMusic = () =>
    player.page.evaluate(() => {
      const { sound } = window.hook!.engine;
      return sound.musicPlays ? sound.music?.name : undefined;
    });

  /** Waits for a game that has been entered, drags across it, pauses and continues. */
  async function play(title: string): Promise<void> {
    const { mouse } = player.page;
    await player.notice('pauseBtn');
    await expect.poll(nameOfMusic, { ...soon, message: title }).toMatch(/^sound\//);
    await player.skip(2);
    await mouse.move(160, 520);
    await mouse.down();
    await mouse.move(240, 480, { steps: 2 });
    await mouse.up();
    await player.press('pauseBtn');
    await player.notice('exitBtn');
    await player.press('closeBtn');
  }

  /** Leaves a real-time game alone until it is lost. Resolves to false for a turn-based game. */
  const loseByWaiting = () =>
    player.page.evaluate(
      async ([turnButton, maxSeconds]) => {
        const hook = window.hook!;
        if (hook.engine.world.find(turnButton)) return false;
        for (let seconds = 0; !hook.find('failSp'); seconds += 2) {
          if (seconds > maxSeconds) throw new Error('An idle player did not lose.');
          await hook.skip(2);
        }
        return true;
      },
      [TURN_BUTTON, MAX_IDLE_SECONDS] as const,
    );

  async function quit(): Promise<void> {
    await player.press('pauseBtn');
    await player.press('exitBtn');
  }

  /** Declines a lost dungeon's revive, then closes its result. */
  async function giveUp(): Promise<void> {
    await player.press('closeBtn');
    await player.notice('itemFather');
    await player.press('closeBtn');
  }

  async function expectHall(title: string): Promise<void> {
    await player.notice('home_UI_Hall');
    await player.skip(1);
    expect([title, await player.sees('pauseBtn'), player.errors]).toEqual([title, false, []]);
  }

  async function playHubGame(title: string): Promise<void> {
    await play(title);
    if (await loseByWaiting()) {
      const music = await nameOfMusic();
      await player.press('ResetBtn');
      await player.skip(2);
      expect([title, await player.sees('failSp'), await nameOfMusic()]).toEqual([title, false, music]);
    }
    await quit();
    await expectHall(title);
  }

  test('every game of the hub starts, pauses and returns to the hall, and a lost one replays with its music', async () => {
    await arriveAsVeteran();
    await openHub(player.page);
    const titles = await titlesIn('tiles', 'gameName');
    expect(titles).not.toEqual([]);
    await player.press('closeBtn');
    for (const title of titles) {
      await openHub(player.page);
      await choose(title);
      await playHubGame(title);
    }
    // The release has no tile for the drill shooter and the games without an id.
    for (const [name, game] of HUB_GAMES.filter(([bot, { id }]) => bot === 'drill' || id === undefined)) {
      await openHub(player.page);
      await launch(player.page, game);
      await playHubGame(name);
    }
  });

  test('every dungeon with a mode of its own starts, pauses and returns to the dungeon tab', async () => {
    await arriveAsVeteran();
    await player.press('tabCollectibles');
    // The first one is the coin dungeon, which the hall's test plays.
    const titles = (await titlesIn('dungeonRows', 'itemname')).slice(1);
    expect(titles).not.toEqual([]);
    for (const title of titles) {
      await choose(title);
      await player.press('openBtn');
      await play(title);
      if (await loseByWaiting()) await giveUp();
      else await quit();
      await expectHall(title);
      expect(await player.sees('Module_Collectibles')).toBe(true);
    }
  });
});
