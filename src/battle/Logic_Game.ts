import { clock, type Alarm, type Node, type Point, type Rect } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ports } from '@/core/ports';
import type { ScreenOpener } from '@/core/ports/screens';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { GameStatus, GameWordAction, PlayerMode } from './Const_Game';
import type { BattleScreen, Chain, Hit, LevelRow, PlayerView, RenderView, Segment } from './contracts';
import { CoinFactory } from './factories/CoinFactory';
import { loadPaths } from './levelPaths';
import { Logic_Math } from './Logic_Math';
import { reportProgress } from './reportProgress';
import * as segments from './segments';
import { offerStaminaReminder } from './staminaReminder';

/** Milliseconds from the end of a battle to its new start. */
const RESTART = 50;
/** The same from a screen that has not arrived to the next try. */
const RETRY = 3000;
/** So many coins fly out of a dead segment. */
const COINS = 4;

/** Which level is played next and how, and the state of the battle that runs. */
class Game extends SingletonMgr {
  /** 0 a main level, 1 one of the coin dungeon. Set it and the difficulty before the level. */
  _levelModel = 0;
  /** 0 normal, 1 hard, 2 hell. */
  levelNanDu = 0;

  reviveCount = 3;
  /** Rewarded videos watched in this battle. */
  gameVideoCount = 0;
  /** Free refreshes used of those that role and cards grant. */
  freeRefreshCount = 0;
  /** Free refreshes used of the gift that hard levels begin with. */
  nanDuSongFreeCount = 0;
  /** What is left of the coin dungeon's choice: taking all weapons, drawing others. */
  jinzhuallcount = 1;
  jinzhuselectcount = 3;
  gameWordActionData = new GameWordAction();
  /** The percentage that analytics has heard of, and by how much the next one lies higher. */
  lastSendProgress = 0;
  readonly limitProgress = 5;

  status = GameStatus.waiting;
  /** When the last segment died, in milliseconds of the engine's clock. */
  dieofftime = 0;
  /** A developer ended the battle: it counts as won completely. */
  IsOnGameOver_Win = false;
  /** Coins collected in the coin dungeon. */
  havecoint = 0;

  /** The battle's parts. They belong to its screen. */
  dragonView: Chain[] = [];
  renderView: RenderView | null = null;
  gamePlayer: PlayerView | null = null;
  game: BattleScreen | null = null;

  private _levelId = 1;
  private nextScreen: Alarm | null = null;

  get levelId(): number {
    return this._levelId;
  }

  /** Chooses a level, also the same one again: everything that is counted in a battle begins anew. */
  set levelId(id: number) {
    this._levelId = id;
    this.resetValue();
  }

  resetValue(): void {
    this.reviveCount = 3;
    this.gameVideoCount = 0;
    this.freeRefreshCount = 0;
    this.nanDuSongFreeCount = 0;
    this.jinzhuallcount = 1;
    this.jinzhuselectcount = 3;
    this.lastSendProgress = 0;
    HallMgr.CheckPlayerBaseAttribute();
    const level = this._levelModel === 0 ? Excel.dragonlevel(this._levelId) : null;
    this.gameWordActionData = new GameWordAction(level?.entryChoose, level?.weaponChoose);
  }

  getLevelData(levelId: number): LevelRow | null {
    return this._levelModel === 0 ? Excel.dragonlevel(levelId) : Excel.dragonjinzhulevel(levelId);
  }

  /** Else he stands at the bottom, and all chains are above him. */
  get isPlayerInMiddle(): boolean {
    return this.getLevelData(this._levelId)?.dragonmode === PlayerMode.stands;
  }

  /** A path for each chain, in their order; null when they can't be had. */
  async getLevelPathData(): Promise<Point[][] | null> {
    const level = this.getLevelData(this._levelId);
    if (!level) return null;
    return loadPaths('levelmap' in level ? level.levelmap : level.dragonJsonId || level.id);
  }

  /** Leaves the battle for the hall, or begins it anew. The last wish counts. */
  backHome(restart = false): void {
    this.status = GameStatus.over;
    this.nextScreen?.cancel();
    this.renderView?.cleanRenderNode();
    for (const chain of this.dragonView) chain.removeAllBody();
    this.dragonView = [];
    NodePoolMgr.clearAll();
    ports.screens?.closeAll();
    if (restart) {
      this.resetValue();
      this.nextScreen = clock.after(
        RESTART,
        () => void this.goTo((screens) => screens.open('game', 'UI_Game')),
      );
    } else void this.goTo((screens) => screens.open('home', 'UI_Hall'));
    offerStaminaReminder();
  }

