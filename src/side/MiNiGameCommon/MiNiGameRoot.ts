import { frames, Label, pauseAll, physics, platform, Prefab, Sprite, type Button } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { getI18NText2 } from '@/core/LocalizationManager';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { ResLoader } from '@/core/ResLoader';
import { StringUtils } from '@/core/StringUtils';
import { Excel } from '@/excel';
import { AudioMgr } from '@/ui/AudioMgr';
import { UIConfig_Home, UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import type { UIView } from '@/ui/UIView';
import type { MiNiGameMgr } from './MiNiGameMgr';

const PREWARMED_NODES = 3;
/** Seconds until the popups are fetched, which leaves the bandwidth to the game's own images and music. */
const POPUPS_DELAY = 10;
const PAUSE_ICONS = { running: 'common/ui/pause', paused: 'common/ui/arrow' };
/** `fuBenId` outside a dungeon. */
const NO_DUNGEON = -1;
/** Whether the game runs as a dungeon instead of from the hub. */
export const isDungeon = (): boolean => GameGlobalVariable.fuBenId !== NO_DUNGEON;
/** The cause of a loss against a chain. */
export const BITTEN = '虫虫咬到了护士！';
/** The cause of a loss in a game whose nurse has HP. */
export const KNOCKED_OUT = '护士被病菌打晕了！';

/**
 * The root component of a side game. It registers the pools, starts the game, opens the pause and result popups, and
 * cleans up. A subclass that overrides `onLoad`, `start` or `onDestroy` must call `super` first.
 */
export abstract class MiNiGameRoot extends ResKeeper {
  abstract readonly mgr: MiNiGameMgr;
  /** The pools exist, and `initData` and `startGame` have run. */
  isReady = false;

  /** Under "sound/" of the game's bundle. */
  protected readonly music: string = 'bgm';
  /** The paths of the effects to download at the start. By default all effects of the bundle. */
  protected readonly openingSounds?: readonly string[];
  /** The chapter on the unlock tag of a game that has no row in "moreGameConfig". Null hides the tag. */
  protected readonly unlockChapter: number | null = null;
  /** Every prefab in this folder of the bundle gets a pool. */
  protected readonly poolFolder: string = 'prefab/item';
  /** Whether leaving a dungeon from its pause is reported to the analytics. */
  protected readonly reportsQuit: boolean = true;

  private readonly poolNames: string[] = [];
  /** A game may change these engine settings freely; they are restored when it ends. */
  private readonly savedSettings = { physics: { ...physics }, frameRate: frames.rate };
  private pausePopup: Promise<UIView | null> | null = null;
  /** Null once something may have started since the last pause. */
  private isFrozen: boolean | null = false;

  /** Reads the tables and sets the starting values. */
  protected abstract initData(): void;
  /** Builds the field and starts play. Nothing that affects the round may start earlier: loads take any time. */
  protected abstract startGame(): void;
  /** Called when the pause popup opens, and when the player continues. */
  protected onPauseChanged?(isPaused: boolean): void;

  override onLoad(): void {
    this.mgr.reset(this);
    const developerButtons = this.node.find('developerButtons');
    if (developerButtons) developerButtons.active = platform.devTools;
    void this.registerPools();
  }

  override start(): void {
    this.ShowUnLockLabel();
    AudioMgr.prefetchEffects(this.openingSounds ?? this.mgr.effectPaths(), this.mgr.bundle);
    this.mgr.playMusic(this.music);
  }

  /** Calls `onUpdate` while the game is running; override that instead of this. */
  override update(dt: number): void {
    // Freezing affects only running timers, so a pause during the load takes effect once the game has started them.
    const mustFreeze = this.isReady && this.mgr.GamePause;
    if (this.isFrozen !== mustFreeze) {
      this.isFrozen = mustFreeze;
      this.freeze(mustFreeze);
    }
    if (this.isReady && !this.mgr.isHalted) this.onUpdate(dt);
  }

  override onDestroy(): void {
    for (const name of this.poolNames) NodePoolMgr.clear(name);
    Object.assign(physics, this.savedSettings.physics);
    frames.rate = this.savedSettings.frameRate;
    super.onDestroy();
  }

  /** The pause button's handler. */
  gamePause(): void {
    if (this.mgr.isHalted) return;
    const inDungeon = isDungeon();
    const key = inDungeon && this.reportsQuit ? UIView_Home.UI_FuBenGamePause : UIView_Home.UI_MiNiGamePause;
    this.setPaused(true);
    // Both popups take the same arguments.
    this.pausePopup = UIManager.open(BundleNames.Home, key as 'UI_MiNiGamePause', true, {
      exitFunc: () => EventMgr.dispatchEvent(inDungeon ? EVENT_TYPE.FuBen_Back : EVENT_TYPE.Game0_Back),
      conformFunc: () => this.setPaused(false),
    });
    void this.pausePopup.then((popup) => popup ?? this.setPaused(false));
  }

  /** The handler of a pause button that opens no popup. The next tap continues. */
  onPauseBtnClick(button: Button): void {
    if (this.mgr.IsGameOver) return;
    const isPaused = !this.mgr.GamePause;
    this.setPaused(isPaused);
    button.getComponent(Sprite)!.path = PAUSE_ICONS[isPaused ? 'paused' : 'running'];
  }

  /** Ends the game and shows the result, unless it has ended already. `cause` tells the player what ended it. */
  finish(isWin: boolean, cause?: string): void {
    if (this.decide()) this.openResult(isWin, cause);
  }

  /** Ends the game without a popup, for an ending that plays out first. Returns false if it had ended already. */
  decide(): boolean {
    if (this.mgr.IsGameOver) return false;
    this.mgr.IsGameOver = true;
    return true;
  }

  /** Call this exactly once, after `decide` has returned true. */
  openResult(isWin: boolean, cause?: string): void {
    // The update in which the player pauses can still end the game.
    void this.pausePopup?.then((popup) => popup?.isValid && popup._close());
    AudioMgr.playEffect(isWin ? 'win' : 'lose');
    this.showResult(isWin, cause);
  }

  /** Opens the hub's result popup. A game that also runs as a dungeon overrides this. */
  protected showResult(isWin: boolean, cause?: string): void {
    const leave = () => EventMgr.dispatchEvent(EVENT_TYPE.Game0_Back);
    // Without the popup, nothing would lead out of the finished game.
    void UIManager.open(BundleNames.Home, UIView_Home.UI_MiNiGameWin, true, isWin, leave, cause).then(
      (popup) => popup ?? leave(),
    );
  }

  /**
   * A pause stops every timer, tween and animation below the root. A game with popups of its own overrides this, to
   * keep them moving.
   */
  protected freeze(isFrozen: boolean): void {
    pauseAll(this.node, isFrozen);
  }

  /** By the end of the game, a new release may have replaced their files on the server. */
  protected prefetchPopups(): void {
    const { UI_FuBenGamePause, UI_FuBenGameWin, UI_MiNiGamePause, UI_MiNiGameWin } = UIConfig_Home;
    const popups = isDungeon() ? [UI_FuBenGamePause, UI_FuBenGameWin] : [UI_MiNiGamePause, UI_MiNiGameWin];
    const paths = popups.map(({ prefab }) => prefab);
    void ResLoader.preload(BundleNames.Home, paths, { type: Prefab, onlyFiles: true });
    AudioMgr.prefetchEffects(['win', 'lose']);
  }

  protected setPaused(isPaused: boolean): void {
    if (!this.isValid) return;
    this.mgr.GamePause = isPaused;
    // What has started since the last pause must stop as well, even if no update lies between the two.
    if (isPaused) this.isFrozen = null;
    this.onPauseChanged?.(isPaused);
  }

  private async registerPools(): Promise<void> {
    const prefabs = await this._loadDir(this.mgr.bundle, this.poolFolder, Prefab);
    if (!prefabs) return;
    await Promise.all(prefabs.map((prefab) => Downloads.requireImages(prefab, { canCancel: true })));
    if (!this.isValid) return;
    for (const prefab of prefabs) {
      const name = this.mgr.PoolKey + prefab.root.name;
      this.poolNames.push(name);
      NodePoolMgr.register(name, prefab, PREWARMED_NODES);
    }
    this.initData();
    this.startGame();
    this.isReady = true;
    this.scheduleOnce(() => this.prefetchPopups(), POPUPS_DELAY);
  }

  private ShowUnLockLabel(): void {
    const tag = this.node.find('unlockTag');
    if (!tag) return;
    const chapter = Excel.moreGameConfig(GameGlobalVariable.zhiBoGameId)?.unlock ?? this.unlockChapter;
    tag.active = chapter !== null;
    if (chapter === null) return;
    const label = tag.getComponentInChildren(Label)!;
    label.say(() => getI18NText2('通关第{1}关解锁此玩法', [StringUtils.arabicToChinese(chapter)]));
  }
}
