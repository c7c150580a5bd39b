import { Button, instantiate, Label, platform, Prefab, ProgressBar, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GamePlayGuideIndex, GuideName } from '@/core/Const_Common';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { forgetFee } from '@/save/runFee';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView } from '@/ui/UIView';
import { withParts } from '@/ui/withParts';
import { bonusCoins, isCoinLevel } from '../coinDungeon';
import { GameResultType, GameStatus } from '../Const_Game';
import type { BattleScreen, Chain, LevelRow } from '../contracts';
import { ALL_WEAPONS } from '../Logic_BuffControl';
import { Logic_Game } from '../Logic_Game';
import { BoxType } from '../offers';
import { revivesLeft, settle, type BattleResult } from '../results';
import { prepareWeapons } from '../skills';
import { BattleField } from './BattleField';
import { BattleHud } from './BattleHud';
import { BattlePopups } from './BattlePopups';
import { ChainRush } from './ChainRush';
import { CoinCounter } from './CoinCounter';
import { isNearGoal } from './danger';
import { FrameLock } from './FrameLock';
import { preparePerkIcons, preparePopups, prepareWeaponIcons } from './pop/prepare';
import { SpeedButton } from './SpeedButton';
import { UI_GamePlayer } from './UI_GamePlayer';
import { UI_GameRenderNode } from './UI_GameRenderNode';

declare module '@/ui/Views' {
  interface Views {
    UI_Game: UI_Game;
  }
}

/** Delays in seconds, counted from the moment the battle is ready. */
const OVERLAY_DELAY = 0.2;
const START_DELAY = 0.5;
const CHOICES_DELAY = 1;
const SIDE_GAMES_DELAY = 3;
/** Prefetching waits this long, to leave the bandwidth to the boss banner, the first hits and the music. */
const PREFETCH_DELAY = 6;
/** The pause, revive and result popups are needed later still. */
const LATE_PREFETCH_DELAY = 15;
/** Default distance and step size of the knock-back after a revive. */
const RETREAT_DISTANCE = 700;
const RETREAT_STEP = 70;
/** Time to see the nurse fall before a popup covers the field. */
const DEFEAT_MS = 900;
/** Position of the first battle's control hint. */
const HINT_Y = -520;
/** The first level in which the nurse stands in the middle and aims all round. */
const FIRST_TURRET_LEVEL = 3;
/** The mini-game host's feed scene id for the start of a battle. */
const FEED_BATTLE = 7001;

/** Effects that every battle needs, by when they are first heard. */
const OPENING_SOUNDS = ['Boss_anger', 'Boss_appear', 'death'];
const CHOICE_SOUNDS = ['3xua1'];
const END_SOUNDS = ['fuhuo', 'huitui', 'win', 'lose', 'reward'];

const startsWithWeapon = (): boolean => (HallMgr.playerBaseAttribute?.startGiveSkill ?? 0) >= 1;

export class UI_Game_UIBindings extends bindings({
  jindu: Label,
  progress: ProgressBar,
  jiashuNode: Button,
  pauseBtn: Button,
  yuLanBtnNode: Button,
  GameOverDebug: Button,
  dieDebug: Button,
}) {}

