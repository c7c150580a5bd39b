import { clock, type Alarm, type Node, type Point, type Rect } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ports } from '@/core/ports';
import type { ScreenOpener } from '@/core/ports/screens';
import { SingletonMgr } from '@/core/SingletonMgr';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { HallMgr } from '@/save/HallMgr';
import { GameStatus, GameWordAction, PlayerMode } from './Const_Game';
import type { BattleScreen, Chain, Hit, LevelRow, PlayerView, RenderView, Segment } from './contracts';
import { CoinFactory } from './factories/CoinFactory';
import { loadPaths } from './levelPaths';
import { Logic_Math } from './Logic_Math';
import { reportProgress } from './reportProgress';
import * as segments from './segments';
import { offerStaminaReminder } from './staminaReminder';

/** Milliseconds between leaving a battle and restarting it. */
const RESTART = 50;
/** Milliseconds before retrying a screen that failed to load. */
const RETRY = 3000;
/** The number of coins that fly out of a dead segment. */
const COINS = 4;

export interface BattleChoice {
  readonly levelId: number;
  /** The difficulty: 0 normal, 1 hard, 2 hell. */
  readonly levelNanDu?: number;
  /** Whether the level is one of the coin dungeon. */
  readonly isCoinDungeon?: boolean;
}

/** The selected level and difficulty, and the state of the current battle. */
class Game extends SingletonMgr {
  reviveCount = 3;
  /** Rewarded videos watched in this battle. */
  gameVideoCount = 0;
  /** How many of the free refreshes from the role and cards have been used. */
  freeRefreshCount = 0;
  /** How many free refreshes of a hard level's opening gift have been used. */
  nanDuSongFreeCount = 0;
  /** The coin dungeon's remaining "take all" and refresh offers. */
  jinzhuallcount = 1;
  jinzhuselectcount = 3;
  gameWordActionData = new GameWordAction();
  /** The last progress percentage reported to analytics, and the step to the next report. */
  lastSendProgress = 0;
  readonly limitProgress = 5;

  status = GameStatus.waiting;
  /** When the last segment died, in milliseconds of the engine's clock. */
  dieofftime = 0;
  /** The developer's instant win, which counts as a complete clear. */
  IsOnGameOver_Win = false;
  /** Coins collected in the coin dungeon. */
  havecoint = 0;

  /** The battle's parts, owned by its screen. */
  dragonView: Chain[] = [];
  renderView: RenderView | null = null;
  gamePlayer: PlayerView | null = null;
  game: BattleScreen | null = null;

  private chosen: Required<BattleChoice> = { levelId: 1, levelNanDu: 0, isCoinDungeon: false };
  private nextScreen: Alarm | null = null;

  /** Selects the battle that `UI_Game` plays next, and resets all per-battle counters. */
  choose({ levelId, levelNanDu = 0, isCoinDungeon = false }: BattleChoice): void {
    this.chosen = { levelId, levelNanDu, isCoinDungeon };
    this.resetValue();
  }

  /** Switches back to the main levels. Returns whether the last battle was in the coin dungeon. */
  leaveCoinDungeon(): boolean {
    const { isCoinDungeon } = this.chosen;
    this.chosen = { ...this.chosen, isCoinDungeon: false };
    return isCoinDungeon;
  }

  get levelId(): number {
    return this.chosen.levelId;
  }

  /** The difficulty: 0 normal, 1 hard, 2 hell. */
  get levelNanDu(): number {
    return this.chosen.levelNanDu;
  }

  /** 0 for a main level, 1 for the coin dungeon. */
  get _levelModel(): 0 | 1 {
    return this.chosen.isCoinDungeon ? 1 : 0;
  }

  resetValue(): void {
    ADMgr.beginBattle();
    this.reviveCount = 3;
    this.gameVideoCount = 0;
    this.freeRefreshCount = 0;
    this.nanDuSongFreeCount = 0;
    this.jinzhuallcount = 1;
    this.jinzhuselectcount = 3;
    this.lastSendProgress = 0;
    HallMgr.CheckPlayerBaseAttribute();
    const level = this._levelModel === 0 ? Excel.dragonlevel(this.levelId) : null;
    this.gameWordActionData = new GameWordAction(level?.entryChoose, level?.weaponChoose);
  }

  /** Whether this battle is in that main level, and no segment of it has ever been destroyed. */
  isFirstTry(levelId: number): boolean {
    return this._levelModel === 0 && this.levelId === levelId && HallMgr.getLevelPro(levelId, 0) === 0;
  }

