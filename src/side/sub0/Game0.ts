/*
 * Connects the lane battle, the ball board, the skills and the popups to the shared mini-game
 * root. The player's row is loaded in `initData`, while `startGame` loads the waves and then
 * starts the board. From then on each update polls the lane for a win. Pausing, skill offers and
 * the result work through popups, and leaving or restarting is only announced as an event.
 */
import { EditBox, Node, pauseAll, physics, platform, UPDATE } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { Ctrl } from './board/Ctrl';
import { Game0Data } from './Game0Data';
import { Game0Mgr } from './Game0Mgr';
import { Battle } from './lane/Battle';
import { ResultPopup } from './popups/ResultPopup';
import { SelectPopup } from './popups/SelectPopup';
import { SkillMgr } from './skills/SkillMgr';

/** The root of the bounce-ball battle. The game is won once the last wave's time is up and no monster is left. */
export class Game0 extends withParts(MiNiGameRoot, {
  battle: Battle,
  ctrl: Ctrl,
  /** The recall button. */
  clearBall: Node,
  selectPopup: SelectPopup,
  /** The pause popup. */
  jixuPopup: Node,
  winPopup: ResultPopup,
  lostPopup: ResultPopup,
  testControls: Node,
  skillBox: EditBox,
}) {
  readonly mgr = Game0Mgr;
  readonly skills = new SkillMgr();

  get hasOpenPopup(): boolean {
    return this.jixuPopup.active || this.selectPopup.node.active;
  }

  override onLoad(): void {
    super.onLoad();
    physics.fixedStep = UPDATE;
    this.testControls.active = platform.devTools;
  }

  /** Opens the game's own pause popup instead of the hub's. */
  override gamePause(): void {
    // Once the game is over, the pause popup can no longer open over the result.
    if (this.mgr.IsGameOver) return;
    this.jixuPopup.active = true;
    this.setPaused(true);
  }

  hideJixuPop(): void {
    this.jixuPopup.active = false;
    this.setPaused(false);
  }

  showSelectPopup(skillIds: readonly number[]): void {
    // An offer that comes after the game's end is dropped, not kept for later.
    if (!this.mgr.IsGameOver) this.selectPopup.loadData(skillIds);
  }

  back(): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Back);
  }

  again(): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
  }

  showClearBall(isVisible: boolean): void {
    this.clearBall.active = isVisible;
  }

  onClickClearBall(): void {
    void this.ctrl.ball.endFlight();
  }

  /** Casts the skill whose id is in the developer's input box. */
  onClickSkill(): void {
    if (this.isReady) this.skills.addSkill(Number(this.skillBox.string));
  }

  override onUpdate(): void {
    // Both conditions are needed: an empty lane between waves has 0 children but `isover` is still
    // false, and one remaining child holds back the win after the last wave.
    if (this.battle.isover && this.battle.monsterParent.children.length === 0) this.finish(true);
  }

  protected override initData(): void {
    this.battle.player.loadData(Game0Data.playerData());
  }

  protected override startGame(): void {
    this.battle.loadData(Game0Data.monsterData());
    this.ctrl.begin();
  }

  protected override freeze(isFrozen: boolean): void {
    super.freeze(isFrozen);
    // Must follow `super.freeze`, so that the pause popup ends up running whatever the value of
    // `isFrozen`.
    pauseAll(this.jixuPopup, false);
  }

  protected override showResult(isWin: boolean): void {
    this.selectPopup.node.active = false;
    (isWin ? this.winPopup : this.lostPopup).show();
  }
}
