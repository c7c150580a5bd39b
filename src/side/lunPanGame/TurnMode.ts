import { Button, Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { BITTEN, isDungeon, MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import type { SegmentRow } from './chain/Segment';
import { HitResult, TestDragon, type ChainControl } from './chain/TestDragon';
import { LunPanMgr } from './LunPanMgr';
import { PlayerHealth } from './PlayerHealth';
import { Cannon } from './shots/Cannon';
import type { ShotTarget } from './shots/ShotTarget';
import { TurnHero } from './TurnHero';
import { TurnHud } from './TurnHud';

/** The parts that `turnGame` lays out. A mode's bindings add their own. */
export const TURN_PARTS = {
  testDragon: TestDragon,
  playerNode: TurnHero,
  cannon: Cannon,
  playerHealth: PlayerHealth,
  hud: TurnHud,
  /** Holds the first look's floor, then the second's. */
  scenery: Node,
  lockViewNode: Node,
  testBtn: Button,
  winBtn: Button,
  lostBtn: Button,
} as const;

export class TurnMode_UIBindings extends bindings(TURN_PARTS) {}

export interface TurnControl extends ChainControl {
  readonly playerHp: number;
}

/** Seconds between the end of the chain's move and the player's next one. */
const TURN_GAP = 0.8;
const DEFAULT_BITE = 10;

/**
 * The turn loop of all these modes: the chain marches in, `beginTurn` gives the player their move, the mode fires, and
 * `endTurn` lets the chain step.
 */
export abstract class TurnMode<U extends TurnMode_UIBindings = TurnMode_UIBindings>
  extends MiNiGameRoot
  implements ShotTarget
{
  /** Set by the prefab. */
  auto_ui!: U;

  readonly mgr = LunPanMgr;
  /** The number of volleys fired so far. */
  boshuId = 0;

  abstract readonly controlData: TurnControl;
  protected abstract readonly chainRows: readonly SegmentRow[];
  /** The hub entry that shows the second look, if there is one. */
  protected readonly secondLookId?: number;
  /** Only what the first turn needs, because the bundle holds the effects of a dozen modes. */
  protected abstract override readonly openingSounds: readonly string[];
  protected override readonly poolFolder = 'bullet';
  /** The revives left in a dungeon. */
  private backLifeTime = 0;

  /** Starts the player's move. The view has just been unlocked. */
  protected abstract beginTurn(): void;

  get chain(): U['testDragon'] {
    return this.auto_ui.testDragon;
  }

  get isLocked(): boolean {
    return this.auto_ui.lockViewNode.active;
  }

  protected set isLocked(isLocked: boolean) {
    this.auto_ui.lockViewNode.active = isLocked;
  }

  /** 0 or 1. A dungeon always has the first look, whichever hub game ran last. */
  protected get look(): number {
    return Number(!isDungeon() && GameGlobalVariable.zhiBoGameId === this.secondLookId);
  }

  override onLoad(): void {
    super.onLoad();
    const { scenery, playerNode, cannon, playerHealth, testBtn, winBtn, lostBtn } = this.auto_ui;
    scenery.children.forEach((floor, i) => (floor.active = i === this.look));
    playerNode.setLook(this.look);
    cannon.target = this;
    playerHealth.onDeath = () => this.finish(false, BITTEN);
    testBtn.node.on('click', this.ontestBtn, this);
    winBtn.node.on('click', () => this.finish(true));
    lostBtn.node.on('click', () => this.finish(false));
  }

  HitBody(node: Node, damage: number): void {
    this.judge(this.chain.HitBody(node, damage));
  }

  HitALLBody(damage: number): void {
    this.judge(this.chain.HitAllBody(damage));
  }

  HitFirstBody(damage: number): void {
    this.judge(this.chain.HitFirstBody(damage));
  }

  protected initData(): void {
    this.backLifeTime = Excel.dragonenewmodule(GameGlobalVariable.fuBenId)?.fubenfuhuo ?? 0;
    this.auto_ui.playerHealth.refill(this.controlData.playerHp);
  }

  protected startGame(): void {
    this.chain.StartSet({
      control: this.controlData,
      rows: this.chainRows,
      look: this.look,
      hitPlayer: () => this.HitPlayer(),
      onReady: () => this.onChainReady(),
      onProgress: (share) => this.auto_ui.hud.showProgress(share),
    });
    this.chain.StartMove();
  }

  /** An opening march has ended. */
  protected onChainReady(): void {
    this.openTurn();
  }

  /** The chain bites, once per turn while its head stands at the end of the path. */
  protected HitPlayer(): void {
    this.auto_ui.playerHealth.bite(DEFAULT_BITE);
  }

  /** Call this when the volley is over. */
  protected endTurn(): void {
    if (!this.mgr.IsGameOver) this.scheduleOnce(this.openTurn, this.moveChain() + TURN_GAP);
  }

  /** Starts the chain's part of the turn, and returns the seconds it takes. */
  protected moveChain(): number {
    return this.chain.MoveOne();
  }

  /** Sends the chain back to the start of its path. The next turn follows its new opening march. */
  protected rewindChain(): void {
    this.isLocked = true;
    this.unschedule(this.openTurn);
    this.chain.isBackTime = true;
  }

  /** The developer's test button. */
  protected ontestBtn(): void {
    this.rewindChain();
  }

  protected override showResult(isWin: boolean, cause?: string): void {
    if (!isWin) this.auto_ui.playerNode.collapse();
    if (!isDungeon()) return super.showResult(isWin, cause);
    const { progress } = this.chain.segments;
    const leave = () => EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back);
    void UIManager.open(
      BundleNames.Home,
      UIView_Home.UI_FuBenGameWin,
      true,
      isWin,
      leave,
      () => this.revive(),
      --this.backLifeTime,
      progress,
    ).then((popup) => {
      if (popup) return;
      // The popup, which would have paid, failed to load.
      DungeonPayout.ofRunningDungeon({ isWin, progress }).pay();
      leave();
    });
  }

  private openTurn(): void {
    if (this.mgr.IsGameOver) return;
    this.isLocked = false;
    this.beginTurn();
  }

  private judge(result: HitResult): void {
    if (result === HitResult.ChainDestroyed) this.finish(true);
  }

  private revive(): void {
    const { playerHealth, playerNode } = this.auto_ui;
    this.mgr.reset(this);
    playerHealth.refill(playerHealth.maxHp);
    playerNode.rest();
    // A late hit may have destroyed the chain behind the popup, which closes only after this call.
    if (this.chain.isDestroyed) this.scheduleOnce(() => this.finish(true));
    else this.rewindChain();
  }
}
