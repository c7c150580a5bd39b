import { loadBundle, random, step, UPDATE, type Node } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { UIManager } from '@/ui/UIManager';
import { HOSTED_MODES } from '@/hall/sidemode/dungeonModes';
import type { HostedMode } from '@/hall/sidemode/ModeHolder';
import { sideGameById } from '@/liveops/hub/sideGames';
import { SideResultPopup } from '@/liveops/hub/SideResultPopup';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { prepareSave } from '../prepareSave';
import { stepUntil } from '../stage';
import { Hand } from './Hand';
import { botOf, type Entrance, type Result, type SideBot } from './SideBot';

export interface RoundOptions {
  readonly game: string;
  readonly seed: number;
  /** The bot never touches the screen. */
  readonly idle?: boolean;
  /** A dungeon's difficulty, counted from 1. */
  readonly difficulty?: number;
}

/** One round of a side game, played by its bot on the open stage, in Node or on a page. */
export class Round {
  readonly hand = new Hand();
  private readonly act?: () => void;
  private updates = 0;

  private constructor(
    readonly options: RoundOptions,
    readonly bot: SideBot,
    readonly root: Node,
  ) {
    if (!options.idle) this.act = bot.play(root, this.hand);
  }

  /** Prepares the save and enters the game through its host screen. */
  static begin(options: RoundOptions): Promise<Round> {
    prepareSave(botOf(options.game).save ?? { chapter: 11 });
    return Round.enter(options);
  }

  /** Enters the game with the save as it is. */
  static async enter(options: RoundOptions): Promise<Round> {
    const { entrance } = botOf(options.game);
    // Code arrives in real time. With the bundles at hand, every later load takes a fixed number of updates.
    await Promise.all(['home', 'animation', modeOf(entrance).bundle].map((name) => loadBundle(name)));
    if ('hub' in entrance) {
      void UIManager.open('home', 'UI_MoreGame');
      await stepUntil(hub);
      random.seed(options.seed);
      void hub()!.ShowLittleGame(entrance.hub);
    } else {
      random.seed(options.seed);
      const run = { data: Excel.dragonenewmodule(entrance.dungeon)!, nandu: (options.difficulty ?? 1) - 1 };
      void UIManager.open('home', 'UI_FenBenGame', false, run);
    }
    return Round.join(options);
  }

  /** Waits for the game that is starting. */
  private static async join(options: RoundOptions): Promise<Round> {
    const bot = botOf(options.game);
    const name = modeOf(bot.entrance).prefab.split('/').at(-1);
    const findRoot = () =>
      (hub()?.auto_ui.gameFather ?? UIManager.getViewByName('home', 'UI_FenBenGame')?.node)?.children.find(
        (child) => child.name === name,
      );
    await stepUntil(() => {
      const root = findRoot();
      return root && isModeReady(bot, root);
    });
    return new Round(options, bot, findRoot()!);
  }

  /** Game time since the game was ready. */
  get seconds(): number {
    return this.updates * UPDATE;
  }

  get progress(): number {
    return this.bot.progress(this.root);
  }

  /** Undefined until the result is shown. */
  get result(): Result | undefined {
    return resultOf(this.bot, this.root);
  }

  /** Starts a hub game again with the same seed, as its result popup's replay button does. */
  replay(): Promise<Round> {
    random.seed(this.options.seed);
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
    return Round.join(this.options);
  }

  async step(): Promise<void> {
    this.act?.();
    this.updates++;
    await step();
  }

  /** Plays for that long, or until the result is shown. */
  async play(seconds: number): Promise<void> {
    for (let i = 0; i < seconds / UPDATE && !this.result; i++) await this.step();
  }
}

export const isModeReady = (bot: SideBot, root: Node): boolean =>
  bot.isReady?.(root) ?? root.getComponent(MiNiGameRoot)?.isReady ?? true;

export function resultOf(bot: SideBot, root: Node): Result | undefined {
  if (bot.result) return bot.result(root);
  const popup = UIManager.getAllViews().find((view) => view instanceof SideResultPopup);
  return popup && (popup.auto_ui.winSp.node.active ? 'win' : 'fail');
}

const hub = () => UIManager.getViewByName('home', 'UI_MoreGame');

function modeOf(entrance: Entrance): HostedMode {
  const mode =
    'dungeon' in entrance
      ? HOSTED_MODES.get(Excel.dragonenewmodule(entrance.dungeon)!.fubenres)
      : typeof entrance.hub === 'number'
        ? sideGameById(entrance.hub)
        : entrance.hub;
  if (!mode) throw new Error(`No game stands behind ${JSON.stringify(entrance)}.`);
  return mode;
}