/** The battle screen: builds the level, drives its updates and decides the outcome. */
export class UI_Game
  extends withParts(UIView<UI_Game_UIBindings>, {
    field: BattleField,
    gamerenderNode: UI_GameRenderNode,
    gamePlayer: UI_GamePlayer,
    display: BattleHud,
    huobiNode: CoinCounter,
    jiashuNode: SpeedButton,
  })
  implements BattleScreen
{
  readonly popups = new BattlePopups();

  private leveldata!: LevelRow;
  /** Created once all chains are built. */
  private rush: ChainRush | null = null;
  private readonly frameLock = new FrameLock();
  /** Chains that are still being knocked back, or soon will be. */
  private readonly retreating = new Set<Chain>();
  /** Suspends the loss check from a head's arrival until the player revives. */
  private isFail = false;

  /** True once the level is built and the first weapon has loaded. Battle timers start from here. */
  get isReady(): boolean {
    return this.rush !== null;
  }

  // --- opening

  override onLoad(): void {
    Logic_Game.renderView = this.gamerenderNode;
    Logic_Game.gamePlayer = this.gamePlayer;
    Logic_Game.game = this;
    Logic_Game.dragonView = [];
    Logic_Game.IsOnGameOver_Win = false;
    this.showProgress(0);
    this.showDeveloperButtons();
    SaveStorageMgr.OpenTimeSaveData(this);
    PlatformMgr.reportFeedSubscribe(FEED_BATTLE);
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Game_Result, this.overGame);
    this._addEvent(EVENT_TYPE.Game_Word, this.addOpenGameWord);
    this._addEvent(EVENT_TYPE.GameSetStatus, this.SetGameStatus);
  }

  /** Keeps the loading overlay up; `begin` hides it when the battle is ready. */
  override CloseLoading(): void {}

  override _show(): void {
    this.auto_ui.setClickFast(this.auto_ui.jiashuNode);
    this.auto_ui.setClickFast(this.auto_ui.pauseBtn);
    GameGlobalVariable.resetCount();
    GameGlobalVariable.isGameTime = true;
    Logic_Game.status = GameStatus.waiting;
    const level = Logic_Game.getLevelData(Logic_Game.levelId);
    if (!level) return this.abortLoading();
    this.leveldata = level;
    this.updateLevelUi();
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Camera_Change, level.LevelScale);
    // Wait one update so that the nurse is placed and armed first: paths may end at her position.
    this.scheduleOnce(() => void this.initGame());
  }

  private async initGame(): Promise<void> {
    const carried = [...this.gamePlayer.instanceMap.values()].map(({ skillId }) => skillId);
    this.prepareOpeningChoices();
    AudioMgr.prefetchEffects(OPENING_SOUNDS);
    const [isBuilt] = await Promise.all([this.field.build(this.leveldata), prepareWeapons(carried)]);
    if (!this.isValid) return;
    if (isBuilt) this.begin();
    else this.abortLoading();
  }

  private begin(): void {
    this.rush = new ChainRush(this.leveldata, Logic_Game.dragonView);
    forgetFee();
    this.display.layOutBeside(this.field.hasArch);
    // The music starts this late because its file is larger than all of the level's textures.
    AudioMgr.playMusic('fight_bgm', true);
    this.jiashuNode.setJiaShuState();
    this.gamePlayer.playerAni.setAnimation('daiji', true);
    void this.showHint();
    this.scheduleOnce(() => LoadingMgr.hide(false), OVERLAY_DELAY);
    this.scheduleOnce(() => this.popups.goOnWith(GameStatus.playing), START_DELAY);
    this.scheduleOnce(() => ports.miniGameHost?.triggerGC?.(), START_DELAY);
    this.scheduleOnce(this.openChoices, CHOICES_DELAY);
    this.scheduleOnce(this.prepareChoices, PREFETCH_DELAY);
    this.scheduleOnce(this.prepareEnd, LATE_PREFETCH_DELAY);
    if (GameGlobalVariable.isNeedOpenFuWanFa) this.scheduleOnce(this.openSideGames, SIDE_GAMES_DELAY);
  }

  /**
   * Handles a level that failed to load. Popups are disabled, as the pause menu would charge for a futile
   * restart.
   */
  private abortLoading(): void {
    this.popups.close();
    LoadingMgr.hide(false);
    ports.toast('关卡路径json数据加载失败');
    this.scheduleOnce(() => Logic_Game.backHome(), 1);
  }

  /** Explains each of the two ways to steer, the first time that the player meets it. */
  private async showHint(): Promise<void> {
    const { 初始引导: guide } = GuideName;
    if (PlayerDataMgr.GetGuideIndexByTaskName(guide) === GamePlayGuideIndex.引导初始) {
      PlayerDataMgr.SetGuideIndex(guide, GamePlayGuideIndex.引导完结);
      await this.addHint('FirstGuideNode', HINT_Y);
    } else if (Logic_Game.isFirstTry(FIRST_TURRET_LEVEL)) await this.addHint('AimGuideNode', 0);
  }

  private async addHint(name: string, y: number): Promise<void> {
    const hint = await this._loadRes(BundleNames.Game, `prefabs/pop/${name}`, Prefab);
    if (hint && this.isValid) this.node.addChild(instantiate(hint)).y = y;
  }

  private prepareOpeningChoices(): void {
    if (isCoinLevel(this.leveldata) || startsWithWeapon()) prepareWeaponIcons();
    if (Logic_Game.levelNanDu > 0) preparePerkIcons(ALL_WEAPONS);
  }

  private openChoices(): void {
    if (isCoinLevel(this.leveldata)) this.popups.addOpenWeapon();
    else {
      if (startsWithWeapon()) this.popups.addOpenGameWord(BoxType.weapon);
      if (Logic_Game.levelNanDu > 0) this.popups.addOpenGameWord(BoxType.gift);
    }
    this.popups.addBossComming();
  }

  /**
   * Prefetches the first chests' popup, perk icons and weapons, so that opening one doesn't stall the battle.
   */
  private prepareChoices(): void {
    preparePopups('UI_GameWord');
    AudioMgr.prefetchEffects(CHOICE_SOUNDS);
    for (const { skillId } of this.gamePlayer.instanceMap.values()) preparePerkIcons(skillId);
    prepareWeaponIcons();
    void prepareWeapons(PlayerDataMgr.dressUpArray.filter((id) => Excel.dragonskill(id)));
  }

  private prepareEnd(): void {
    preparePopups('UI_GamePause', 'UI_GameRevive', 'UI_GameWin');
    AudioMgr.prefetchEffects(END_SOUNDS);
  }

  /** The side-game list resumes the battle when it closes. */
  private openSideGames(): void {
    if (!ports.showSideGames) return;
    this.SetGameStatus(GameStatus.pause);
    ports.showSideGames();
  }

  // --- per-frame update

  override update(dt: number): void {
    const status = Downloads.isBlocking ? GameStatus.pause : Logic_Game.status;
    this.gamerenderNode.setPaused(status === GameStatus.pause);
    if (!this.rush || (status !== GameStatus.playing && status !== GameStatus.fuhuo)) return;
    this.frameLock.isLockFrame(dt);
    for (const chain of Logic_Game.dragonView) chain.onUpdate(dt);
    this.gamerenderNode.onUpdate(dt);
    // The updates above may have ended the battle or opened a chest.
    if (Logic_Game.status === GameStatus.playing) {
      this.gamePlayer.onUpdate(dt);
      this.rush.dragonSpeed(dt);
    }
    this.showDanger();
    this.watchHeads();
  }

  private showDanger(): void {
    const isNear = Logic_Game.dragonView.some(isNearGoal);
    this.gamePlayer.setMood(isNear ? 'scared' : 'brave');
    if (this.field.goal) this.field.goal.isAlarmed = isNear;
  }

  /** The battle is lost as soon as a head reaches the end of its path. */
  private watchHeads(): void {
    for (const chain of Logic_Game.dragonView) {
      const { head } = chain;
      if (!head || chain.isOver) continue;
      head.lockPlayer();
      if (this.isFail || head.moveIndex < chain.pathdata.length || this.retreating.has(chain)) continue;
      this.isFail = true;
      this.gamePlayer.setMood('defeated');
      this.popups.delayNext(DEFEAT_MS);
      EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.fail);
    }
  }

  // --- win, loss and revive

  overGame(result: GameResultType): void {
    LogMgr.info('游戏结束', result);
    if (this.popups.isDecided) return;
    if (result === GameResultType.revive) this.revive();
    else if (result === GameResultType.fail) this.lose();
    else if (Logic_Game.dragonView.every((chain) => chain.isOver)) this.win();
  }

  private lose(): void {
    if (revivesLeft() === 0) return this.decide(GameResultType.fail);
    this.popups.hold();
    this.gamerenderNode.cleanAllGame();
    this.openGameFail();
  }

  private openGameFail(): void {
    this.popups.addOpenView('UI_GameRevive', undefined, () => this.decide(GameResultType.fail));
  }

  private win(): void {
    this.scheduleOnce(() => this.showProgress(100), 0.2);
    this.decide(GameResultType.win);
  }

  /** Credits the reward at once, because the result may have to wait for an open choice or for its images. */
  private decide(code: GameResultType): void {
    if (this.popups.isDecided) return;
    this.popups.hold();
    const result: BattleResult = { code, reward: settle(code === GameResultType.win) };
    this.popups.addOpenView('UI_GameWin', result, () => Logic_Game.backHome());
  }

  /** Knocks all chains back. The battle resumes when the last one has stopped or died. */
  private revive(): void {
    this.isFail = false;
    this.popups.goOnWith(GameStatus.fuhuo);
    AudioMgr.playEffect('huitui');
    const alive = Logic_Game.dragonView.filter((chain) => !chain.isOver);
    for (const chain of alive) this.retreating.add(chain);
    for (const chain of alive) {
      const distance = this.leveldata.dragonbackdis[chain.nowindex] ?? RETREAT_DISTANCE;
      chain.fuhuoDragon(distance, RETREAT_STEP, () => {
        this.retreating.delete(chain);
        if (this.retreating.size === 0) this.popups.goOnWith(GameStatus.playing);
      });
    }
  }

  /** `backHome` returns the pooled nodes first, then closes this screen with all others. */
  override CloseView(): void {
    Logic_Game.backHome();
  }

  override onClose(): void {
    this.popups.close();
    this.frameLock.release();
    GameGlobalVariable.isGameTime = false;
  }

  SetGameStatus(status: GameStatus): void {
    this.popups.goOnWith(status);
  }

  // --- choices

  addOpenGameWord(boxType?: number): void {
    // A chest on the very last segment opens no choice: nothing is left to fight.
    const isAnyAlive = Logic_Game.dragonView.some(({ fenduanObject }) =>
      fenduanObject.some((one) => !one.isDie),
    );
    if (isAnyAlive && !this.popups.isDecided) this.popups.addOpenGameWord(boxType);
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.pauseBtn) this.popups.addOpenPause();
    else if (button === ui.yuLanBtnNode) this.popups.addOpenWordPerView();
    else if (button === ui.jiashuNode) this.jiashuNode.onClickJia();
    else if (button === ui.GameOverDebug) this.OnGameOver_Win();
    else if (button === ui.dieDebug) this.onDie();
  }

  // --- HUD

  private updateLevelUi(): void {
    const isCoins = isCoinLevel(this.leveldata);
    this.huobiNode.node.active = isCoins;
    if (isCoins) Logic_Game.havecoint = 0;
  }

  updateJindu(deadCount: number): void {
    const segments = Logic_Game.dragonView.reduce((sum, { fenduanObject }) => sum + fenduanObject.length, 0);
    this.showProgress(Math.floor((100 * deadCount) / segments));
  }

  private showProgress(percent: number): void {
    const { jindu, progress } = this.auto_ui;
    jindu.say(composed('进度:{1}%', [percent]));
    progress.progress = percent / 100;
  }

  /** Credits the coins immediately, because the result popup can open before the last ones land. */
  flyCoin(from: Point, value: number): void {
    const amount = Math.floor(value + (isCoinLevel(this.leveldata) ? bonusCoins(this.leveldata) : 0));
    Logic_Game.havecoint += amount;
    Logic_Game.showCoin(this.node.convertFrom(this.huobiNode.node), this.node.toLocal(from), amount);
  }

  addCoin(amount: number): void {
    this.huobiNode.addCoin(amount);
  }

  // --- developer tools

  private showDeveloperButtons(): void {
    const { GameOverDebug: win, dieDebug: tear } = this.auto_ui;
    win.node.active = tear.node.active = platform.devTools;
    const place = [...Excel.dragonconfig2_all.values()].find((row) => row.configkey === 'GameOverDebug');
    if (place) win.node.setPosition(place.arrayvalue[0], place.arrayvalue[1]);
  }

  /** Ends the battle as if all chains were dead. */
  OnGameOver_Win(): void {
    if (this.popups.isDecided) return;
    LogMgr.info('游戏胜利');
    Logic_Game.IsOnGameOver_Win = true;
    this.win();
  }

  /** Disables losing and removes two segments from the first chain. */
  private onDie(): void {
    this.isFail = true;
    for (const i of [8, 3]) Logic_Game.dragonView[0]?.fenduanObject[i]?.cleanFenDuan();
  }
}
