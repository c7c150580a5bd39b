import {
  Button,
  frames,
  instantiate,
  Label,
  Node,
  platform,
  Prefab,
  ProgressBar,
  setFrameRate,
  ShownBy,
  type Point,
} from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { getI18NText2 } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView } from '@/ui/UIView';
import { DragonView } from '../chains/DragonView';
import { GameResultType, GameStatus } from '../Const_Game';
import type { BattleScreen, Chain, LevelRow } from '../contracts';
import { BodyFactory } from '../factories/BodyFactory';
import { Item_tag } from '../items/Item_tag';
import { Logic_Game } from '../Logic_Game';
import { MultiCameraComponet } from '../MultiCameraComponet';
import { BattleFloor } from './BattleFloor';
import { BattlePopups } from './BattlePopups';
import { BattleWall } from './BattleWall';
import { ChainRush } from './ChainRush';
import { CoinCounter } from './CoinCounter';
import { SpeedButton } from './SpeedButton';
import { UI_GamePlayer } from './UI_GamePlayer';
import { UI_GameRenderNode } from './UI_GameRenderNode';

declare module '@/ui/Views' {
  interface Views {
    UI_Game: UI_Game;
  }
}

/** Seconds from the opening of the screen until the chains move, and until the first choices come. */
const BEGINS = 0.5;
const CHOICES = 1;
/** Distance and step of a revive's knock-back, where a level says nothing else. */
const RETREAT = 700;
const RETREAT_STEP = 70;
/** Pictures that take that long are slow; after so many seconds of them half as many are drawn. */
const SLOW = 1 / 30;
const PATIENCE = 10;

const MAIN = 0;
/** Its row in "dragonenewmodule". */
const COIN_DUNGEON = 1;
/** The perk choices that are no boxes: a weapon to begin with, and what makes up for a higher difficulty. */
const GIFT_WEAPON = 2;
const GIFT_DIFFICULTY = 99;

export class UI_Game_UIBindings extends bindings({
  levelLb: Label,
  jindu: Label,
  progress: ProgressBar,
  nanDuTitle: Node,
  jiashuNode: Button,
  pauseBtn: Button,
  GameOverDebug: Button,
  dieDebug: Button,
}) {}

/** The battle's screen. It sets a level up, drives everything in it, and knows how the battle ends. */
export class UI_Game extends UIView<UI_Game_UIBindings> implements BattleScreen {
  static readonly parts = {
    gamerenderNode: UI_GameRenderNode,
    gamePlayer: UI_GamePlayer,
    dragonContent: Node,
    spr: Node,
    wall: Node,
    itemtag: Item_tag,
    huobiNode: CoinCounter,
    jiashuNode: SpeedButton,
  };
  declare readonly gamerenderNode: UI_GameRenderNode;
  declare readonly gamePlayer: UI_GamePlayer;
  declare readonly dragonContent: Node;
  declare readonly spr: Node;
  declare readonly wall: Node;
  declare readonly huobiNode: CoinCounter;
  declare readonly jiashuNode: SpeedButton;
  declare readonly itemtag: Item_tag;

  readonly popups = new BattlePopups();

  private leveldata!: LevelRow;
  /** Waits until all chains are there. */
  private rush: ChainRush | null = null;
  /** Chains that are still being knocked back, or soon will be. */
  private readonly retreating = new Set<Chain>();
  /** The battle is decided, or waits for the player's answer to his defeat. */
  private isFail = false;
  private patience = PATIENCE;

  // --- opening

