/*
 * Runs an attack in three timed stages that `update` advances: the circle grows for 2.5 seconds,
 * the ball flies for 1 and the blast lasts 0.3, after which the node is hidden until the next
 * `showAoe`. The collider is enabled only when the ball lands, so the warning and the flight do no
 * damage. A pause stops the stage clock.
 */
import { Collider, Component, point, Skeleton, view, type Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

export const WARNING_SECONDS = 2.5;
const FLIGHT_SECONDS = 1;
export const BLAST_SECONDS = 0.3;
const FIRST_SCALE = 0.3;
export const FULL_SCALE = 0.7;

/**
 * The share is capped at 1, so a long frame cannot overshoot `to`.
 */
const between = (from: number, to: number, share: number) => from + (to - from) * Math.min(1, share);

/** The ball swells on the first half of its flight and shrinks on the second. */
const ballScale = (seconds: number) =>
  seconds < 0.5 ? between(0.2, 1, seconds / 0.4) : between(1, 0.5, (seconds - 0.5) / 0.4);

/**
 * The boss's area attack: a warning circle grows on the hero's row, a ball flies onto it, and the blast hurts.
 */
export class Game47AreaAttack extends withParts(Component, {
  /** The shockwave. */
  eff_boss_chongjibo: Skeleton,
}) {
  private stage: 'warning' | 'flight' | 'blast' = 'warning';
  /** Seconds since the stage began. */
  private seconds = 0;
  private onThrow!: () => void;
  private ball!: Node;
  private ballStart = point();

  private get blast(): Collider {
    return this.getComponent(Collider)!;
  }

  override onLoad(): void {
    this.blast.on('begin', () => {
      if (!mgr.IsGameOver) mgr.Instance.hp -= mgr.Instance.gameData.Bossattack_CD[0];
    });
  }

  /** Marks a random spot. `onThrow` is called when the ball leaves the boss. */
  showAoe(onThrow: () => void): void {
    const { node } = this;
    // Half the width that the full-size circle leaves free. With a view 720 wide and a circle 300
    // wide, this is (720 - 210) / 2 = 255.
    const range = Math.floor((view.width - sizeOf(node).width * FULL_SCALE) / 2);
    this.onThrow = onThrow;
    this.enter('warning');
    this.blast.enabled = this.eff_boss_chongjibo.node.active = false;
    node.x = CommonUtils.limit(-range, range);
    node.scale = FIRST_SCALE;
    node.active = true;
  }

  override update(dt: number): void {
    if (mgr.GamePause) return;
    this.seconds += dt;
    if (this.stage === 'warning') this.grow();
    else if (this.stage === 'flight') this.fly();
    else if (this.seconds >= BLAST_SECONDS) this.node.active = false;
  }

  private enter(stage: Game47AreaAttack['stage']): void {
    this.stage = stage;
    // Time beyond the end of the previous stage is dropped, so a slow frame never shortens the
    // next one.
    this.seconds = 0;
  }

  private grow(): void {
    this.node.scale = between(FIRST_SCALE, FULL_SCALE, this.seconds / WARNING_SECONDS);
    if (this.seconds < WARNING_SECONDS) return;
    const { node: field, bossNode, ballNode } = mgr.Instance;
    this.enter('flight');
    this.onThrow();
    mgr.playCue('boss_atk');
    // Read once per throw, so the flight keeps its origin even if the boss moves.
    this.ballStart = field.convertFrom(bossNode.initBallNode);
    this.ball = mgr.spawn('qiu', ballNode);
    // Puts the new ball at its start in this same frame, as the share is still 0.
    this.fly();
  }

  private fly(): void {
    const { ball, ballStart, node } = this;
    const share = this.seconds / FLIGHT_SECONDS;
    ball.setPosition(between(ballStart.x, node.x, share), between(ballStart.y, node.y, share));
    ball.angle = 360 * share;
    ball.scale = ballScale(this.seconds);
    if (share < 1) return;
    this.enter('blast');
    mgr.recycle(ball);
    mgr.playCue('boom');
    playOnce(this.eff_boss_chongjibo);
    this.blast.enabled = true;
  }
}