  /** No other screen is open, so there is nothing to do but to try until this one is. */
  private async goTo(
    open: (screens: ScreenOpener) => Promise<object | null>,
    isRetry = false,
  ): Promise<void> {
    if (!ports.screens || (await open(ports.screens))) return;
    ports.loading.show();
    ports.toast('游戏资源加载失败，请检查网络后重试');
    // A browser remembers code that it could not fetch, until the page is loaded anew.
    if (isRetry) void ports.refetch();
    this.nextScreen = clock.after(RETRY, () => void this.goTo(open, true));
  }

  /** About so many pictures later. */
  waitframe(ticks: number): Promise<true> {
    return new Promise((resolve) => clock.after((ticks * 1000) / 60, () => resolve(true)));
  }

  // --- the segments of all chains; dead ones and those without a middle never count

  /** Whose body it is. The answer is reused by the next call. */
  lookDragonCut(body: Node): Readonly<Hit> | null {
    return segments.ownerOf(this.dragonView, body);
  }

  getAllFenDuan(exceptKey = ''): Segment[] {
    return segments.targets(this.dragonView, exceptKey);
  }

  /** Those with a body near a point of the world. */
  getScopeFenDuan(centre: Point, radius = 300): Segment[] {
    return segments.around(this.dragonView, centre, radius);
  }

  getMaxHpFenDuan(): Segment | null {
    return segments.strongest(this.dragonView);
  }

  getRectFenDuan(area: Readonly<Rect>): Segment[] {
    return segments.within(this.dragonView, area);
  }

  /** The nearest ones, nearest first. */
  getFenDuanDis(from: Point, count = 3, exceptKey = ''): Segment[] {
    return segments.nearest(this.dragonView, from, count, exceptKey);
  }

  /** Whether one is less than that above or below the player. */
  isScopeBody(range: number): boolean {
    return this.gamePlayer !== null && segments.anyInReach(this.dragonView, this.gamePlayer.node, range);
  }

  /** Hits every segment once, in small batches. In mode 1 those with a box are hit critically. */
  HitAllBody(bullet: Node, mode = 0): void {
    segments.hitAll(this.dragonView, bullet, mode === 1);
  }

  /** What the chains cover, and its quarters: left ones first, each from below. For whoever draws them. */
  settingBodyScope(): { maxrect: Rect | null; rects: Rect[] } {
    const nodes = this.dragonView.flatMap(({ dragonNode }) => dragonNode.children);
    if (nodes.length === 0) return { maxrect: null, rects: [] };
    const maxrect = Logic_Math.getNodesRect(nodes);
    const rects = Logic_Math.splitRect(maxrect, 2).slice(0, 4);
    for (const rect of [maxrect, ...rects]) {
      rect.x -= rect.width / 2;
      rect.y -= rect.height / 2;
    }
    return { maxrect, rects };
  }

  // --- progress

  /** Segments that died. */
  GetLevelCurrPro(): number {
    return this.dragonView.reduce((sum, { fendundiecount }) => sum + fendundiecount, 0);
  }

  /** A segment died. */
  updateLevelPro(): void {
    const count = this.GetLevelCurrPro();
    this.game?.updateJindu(count);
    if (this._levelModel === 0) HallMgr.updateLevelPro(this._levelId, this.levelNanDu, count);
    this.SendProgress();
  }

  /** The hit points of all segments, and of those that died. */
  GetGameHpProgress(): { allHp: number; hp: number } {
    let allHp = 0;
    let hp = 0;
    for (const { fenduanObject } of this.dragonView) {
      for (const { fenduanHp, isDie } of fenduanObject) {
        allHp += fenduanHp;
        if (isDie) hp += fenduanHp;
      }
    }
    // Whoever divides by it gets 0 % before there is a chain.
    return { allHp: allHp || 1, hp };
  }

  SendProgress(): void {
    reportProgress(this);
  }

  /** A rewarded video was watched to its end. */
  AddVideoCount(): void {
    this.gameVideoCount++;
    if (this._levelModel === 0) HallMgr.addGameVideoCount(this._levelId, this.levelNanDu, 1);
  }

  /** Coins fly to the counter and are worth `amount` together. Both are points of the battle's screen. */
  showCoin(target: Point, start: Point, amount: number): void {
    if (this.game) void CoinFactory.playGold(this.game.node, start, target, COINS, amount);
  }
}

export const Logic_Game = Game.getInstance();
