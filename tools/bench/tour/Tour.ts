import { clock, loadedBundle, Prefab, scene, setPlatform, step, UPDATE } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { initLocal } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { hallModuleData } from '@/hall/Const_Module';
import { getDrragonenewmodule, DungeonKind } from '@/save/dungeonTable';
import { DebugMgr } from '@/start/DebugMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { currentMode, destinations, hallPages } from '../../monkey/places';
import { centreOf, isReachable, touchables } from '../../monkey/targets';
import { prepareSave } from '../../prepareSave';
import { openStage, screenOpener } from '../../shot/screens';
import type { Setting } from '../../shot/shot';
import { Round } from '../../side/Round';
import { BOTS } from '../../side/SideBot';
import { stepUntil } from '../../stage';
import { Playthrough } from '../battle/Playthrough';

/** What one tour has seen. */
export interface TourCounts {
  readonly pages: number;
  readonly screens: number;
  readonly games: number;
  readonly frames: number;
}

const UPDATES_PER_FRAME = 10;
const SECONDS_PER_SCREEN = 1.5;
const SECONDS_PER_GAME = 20;
const SECONDS_PER_TAP = 0.5;
const MAX_SECONDS_TO_LEAVE = 60;
/** The buttons that lead out of a side game, last step first. */
const WAY_OUT = ['exitBtn', 'quitBtn', 'closeBtn', 'pauseBtn'];
/** The level that is played behind the battle's popups. */
const POPUP_LEVEL = 45;
const DAY_MS = 86_400_000;

const hall = () => UIManager.getViewByName('home', 'UI_Hall');

/**
 * Takes a veteran through the whole game in the developer profile. The scene and the save are never reset, so whatever
 * a screen leaves behind adds up. Throws if a stop can't be reached.
 */
export class Tour {
  private readonly setting: Setting = {
    lang: 'zh',
    player: 'veteran',
    numbers: (option) => (option === 'level' ? [POPUP_LEVEL] : undefined),
    skip: (seconds) => this.play(seconds),
  };
  /** The modes played in this tour, by their names in `destinations`. */
  private readonly modes = new Set<string | null>();
  private updates = 0;

  static async prepare(draw: () => void): Promise<Tour> {
    const tour = new Tour();
    LogMgr.quiet = true;
    setPlatform({ devTools: true });
    await openStage(tour.setting);
    // The backdrop of screenshots is no part of the game.
    for (const name of ['ground', 'figures']) scene()!.getChildByName(name)!.destroy();
    prepareSave({ chapter: Excel.dragonlevel_all.size });
    // Also while the next part loads, so that the images of the last one are seen to be gone.
    clock.every(1000 * UPDATE * UPDATES_PER_FRAME, draw);
    return tour;
  }

  /** `screens` are catalogue keys. Each is opened with its sample from `tools/shots/screens/`. */
  async make(screens: readonly string[]): Promise<TourCounts> {
    // A new day restores the free chests and runs.
    clock.setDate(clock.now() + DAY_MS);
    this.modes.clear();
    this.updates = 0;
    await this.returnToHall();

    const pages = loadedBundle('home')!.list('module', Prefab);
    for (const { path } of pages) await this.showPage(path.split('/').at(-1)!);
    for (const name of screens) await this.showScreen(name);
    TipMgr.showToast('金币不足');
    DebugMgr.addLog('tour');
    await this.playBattle({ coins: false });
    await this.playBattle({ coins: true });
    for (const game of BOTS.keys()) await this.playSideGame(game);

    const missed = destinations().filter(({ name }) => !this.modes.has(name));
    if (missed.length > 0) throw new Error(`Never played: ${missed.map(({ name }) => name).join(', ')}`);
    const frames = Math.floor(this.updates / UPDATES_PER_FRAME);
    return { pages: pages.length, screens: screens.length, games: this.modes.size, frames };
  }

  private async showPage(viewName: string): Promise<void> {
    const tab = hallModuleData.find((one) => one.viewName === viewName);
    void (tab ? hall()!.ShowViewByType(tab.index) : hall()!.showPageWithoutTab(viewName));
    await stepUntil(() => hallPages()[0]?.name === viewName);
    await this.play(SECONDS_PER_SCREEN);
  }

  private async showScreen(name: string): Promise<void> {
    // Only the hall's own popups are shown above it.
    if (!name.startsWith('home/')) UIManager.closeAll();
    const open = await screenOpener(name, this.setting);
    let isOpen: boolean | undefined;
    void open().then((view) => (isOpen = view !== null));
    await stepUntil(() => isOpen !== undefined);
    if (!isOpen) throw new Error(`${name} did not open.`);
    await this.play(SECONDS_PER_SCREEN);
    // The launch screen replaces the game's texts with its own few.
    initLocal();
    await this.returnToHall();
  }

  private async playBattle({ coins }: { coins: boolean }): Promise<void> {
    if (coins) GameGlobalVariable.fuBenId = getDrragonenewmodule(DungeonKind.Coins)!.id;
    const playthrough = await Playthrough.begin({ level: 1, seed: 1, coins });
    this.modes.add(currentMode());
    while (!playthrough.isOver) await this.advance(() => playthrough.step());
    await this.returnToHall();
  }

  private async playSideGame(game: string): Promise<void> {
    const round = await Round.begin({ game, seed: 1 });
    this.modes.add(currentMode());
    while (round.seconds < SECONDS_PER_GAME && !round.result) await this.advance(() => round.step());
    for (let seconds = 0; currentMode(); seconds += SECONDS_PER_TAP) {
      if (seconds > MAX_SECONDS_TO_LEAVE) throw new Error(`There is no way out of "${game}".`);
      const reachable = touchables().filter((node) => WAY_OUT.includes(node.name) && isReachable(node));
      const [button] = WAY_OUT.flatMap((name) => reachable.filter((node) => node.name === name));
      if (button) round.hand.tap(centreOf(button));
      // The bot plays on while one of its choices covers the buttons.
      await this.play(SECONDS_PER_TAP, button ? step : () => round.step());
    }
    await this.returnToHall();
  }

  private async returnToHall(): Promise<void> {
    for (const view of UIManager.getAllViews()) if (view !== hall()) UIManager.close(view);
    void UIManager.open('home', 'UI_Hall');
    await stepUntil(() => hallPages().length > 0);
    await this.play(SECONDS_PER_SCREEN);
  }

  private async play(seconds: number, update: () => Promise<void> = step): Promise<void> {
    for (let i = 0; i < Math.round(seconds / UPDATE); i++) await this.advance(update);
  }

  private async advance(update: () => Promise<void>): Promise<void> {
    await update();
    this.updates++;
    await pagesArrived();
  }
}
