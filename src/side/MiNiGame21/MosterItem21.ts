import { Component, Digits, point, Skeleton, tween } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { AVOID_EPSILON } from '@/side/MiNiGameCommon/crowd/AvoidMath';
import { Simulator } from '@/side/MiNiGameCommon/crowd/Simulator';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { playThenLoop, sizeOf, stagger } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr21 as mgr, updatesIn } from './MiNiGameMgr21';

/** Kinds count from 1, like the prefabs "Moster1" to "Moster5". */
export const FLYER = 4;
export const BRUTE = 5;

/** A monster walks to `goal` pixels from the gunner, and strikes from the x of `attackLine` on. */
const NEAR = { goal: 200, attackLine: -90 };
const FAR = { goal: 300, attackLine: 5 };
/** The table gives speeds in hundreds of pixels per second. */
const SPEED_UNIT = 100;
const GROW_SECONDS = 0.25;

const preferred = point();

/** A germ that walks left as an agent of the crowd simulator. Only the agent's x is shown. */
export class MosterItem21 extends withParts(Component, {
  MosterSp: Skeleton,
  ProgressBarNode: HpBar,
  HpLabel: Digits,
}) {
  kind = 1;
  hp = 0;
  agentId = -1;

  private maxHp = 0;
  /** Updates since the last strike. The count carries over to the node's next use. */
  private sinceStrike = 0;

  override onLoad(): void {
    stagger(this.MosterSp);
  }

  /** Call this once the node stands at its starting position. */
  initMoster(kind: number, hpMultiplier: number): void {
    const simulator = Simulator.instance;
    const { width } = sizeOf(this.node);
    this.kind = kind;
    this.hp = this.maxHp = Math.floor(mgr.Instance.controlData.MosterHP[kind - 1] * hpMultiplier);
    this.agentId = simulator.addAgent(this.node, width / 2, this.speed);
    simulator.getAgentByAid(this.agentId)!.neighborDist = width;
    this.MosterSp.setAnimation('zou', true);
    // A wide window shows the place where the first column starts.
    this.MosterSp.node.scale = 0;
    tween(this.MosterSp.node).to(GROW_SECONDS, { scale: 1 }).start();
    this.ProgressBarNode.refill();
    this.ProgressBarNode.node.active = false;
  }

  override update(): void {
    if (mgr.isHalted) return;
    const { goal, attackLine } = this.kind >= FLYER ? FAR : NEAR;
    const { x } = Simulator.instance.getAgentPosition(this.agentId)!;
    this.steer(mgr.Instance.PlayerNode.node.x + goal - x);
    if (this.node.x <= attackLine) this.attack();
    // The crowd can push an agent on, but not its monster into the gunner.
    if (this.node.x >= -goal) this.node.x = x;
  }

  HitMoster(damage: number): void {
    const { effects, splats } = mgr.Instance;
    this.hp = Math.max(0, this.hp - damage);
    if (this.hp === 0) {
      Simulator.instance.removeAgent(this.agentId);
      splats.play(`death${this.kind}`, this.node.world);
      EventMgr.dispatchEvent('KillMoster', this.node);
      mgr.recycle(this.node);
      return;
    }
    this.ProgressBarNode.node.active = true;
    this.ProgressBarNode.progress = this.hp / this.maxHp;
    this.HpLabel.string = formatHit(this.hp);
    effects.play('HitEffect', this.node.world);
  }

  private get speed(): number {
    return SPEED_UNIT * mgr.Instance.controlData.MosterSpeed[this.kind - 1];
  }

  private steer(toGoal: number): void {
    if (Math.abs(toGoal) > 1) preferred.x = Math.sign(toGoal) * this.speed;
    else preferred.x = toGoal ** 2 < AVOID_EPSILON ? 0 : toGoal;
    Simulator.instance.setAgentPrefVelocity(this.agentId, preferred);
  }

  private attack(): void {
    const { controlData, PlayerNode } = mgr.Instance;
    if (++this.sinceStrike < updatesIn(controlData.MosterAtkCd[this.kind - 1])) return;
    this.sinceStrike = 0;
    if (this.kind === FLYER) PlayerNode.drawFireFrom(this.node);
    PlayerNode.updateHp(controlData.MosterAtk[this.kind - 1]);
    playThenLoop(this.MosterSp, 'gongji', 'zou');
  }
}
