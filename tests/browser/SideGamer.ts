import { expect } from 'vitest';
import { dismissUnlocks, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import type { Fighter } from './Fighter';
import { soon } from './limits';

/** In game time. An idle player loses every real-time game sooner. */
const MAX_IDLE_SECONDS = 900;
/** A game with one of these nodes waits for the player forever. Its turns have their own tests. */
const TURN_NODES = ['openGameBtn'];

/** A tap on a node, or a drag from it to another. */
interface Move {
  readonly from: string;
  readonly to?: string;
  /** The move is skipped while this node is visible. */
  readonly unless?: string;
}

/**
 * Some games hold their enemies back until the player moves. Repeating the first possible move of this list
 * is certain to lose such a game.
 */
const LOSING_MOVES: readonly Move[] = [
  // The pot games: calls each wave without buying a defender.
  { from: 'fightNode' },
  // The bounce ball: a tap on the launch point shoots straight up. The ball never returns, so the monsters walk on.
  { from: 'dial' },
  // The garden: a fight needs a plant. Every seed of the first store is affordable, and none holds out on its own.
  { from: 'item-001', to: 'tudi_1', unless: 'plant' },
  { from: 'fightBtn' },
];

/** Takes a veteran through side games and dungeons with real taps. */
export class SideGamer {
  private constructor(readonly player: Fighter) {}

  static async from(player: Fighter): Promise<SideGamer> {
    await player.comeBackWith(UNLOCKED_SAVE);
    await dismissUnlocks(player.page);
    return new SideGamer(player);
  }

  /** The texts of the labels with that name in a list, from top to bottom. */
  async titlesIn(list: string, label: string): Promise<string[]> {
    await this.player.notice(list);
    return this.player.page.evaluate(
      ([listName, labelName]) => {
        const hook = window.hook!;
        const { children } = hook.find(listName)!;
        return children.map((entry) => entry.find(labelName)!.getComponent(hook.engine.Text)!.string);
      },
      [list, label],
    );
  }

  async hubTitles(): Promise<string[]> {
    await openHub(this.player.page);
    const titles = await this.titlesIn('tiles', 'gameName');
    await this.player.press('closeBtn');
    return titles;
  }

  /** Starts a game from the hub, pauses it, loses it if waiting can, replays it and returns to the hall. */
  async playHubGame(title: string): Promise<void> {
    const { player } = this;
    await openHub(player.page);
    await player.press(title);
    await this.play(title);
    if (await this.loseByWaiting()) {
      await player.press('ResetBtn');
      await player.skip(2);
      expect([title, await player.sees('failSp')]).toEqual([title, false]);
      await this.expectMusic(title);
    }
    await this.quit();
    await this.expectHall(title);
  }

  /** Plays a dungeon from its tab as a hub game is played, but without a replay. */
  async playDungeon(title: string): Promise<void> {
    const { player } = this;
    await player.press(title);
    await player.press('openBtn');
    await this.play(title);
    if (await this.loseByWaiting()) await this.giveUp();
    else await this.quit();
    await this.expectHall(title);
  }

  /** Waits for a game that has been entered, drags across it, pauses and continues. */
  private async play(title: string): Promise<void> {
    const { player } = this;
    const { mouse } = player.page;
    await player.notice('pauseBtn');
    await this.expectMusic(title);
    await player.skip(2);
    await mouse.move(160, 520);
    await mouse.down();
    await mouse.move(240, 480, { steps: 2 });
    await mouse.up();
    await player.press('pauseBtn');
    await player.notice('exitBtn');
    await player.press('closeBtn');
  }

  /** A side game's music is in its own bundle's folder "sound". */
  private async expectMusic(title: string): Promise<void> {
    const playing = () =>
      this.player.page.evaluate(() => {
        const { sound } = window.hook!.engine;
        return sound.musicPlays ? sound.music?.name : undefined;
      });
    await expect.poll(playing, { ...soon, message: title }).toMatch(/^sound\//);
  }

  /** Makes only the `LOSING_MOVES`, until the game is lost. Resolves to false for a turn-based game. */
  private loseByWaiting(): Promise<boolean> {
    return this.player.page.evaluate(
      async ([turnNodes, moves, maxSeconds]) => {
        const hook = window.hook!;
        const { touches, world } = hook.engine;
        if (turnNodes.some((name) => world.find(name))) return false;
        for (let seconds = 0; !hook.find('failSp'); seconds += 2) {
          if (seconds > maxSeconds) throw new Error(`An idle player did not lose. ${hook.screens().join()}`);
          const move = moves.find(({ from, unless }) => hook.find(from) && !(unless && hook.find(unless)));
          if (move) {
            const start = hook.find(move.from)!.worldPosition;
            const end = move.to ? hook.find(move.to)!.worldPosition : start;
            touches.feed('start', 1, start.x, start.y);
            if (move.to) touches.feed('move', 1, end.x, end.y);
            touches.feed('end', 1, end.x, end.y);
          }
          await hook.skip(2);
        }
        return true;
      },
      [TURN_NODES, LOSING_MOVES, MAX_IDLE_SECONDS] as const,
    );
  }

  private async quit(): Promise<void> {
    await this.player.press('pauseBtn');
    await this.player.press('exitBtn');
  }

  /** Declines a lost dungeon's revive, then closes its result. */
  private async giveUp(): Promise<void> {
    await this.player.press('closeBtn');
    await this.player.notice('itemFather');
    await this.player.press('closeBtn');
  }

  private async expectHall(title: string): Promise<void> {
    const { player } = this;
    await player.notice('home_UI_Hall');
    await player.skip(1);
    expect([title, await player.sees('pauseBtn'), player.errors]).toEqual([title, false, []]);
  }
}