  getLevelData(levelId: number): LevelRow | null {
    return this._levelModel === 0 ? Excel.dragonlevel(levelId) : Excel.dragonjinzhulevel(levelId);
  }

  /** Otherwise the player stands at the bottom, with all chains above. */
  get isPlayerInMiddle(): boolean {
    return this.getLevelData(this.levelId)?.dragonmode === PlayerMode.stands;
  }

  /** Resolves to one path per chain, or null if the file failed to load. */
  async getLevelPathData(): Promise<Point[][] | null> {
    const level = this.getLevelData(this.levelId);
    if (!level) return null;
    return loadPaths('levelmap' in level ? level.levelmap : level.dragonJsonId || level.id);
  }

  /** Leaves the battle for the hall, or restarts it. The last call wins. */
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

  /** No other screen is open, so keep retrying until this one opens. */
  private async goTo(open: (screens: ScreenOpener) => Promise<object | null>): Promise<void> {
    if (!ports.screens || (await open(ports.screens))) return;
    ports.loading.show();
    Downloads.tellFailure();
    this.nextScreen = clock.after(RETRY, () => void this.goTo(open));
  }

  /** Resolves after about this many updates. For tools that follow a battle; the game itself never calls it. */
  waitframe(ticks: number): Promise<true> {
    return new Promise((resolve) => clock.after((ticks * 1000) / 60, () => resolve(true)));
  }

  // --- queries over all chains; these skip dead segments and those without a middle body

  /** Finds the segment that a body belongs to. The result is reused by the next call. */
  lookDragonCut(body: Node): Readonly<Hit> | null {
    return segments.ownerOf(this.dragonView, body);
  }

  getAllFenDuan(exceptKey = ''): Segment[] {
    return segments.targets(this.dragonView, exceptKey);
  }

  /** The segments with a body within the radius of a world position. */
  getScopeFenDuan(centre: Point, radius = 300): Segment[] {
    return segments.around(this.dragonView, centre, radius);
  }

  /** The segment with the most hit points. For weapons that aim at it; none of the game's own does. */
  getMaxHpFenDuan(): Segment | null {
    return segments.strongest(this.dragonView);
  }

  getRectFenDuan(area: Readonly<Rect>): Segment[] {
    return segments.within(this.dragonView, area);
  }

  /** The nearest segments, nearest first. */
  getFenDuanDis(from: Point, count = 3, exceptKey = ''): Segment[] {
    return segments.nearest(this.dragonView, from, count, exceptKey);
  }

  /** Whether any segment is within this vertical distance of the player. */
  isScopeBody(range: number): boolean {
    return this.gamePlayer !== null && segments.anyInReach(this.dragonView, this.gamePlayer.node, range);
  }

  /** Hits every segment once, in small batches. In mode 1, segments with a chest take a critical hit. */
  HitAllBody(bullet: Node, mode = 0): void {
    segments.hitAll(this.dragonView, bullet, mode === 1);
  }

  /** The chains' bounds and their quarters (left first, bottom first), for the debug overlay. */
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

  /** The number of dead segments. */
  GetLevelCurrPro(): number {
    return this.dragonView.reduce((sum, { fendundiecount }) => sum + fendundiecount, 0);
  }

  /** Called when a segment has died. */
  updateLevelPro(): void {
    const count = this.GetLevelCurrPro();
    this.game?.updateJindu(count);
    if (this._levelModel === 0) HallMgr.updateLevelPro(this.levelId, this.levelNanDu, count);
    this.SendProgress();
  }

  /** The total hit points of all segments, and of the dead ones. */
  GetGameHpProgress(): { allHp: number; hp: number } {
    let allHp = 0;
    let hp = 0;
    for (const { fenduanObject } of this.dragonView) {
      for (const { fenduanHp, isDie } of fenduanObject) {
        allHp += fenduanHp;
        if (isDie) hp += fenduanHp;
      }
    }
    // Avoid a division by zero before the chains exist.
    return { allHp: allHp || 1, hp };
  }

  SendProgress(): void {
    reportProgress(this);
  }

  /** Counts a rewarded video that was watched to its end. */
  AddVideoCount(): void {
    this.gameVideoCount++;
    if (this._levelModel === 0) HallMgr.addGameVideoCount(this.levelId, this.levelNanDu, 1);
  }

  /** Flies coins worth `amount` in total to the counter. Both points are in the battle screen's space. */
  showCoin(target: Point, start: Point, amount: number): void {
    if (this.game) void CoinFactory.playGold(this.game.node, start, target, COINS, amount);
  }
}

export const Logic_Game = Game.getInstance();
