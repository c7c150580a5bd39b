import { Collider, Component, Digits, instantiate, Opacity, point, type Node, type Point } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Game0Mgr } from '../Game0Mgr';
import { aimAt, deflect, degreesOf, fly } from './flight';
import { BALL_RANGE } from './layout';

export enum BallState {
  /** The turn is ending. */
  Idle,
  Ready,
  Launch,
}

export const LAUNCH_POINT: Readonly<Point> = point(0, -235);
/** A copy appears this far to the right of its original. */
const SPLIT_OFFSET = 100;

/** The main ball, or a copy that has split off. */
export class Ball extends withParts(Component, { angleLabel: Digits }) {
  /** The aim arrow. */
  declare readonly dir: Node;

  dirVec = point();
  ballState = BallState.Idle;
  isSplit = false;

  resetBall(): void {
    this.readyBall();
    this.getComponent(Opacity)!.opacity = 255;
    this.dir.active = true;
    this.angleLabel.string = '90°';
    this.ballState = BallState.Ready;
    Game0Mgr.Instance.showClearBall(false);
    Game0Mgr.ctrl.showFireNode(true);
  }

  /** Hides the ball at the launch point, where the sinking pieces must not touch it. */
  readyBall(): void {
    this.getComponent(Opacity)!.opacity = 0;
    this.getComponent(Collider)!.enabled = false;
    this.node.angle = 0;
    this.node.position = LAUNCH_POINT;
  }

  /** Aims at a world position. */
  setDir(target: Readonly<Point>): void {
    if (this.ballState !== BallState.Ready) return;
    this.dirVec = aimAt(target, this.node.world);
    const degrees = degreesOf(this.dirVec);
    this.node.angle = degrees - 90;
    this.angleLabel.string = `${Math.round(180 - degrees)}°`;
  }

  launch(): void {
    if (this.ballState !== BallState.Ready || Game0Mgr.IsGameOver) return;
    this.ballState = BallState.Launch;
    this.dir.active = false;
    this.getComponent(Collider)!.enabled = true;
    Game0Mgr.ctrl.showFireNode(false);
    Game0Mgr.Instance.showClearBall(true);
    Game0Mgr.gamePlaying();
    Game0Mgr.playCue('launch');
  }

  bounce(scale: number): void {
    deflect(this.dirVec, scale);
  }

  /** The copy appears in the next update, and always inside the borders. */
  split(): void {
    const { parent, x, y } = this.node;
    const copy = instantiate(this.node);
    const dirVec = { ...this.dirVec };
    Object.assign(copy.getComponent(Ball)!, { dirVec, isSplit: true, ballState: BallState.Launch });
    copy.angle = 0;
    copy.setPosition(Math.min(x + SPLIT_OFFSET, BALL_RANGE - 1), y);
    // The original may be gone by then, so the timer is not its own.
    Game0Mgr.ctrl.scheduleOnce(() => parent!.addChild(copy));
  }

  /** Ends the main ball's flight and plays the turn's end. Does nothing unless the ball is in flight. */
  async endFlight(): Promise<void> {
    if (this.ballState !== BallState.Launch) return;
    this.ballState = BallState.Idle;
    Game0Mgr.gamePause();
    this.readyBall();
    await Game0Mgr.battle.quiver();
    await Game0Mgr.ctrl.mapRect.drop();
    this.resetBall();
  }

  override update(dt: number): void {
    const mayFly = this.isSplit ? !Game0Mgr.GamePause : Game0Mgr.isGameIng();
    if (!mayFly || this.ballState !== BallState.Launch) return;
    fly(this.node, this.dirVec, dt);
    this.checkBall();
  }

  private checkBall(): void {
    if (!Game0Mgr.ctrl.mapRect.isBelowLine(this.node)) return;
    if (this.isSplit) this.node.destroy();
    else void this.endFlight();
  }
}