  override onLoad(): void {
    const ui = this.auto_ui;
    this.gamerenderNode.getComponent(ShownBy)!.camera = MultiCameraComponet.gameCamera;
    ui.jindu.string = '';
    ui.progress.progress = 0;
    Logic_Game.renderView = this.gamerenderNode;
    Logic_Game.gamePlayer = this.gamePlayer;
    Logic_Game.game = this;
    Logic_Game.dragonView = [];
    void BodyFactory.initBody();
    AudioMgr.playMusic('fight_bgm', true);
    ui.nanDuTitle.children.forEach((title, i) => (title.active = i === Logic_Game.levelNanDu));
    SaveStorageMgr.OpenTimeSaveData(this);
    ui.GameOverDebug.node.active = ui.dieDebug.node.active = platform.devTools;
    Logic_Game.IsOnGameOver_Win = false;
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Game_Result, this.overGame);
    this._addEvent(EVENT_TYPE.Game_Word, this.addOpenGameWord);
    this._addEvent(EVENT_TYPE.GameSetStatus, this.SetGameStatus);
  }

  override CloseLoading(): void {
    this.scheduleOnce(() => LoadingMgr.hide(false), 0.2);
  }

  override _show(): void {
    GameGlobalVariable.resetCount();
    GameGlobalVariable.isGameTime = true;
    this.initGame();
    const isMain = Logic_Game._levelModel === MAIN;
    this.huobiNode.node.active = !isMain;
    if (!isMain) Logic_Game.havecoint = 0;
    this.scheduleOnce(() => this.openChoices(isMain), CHOICES);
  }

  private openChoices(isMain: boolean): void {
    if (!isMain) this.popups.addOpenWeapon();
    else {
      if ((HallMgr.playerBaseAttribute?.startGiveSkill ?? 0) >= 1) this.popups.addOpenGameWord(GIFT_WEAPON);
      if (Logic_Game.levelNanDu > 0) this.popups.addOpenGameWord(GIFT_DIFFICULTY);
    }
    this.popups.addBossComming();
  }

  private initGame(): void {
    this.leveldata = Logic_Game.getLevelData(Logic_Game.levelId)!;
    this.updateLevelUi();
    Logic_Game.status = GameStatus.waiting;
    setFrameRate(59);
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Camera_Change, this.leveldata.LevelScale);
    // The player takes his place first: paths may end at him.
    this.scheduleOnce(() => void this.createDragon());
    this.scheduleOnce(() => this.popups.goOnWith(GameStatus.playing), BEGINS);
  }

  private updateLevelUi(): void {
    const { levelLb } = this.auto_ui;
    const { levelname } = this.leveldata;
    if (Logic_Game._levelModel !== MAIN) levelLb.string = '金币模式';
    else levelLb.string = `${getI18NText2('第{1}关', [Logic_Game.levelId])}:${getI18NText2(levelname)}`;
  }

  // --- the field

  private async createDragon(): Promise<void> {
    const { leveldata: level } = this;
    const [paths, prefab] = await Promise.all([
      Logic_Game.getLevelPathData(),
      this._loadRes(BundleNames.Game, 'prefabs/dragon/chain', Prefab),
      this.addGround(level),
    ]);
    if (!this.isValid) return;
    if (!paths || !prefab) {
      ports.toast('关卡路径json数据加载失败');
      this.scheduleOnce(() => Logic_Game.backHome(), 1);
      return;
    }
    const built = paths.map((path, i) => {
      const chain = this.dragonContent.addChild(instantiate(prefab)).getComponent(DragonView)!;
      Logic_Game.dragonView.push(chain);
      return chain.init(level, Excel.dragoninfo(level.dragonId[i])!, path, i);
    });
    const goal = this.itemtag.node;
    goal.active = level.dragontagres !== 0;
    if (goal.active) goal.position = paths[0].at(-1)!;
    await Promise.all(built);
    if (!this.isValid) return;
    const isRoom = level.dragonmode !== 1;
    this.wall.getComponentInChildren(BattleWall)?.surround(paths, level.LevelScale, isRoom);
    // Without a goal of their own they go on to the player.
    const end = goal.active ? [] : [this.gamePlayer.node.position];
    this.spr.getComponentInChildren(BattleFloor)?.lay(paths.map((path) => [...path, ...end]));
    this.jiashuNode.apply();
    this.rush = new ChainRush(level);
  }

  /** The floor, and the walls that hide where the chains come from. What can't be had is left out. */
  private async addGround({ Levelbg }: LevelRow): Promise<void> {
    const number = Levelbg[Logic_Game.levelNanDu];
    const load = async (path: string, place: Node) => {
      const ground = await this._loadRes(BundleNames.Game, `prefabs/bg/${path}${number}`, Prefab);
      if (ground && this.isValid) place.addChild(instantiate(ground));
    };
    await Promise.all([load('bg_', this.spr), load('wall', this.wall)]);
  }

  // --- each update

  override update(dt: number): void {
    const { status } = Logic_Game;
    if (status !== GameStatus.playing && status !== GameStatus.fuhuo) return;
    this.isLockFrame(dt);
    for (const chain of Logic_Game.dragonView) chain.onUpdate(dt);
    this.gamerenderNode.onUpdate(dt);
    // A chain may just have died, or a box have been opened.
    if (Logic_Game.status === GameStatus.playing) {
      this.gamePlayer.onUpdate(dt);
      this.rush?.onUpdate(dt);
    }
    if (!this.isFail) this.watchHeads();
  }

  /** The battle is lost as soon as one of them has come to the end of its path. */
  private watchHeads(): void {
    for (const chain of Logic_Game.dragonView) {
      const { head } = chain;
      if (!head || chain.isOver) continue;
      if (head.moveIndex >= chain.pathdata.length && !this.retreating.has(chain)) {
        this.isFail = true;
        EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.fail);
        return;
      }
      head.lockPlayer();
    }
  }

  /** A device that can't keep up draws half as often, for the rest of the battle. */
  private isLockFrame(dt: number): void {
    if (this.patience <= 0) return;
    this.patience = frames.time >= SLOW ? this.patience - dt : PATIENCE;
    if (this.patience > 0) return;
    LogMgr.info('触发锁帧');
    setFrameRate(30);
  }

  override onDisable(): void {
    setFrameRate(59);
  }

  // --- its end

  overGame(result: GameResultType): void {
    LogMgr.info('游戏结束', result);
    if (result === GameResultType.revive) this.revive();
    else if (result === GameResultType.fail) this.lose();
    else if (Logic_Game.dragonView.every((chain) => chain.isOver)) this.win();
  }

  private lose(): void {
    this.popups.hold();
    if (Logic_Game.reviveCount > 0) {
      this.gamerenderNode.cleanAllGame();
      this.popups.addOpenView('UI_GameRevive');
    } else this.popups.addOpenView('UI_GameWin', { code: GameResultType.fail });
  }

  private win(): void {
    this.isFail = true;
    this.popups.hold();
    this.scheduleOnce(() => this.showProgress(100), 0.2);
    this.popups.addOpenView('UI_GameWin', { code: GameResultType.win });
  }

  /** All chains are thrown back, and the fight goes on once the last of them turns round. */
  private revive(): void {
    this.isFail = false;
    this.popups.goOnWith(GameStatus.fuhuo);
    AudioMgr.playEffect('huitui');
    for (const chain of Logic_Game.dragonView) if (!chain.isOver) this.retreating.add(chain);
    for (const chain of [...this.retreating]) {
      const distance = this.leveldata.dragonbackdis[chain.nowindex] ?? RETREAT;
      chain.fuhuoDragon(distance, RETREAT_STEP, () => {
        this.retreating.delete(chain);
        if (this.retreating.size === 0) this.popups.goOnWith(GameStatus.playing);
      });
    }
  }

  override CloseView(): void {
    super.CloseView();
    Logic_Game.backHome();
  }

  override onClose(): void {
    this.popups.close();
    GameGlobalVariable.isGameTime = false;
  }

  SetGameStatus(status: GameStatus): void {
    this.popups.goOnWith(status);
  }

  // --- choices

  addOpenGameWord(boxType?: number): void {
    // The last segment of all may have had a box, but there is nobody left to fight.
    const isAnyAlive = Logic_Game.dragonView.some(({ fenduanObject }) =>
      fenduanObject.some((one) => !one.isDie),
    );
    if (isAnyAlive) this.popups.addOpenGameWord(boxType);
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.pauseBtn) this.popups.addOpenPause();
    else if (button === ui.jiashuNode) this.jiashuNode.onClickJia();
    else if (button === ui.GameOverDebug) this.OnGameOver_Win();
    else if (button === ui.dieDebug) this.onDie();
  }

  // --- the display

  updateJindu(deadCount: number): void {
    const segments = Logic_Game.dragonView.reduce((sum, { fenduanObject }) => sum + fenduanObject.length, 0);
    this.showProgress(Math.floor((100 * deadCount) / segments));
  }

  private showProgress(percent: number): void {
    const { jindu, progress } = this.auto_ui;
    jindu.string = getI18NText2('进度:{1}%', [percent]);
    progress.progress = percent / 100;
  }

  flyCoin(from: Point, value: number): void {
    const to = this.node.convertFrom(this.huobiNode.node);
    Logic_Game.showCoin(to, this.node.toLocal(from), value + this.bonus());
  }

  /** The dungeon's own gold, shared out over the segments. */
  private bonus(): number {
    const { leveldata: level } = this;
    const dungeon = Excel.dragonenewmodule(COIN_DUNGEON);
    if (!dungeon || !('dragoncoin' in level)) return 0;
    const rewards = [
      dungeon.fubenaward1,
      dungeon.fubenaward2,
      dungeon.fubenaward3,
      dungeon.fubenaward4,
      dungeon.fubenaward5,
    ][level.id - 1];
    return (rewards?.[0]?.[1] ?? 0) / level.dragoncoin.length;
  }

  addCoin(amount: number): void {
    this.huobiNode.addCoin(amount);
  }

  // --- for developers

  /** Ends the battle as if all chains were dead. */
  OnGameOver_Win(): void {
    LogMgr.info('游戏胜利');
    Logic_Game.IsOnGameOver_Win = true;
    this.win();
  }

  /** From now on nobody loses, and two gaps are torn into the first chain. */
  private onDie(): void {
    this.isFail = true;
    for (const i of [8, 3]) Logic_Game.dragonView[0]?.fenduanObject[i]?.cleanFenDuan();
  }
}
